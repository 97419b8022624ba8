namespace Kelto.Module;

public enum QuestionStyle
{
    TextChoice,
    ModelSelection,
}

public enum ChoiceType
{
    SingleChoice,
    MultipleChoice,
    NoChoice,
}

/// <summary>The model on which a question is asked.</summary>
/// <param name="app_id">The number of the content.</param>
/// <param name="hide_models">Parts that are hidden meanwhile, between commas.</param>
public sealed record Paper3DData(string app_id, string hide_models);

/// <summary>A question as it is shown and answered.</summary>
public sealed class QuestionUiItem
{
    public int QuestionId { get; init; }

    /// <summary>Its place in the paper, from 1.</summary>
    public int Page { get; init; }

    public string Title { get; init; } = "";

    public QuestionStyle QuestionStyle { get; init; }

    public ChoiceType ChoiceType { get; init; }

    public IReadOnlyList<string> OptionList { get; init; } = [];

    public IReadOnlyList<string> Corrects { get; init; } = [];

    public string AnswerExplanation { get; init; } = "";

    /// <summary>None for a question in words.</summary>
    public Paper3DData? Data { get; init; }

    /// <summary>The chosen options, or the picked part; none before the first choice.</summary>
    public List<string>? UserSelects { get; set; }

    public bool IsError { get; set; }

    /// <summary>The right answer is shown.</summary>
    public bool IsShowAs { get; set; }

    internal bool IsAnswered => UserSelects is { Count: > 0 };

    internal bool IsOnModel => QuestionStyle == QuestionStyle.ModelSelection;

    internal string Correct => string.Concat(Corrects);

    /// <summary>For another start: what isn't answered then counts as wrong.</summary>
    internal void Clear() => (UserSelects, IsError, IsShowAs) = ([], true, false);
}
