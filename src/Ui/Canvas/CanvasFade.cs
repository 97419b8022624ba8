using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>How strongly an object and all below it show, and whether they answer.</summary>
public sealed class CanvasFade : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off: all controls below are as if switched off.</summary>
    public bool IsInteractive { get; set; } = true;

    /// <summary>Off: touches fall through to what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;
}
