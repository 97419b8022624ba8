using System.Numerics;

namespace Kelto.Module;

/// <summary>The fixed point of a scaled page for its anchor, as a fraction of its size, y down.</summary>
public sealed class SetPivot
{
    public Vector2 AnchorPos(AnchorPoint anchor) => anchor switch
    {
        AnchorPoint.Center => new Vector2(0.5f, 0.5f),
        AnchorPoint.UP_Right => new Vector2(1, 0),
        AnchorPoint.Low_Left => new Vector2(0, 1),
        AnchorPoint.Low_Right => new Vector2(1, 1),
        _ => Vector2.Zero,
    };
}
