/*
 * Keeps one canvas for each orientation of the window, loads it when first needed and shows one at
 * a time. Load comes first: it creates a missing form, ties its buttons through Bind, makes it
 * Shown and lets Take hand its parts to UIFunction and other controllers. Open then lights it with
 * a title and a way back. Until a form is there, Open, Close, CloseTray and Name do nothing.
 * Buttons are found by the names of their objects, so a renamed object loses its action.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Loads the older views' canvas in the form that fits the window, ties its buttons to what they do and tells the
/// controllers where its parts are.
/// </summary>
internal sealed class OlderCanvas
{
    /// <summary>Buttons whose tools other features bring.</summary>
    public static readonly string[] LaterTools = ["Brush", "Bookmark", "AR", "PaintMap"];

    /// <summary>Portrait, then landscape.</summary>
    private readonly SceneObject?[] forms = new SceneObject?[2];

    public static OlderCanvas Current => World.Current.Single<OlderCanvas>();

    private static UIFunction Canvas => ScenePlaced.Of<UIFunction>();

    /// <summary>
    /// Close switches off only the canvas, so the canvas is asked as well as the tray.
    /// </summary>
    public bool IsTrayOpen => Shown.Alive() is { IsOn: true } canvas && canvas.Find("Tray") is { IsOn: true };

    /// <summary>The form in which the view was opened; the next one takes what fits the window then.</summary>
    private SceneObject? Shown { get; set; }

    /// <summary>Shows that a mode is on.</summary>
    public static void Mark(CanvasButton? button, bool isOn)
    {
        // A button that is gone, or whose CanvasPart shows something other than a UiButton, is
        // passed over silently.
        if (button.Alive()?.Object.Get<CanvasPart>()?.Shown is UiButton shown)
        {
            shown.IsSelected = isOn;
        }
    }

    /// <summary>Loads the form of now, unless it is there; without one the views go on bare.</summary>
    public IEnumerator Load()
    {
        // A horizontal window gives 1 and MainCanvasH, any other 0 and MainCanvasV; the same
        // number is the place in forms.
        int form = UIManager.IsHorizontal ? 1 : 0;
        string name = form == 1 ? "MainCanvasH" : "MainCanvasV";
        // A living form is used again, so Bind runs once for each canvas made. A second run would
        // add its components and the CloseTray handlers twice.
        if (forms[form].Alive() is null && Catalogue.Current.Has(name))
        {
            AssetLoad load = Catalogue.Current.Create(name);
            yield return load;
            if (load.Instance is { } made)
            {
                made.Name = name;
                made.IsOn = false;
                forms[form] = made;
                Bind(made);
            }
        }

        // This also hits a form that is about to be taken again: after Load the canvas stays off
        // until Open.
        Shown.Alive()?.IsOn = false;
        // None if the catalogue lacks the form or nothing was made. Take is then skipped, and the
        // controllers keep the parts they had.
        Shown = forms[form].Alive();
        if (Shown is { } canvas)
        {
            Take(canvas);
        }

        yield return CameraSynchronization.instance?.LoadFigure();
    }

    /// <summary>
    /// Call it after Load has finished. The bar with its name and back button must exist in both
    /// forms, while the figure is optional.
    /// </summary>
    public void Open(string name, Action leave)
    {
        if (Shown.Alive() is not { } canvas)
        {
            return;
        }

        canvas.IsOn = true;
        canvas.Find("Bar/Name")!.Get<CanvasText>()!.Text = name;
        canvas.Find("Bar/Back")!.Get<CanvasButton>()!.OnClick.Set(leave);
        if (canvas.Find("Figure")?.Get<CanvasImage>() is { } figure)
        {
            figure.Texture = CameraSynchronization.instance?.Picture;
        }
    }

    /// <summary>Names what was tapped in place of the content; none names the content again.</summary>
    public void Name(string? tapped) =>
        Shown.Alive()?.Find("Bar/Name")!.Get<CanvasText>()!.Text = tapped ?? PublicData.instance.kevrNoun?.nounName ?? "";

    public void Close() => Shown.Alive()?.IsOn = false;

    public void CloseTray() => Shown.Alive()?.Find("Tray")?.IsOn = false;

    /// <summary>The controllers work on this form from now on.</summary>
    private static void Take(SceneObject canvas)
    {
        // Runs on every Load, also for a form made earlier, because both forms share the same
        // controllers and the last one taken wins.
        UIFunction ui = Canvas;
        ui.canvas_main = SceneManagement.instance.MainCanvas = canvas;
        ui.Logo = canvas.Find("Logo");
        ui.ImageNoModel = canvas.Find("NoModel");
        ui.rightMenuButton = canvas.Find("Systems");
        ui.ToolsUI[0] = canvas.Find("OpenTools");
        ui.ToolsUI[1] = canvas.Find("Tools");
        ui.RecoverBtn = Button(canvas, "Recover");
        // Nothing can be taken back at first; RecordManager.SaveRecord switches the button on with
        // the next step.
        ui.RecoverBtn!.IsInteractive = false;
        ui.Button_Help = Button(canvas, "Tools/Cursor");
        ui.Button_QuickHide = Button(canvas, "Tools/QuickHide");
        ui.Button_PaintMap = Button(canvas, "Tools/PaintMap");
        ui.Button_PaintMap?.Object.IsOn = RecipeParts.IsMolkEdition;
        // The tray may be closed, so buttons that are off are included. Two buttons of one name,
        // or a missing Bookmark, Brush, Setting or Library, throw here.
        Dictionary<string, CanvasButton> tray = canvas.Find("Tray")!.AllBelow<CanvasButton>(alsoOff: true).ToDictionary(button => button.Object.Name);
        ui.bookMarkBtn = tray["Bookmark"];
        ui.button_brush_main = tray["Brush"].Object;
        ui.Button_Setting = tray["Setting"].Object;
        ui.leftMenuButton = ui.Button_model = tray["Library"].Object;
        // These lists outlive a canvas; without clearing them, parts of the other form would stay
        // in them.
        ui.kevrNeedHideBtn.Clear();
        ui.kevrNeedHideBtn.Add(tray["Library"].Object);
        ui.uiList.Clear();
        // The clean screen hides these. Bar and Restore are left out because ClearBtnClick
        // switches them itself, and the logo stays visible.
        ui.uiList.AddRange(canvas.Children.Where(part => part.Name is not ("Bar" or "Restore" or "Logo")));
        RightMenuControll.instance?.ClearRightMenu();
        RightMenuControll.instance?.rightMenuItem = canvas.Find("Systems/System");
        RightMenuControll.instance?.rightMenuGuGeItem = canvas.Find("Systems/Skeleton");
    }

    private static void Bind(SceneObject canvas)
    {
        UIFunction ui = Canvas;
        // The order counts: ClearBtnClick shows the first while the canvas is whole and the second
        // while the screen is clean.
        var clear = (ClearBtnState)canvas.Add(new ClearBtnState { btnStates = [canvas.Find("Bar"), canvas.Find("Restore")] });
        // Most actions hold the UIFunction found at this moment, whereas Solo looks for its
        // ModelControll at each tap.
        var actions = new Dictionary<string, Action>
        {
            ["Recover"] = ui.BackLastStep,
            ["Search"] = ui.OpenSearch,
            ["Cursor"] = () => SwitchCursor(ui),
            ["QuickHide"] = ui.OpenQuickHide,
            ["Multi"] = ui.OpenMultiChoose,
            ["Reset"] = ui.ResetModel,
            ["More"] = () => Toggle(canvas.Find("Tray")!),
            ["Library"] = ui.SelectModelBtnClick,
            ["Setting"] = ui.SendSettingToRn,
            ["Help"] = ui.SendHelpToRn,
            ["Clear"] = () => ui.ClearBtnClick(clear),
            ["CloseTools"] = ui.ChangeTools,
            ["Hide"] = ui.hide,
            ["HideOthers"] = ui.hideOther,
            ["Fade"] = ui.fade,
            ["FadeOthers"] = ui.fadeOther,
            ["Solo"] = () => ScenePlaced.Of<ModelControll>().ISO(),
        };
        foreach (CanvasButton button in canvas.AllBelow<CanvasButton>(alsoOff: true))
        {
            // Asked first, so these go to CanvasTools; a button whose name is in neither place
            // gets no action in this loop.
            if (LaterTools.Contains(button.Object.Name))
            {
                CanvasTools.Bind(button);
            }
            else if (actions.TryGetValue(button.Object.Name, out Action? action))
            {
                button.OnClick.Set(action);
            }
        }

        foreach (CanvasButton button in canvas.Find("Tray")!.AllBelow<CanvasButton>(alsoOff: true))
        {
            // Added after the loop above has set the actions, so a tap in the tray does its work
            // and also closes the tray.
            button.OnClick.Add(Current.CloseTray);
        }

        // This object and the one under Restore are both named Button, which the table of names
        // can't tell apart, so they are bound by path.
        Button(canvas, "OpenTools/Button")!.OnClick.Set(ui.ChangeTools);
        Button(canvas, "Restore/Button")!.OnClick.Set(() => ui.ClearBtnClick(clear));
        canvas.Find("HideFade")?.Add<HideFadeController>();
        canvas.Add<SelectionBar>();
        canvas.Add<BehindPages>();
    }

    private static CanvasButton? Button(SceneObject canvas, string path) => canvas.Find(path)?.Get<CanvasButton>();

    private static void Toggle(SceneObject part) => part.IsOn = !part.IsOn;

    /// <summary>
    /// On the first use ShowCursorMode waits for its explanation to be closed, and isCursor stays
    /// false until then.
    /// </summary>
    private static void SwitchCursor(UIFunction ui)
    {
        if (ui.isCursor)
        {
            ui.HideCursorMode();
        }
        else
        {
            ui.ShowCursorMode();
        }
    }
}
