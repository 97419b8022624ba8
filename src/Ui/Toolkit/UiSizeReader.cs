/*
 * Turns the size words of a layout element into widths, heights and sizing rules on a UI object.
 * Apply runs from the general to the particular: defaults for the kind, then a size for both
 * directions, then single width and height, and last a share of the container's free room. Later
 * steps overwrite earlier ones, so their order is part of the format.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Sizes as a layout file gives them.</summary>
internal static class UiSizeReader
{
    /// <summary>
    /// Defaults for elements that have no width yet; an object that already has one keeps it.
    /// </summary>
    private const float PageWidth = 1080;
    private const float PageHeight = 1920;
    private const float IconSize = 48;
    private const float RingSize = 56;

    /// <summary>True for numbers without a name that are a size; one number on a text is its type size.</summary>
    public static bool HasPlainSize(UiObject part, LayoutElement element) =>
        element.Words("number").Count > (part is UiText ? 1 : 0) && element.Kind != "grid";

    public static void Apply(UiObject part, LayoutElement element, UiFlow? container)
    {
        ApplyUsual(part, element);
        // A named size wins over plain numbers, which are then not read as a size.
        string property = element.Has("size") ? "size" : HasPlainSize(part, element) ? "number" : "";
        if (property.Length > 0)
        {
            float[] size = element.Numbers(property);
            SetWidth(part, size[0]);
            // The last number is the height, so a single 48 gives 48 by 48, and 200 and 80 give
            // 200 by 80.
            SetHeight(part, size[^1]);
        }

        ApplyOne(part, element, "width", rule => part.WidthRule = rule, size => SetWidth(part, size));
        ApplyOne(part, element, "height", rule => part.HeightRule = rule, size => SetHeight(part, size));
        // Filling works only along the container's direction: in a column the height fills,
        // otherwise the width, and the other side keeps its rule. Without a number the share is 1,
        // and without a container the word has no effect.
        if (element.Has("fill") && container is not null)
        {
            part.FillShare = element.Number("fill") ?? 1;
            if (container.Direction == UiDirection.Column)
            {
                part.HeightRule = UiSizing.Fill;
            }
            else
            {
                part.WidthRule = UiSizing.Fill;
            }
        }
    }

    private static void ApplyUsual(UiObject part, LayoutElement element)
    {
        switch (element.Kind)
        {
            case "page" when part.Width == 0:
                part.SetSize(PageWidth, PageHeight);
                break;
            case "icon" or "picture" when part.Width == 0:
                part.SetSize(IconSize, IconSize);
                break;
            case "ring" when part.Width == 0:
                part.SetSize(RingSize, RingSize);
                break;
            case "line" when part.Height == 0:
                part.WidthRule = UiSizing.Free;
                part.SetSize(part.Width, 2);
                break;
            // Any value at all on a space, such as a number, turns this default off.
            case "space" when element.Values.Count == 0:
                part.WidthRule = part.HeightRule = UiSizing.Fill;
                break;
            case "box" or "circle" or "input" when part.Width == 0:
                part.WidthRule = UiSizing.Free;
                break;
            // The check for a fixed rule keeps a Fit, Fill or Free that the object already has
            // from being overwritten.
            case "component" or "panel" or "button" or "label" or "slider" or "progress" or "combo" or "list" or "tree" when part.Width == 0 && part.WidthRule == UiSizing.Fixed:
                part.WidthRule = part.HeightRule = UiSizing.Free;
                break;
        }
    }

    private static void ApplyOne(UiObject part, LayoutElement element, string property, Action<UiSizing> setRule, Action<float> setSize)
    {
        switch (element.Word(property))
        {
            case null:
                break;
            case "fit":
                setRule(UiSizing.Fit);
                break;
            case "fill":
                setRule(UiSizing.Fill);
                break;
            case "free":
                setRule(UiSizing.Free);
                break;
            default:
                // Any other word must be a number, as a missing one throws here.
                setSize(element.Number(property)!.Value);
                break;
        }
    }

    private static void SetWidth(UiObject part, float width)
    {
        // A given number also ends any Free, Fit or Fill rule that the defaults have set.
        part.WidthRule = UiSizing.Fixed;
        part.Width = width;
    }

    private static void SetHeight(UiObject part, float height)
    {
        part.HeightRule = UiSizing.Fixed;
        part.Height = height;
    }
}
