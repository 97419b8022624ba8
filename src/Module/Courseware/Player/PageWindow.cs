using System.Drawing;
using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>Where the page and what stands on it lie on the screen: the document as large as fits, in the middle.</summary>
internal static class PageWindow
{
    private static readonly Vector2 middle = new(0.5f);

    private static Vector2 Screen => new(PPTGlobal.SLIDE_WIDTH, PPTGlobal.SLIDE_Height);

    private static Vector2 Document => new(PPTGlobal.Set_WIDTH, PPTGlobal.Set_Height);

    /// <summary>Pixels for one unit of the document.</summary>
    public static float Scale => MathF.Min(Screen.X / Document.X, Screen.Y / Document.Y);

    /// <summary>Whole pixels at every edge: pictures stay sharp, and are drawn many times quicker.</summary>
    public static Vector2 Size => Screen - (2 * Rounded((Screen - (Document * Scale)) / 2));

    /// <summary>The middle of a shape as seen from that of the screen, y up, and its size.</summary>
    public static (Vector2 Centre, Vector2 Size) InPage(ElementBaseClass shape)
    {
        Vector2 corner = Rounded(OnScreen(shape.x, shape.y));
        Vector2 end = Rounded(OnScreen(shape.x + shape.w, shape.y + shape.h));
        Vector2 fromCentre = ((corner + end) / 2) - (Screen / 2);
        return (new Vector2(fromCentre.X, -fromCentre.Y), end - corner);
    }

    /// <summary>The same in pixels from the screen's lower left corner.</summary>
    public static RectangleF InScreen(ElementBaseClass shape)
    {
        (Vector2 centre, Vector2 size) = InPage(shape);
        Vector2 corner = centre + (Screen / 2) - (size / 2);
        return new RectangleF(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>In how many pixels something is worth being unpacked: no more than the screen has.</summary>
    public static Vector2 Seen(Vector2 size) => size * MathF.Min(1, MathF.Min(Screen.X / MathF.Max(1, size.X), Screen.Y / MathF.Max(1, size.Y)));

    private static Vector2 OnScreen(float x, float y) => (Screen / 2) + ((new Vector2(x, y) - (Document / 2)) * Scale);

    private static Vector2 Rounded(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));

    /// <summary>Puts something there on a surface with so many pixels for a unit.</summary>
    public static void Put(CanvasRect rect, (Vector2 Centre, Vector2 Size) place, float unitPixels = 1)
    {
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = middle;
        rect.SizeDelta = place.Size / unitPixels;
        rect.AnchoredPosition = place.Centre / unitPixels;
    }
}
