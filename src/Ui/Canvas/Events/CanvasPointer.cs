using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>What the parts of a panel learn of a finger or the mouse. Points are pixels from the lower left.</summary>
public sealed class CanvasPointer
{
    /// <summary>The finger, or -1 for the mouse.</summary>
    public int Id { get; init; }

    public Vector2 Position { get; internal set; }

    /// <summary>Where the press began.</summary>
    public Vector2 Start { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Move { get; internal set; }

    /// <summary>The camera that sees the pressed panel; none for panels in front of all.</summary>
    public Camera? Viewer { get; internal set; }

    /// <summary>The innermost object under the press.</summary>
    public SceneObject? Target { get; internal set; }

    public int ClickCount { get; internal set; } = 1;
}
