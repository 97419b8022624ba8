using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The drawn line on the panel: its ends, its dashes, and beside its end the buttons for the two sides.</summary>
internal sealed class CutMarks
{
    private const float FromEnd = 44;
    private const float Margin = 24;

    /// <summary>The sine of the slope from which on a line has a left and a right side.</summary>
    private const float Steep = 0.7f;

    private static readonly (string Icon, string Name)[] upAndDown = [("keepup", "留上方"), ("keepdown", "留下方")];
    private static readonly (string Icon, string Name)[] leftAndRight = [("keepleft", "留左方"), ("keepright", "留右方")];

    private readonly SceneObject dashes;
    private readonly SceneObject ends;
    private readonly SceneObject sides;
    private readonly CanvasRect area;
    private readonly CanvasRect[] bars;

    /// <summary>What counts as above the line lies to the right.</summary>
    private bool isTurned;

    public CutMarks(SceneObject panel, Action<int> choose)
    {
        dashes = panel.Find("CutUI/虚线")!;
        dashes.Add<CutDashes>();
        Free(dashes, new Vector2(0, 0.5f));
        ends = panel.Find("圈")!;
        sides = panel.Find("CutBtn")!;
        area = panel.Get<CanvasRect>()!;
        bars = [.. ((string[])["Steps", "Kinds", "HintV", "HintH"]).Select(bar => panel.Find(bar)!.Get<CanvasRect>()!)];
        Button(1).Get<CanvasButton>()!.OnClick.Set(() => choose(isTurned ? 2 : 1));
        Button(2).Get<CanvasButton>()!.OnClick.Set(() => choose(isTurned ? 1 : 2));
        foreach (SceneObject part in ends.Children.Append(sides))
        {
            Free(part, new Vector2(0.5f, 0.5f));
        }

        Hide();
    }

    /// <summary>A line is drawn, and one of its sides can be chosen.</summary>
    public bool AreSidesShown => sides.IsOn;

    public void Hide() => dashes.IsOn = ends.IsOn = sides.IsOn = false;

    public void Show(CutLine line)
    {
        (Vector2 start, Vector2 end) = (OnPanel(line.Start), OnPanel(line.End));
        dashes.IsOn = ends.IsOn = true;
        ends.Children[0].Get<CanvasRect>()!.AnchoredPosition = start;
        ends.Children[1].Get<CanvasRect>()!.AnchoredPosition = end;
        CanvasRect rect = dashes.Get<CanvasRect>()!;
        rect.SetWidth(Vector2.Distance(start, end));
        rect.AnchoredPosition = start;
        rect.Place.LocalEuler = new Vector3(0, 0, Angles.Degrees(MathF.Atan2(end.Y - start.Y, end.X - start.X)));
    }

    /// <summary>
    /// The buttons lie along the line, or level beside a steep one, whose sides are left and right. They stay on the screen, clear of
    /// the panel's bars.
    /// </summary>
    public void ShowSides(CutLine line)
    {
        Vector2 way = Vector2.Normalize(line.Way);
        Vector2 upright = way.X >= 0 ? way : -way;
        bool isSteep = MathF.Abs(upright.Y) > Steep;
        isTurned = isSteep && upright.Y < 0;
        (string, string)[] names = isSteep ? leftAndRight : upAndDown;
        Name(2, names[0]);
        Name(1, names[1]);
        CanvasRect rect = sides.Get<CanvasRect>()!;
        Vector2 size = rect.Size;
        Vector2 along = isSteep ? Vector2.UnitX : new Vector2(MathF.Abs(way.X), MathF.Abs(way.Y));
        Vector2 most = (area.Size / 2) - new Vector2((size.X / 2) + Margin);
        Vector2 place = Vector2.Clamp(OnPanel(line.End) + (way * (FromEnd + ((isSteep ? size.Y : size.X) / 2))), -most, most);
        Vector2 half = (along * size.X / 2) + (new Vector2(along.Y, along.X) * size.Y / 2);
        rect.AnchoredPosition = bars.Where(bar => bar.Object.IsOnInTree).Aggregate(place, (free, bar) => ClearOf(bar, free, half + new Vector2(Margin)));
        rect.Place.LocalEuler = new Vector3(0, 0, isSteep ? 0 : Angles.Degrees(MathF.Asin(upright.Y)));
        sides.IsOn = true;
    }

    private SceneObject Button(int number) => sides.Find("Btn" + number)!;

    private void Name(int number, (string Icon, string Name) side)
    {
        CanvasPart button = Button(number).Get<CanvasPart>()!;
        (button.Icon, button.Text) = ("ui://Icons/" + side.Icon, side.Name);
    }

    /// <summary>Beside the bar at the right edge, above what stands at the bottom, below what stands at the top; the place itself when none lies there.</summary>
    private static Vector2 ClearOf(CanvasRect bar, Vector2 place, Vector2 half)
    {
        Vector3 at = bar.Place.LocalPosition;
        Vector2 low = new Vector2(at.X, at.Y) + bar.Box.Min - half;
        Vector2 high = new Vector2(at.X, at.Y) + bar.Box.Max + half;
        if (place.X <= low.X || place.X >= high.X || place.Y <= low.Y || place.Y >= high.Y)
        {
            return place;
        }

        return bar.Height > bar.Width ? place with { X = low.X } : place with { Y = at.Y > 0 ? low.Y : high.Y };
    }

    private static void Free(SceneObject part, Vector2 pivot)
    {
        CanvasRect rect = part.Get<CanvasRect>()!;
        Vector2 size = rect.Size;
        rect.AnchorMin = rect.AnchorMax = new Vector2(0.5f, 0.5f);
        rect.Pivot = pivot;
        rect.SetSize(size);
    }

    private Vector2 OnPanel(Vector2 screenPoint)
    {
        area.TryGetLocalPoint(screenPoint, null, out Vector2 local);
        return local;
    }
}
