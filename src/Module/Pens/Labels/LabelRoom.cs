using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The part of the window that shows the model, and how far cards may go in it. All is in pixels from the lower left;
/// sizes of the layout are pixels of a window of 2048 x 1536.
/// </summary>
public readonly record struct LabelRoom(Vector2 Corner, Vector2 Size)
{
    private const float DesignWidth = 2048;
    private const float DesignHeight = 1536;

    public static LabelRoom Of(Camera camera)
    {
        Vector4 port = camera.PixelRectangle;
        return new LabelRoom(new Vector2(port.X, port.Y), new Vector2(port.Z, port.W));
    }

    /// <summary>A point that was saved in a window of another size.</summary>
    public Vector2 From(Vector2 saved, Vector2 window) => Corner + (Size * saved / window);

    /// <summary>The nearest place for a card's middle: a little of it may reach over the edge.</summary>
    public Vector2 Clamp(Vector2 middle, Vector2 card, LabelType type)
    {
        (float below, float above) = type switch
        {
            LabelType.ShowLabelTypeOne => (28, 43),
            LabelType.ShowLabelTypeThree => (13, 43),
            LabelType.EditLabelTypeFour => (43, 23),
            _ => (43f, 43f),
        };
        float right = type == LabelType.EditLabelTypeFour ? 13 : 33;
        Vector2 unit = Size / new Vector2(DesignWidth, DesignHeight);
        Vector2 least = Corner + (card / 2) - (unit * new Vector2(33, below));
        Vector2 most = Corner + Size - (card / 2) + (unit * new Vector2(right, above));
        return Vector2.Min(Vector2.Max(middle, least), most);
    }
}
