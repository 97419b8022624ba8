using System.Text.Json;

namespace Kelto.Module;

/// <summary>A level of the challenge game as the server, the host or a file gives it.</summary>
public sealed class GameDataJson
{
    public const string StageMode = "StageMode";
    public const string TrainingMode = "TrainingMode";

    public List<question> questions { get; set; } = [];

    public challengeTollgate? challengeTollgate { get; set; }

    /// <summary>None for a text that is no level which can be played.</summary>
    public static GameDataJson? Read(string? text)
    {
        try
        {
            GameDataJson? level = string.IsNullOrWhiteSpace(text) ? null : ExamJson.Parse<GameDataJson>(text);
            return level is { questions.Count: > 0, challengeTollgate.modelType: "MODELS" or "BZ" or "JG" } ? level : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>What a level shows, and how it is played.</summary>
public sealed class challengeTollgate
{
    public string viewNo { get; set; } = "";

    public string? tollgateSortType { get; set; }

    /// <summary>"MODELS" for the body, "BZ" for landmarks of bones, "JG" for their structures.</summary>
    public string? modelType { get; set; }

    public string? cameraParams { get; set; }

    public int tollgateSort { get; set; }
}
