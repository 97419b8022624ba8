/*
 * Turns the size properties of a layout element into sizing rules and lengths on its rectangle.
 * Apply works from the general to the particular: it starts from free rules, then takes the
 * defaults of the element's kind, a given size, single width and height, and last the fill. Each
 * step overwrites the ones before, so their order decides which wins.
 */
using System.Numerics;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Sizes of a panel's parts as a layout file gives them.</summary>
internal static class PanelSizes
{
    private const float IconSize = 48;

    public static void Apply(CanvasRect rect, CanvasSizing sizing, LayoutElement element, CanvasArranger? container)
    {
        sizing.WidthRule = sizing.HeightRule = UiSizing.Free;
        switch (element.Kind)
        {
            case "icon" or "picture":
                Set(rect, sizing, IconSize, IconSize);
                break;
            case "line":
                SetHeight(rect, sizing, 2);
                break;
            case "space" when element.Values.Count == 0:
                sizing.WidthRule = sizing.HeightRule = UiSizing.Fill;
                break;
        }

        // A bare number is a size except on text, grid, input and rich.
        bool isPlain = element.Has("number") && element.Kind is not ("text" or "grid") && !IsTypeSize(element);
        float[] size = element.Numbers(element.Has("size") ? "size" : isPlain ? "number" : "size");
        if (size.Length > 0)
        {
            // One number serves both sides: 24 gives 24 by 24, while 24 and 10 give 24 by 10.
            Set(rect, sizing, size[0], size[^1]);
        }

        ApplyOne(element, "width", rule => sizing.WidthRule = rule, length => SetWidth(rect, sizing, length));
        ApplyOne(element, "height", rule => sizing.HeightRule = rule, length => SetHeight(rect, sizing, length));
        // Without a container there is no direction to fill, so the rules stay as they are.
        if (element.Has("fill") && container is not null)
        {
            sizing.Share = element.Number("fill") ?? 1;
            if (container is CanvasRow { Direction: UiDirection.Column })
            {
                sizing.HeightRule = UiSizing.Fill;
            }
            else
            {
                sizing.WidthRule = UiSizing.Fill;
            }
        }
    }

    private static bool IsTypeSize(LayoutElement element) => element.Kind is "input" or "rich";

    private static void ApplyOne(LayoutElement element, string property, Action<UiSizing> setRule, Action<float> setSize)
    {
        if (element.Word(property) is not { } word)
        {
            return;
        }

        // TryParse also accepts digits as an enum value, so without the second test "48" would
        // become a rule instead of a length.
        if (Enum.TryParse(word, ignoreCase: true, out UiSizing rule) && !char.IsDigit(word[0]))
        {
            setRule(rule);
        }
        else
        {
            setSize(element.Number(property)!.Value);
        }
    }

    private static void Set(CanvasRect rect, CanvasSizing sizing, float width, float height)
    {
        SetWidth(rect, sizing, width);
        SetHeight(rect, sizing, height);
    }

    private static void SetWidth(CanvasRect rect, CanvasSizing sizing, float width)
    {
        // Without the fixed rule, WidthOf would go by the content and not by this length.
        sizing.WidthRule = UiSizing.Fixed;
        rect.SizeDelta = new Vector2(width, rect.SizeDelta.Y);
    }

    private static void SetHeight(CanvasRect rect, CanvasSizing sizing, float height)
    {
        sizing.HeightRule = UiSizing.Fixed;
        rect.SizeDelta = new Vector2(rect.SizeDelta.X, height);
    }
}
