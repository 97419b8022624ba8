using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Keeps a list at the edge as long as its rows need, but lets it end above the bar, which grows with its text.</summary>
public sealed class AboveBar : Component
{
    private const float Gap = 24;

    private float height;

    private UiList List => Object.Shown<UiList>()!;

    protected override void LateTick()
    {
        CanvasRect surface = Object.GetAbove<CanvasSurface>()!.Rect;
        CanvasRect own = Object.Get<CanvasRect>()!;
        Vector3[] all = surface.Corners;
        float unit = (all[1].Y - all[0].Y) / surface.Height;
        if (unit <= 0)
        {
            return;
        }

        float top = (all[1].Y - own.Corners[1].Y) / unit;
        float room = surface.Height - top - HeightBelow() - BarHeight(surface.Object) - Gap;
        float wanted = MathF.Max(0, MathF.Min(Rows(), room));
        if (MathF.Abs(wanted - height) > 0.5f)
        {
            height = wanted;
            Object.SetHeight(wanted);
        }
    }

    private float Rows()
    {
        UiList list = List;
        float each = list.ChildCount == 0 ? 0 : list.GetChildAt(0).Height + list.LineGap;
        return (list.ChildCount * each) - list.LineGap + list.MarginTop + list.MarginBottom;
    }

    /// <summary>What follows the list in its column, such as a button.</summary>
    private float HeightBelow() => Object.Parent?.Get<CanvasRow>() is { } column
        ? column.Margins.Bottom + Object.Parent.Children.SkipWhile(child => child != Object).Skip(1).Where(child => child.IsOn)
            .Sum(child => child.Get<CanvasRect>()!.Height + column.Gap)
        : 0;

    /// <summary>The bar on the same panel or in the same scene, or that of the older view.</summary>
    private static float BarHeight(SceneObject panel)
    {
        if (panel.IsWide())
        {
            return 0; // it stands at the left there
        }

        SceneObject? bar = panel.Find("Sheet") is not null ? panel : panel.Parent?.Children.FirstOrDefault(other => other.IsOn && other.Get<CanvasPEWABottom>() is not null)
            ?? PEWABottomManager.Instance?.Object;
        return bar?.Find("Sheet") is { IsOn: true } sheet ? sheet.Get<CanvasRect>()!.Height : 0;
    }
}
