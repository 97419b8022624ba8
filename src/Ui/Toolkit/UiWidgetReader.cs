/*
 * Carries the attributes of a layout element over to components: Apply for scrolling and the
 * values of buttons, sliders and bars, ApplyList for lists. Nearly every attribute that is missing
 * leaves the component's present value, so defaults set earlier survive. Words outside the known
 * choices raise the element's own mistake instead of being ignored.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Scrolling, values and lists as a layout file gives them.</summary>
internal static class UiWidgetReader
{
    public static void Apply(UiComponent component, LayoutElement element)
    {
        // A missing word and "none" both leave the component without a new scroll pane.
        if (element.Word("scroll") is { } way and not "none")
        {
            UiScrollPane pane = way switch
            {
                "down" => component.MakeScrolling(),
                "across" => component.MakeScrolling(false, true),
                "both" => component.MakeScrolling(true, true),
                _ => throw element.Mistake($"scroll '{way}' is none of down, across, both, none"),
            };
            pane.IsPaged = element.Has("paged");
        }

        switch (component)
        {
            case UiButton button:
                button.Mode = element.Choice<UiButtonMode>("mode") ?? button.Mode;
                // The attribute can only switch the selection on; without it a selected button
                // stays selected.
                button.IsSelected |= element.Has("selected");
                break;
            case UiSlider slider:
                // The range is set before the value, so the value meets the new limits and not the
                // old ones.
                slider.Min = element.Number("min") ?? slider.Min;
                slider.Max = element.Number("max") ?? slider.Max;
                slider.Value = element.Number("value") ?? slider.Value;
                break;
            case UiProgressBar bar:
                bar.Max = element.Number("max") ?? bar.Max;
                bar.Value = element.Number("value") ?? bar.Value;
                break;
        }
    }

    public static void ApplyList(UiList list, LayoutElement element, UiPartMaker parts)
    {
        if (element.Word("item") is { } item)
        {
            // An unknown component stops the reading here, before any row is asked for.
            list.DefaultItem = parts.ComponentUrl(item) ?? throw element.Mistake($"there is no component '{item}'");
        }

        list.IsCare = parts.IsCare;
        // Must come before the scroll pane is made, which depends on IsDownward and Layout.
        ApplyListLayout(list, element);
        list.Selection = element.Word("select") switch
        {
            null => list.Selection,
            "none" => UiSelection.None,
            "single" => UiSelection.Single,
            "many" => UiSelection.MultipleBySingleTap,
            { } other => throw element.Mistake($"select '{other}' is none of none, single, many"),
        };
        // The cast drops fractions: 3.7 gives 3.
        list.SampleCount = (int?)element.Number("sample") ?? list.SampleCount;
        list.SampleTexts = element.Has("samples") ? element.Words("samples") : list.SampleTexts;
        // A list that runs across always passes; one that runs down needs a fixed or filling
        // height, or an element that UiPlacer calls tall.
        bool hasLength = list.IsDownward ? list.HeightRule is UiSizing.Fixed or UiSizing.Fill || UiPlacer.IsTall(element) : true;
        // An element with its own "scroll" is left alone, so "none" keeps a list from getting a
        // pane here.
        if (hasLength && !element.Has("scroll"))
        {
            list.MakeScrolling(list.IsDownward, !list.IsDownward).IsPaged = element.Has("paged") || list.Layout == UiListLayout.Pages;
        }
    }

    private static void ApplyListLayout(UiList list, LayoutElement element)
    {
        // The first match wins: an element with both "pages" and "grid" becomes Pages. "wrap" and
        // "grid" lead to the same layout.
        list.Layout = element.Has("pages") ? UiListLayout.Pages
            : element.Has("row") ? UiListLayout.Row
            : element.Has("wrap") || element.Has("grid") ? UiListLayout.Across
            : element.Has("column") ? UiListLayout.Column : list.Layout;
        // The first number of "grid" is the columns, the second the lines; either one may be
        // missing and then stays as it was.
        list.ColumnCount = (int?)element.Number("grid") ?? list.ColumnCount;
        list.LineCount = (int?)element.Number("grid", 1) ?? list.LineCount;
        float[] gap = element.Numbers("gap");
        // One number serves both gaps; 8 and 12 give 8 between columns and 12 between lines.
        if (gap.Length > 0)
        {
            (list.ColumnGap, list.LineGap) = (gap[0], gap[^1]);
        }

        // Padding replaces all four margins together, so it is read only when present.
        if (element.Has("padding"))
        {
            (list.MarginTop, list.MarginRight, list.MarginBottom, list.MarginLeft) = UiFlowReader.Padding(element);
        }

        list.ItemAlign = UiFlowReader.Alignment(element, "align") ?? list.ItemAlign;
    }
}
