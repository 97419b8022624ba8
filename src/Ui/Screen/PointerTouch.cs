using System.Numerics;

namespace Kelto.Ui;

/// <summary>A finger, or the left mouse button while it is held, from its press to its release.</summary>
public sealed class PointerTouch(int id, Vector2 start, object target)
{
    /// <summary>The id of the mouse.</summary>
    public const int Mouse = -1;

    public int Id { get; } = id;

    public Vector2 Start { get; } = start;

    /// <summary>What the taker had under the point of the press.</summary>
    public object Target { get; } = target;

    public Vector2 Position { get; internal set; } = start;

    /// <summary>The way since the last frame.</summary>
    public Vector2 Step { get; internal set; }

    public bool IsCancelled { get; internal set; }
}
