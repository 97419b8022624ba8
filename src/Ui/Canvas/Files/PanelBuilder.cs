/*
 * Builds the scene objects of a panel from its parsed layout, in one pass from the root down.
 * Build makes the root with its surface, then AddParts and AddPart call each other for the nested
 * lines. AddContent picks the components by the kind of line and tells whether the lines below are
 * to become objects as well. The root stays off until the whole tree stands, and a mistake in the
 * layout ends the build with an exception.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>
/// Makes a panel from a layout file. Each line becomes a scene object of its name below that of the line above it.
/// Texts, pictures, shapes, rows and columns are parts of their own; everything else is a packaged component.
/// </summary>
internal sealed class PanelBuilder(string package)
{
    private static readonly Vector2 upright = new(1080, 1920);
    private static readonly Vector2 wide = new(2048, 1536);
    /// <summary>
    /// Set from the root line at the start of Build and read by AddContent for packaged components,
    /// so it belongs to the layout being built.
    /// </summary>
    private bool isCare;

    public SceneObject Build(string name, LayoutFile layout, SceneObject? parent)
    {
        isCare = layout.Root.Has("care");

        // Put together while switched off, so that nothing starts half made.
        var panel = new SceneObject(name + "(Clone)", parent) { IsOn = false };
        panel.Layer = parent?.Layer ?? 0;
        panel.Add<CanvasRect>();
        // The size is 2048 by 1536 if the root line has "across", otherwise 1080 by 1920.
        panel.Add<CanvasFit>().ReferenceSize = layout.Root.Has("across") ? wide : upright;
        panel.Add<CanvasTouches>();
        CanvasSurface surface = panel.Add<CanvasSurface>();
        surface.Order = (int)(layout.Root.Number("order") ?? 0);
        surface.Fit();
        AddLook(panel, layout.Root);
        AddRow(panel, layout.Root);
        AddParts(panel, layout.Root);
        // This must stay the last step: it starts the finished panel, unless the layout wants it
        // hidden.
        panel.IsOn = !layout.Root.Has("hidden");
        return panel;
    }

    private void AddParts(SceneObject above, LayoutElement element)
    {
        foreach (LayoutElement part in element.Children)
        {
            AddPart(above, part);
        }
    }

    private void AddPart(SceneObject above, LayoutElement element)
    {
        // A line without a name gives its object the name of its kind, such as "row".
        var part = new SceneObject(element.Name.Length > 0 ? element.Name : element.Kind, above) { Layer = above.Layer };
        CanvasRect rect = part.Add<CanvasRect>();
        CanvasSizing sizing = part.Add<CanvasSizing>();
        sizing.AlignSelf = UiFlowReader.Alignment(element, "self");
        sizing.IsLoose = UiPlacer.HasPlace(element);
        bool holdsParts = AddContent(part, element);
        // Only the default case of AddContent adds a CanvasPart, so this check has to follow it.
        // On other kinds, pages, "show" and "tie" are refused.
        if (part.Get<CanvasPart>() is null && (element.Pages.Count > 0 || element.Has("show") || element.Has("tie")))
        {
            throw element.Mistake("panels have no controllers and ties: make it a component of its own");
        }

        // Size and place depend on the parent's CanvasArranger, so the parent needs its own
        // components before its parts are built.
        PanelSizes.Apply(rect, sizing, element, above.Get<CanvasArranger>());
        PanelPlaces.Apply(rect, sizing, element, above.Get<CanvasArranger>() is not null);
        if (element.Has("alpha"))
        {
            part.Add<CanvasFade>().Alpha = element.Number("alpha")!.Value;
        }

        if (element.Has("enters"))
        {
            // A missing number counts as 0, so one number alone moves the start along x only.
            part.Add<CanvasEntrance>().From = new Vector2(element.Number("enters") ?? 0, element.Number("enters", 1) ?? 0);
        }

        if (element.Has("clip"))
        {
            part.Add<CanvasClip>();
        }

        part.Tag = element.Word("data") ?? "";
        AddWords(part, element);
        // False for texts, pictures and packaged components: lines below those make no scene
        // objects here.
        if (holdsParts)
        {
            AddParts(part, element);
        }

        PanelPlaces.Turn(rect, sizing, element);
        part.IsOn = !element.Has("hidden");
    }

    /// <summary>What the part shows; true when the lines below it are its own parts.</summary>
    private bool AddContent(SceneObject part, LayoutElement element)
    {
        switch (element.Kind)
        {
            case "text":
                PanelContent.AddText(part, element, package);
                return false;
            case "icon" or "picture" or "image":
                PanelContent.AddPicture(part, element, package);
                return false;
            case "component" or "page" or "row" or "column" or "wrap" or "grid" or "group" or "box" or "circle" or "line" or "space":
                AddLook(part, element);
                AddRow(part, element);
                return true;
            default:
                // Describe comes before AddControl, which looks at what the component shows.
                part.Add<CanvasPart>().Describe(package, element, isCare);
                AddControl(part);
                return false;
        }
    }

    /// <summary>The program brings the class that knows its numbered texts.</summary>
    private static void AddWords(SceneObject part, LayoutElement element)
    {
        // Without a number, or when the table makes no such component, the part simply goes
        // without. The ID is set before the item joins the object, so it is already there when the
        // item is added.
        if (element.Number("words") is { } number && ComponentTable.Make("LanguageItem") is Component item)
        {
            ((INumberedText)item).ID = (int)number;
            part.Add(item);
        }
    }

    /// <summary>Buttons and inputs answer code as the widgets of panels do.</summary>
    private static void AddControl(SceneObject part)
    {
        switch (part.Get<CanvasPart>()!.Shown)
        {
            // The order of the cases matters: common buttons are caught here, so the next case
            // gets only those of other modes.
            case UiButton { Mode: UiButtonMode.Common }:
                part.Add<CanvasButton>();
                break;
            case UiButton:
                part.Add<CanvasToggle>();
                break;
            case UiSlider or UiProgressBar:
                part.Add<CanvasSlider>();
                break;
            case UiInput:
                part.Add<CanvasInput>();
                break;
            // A component that merely wraps an input counts as one if its child is named "input".
            case UiComponent component when component.GetChild("input") is UiInput:
                part.Add<CanvasInput>();
                break;
        }
    }

    private static void AddLook(SceneObject part, LayoutElement element)
    {
        if (PanelContent.HasLook(element))
        {
            PanelContent.AddBox(part, element);
        }
    }

    private static void AddRow(SceneObject part, LayoutElement element)
    {
        // A direction given on the line wins over its kind. Otherwise the kind is parsed without
        // regard to case, so "row" matches Row, and a box or group without a direction gets no
        // CanvasRow.
        UiDirection? direction = UiFlowReader.Direction(element)
            ?? (element.Kind is "row" or "column" or "wrap" or "grid" ? Enum.Parse<UiDirection>(element.Kind, true) : null);
        if (direction is not { } chosen)
        {
            return;
        }

        // Gaps of 8 and 12 set Gap to 8 and LineGap to 12; a single 8 leaves LineGap null. Padding
        // is read from the top clockwise, but Margins starts at the left, hence the changed order
        // below.
        float[] gap = element.Numbers("gap");
        (float top, float right, float bottom, float left) = UiFlowReader.Padding(element);
        CanvasRow row = part.Add<CanvasRow>();
        row.Direction = chosen;
        row.Gap = gap.Length > 0 ? gap[0] : 0;
        row.LineGap = gap.Length > 1 ? gap[1] : null;
        row.Margins = new Margins(left, top, right, bottom);
        row.Align = UiFlowReader.Alignment(element, "align");
        row.Spread = element.Choice<UiSpread>("spread") ?? UiSpread.Start;
        // The number of "grid" comes first, then the plain number of a grid line, then 2.
        row.Columns = (int)(element.Number("grid") ?? (element.Kind == "grid" ? element.Number("number") : null) ?? 2);
    }
}
