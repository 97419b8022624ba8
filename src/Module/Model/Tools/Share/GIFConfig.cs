using System.Text.Json;

namespace Kelto.Module;

/// <summary>How a film of the turning model was asked for, in the words of the host.</summary>
public sealed record GIFConfig
{
    /// <summary>"bestQ", "midQ" or "fasterQ".</summary>
    public string quality { get; init; } = "midQ";

    /// <summary>"quickS", "midS" or "slowS".</summary>
    public string speed { get; init; } = "midS";

    /// <summary>"loop" or "pingpong", there and back.</summary>
    public string loopType { get; init; } = "loop";

    /// <summary>"rotateX" turns to the side, "rotateY" over the head.</summary>
    public string direction { get; init; } = "rotateX";

    public static GIFConfig Read(string text) => JsonSerializer.Deserialize<GIFConfig>(text) ?? new GIFConfig();
}
