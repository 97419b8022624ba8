using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Fixed places of a panel's parts: distances to the edges around, or the middle.</summary>
internal static class PanelPlaces
{
    public static void Apply(CanvasRect rect, CanvasSizing sizing, LayoutElement element, bool isInRow)
    {
        if (isInRow && !sizing.IsLoose)
        {
            return;
        }

        bool fills = element.Has("fill") && !isInRow;
        float? left = element.Number("left") ?? element.Number("at") ?? (fills ? 0 : null);
        float? top = element.Number("top") ?? element.Number("at", 1) ?? (fills ? 0 : null);
        float? right = element.Number("right") ?? (fills ? 0 : null);
        float? bottom = element.Number("bottom") ?? (fills ? 0 : null);
        (float from, float to, float pivot, float place, float? size) across = Axis(left, right, element.Has("centre"));
        (float from, float to, float pivot, float place, float? size) down = Axis(top, bottom, element.Has("middle"));
        rect.AnchorMin = new Vector2(across.from, 1 - down.to);
        rect.AnchorMax = new Vector2(across.to, 1 - down.from);
        rect.Pivot = new Vector2(across.pivot, 1 - down.pivot);
        rect.SizeDelta = new Vector2(across.size ?? rect.SizeDelta.X, down.size ?? rect.SizeDelta.Y);
        rect.AnchoredPosition = new Vector2(across.place, -down.place);
        sizing.WidthRule = across.size is null ? sizing.WidthRule : UiSizing.Fixed;
        sizing.HeightRule = down.size is null ? sizing.HeightRule : UiSizing.Fixed;
    }

    /// <summary>Mirrors, enlarges and turns a part about its middle, to whatever edge it is tied.</summary>
    public static void Turn(CanvasRect rect, CanvasSizing sizing, LayoutElement element)
    {
        if (!UiLookReader.IsTurned(element))
        {
            return;
        }

        CanvasArranger.TakeOwnSize(rect, sizing); // texts get theirs later otherwise, and grow to both sides
        Vector2 pivot = UiLookReader.TurnPoint(element);
        pivot.Y = 1 - pivot.Y;
        rect.AnchoredPosition += rect.SizeDelta * (pivot - rect.Pivot);
        rect.Pivot = pivot;
        float[] scale = element.Numbers("scale");
        rect.Place.LocalScale = scale.Length > 0 ? new Vector3(scale[0], scale[^1], 1) : Vector3.One;
        rect.Place.LocalEuler = new Vector3(0, 0, -(element.Number("rotate") ?? 0));
    }

    /// <summary>Anchors, pivot, place and, for a stretched side, the size against the room, all from start to end.</summary>
    private static (float From, float To, float Pivot, float Place, float? Size) Axis(float? start, float? end, bool isCentred)
    {
        if (start is { } from && end is { } to)
        {
            return (0, 1, 0.5f, (from - to) / 2, -from - to);
        }

        return end is { } back ? (1, 1, 1, -back, null) : isCentred ? (0.5f, 0.5f, 0.5f, 0, null) : (0, 0, 0, start ?? 0, null);
    }
}
