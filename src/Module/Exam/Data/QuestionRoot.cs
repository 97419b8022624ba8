namespace Kelto.Module;

/// <summary>The server's answer with the questions of a paper.</summary>
public sealed class QuestionRoot
{
    public string? msg { get; set; }

    public int code { get; set; }

    public string? maxVersion { get; set; }

    public List<QuestionUserList>? questionList { get; set; }
}
