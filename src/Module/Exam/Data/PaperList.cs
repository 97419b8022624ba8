namespace Kelto.Module;

/// <summary>A paper: one set of questions, with the member's progress and answers once it was opened.</summary>
public sealed class PaperList
{
    public int parent_id { get; set; }

    public int type_id { get; set; }

    public string? is_charge { get; set; }

    public string? name { get; set; }

    public int time { get; set; }

    public int chapter_id { get; set; }

    public int paper_id { get; set; }

    public string? add_time { get; set; }

    /// <summary>The numbers of the questions, parted by commas.</summary>
    public string? question_ids { get; set; }

    public int major_id { get; set; }

    /// <summary>Only in a page's own working paper: the bank that the page shows.</summary>
    public string? MedicalType { get; set; }

    /// <summary>Only in a page's own working paper: the major chosen there.</summary>
    public int Currentmajor_id { get; set; }

    public QuestionsInfo? questionsInfos { get; set; }

    public List<QuestionUserList>? questionLists { get; set; }

    /// <summary>How many questions the paper names, also before it was opened.</summary>
    internal int CountNamed() => question_ids?.Split(',').Length ?? 0;

    internal int CountAnswered() => questionLists?.Count(question => question.userSelectInfo is not null) ?? 0;

    internal QuestionUserList? Question(int id) => questionLists?.Find(question => question.id == id);

    /// <summary>Whether both are the same paper, perhaps one of them in the book of wrong answers.</summary>
    internal bool IsSame(PaperList other) => paper_id == other.paper_id && major_id == other.major_id;

    /// <summary>A copy with questions and answers of its own.</summary>
    internal PaperList Copy()
    {
        var copy = (PaperList)MemberwiseClone();
        copy.questionsInfos = questionsInfos?.Copy();
        copy.questionLists = questionLists?.ConvertAll(question => question.Copy());
        return copy;
    }

    /// <summary>Takes a wrong question into the book, to be answered anew there.</summary>
    public void AddError(PaperList? userPaperlist, QuestionUserList? para)
    {
        if (!WrongBook.Check(userPaperlist, para, "userPaperlist不存在"))
        {
            return;
        }

        TakeMembers(userPaperlist);
        questionLists ??= [];
        if (Question(para.id) is { } known)
        {
            known.userSelectInfo = null;
            return;
        }

        QuestionUserList copy = para.Copy();
        copy.userSelectInfo = null;
        questionLists.Add(copy);
    }

    public void DeleteError(PaperList? userPaperlist, QuestionUserList? para)
    {
        if (WrongBook.Check(userPaperlist, para, "userPaperlist不存在") && Question(para.id) is { } known)
        {
            questionLists!.Remove(known);
        }
    }

    private void TakeMembers(PaperList paper)
    {
        (type_id, is_charge, name, time) = (paper.type_id, paper.is_charge, paper.name, paper.time);
        (chapter_id, paper_id, add_time, question_ids) = (paper.chapter_id, paper.paper_id, paper.add_time, paper.question_ids);
        (major_id, MedicalType, Currentmajor_id) = (paper.major_id, paper.MedicalType, paper.Currentmajor_id);
        questionsInfos = paper.questionsInfos;
        questionsInfos?.page = 0;
    }
}
