using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>How a stretch of text looks.</summary>
public readonly record struct TextStyle(float Size)
{
    public bool IsBold { get; init; }

    public bool IsItalic { get; init; }

    public bool IsUnderlined { get; init; }

    /// <summary>None takes the colour of the whole text, which can change without a new layout.</summary>
    public Colour? Colour { get; init; }

    /// <summary>Added after each sign.</summary>
    public float Spacing { get; init; }

    /// <summary>What a tap on the stretch reports.</summary>
    public string? Link { get; init; }

    public string? Family { get; init; }

    /// <summary>The usual distance of two lines for a type size.</summary>
    public static float LineFor(float size) => size switch
    {
        32 => 48,
        38 => 56,
        44 => 64,
        50 => 72,
        64 => 88,
        _ => MathF.Round(size * 0.72f) * 2,
    };
}

/// <summary>A stretch of text in one style.</summary>
public readonly record struct TextRun(string Text, TextStyle Style);

public enum Alignment
{
    Start,
    Middle,
    End,
}
