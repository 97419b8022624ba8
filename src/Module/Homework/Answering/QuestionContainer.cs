using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The questions of a homework or a template, as the server gives them.</summary>
public sealed record QuestionContainer
{
    /// <summary>Empty once the time for the homework is over.</summary>
    public string jobName { get; init; } = "";

    public string classInfo { get; init; } = "";

    public string studentName { get; init; } = "";

    /// <summary>None when the answer has no questions.</summary>
    public IReadOnlyList<Question>? questionList { get; init; }

    internal static QuestionContainer Read(JsonNode? answer) => new()
    {
        jobName = answer.TextOf("jobName"),
        classInfo = answer.TextOf("classInfo"),
        studentName = answer.TextOf("studentName"),
        questionList = answer.In("questionList") is JsonArray questions ? [.. questions.Select(Question.Read)] : null,
    };
}
