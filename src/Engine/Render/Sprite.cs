using System.Numerics;

namespace Kelto.Engine;

/// <summary>A picture, or a rectangle of one, for panels. The pivot is a fraction from the lower left.</summary>
public sealed record Sprite(Texture Texture, Vector2 Pivot = default)
{
    public float Width => Texture.Width;

    public float Height => Texture.Height;
}
