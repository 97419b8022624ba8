/*
 * Holds a question bank with its chapters and keeps it in step with wrongly answered questions.
 * AddError and DeleteError find the chapter by name and leave papers and questions to ChapterList.
 * Missing chapters are created on adding, and emptied ones are removed on deleting.
 */
namespace Kelto.Module;

/// <summary>A question bank.</summary>
public sealed class BigList
{
    public List<ChapterList>? chapterList { get; set; }

    public string? name { get; set; }

    /// <summary>Under this number the bank opens.</summary>
    public string? app_id { get; set; }

    public List<MajorList>? majorList { get; set; }

    public void AddError(List<MajorList>? majorLists, PaperList? localpaperList, QuestionUserList? para)
    {
        if (!WrongBook.Check(localpaperList, para))
        {
            return;
        }

        chapterList ??= [];
        (app_id, name) = (localpaperList.questionsInfos?.app_id, localpaperList.questionsInfos?.bigListName);
        // An acupuncture bank keeps the majors it has, and so does a bank for which none are
        // given.
        if (majorLists is not null && !QuestionBank.IsAcupuncture(app_id))
        {
            majorList = majorLists;
        }

        ChapterList? known = Chapter(localpaperList);
        ChapterList chapter = known ?? new ChapterList();
        chapter.TakeName(localpaperList);
        chapter.AddError(localpaperList, para);
        // A new chapter joins the list only after it has taken the question. A known one is in the
        // list already and must not be added twice.
        if (known is null)
        {
            chapterList.Add(chapter);
        }
    }

    public void DeleteError(List<MajorList>? majorLists, PaperList? localpaperList, QuestionUserList? para)
    {
        if (!WrongBook.Check(localpaperList, para))
        {
            return;
        }

        chapterList ??= [];
        app_id = localpaperList.questionsInfos?.app_id;
        majorList = majorLists ?? majorList;
        if (Chapter(localpaperList) is not { } chapter)
        {
            return;
        }

        chapter.TakeName(localpaperList);
        chapter.DeleteError(localpaperList, para);
        // ChapterList.DeleteError drops papers without questions, so an empty list here means that
        // nothing is left in the chapter.
        if (chapter.paperList is null or [])
        {
            chapterList.Remove(chapter);
        }
    }

    /// <summary>
    /// Chapters are copied in depth, so later edits to them don't reach the copy. majorList is
    /// still shared between both.
    /// </summary>
    internal BigList Copy()
    {
        var copy = (BigList)MemberwiseClone();
        copy.chapterList = chapterList?.ConvertAll(chapter => chapter.Copy());
        return copy;
    }

    private ChapterList? Chapter(PaperList paper) =>
        chapterList?.Find(chapter => chapter.chapter_name == paper.questionsInfos?.chapter_name);
}
