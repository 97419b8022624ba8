/*
 * Translates named places into anchors and pivots of canvas rectangles. Both enums begin with the
 * same nine places, whose numbers index one table of points; the stretching presets have their own
 * pairs of corners in Anchors.
 */
using System.Numerics;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Where a rectangle is tied to the one above it.</summary>
public enum AnchorPresets
{
    /// <summary>
    /// The order of the first nine is fixed by the table of points: TopLeft is 0 and reads (0, 1),
    /// BottomRight is 8 and reads (1, 0).
    /// </summary>
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottonCenter,
    BottomRight,

    /// <summary>Leaves the anchors as they are.</summary>
    BottomStretch,
    VertStretchLeft,
    VertStretchRight,
    VertStretchCenter,
    HorStretchTop,
    HorStretchMiddle,
    HorStretchBottom,
    StretchAll,
}

public enum PivotPresets
{
    /// <summary>
    /// These follow the order of the points table too.
    /// </summary>
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight,
}

/// <summary>Ties rectangles of panels by named places.</summary>
public static class UiRectExtensions
{
    /// <summary>The first nine places, from the upper left on; a pivot has the same.</summary>
    private static readonly Vector2[] points =
    [
        new(0, 1), new(0.5f, 1), new(1, 1), new(0, 0.5f), new(0.5f), new(1, 0.5f), new(0, 0), new(0.5f, 0), new(1, 0),
    ];

    /// <summary>
    /// The offset is written for every preset, even one that leaves the anchors alone.
    /// </summary>
    public static void SetAnchor(this CanvasRect rect, AnchorPresets preset, float offsetX = 0, float offsetY = 0)
    {
        rect.AnchoredPosition = new Vector2(offsetX, offsetY);
        if (Anchors(preset) is { } anchors)
        {
            (rect.AnchorMin, rect.AnchorMax) = anchors;
        }
    }

    public static void SetAnchor(this CanvasRect rect, AnchorPresets preset, Vector2 offsetMin, Vector2 offsetMax)
    {
        // This call sets the anchored position to zero, so the two offsets must be written after
        // it.
        rect.SetAnchor(preset);
        rect.OffsetMin = offsetMin;
        rect.OffsetMax = offsetMax;
    }

    public static void SetAnchorStretchAll(this CanvasRect rect, Vector2 offsetMin, Vector2 offsetMax) =>
        rect.SetAnchor(AnchorPresets.StretchAll, offsetMin, offsetMax);

    public static void SetPivot(this CanvasRect rect, PivotPresets preset)
    {
        // An undefined number would index outside the table, so it leaves the pivot unchanged.
        if (Enum.IsDefined(preset))
        {
            rect.Pivot = points[(int)preset];
        }
    }

    /// <summary>
    /// Equal corners tie the rectangle to one point; corners that differ on an axis stretch it
    /// along that axis, as VertStretchLeft does with x at 0 and y from 0 to 1.
    /// </summary>
    private static (Vector2 Min, Vector2 Max)? Anchors(AnchorPresets preset) => preset switch
    {
        >= AnchorPresets.TopLeft and <= AnchorPresets.BottomRight => (points[(int)preset], points[(int)preset]),
        AnchorPresets.VertStretchLeft => (new(0, 0), new(0, 1)),
        AnchorPresets.VertStretchRight => (new(1, 0), new(1, 1)),
        AnchorPresets.VertStretchCenter => (new(0.5f, 0), new(0.5f, 1)),
        AnchorPresets.HorStretchTop => (new(0, 1), new(1, 1)),
        AnchorPresets.HorStretchMiddle => (new(0, 0.5f), new(1, 0.5f)),
        AnchorPresets.HorStretchBottom => (new(0, 0), new(1, 0)),
        AnchorPresets.StretchAll => (new(0, 0), new(1, 1)),
        _ => null,
    };
}
