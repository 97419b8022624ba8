namespace Kelto.Module;

/// <summary>The question banks with their chapters and papers, or in the same form the book of wrong answers.</summary>
public sealed class ExamRoot
{
    public string? msg { get; set; }

    public List<BigList>? bigList { get; set; }

    public int code { get; set; }

    public List<MajorList>? majorList { get; set; }

    public string? maxVersion { get; set; }

    internal bool HasAnswers => bigList?.SelectMany(PapersOf).Any(static paper => paper.CountAnswered() > 0) == true;

    /// <summary>Files a question under its bank, chapter and paper, without the wrong answer.</summary>
    public void AddError(List<MajorList>? majorLists, PaperList? localpaperList, QuestionUserList? para)
    {
        if (!WrongBook.Check(localpaperList, para))
        {
            return;
        }

        bigList ??= [];
        BigList? known = Bank(localpaperList.questionsInfos?.app_id);
        BigList bank = known ?? new BigList();
        bank.AddError(majorLists, localpaperList, para);
        if (known is null)
        {
            bigList.Add(bank);
        }
    }

    /// <summary>Takes a question out, and what is empty without it.</summary>
    public void DeleteError(List<MajorList>? majorLists, PaperList? localpaperList, QuestionUserList? para)
    {
        if (!WrongBook.Check(localpaperList, para))
        {
            return;
        }

        bigList ??= [];
        if (Bank(localpaperList.questionsInfos?.app_id) is not { } bank)
        {
            return;
        }

        bank.DeleteError(majorLists, localpaperList, para);
        if (bank.chapterList is null or [])
        {
            bigList.Remove(bank);
        }
    }

    internal BigList? Bank(string? appId) => bigList?.Find(bank => bank.app_id == appId);

    internal PaperList? Paper(string appId, string chapterName, int majorId, int paperId) =>
        Bank(appId)?.chapterList?.Find(chapter => chapter.chapter_name == chapterName)?
            .paperList?.Find(paper => paper.major_id == majorId && paper.paper_id == paperId);

    /// <summary>Takes over how far the member had come in the papers of an older tree.</summary>
    internal void TakeProgress(ExamRoot? older)
    {
        foreach (BigList bank in bigList ?? [])
        {
            PaperList[] known = [.. PapersOf(older?.Bank(bank.app_id)).Where(paper => paper.questionsInfos is not null)];
            foreach (PaperList paper in known.Length > 0 ? PapersOf(bank) : [])
            {
                if (Array.Find(known, paper.IsSame) is { } worked)
                {
                    (paper.questionsInfos, paper.questionLists) = (worked.questionsInfos, worked.questionLists);
                }
            }
        }
    }

    /// <summary>A copy that can be written down while this one changes.</summary>
    internal ExamRoot Copy()
    {
        var copy = (ExamRoot)MemberwiseClone();
        copy.bigList = bigList?.ConvertAll(bank => bank.Copy());
        return copy;
    }

    private static IEnumerable<PaperList> PapersOf(BigList? bank) =>
        (bank?.chapterList ?? []).SelectMany(chapter => chapter.paperList ?? []);
}
