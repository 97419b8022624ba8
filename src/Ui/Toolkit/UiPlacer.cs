/*
 * Turns the placing words of a layout element into positions, sizes and ties. Place handles "at",
 * the edges, "fill" and the middle, and hands each axis to PlaceAcross or PlaceDown; Tie reads
 * explicit pairs of a kind and a target; FitToChildren takes a missing size from the children.
 * Results are computed from the sizes that part and parent have at the call, so these must be set
 * before Place.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Fixed places: by numbers, by the distance to the edges around, or in the middle.</summary>
internal static class UiPlacer
{
    /// <summary>
    /// "fill" is missing here because it counts as a place only under the conditions that Place
    /// checks.
    /// </summary>
    private static readonly string[] places = ["at", "left", "right", "top", "bottom", "centre", "middle"];

    /// <summary>
    /// The kinds that "tie" accepts, written without the percent sign; the message for an unknown
    /// kind lists these keys.
    /// </summary>
    private static readonly Dictionary<string, UiTie> ties = new()
    {
        ["left-left"] = UiTie.LeftLeft, ["left-centre"] = UiTie.LeftCentre, ["left-right"] = UiTie.LeftRight,
        ["centre-centre"] = UiTie.CentreCentre, ["right-left"] = UiTie.RightLeft, ["right-centre"] = UiTie.RightCentre,
        ["right-right"] = UiTie.RightRight, ["top-top"] = UiTie.TopTop, ["top-middle"] = UiTie.TopMiddle,
        ["top-bottom"] = UiTie.TopBottom, ["middle-middle"] = UiTie.MiddleMiddle, ["bottom-top"] = UiTie.BottomTop,
        ["bottom-middle"] = UiTie.BottomMiddle, ["bottom-bottom"] = UiTie.BottomBottom, ["width"] = UiTie.Width,
        ["height"] = UiTie.Height, ["size"] = UiTie.Size, ["leftedge-left"] = UiTie.LeftEdgeLeft,
        ["leftedge-right"] = UiTie.LeftEdgeRight, ["rightedge-left"] = UiTie.RightEdgeLeft,
        ["rightedge-right"] = UiTie.RightEdgeRight, ["topedge-top"] = UiTie.TopEdgeTop,
        ["topedge-bottom"] = UiTie.TopEdgeBottom, ["bottomedge-top"] = UiTie.BottomEdgeTop,
        ["bottomedge-bottom"] = UiTie.BottomEdgeBottom,
    };

    public static bool HasPlace(LayoutElement element) => Array.Exists(places, element.Has);

    /// <summary>True when both ends of the height are given.</summary>
    public static bool IsTall(LayoutElement element) =>
        element.Has("fill") || (element.Has("top") && element.Has("bottom"));

    /// <summary>A component without size and rows is as large as its parts.</summary>
    public static void FitToChildren(UiComponent component, LayoutElement element)
    {
        // Max throws on an empty sequence, so a component without children has to leave here.
        if (component.Flow is not null || component is UiList || component.ChildCount == 0)
        {
            return;
        }

        // A size already given stays; only a side of 0 is measured. Children at x 10 with width 50
        // and at x 40 with width 30 give a width of 70.
        float width = component.Width > 0 ? component.Width : component.Children.Max(child => child.X + child.Width);
        float height = component.Height > 0 ? component.Height : component.Children.Max(child => child.Y + child.Height);
        component.SetSize(width, height);
    }

    public static void Place(UiObject part, LayoutElement element)
    {
        // The part must already have been added to its parent.
        UiComponent parent = part.Parent!;
        if (element.Has("at"))
        {
            // Comes first so that the edges below can override one axis: "at" 20 30 with a "right"
            // keeps y at 30 and takes x from the right edge.
            part.SetPosition(element.Number("at") ?? 0, element.Number("at", 1) ?? 0);
        }

        // Filling applies only when the parent has no flow and the part no group; otherwise only
        // the other places count.
        bool fills = element.Has("fill") && parent.Flow is null && part.Group is null;
        if (!fills && !HasPlace(element))
        {
            return;
        }

        // A number given for an edge wins over the 0 that filling supplies: "fill" with a "left"
        // of 20 leaves 20 free at the left and nothing at the right.
        PlaceAcross(part, parent, element.Number("left") ?? (fills ? 0 : null), element.Number("right") ?? (fills ? 0 : null), element.Has("centre"));
        PlaceDown(part, parent, element.Number("top") ?? (fills ? 0 : null), element.Number("bottom") ?? (fills ? 0 : null), element.Has("middle"));
    }

    /// <summary>"tie right-right name", "tie top-bottom% parent".</summary>
    public static void Tie(UiObject part, LayoutElement element, UiComponent root)
    {
        IReadOnlyList<string> words = element.Words("tie");
        for (int i = 0; i + 1 < words.Count; i += 2)
        {
            // The percent sign is no part of the key: "top-bottom%" is looked up as "top-bottom",
            // and the sign goes to TieTo as a flag.
            string kind = words[i].TrimEnd('%');
            if (!ties.TryGetValue(kind, out UiTie tie))
            {
                throw element.Mistake($"tie '{kind}' is none of {string.Join(", ", ties.Keys)}");
            }

            // The first match wins: the parent by its keyword, then a sibling, then a child of the
            // part itself, then a path from the root. A sibling thus hides a child of the same
            // name.
            UiObject target = words[i + 1] == "parent" ? part.Parent!
                : part.Parent?.GetChild(words[i + 1]) ?? (part as UiComponent)?.GetChild(words[i + 1]) ?? root.GetChildByPath(words[i + 1])
                ?? throw element.Mistake($"there is no '{words[i + 1]}' to tie to");
            part.TieTo(target, tie, words[i].EndsWith('%'));
        }
    }

    private static void PlaceAcross(UiObject part, UiComponent parent, float? left, float? right, bool isCentred)
    {
        // The order of the cases decides between competing words: both edges, then right, then
        // centre, then left.
        if (left is { } from && right is { } to)
        {
            part.WidthRule = UiSizing.Fixed;
            part.SetPosition(from, part.Y);
            // A parent 300 wide with 20 at the left and 30 at the right leaves 250.
            part.SetTiedWidth(parent.Width - from - to);
            part.TieTo(parent, UiTie.Width);
        }
        else if (right is { } end)
        {
            part.SetPosition(parent.Width - end - part.Width, part.Y);
            part.TieTo(parent, UiTie.RightRight);
        }
        else if (isCentred)
        {
            // Rounded to whole units, with halves going to the even number: (301 - 100) / 2 is
            // 100.5 and becomes 100.
            part.SetPosition(MathF.Round((parent.Width - part.Width) / 2), part.Y);
            part.TieTo(parent, UiTie.CentreCentre);
        }
        else if (left is { } start)
        {
            // No tie is needed, since a distance from the left stays true when the parent's width
            // changes.
            part.SetPosition(start, part.Y);
        }
    }

    private static void PlaceDown(UiObject part, UiComponent parent, float? top, float? bottom, bool isCentred)
    {
        // The same precedence as across: both edges, then bottom, then middle, then top.
        if (top is { } from && bottom is { } to)
        {
            part.HeightRule = UiSizing.Fixed;
            part.SetPosition(part.X, from);
            part.SetTiedHeight(parent.Height - from - to);
            part.TieTo(parent, UiTie.Height);
        }
        else if (bottom is { } end)
        {
            part.SetPosition(part.X, parent.Height - end - part.Height);
            part.TieTo(parent, UiTie.BottomBottom);
        }
        else if (isCentred)
        {
            part.SetPosition(part.X, MathF.Round((parent.Height - part.Height) / 2));
            part.TieTo(parent, UiTie.MiddleMiddle);
        }
        else if (top is { } start)
        {
            part.SetPosition(part.X, start);
        }
    }
}
