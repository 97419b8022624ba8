using System.Numerics;

namespace Kelto.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Held,
    Ended,
    Cancelled,
}

/// <summary>One finger: where it is and how far it went in this frame.</summary>
public readonly record struct Touch(int Id, Vector2 Position, Vector2 Move, TouchPhase Phase);
