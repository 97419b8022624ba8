namespace Kelto.Module;

/// <summary>One question of a submission.</summary>
public sealed class AcuPracticeContentData
{
    public int id { get; set; }

    public string? questionStatus { get; set; }

    /// <summary>The question that was on the page, from 0: there the paper goes on.</summary>
    public int surplusProgress { get; set; }

    public UserSelectInfo? userSelect { get; set; }
}

/// <summary>What all submissions say.</summary>
public abstract class PracticeSubmission
{
    /// <summary>The record that is replaced; empty for a new one.</summary>
    public string id { get; set; } = "";

    public List<AcuPracticeContentData> content { get; set; } = [];

    public string appId { get; set; } = "";

    public string business { get; set; } = "";

    public int answerSource { get; set; }

    public string type { get; set; } = "";

    /// <summary>"error" for wrong questions that were asked again, else "normal".</summary>
    public string submitType { get; set; } = "normal";
}

/// <summary>The answers to a chapter.</summary>
public sealed class SystemSubmitAnswer : PracticeSubmission
{
    public int chapterId { get; set; }
}

/// <summary>The answers to a paper that the user put together.</summary>
public sealed class MySubmitAnswer : PracticeSubmission
{
    public string name { get; set; } = "";
}
