namespace Kelto.Module;

/// <summary>The pens of the older canvas and of slides.</summary>
public enum PenMode
{
    /// <summary>A glow that fades.</summary>
    LightPen,

    /// <summary>Lines that stay until they are cleared.</summary>
    print,

    /// <summary>Ribbons on the model.</summary>
    ThreeDimensionPen,
}
