/*
 * Translates the words and numbers of a layout line into graphic components, with defaults where
 * the line is silent. PanelBuilder calls AddText or AddPicture by kind, and AddBox for lines that
 * HasLook accepts. They add their graphic first and then colour it through AddTone, which refuses
 * names the palette lacks.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Texts, pictures and shapes of a panel as a layout file gives them.</summary>
internal static class PanelContent
{
    public static bool HasLook(LayoutElement element) =>
        element.Kind is "box" or "circle" or "line" || element.Has("ground") || element.Has("border") || element.Has("shadow");

    public static void AddText(SceneObject part, LayoutElement element, string package)
    {
        CanvasText text = part.Add<CanvasText>();
        // Fractions are cut off, not rounded: 30.7 gives 30.
        text.FontSize = (int)(element.Number("number") ?? 44);
        text.IsBold = element.Has("bold");
        text.MostLines = (int)(element.Number("lines") ?? 0);
        text.LineHeight = element.Number("leading") ?? 0;
        text.IsBestFit = element.Has("shrink");
        text.LargestSize = text.FontSize;
        text.Align = UiFlowReader.Alignment(element, "align") ?? Alignment.Start;
        text.VerticalAlign = UiFlowReader.Alignment(element, "vertical") ?? Alignment.Start;
        text.Package = element.Has("example") ? null : package;
        text.Text = element.Word("text") ?? "";
        text.TakesTouches = !element.Has("untouchable");
        AddTone(part, element, element.Word("colour") ?? "ink", ToneUse.Colour);
    }

    public static void AddPicture(SceneObject part, LayoutElement element, string package)
    {
        CanvasImage image = part.Add<CanvasImage>();
        image.KeepsAspect = element.Word("fit") != "free";
        image.FillAmount = element.Number("amount") ?? 1;
        image.Corner = element.Number("corner") ?? 0;
        image.TakesTouches = !element.Has("untouchable");
        if (element.Word("icon") is { Length: > 0 } name)
        {
            string url = name.Contains('/') ? $"ui://{name}" : $"ui://{package}/{name}";
            image.Picture = UiPackage.FindPicture(url) ?? UiPackage.FindPicture($"ui://Icons/{name}")
                ?? throw element.Mistake($"there is no picture '{name}'");
        }

        // Icons take a tone in any case, "ink" by default; other pictures keep their own colours
        // unless the line names one.
        if (element.Kind == "icon" || element.Has("colour"))
        {
            AddTone(part, element, element.Word("colour") ?? "ink", ToneUse.Colour);
        }
    }

    public static void AddBox(SceneObject part, LayoutElement element)
    {
        CanvasBox box = part.Add<CanvasBox>();
        box.TakesTouches = !element.Has("untouchable");
        float[] radii = element.Numbers("corner");
        // A circle stays an ellipse even with corners given. Four radii set the corners singly;
        // with any other count above zero the first serves for all, so 8 and 4 give 8 everywhere.
        // An unknown shadow name leaves the box without a shadow, while an unknown colour throws.
        box.Look = new BoxLook
        {
            Shape = element.Kind == "circle" ? BoxShape.Ellipse : radii.Length > 0 ? BoxShape.RoundedRectangle : BoxShape.Rectangle,
            Corners = radii.Length == 4 ? new Corners(radii[0], radii[1], radii[2], radii[3])
                : radii.Length > 0 ? new Corners(radii[0]) : default,
            LineWidth = element.Number("border") ?? 0,
            Shadow = element.Word("shadow") is { } shadow && Palette.Current.TryFindShadow(shadow, out Shadow found) ? found : default,
        };
        // "ground" wins over "colour", and a line with neither uses the tone "line". Other shapes
        // then get no fill tone.
        string? ground = element.Word("ground") ?? element.Word("colour") ?? (element.Kind == "line" ? "line" : null);
        if (ground is not null)
        {
            AddTone(part, element, ground, ToneUse.Fill);
        }

        if (element.Has("border"))
        {
            // The second word of "border" names the colour, while its number was taken as the
            // width above.
            AddTone(part, element, element.Words("border")[1], ToneUse.Line);
        }
    }

    private static void AddTone(SceneObject part, LayoutElement element, string name, ToneUse use)
    {
        if (!Palette.Current.TryFind(name, out _))
        {
            throw element.Mistake($"there is no colour '{name}'");
        }

        // The tone is set on the part's graphic, so that has to be added before this call.
        CanvasTone.Set(part.Get<CanvasGraphic>()!, name, use);
    }
}
