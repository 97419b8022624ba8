using System.Numerics;

namespace Kelto.Ui.Canvas;

/// <summary>Free room along the four edges.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public Vector2 Start => new(Left, Top);

    public Vector2 Sum => new(Left + Right, Top + Bottom);
}
