/*
 * Rewrites the values of a layout tree in place, from an element down through its children.
 * Enlarge picks the treatment by kind: Map moves type and icon sizes along fixed steps, Raise adds
 * to heights. Sizes would climb again in a second pass (32 to 38 to 44), so a tree may go through
 * only once; LayoutFile.Enlarged hands over a fresh copy for that.
 */
using System.Globalization;

namespace Kelto.Ui;

/// <summary>
/// The large form of a layout for tired eyes: type and icons one step up, bars, rows, buttons and fields 24 higher.
/// Layouts marked "care", and all components inside them, are made from it.
/// </summary>
internal static class CareForm
{
    /// <summary>
    /// Only heights from 44 to 160, both included, grow: 44 becomes 68 and 160 becomes 184, while
    /// 40 and 170 stay.
    /// </summary>
    private const float Growth = 24;
    private const float LowestBar = 44;
    private const float HighestBar = 160;

    /// <summary>
    /// Sizes that are not listed stay as they are. No size stands in both tables, which lets
    /// Enlarge tell type from icons by the number alone.
    /// </summary>
    private static readonly Dictionary<float, float> typeSteps = new() { [32] = 38, [38] = 44, [44] = 50, [50] = 64, [64] = 80 };

    private static readonly Dictionary<float, float> iconSteps = new() { [28] = 36, [36] = 48, [40] = 48, [48] = 56, [56] = 72, [72] = 96 };

    private static readonly HashSet<string> bars =
        ["button", "label", "component", "combo", "slider", "row", "wrap", "change"];

    public static void Enlarge(LayoutElement element)
    {
        switch (element.Kind)
        {
            case "text" or "rich" or "input":
                EnlargeText(element);
                break;
            case "icon":
                Map(element, element.Has("size") ? "size" : "number", iconSteps, "56");
                break;
            // A change does not say what kind of part it alters, so its single number decides: 44
            // is type, 48 an icon. This case must come before the one for bars, which also lists
            // "change".
            case "change" when element.Words("number").Count == 1:
                Map(element, "number", typeSteps.ContainsKey(element.Number("number")!.Value) ? typeSteps : iconSteps, "");
                break;
            case { } kind when bars.Contains(kind):
                Raise(element, element.Has("size") ? "size" : "number");
                Raise(element, "height");
                break;
        }

        foreach (LayoutPage page in element.Pages)
        {
            Map(page.Values, "number", typeSteps, "");
        }

        element.Children.ForEach(Enlarge);
    }

    private static void EnlargeText(LayoutElement element)
    {
        if (element.Words("number").Count > 1)
        {
            return;
        }

        // Read before Map overwrites it. The 44 for a missing number matches the 50 that Map then
        // writes, one step above.
        float before = element.Number("number") ?? 44;
        Map(element, "number", typeSteps, "50");
        if (element.Number("leading") is { } leading)
        {
            // The line distance grows with the type and is rounded to a multiple of 8: 64 at size
            // 44 becomes 64 * 50 / 44 = 72.7, so 72.
            float line = MathF.Round(leading * element.Number("number")!.Value / before / 8) * 8;
            element.Values["leading"] = [line.ToString(CultureInfo.InvariantCulture)];
        }
    }

    private static void Map(LayoutElement element, string property, Dictionary<float, float> steps, string usual)
    {
        if (element.Has(property))
        {
            // Sets a new array instead of writing into the old one, which LayoutElement.Copy
            // shares with the element it was copied from.
            element.Values[property] =
                [.. element.Numbers(property).Select(size => steps.GetValueOrDefault(size, size).ToString(CultureInfo.InvariantCulture))];
        }
        else if (usual.Length > 0)
        {
            element.Values[property] = [usual];
        }
    }

    /// <summary>
    /// Only the last word is raised, so "200 88" becomes "200 112". A missing property, or a last
    /// word that is no number, is left alone.
    /// </summary>
    private static void Raise(LayoutElement element, string property)
    {
        if (element.Words(property).Count > 0 && float.TryParse(element.Words(property)[^1], CultureInfo.InvariantCulture, out float height)
            && height is >= LowestBar and <= HighestBar)
        {
            element.Values[property] = [.. element.Words(property).SkipLast(1), (height + Growth).ToString(CultureInfo.InvariantCulture)];
        }
    }
}
