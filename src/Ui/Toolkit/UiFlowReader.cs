/*
 * Reads a layout element's words and numbers into the settings of a UiFlow. Direction picks the
 * flow's direction and gives null when the element names none. Apply then overwrites gaps,
 * padding, alignment, spread and columns, so whatever the element leaves out goes back to its
 * default instead of keeping the flow's earlier value.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Rows and columns as a layout file gives them.</summary>
internal static class UiFlowReader
{
    /// <summary>
    /// The first word found decides: an element with both row and grid becomes a Row.
    /// </summary>
    public static UiDirection? Direction(LayoutElement element) =>
        element.Has("row") ? UiDirection.Row
        : element.Has("column") ? UiDirection.Column
        : element.Has("wrap") ? UiDirection.Wrap
        : element.Has("grid") ? UiDirection.Grid : null;

    public static UiFlow Apply(UiFlow flow, LayoutElement element)
    {
        float[] gap = element.Numbers("gap");
        flow.Gap = gap.Length > 0 ? gap[0] : 0;
        // Null, not 0, when only one number is given, so a missing line gap can be told from a gap
        // of 0.
        flow.LineGap = gap.Length > 1 ? gap[1] : null;
        (flow.Top, flow.Right, flow.Bottom, flow.Left) = Padding(element);
        flow.Align = Alignment(element, "align");
        flow.Spread = element.Choice<UiSpread>("spread") ?? UiSpread.Start;
        // A number on the grid word comes first, then the bare number of an element of kind grid,
        // then 2. The cast drops fractions, so 3.7 gives 3 columns.
        flow.Columns = (int)(element.Number("grid") ?? (element.Kind == "grid" ? element.Number("number") : null) ?? 2);
        return flow;
    }

    /// <summary>One number for all sides, two for above and beside, three, or four clockwise from above.</summary>
    public static (float Top, float Right, float Bottom, float Left) Padding(LayoutElement element)
    {
        float[] sides = element.Numbers("padding");
        // With three numbers the second serves right and left: 4, 8, 2 gives top 4, right 8,
        // bottom 2, left 8. Numbers after the fourth are ignored.
        return sides.Length switch
        {
            0 => default,
            1 => (sides[0], sides[0], sides[0], sides[0]),
            2 => (sides[0], sides[1], sides[0], sides[1]),
            3 => (sides[0], sides[1], sides[2], sides[1]),
            _ => (sides[0], sides[1], sides[2], sides[3]),
        };
    }

    /// <summary>
    /// Null stands for stretching, whether the word is missing or written out. An unknown word
    /// throws the element's mistake.
    /// </summary>
    public static Alignment? Alignment(LayoutElement element, string property) => element.Word(property) switch
    {
        null or "stretch" => null,
        "start" or "left" or "top" => Ui.Alignment.Start,
        "middle" or "centre" => Ui.Alignment.Middle,
        "end" or "right" or "bottom" => Ui.Alignment.End,
        { } other => throw element.Mistake($"{property} '{other}' is none of start, middle, end"),
    };
}
