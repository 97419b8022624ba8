/*
 * Holds a chapter's papers and files or removes wrong answers in them, as the middle step between
 * BigList and PaperList. Papers are matched with IsSame, created when first needed and removed
 * once they have no questions.
 */
namespace Kelto.Module;

/// <summary>A chapter of a question bank.</summary>
public sealed class ChapterList
{
    public string? parent_name { get; set; }

    public string? chapter_name { get; set; }

    public List<PaperList>? paperList { get; set; }

    public int chapter_id { get; set; }

    public void AddError(PaperList? localpaperList, QuestionUserList? para)
    {
        if (!WrongBook.Check(localpaperList, para))
        {
            return;
        }

        paperList ??= [];
        PaperList? known = paperList.Find(localpaperList.IsSame);
        PaperList paper = known ?? new PaperList();
        paper.AddError(localpaperList, para);
        if (known is null)
        {
            paperList.Add(paper);
        }
    }

    public void DeleteError(PaperList? localpaperList, QuestionUserList? para)
    {
        // An unknown paper is no error: there is nothing to delete, and the list stays as it is.
        if (WrongBook.Check(localpaperList, para) && paperList?.Find(localpaperList.IsSame) is { } paper)
        {
            paper.DeleteError(localpaperList, para);
            if (paper.questionLists is null or [])
            {
                paperList.Remove(paper);
            }
        }
    }

    /// <summary>
    /// BigList finds chapters by this name, so a new chapter must get it before the next lookup.
    /// </summary>
    internal void TakeName(PaperList paper)
    {
        chapter_name = paper.questionsInfos?.chapter_name;
        chapter_id = paper.questionsInfos?.paper_id ?? 0;
    }

    /// <summary>
    /// Each paper is copied through its own Copy, so adding or removing papers in one chapter
    /// leaves the other alone.
    /// </summary>
    internal ChapterList Copy()
    {
        var copy = (ChapterList)MemberwiseClone();
        copy.paperList = paperList?.ConvertAll(paper => paper.Copy());
        return copy;
    }
}
