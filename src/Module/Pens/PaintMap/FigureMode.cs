namespace Kelto.Module;

/// <summary>What a finger draws on the paint map.</summary>
public enum FigureMode
{
    Null,
    pen,
    arrow,

    /// <summary>An ellipse about the point where the press began.</summary>
    circal,

    /// <summary>A rectangle between two corners.</summary>
    square,
    text,
    earser,
}
