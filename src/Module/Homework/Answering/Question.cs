using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>A question as the server gives it.</summary>
public sealed record Question
{
    private static readonly string[] letters = ["A", "B", "C", "D", "E"];

    public int id { get; init; }

    public string title { get; init; } = "";

    /// <summary>The options with their letters, which stay when one between is missing.</summary>
    public IReadOnlyList<string> Options { get; init; } = [];

    /// <summary>The right letters in their order, or the part to pick.</summary>
    public string correct { get; init; } = "";

    public string type { get; init; } = "";

    /// <summary>Only questions that are answered on a model have one.</summary>
    public string question_type { get; init; } = "";

    /// <summary>The content on which the question is asked.</summary>
    public string app_id { get; init; } = "";

    public string hide_models { get; init; } = "";

    public string question_analysis { get; init; } = "";

    /// <summary>Questions without a known type are told apart by the number of right letters.</summary>
    internal ChoiceType ChoiceType => type switch
    {
        "单选" => ChoiceType.SingleChoice,
        "多选" => ChoiceType.MultipleChoice,
        _ => correct.Length <= 1 ? ChoiceType.SingleChoice : ChoiceType.MultipleChoice,
    };

    internal static Question Read(JsonNode? record) => new()
    {
        id = record.NumberOf("id"),
        title = record.TextOf("title"),
        Options =
        [
            .. letters.Select(letter => (letter, words: record.TextOf("option_" + letter.ToLowerInvariant())))
                .Where(option => option.words.Length > 0).Select(option => $"{option.letter}.{option.words}"),
        ],
        correct = record.TextOf("correct"),
        type = record.TextOf("type"),
        question_type = record.TextOf("question_type"),
        app_id = record.TextOf("app_id"),
        hide_models = record.TextOf("hide_models"),
        question_analysis = record.TextOf("question_analysis"),
    };
}
