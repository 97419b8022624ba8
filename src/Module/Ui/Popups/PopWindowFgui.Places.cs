/*
 * Turns a style into the size and position of a component and draws the backgrounds. ApplyStyle
 * sets the size, then the position, and StayInPlace then ties the component to its container so
 * that both hold when the window changes. DrawBgRect and Cover work from sizes already set, so
 * callers place a component before they draw behind it.
 */
using Kelto.Engine;
using Kelto.Module.PopWindow;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Where the elements of a free layout stand, and the grounds behind them.</summary>
public sealed partial class PopWindowFgui
{
    /// <summary>Places and sizes a component; what comes later in this list wins.</summary>
    private static void ApplyStyle(UiComponent container, UiObject com, Style? style)
    {
        if (style is null)
        {
            return;
        }

        bool fillsWidth = style.xflex == 1 || style.flex == 1;
        bool fillsHeight = style.yflex == 1 || style.flex == 1;
        // Size comes first because the alignments below need it. A flex of 1 beats a given length,
        // and a length of 0 keeps the present one.
        com.SetSize(
            fillsWidth ? container.Width : style.width != 0 ? style.width : com.Width,
            fillsHeight ? container.Height : style.height != 0 ? style.height : com.Height);
        float y = style.vAlign switch
        {
            Alignment.End => container.Height - com.Height,
            Alignment.Middle => (container.Height - com.Height) * 0.5f,
            _ => com.Y,
        };
        float x = style.align == Alignment.Middle ? (container.Width - com.Width) * 0.5f : com.X;
        // A margin of 0 counts as not given and leaves the alignment in force. For a component 792
        // wide in a container of 907, Middle gives x 57.5, marginLeft 63 gives 63, and a
        // marginRight of 40 beats both with 907 - 40 - 792 = 75.
        y = style.marginTop != 0 ? style.marginTop : y;
        x = style.marginLeft != 0 ? style.marginLeft : x;
        x = style.marginRight != 0 ? container.Width - style.marginRight - com.Width : x;
        com.SetPosition(x, y);
        StayInPlace(container, com, style);
    }

    /// <summary>Keeps what fills its container full, and what stands in the middle there, when the window changes.</summary>
    private static void StayInPlace(UiComponent container, UiObject com, Style style)
    {
        // Each axis gets at most one tie; a component placed by a margin gets none on that axis
        // unless it fills it.
        if (style.xflex == 1 || style.flex == 1)
        {
            com.TieTo(container, UiTie.Width);
        }
        else if (style is { align: Alignment.Middle, marginLeft: 0, marginRight: 0 })
        {
            com.TieTo(container, UiTie.CentreCentre);
        }

        if (style.yflex == 1 || style.flex == 1)
        {
            com.TieTo(container, UiTie.Height);
        }
        else if (style is { marginTop: 0, vAlign: not Alignment.Start })
        {
            com.TieTo(container, style.vAlign == Alignment.End ? UiTie.BottomBottom : UiTie.MiddleMiddle);
        }
    }

    private static void DrawBgRect(UiGraph? graph, string? color, float[]? corners)
    {
        if (graph is null || string.IsNullOrEmpty(color))
        {
            return;
        }

        Colour fill = Colour.TryParse(color, out Colour parsed) ? parsed : Colour.White;
        graph.DrawRoundRect(graph.Width, graph.Height, 0, Colour.Clear, fill, Round(corners));
    }

    private static Corners Round(float[]? radii) =>
        radii is { Length: 4 } ? new Corners(radii[0], radii[1], radii[2], radii[3]) : default;

    private static void Cover(UiComponent component, UiObject ground)
    {
        component.AddChild(ground);
        ground.SetSize(component.Width, component.Height);
        ground.TieTo(component, UiTie.Size);
    }

    private static void LineUp(UiComponent row, int gap)
    {
        // The first child stays where it is. With it at 0, widths of 100 and a gap of 10, the
        // children stand at 0, 110 and 220.
        for (int i = 1; i < row.ChildCount; i++)
        {
            UiObject before = row.GetChildAt(i - 1);
            row.GetChildAt(i).X = before.X + before.Width + gap;
        }
    }
}
