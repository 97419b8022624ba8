using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Scales a surface so that an area of this size just fits on the screen; the rest of the screen is extra room.</summary>
public sealed class CanvasFit : Component
{
    private Vector2 referenceSize = new(1080, 1920);

    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Object?.Get<CanvasSurface>()?.Fit();
        }
    }

    internal float PixelsFor(float width, float height) =>
        MathF.Max(1e-4f, MathF.Min(width / referenceSize.X, height / referenceSize.Y));
}
