using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The part of the window that shows the model, in pixels from the lower left. Cards stay in it.</summary>
public readonly record struct LabelRoom(Vector2 Corner, Vector2 Size)
{
    public static LabelRoom Of(Camera camera)
    {
        Vector4 port = camera.PixelRectangle;
        return new LabelRoom(new Vector2(port.X, port.Y), new Vector2(port.Z, port.W));
    }

    /// <summary>A point that was saved in a window of another size.</summary>
    public Vector2 From(Vector2 saved, Vector2 window) => Corner + (Size * saved / window);

    /// <summary>The nearest place for the middle of a card of this size.</summary>
    public Vector2 Clamp(Vector2 middle, Vector2 card) =>
        Vector2.Min(Vector2.Max(middle, Corner + (card / 2)), Corner + Size - (card / 2));
}
