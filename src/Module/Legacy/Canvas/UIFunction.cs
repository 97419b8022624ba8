using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Controls the standing canvas of the older views. Others read its parts directly; each is none until the canvas of
/// the window's form has been loaded.
/// </summary>
public sealed partial class UIFunction : Component
{
    public static UIFunction? instance => ScenePlaced.FindQuietly<UIFunction>();

    public SceneObject? canvas_main { get; set; }

    /// <summary>Tools that details bring along.</summary>
    public SceneObject? Canvas_publicTools { get; set; }

    public SceneObject? canvasAnimEntity { get; set; }

    public SceneObject? canvasDrawLineEntity { get; set; }

    public SceneObject? canvasPEWAEntity { get; set; }

    public SceneObject? canvasSJKYEntity { get; set; }

    public SceneObject? CanvasGifProcessEnitity { get; set; }

    /// <summary>The systems and their layers.</summary>
    public SceneObject? rightMenuButton { get; set; }

    /// <summary>Leads to other models.</summary>
    public SceneObject? leftMenuButton { get; set; }

    public SceneObject? button_brush_main { get; set; }

    public SceneObject? btnPainMapSave { get; set; }

    /// <summary>On pictures and films of the model that the user shares; off else.</summary>
    public SceneObject? shareLogo { get; set; }

    /// <summary>On the canvas itself.</summary>
    public SceneObject? Logo { get; set; }

    /// <summary>Shown while a view has no part to see.</summary>
    public SceneObject? ImageNoModel { get; set; }

    public Place? VerticalCanvasParent { get; set; }

    /// <summary>One step back.</summary>
    public CanvasButton? RecoverBtn { get; set; }

    public CanvasButton? bookMarkBtn { get; set; }

    /// <summary>Switches the cursor on.</summary>
    public CanvasButton? Button_Help { get; set; }

    public CanvasButton? Button_QuickHide { get; set; }

    /// <summary>In landscape, and in the edition with the paint map only.</summary>
    public CanvasButton? Button_PaintMap { get; set; }

    public SceneObject? Button_Setting { get; set; }

    public SceneObject? Button_model { get; set; }

    /// <summary>Hidden for some content.</summary>
    public List<SceneObject> kevrNeedHideBtn { get; } = [];

    /// <summary>What opens the tools, then the tools themselves.</summary>
    public SceneObject?[] ToolsUI { get; } = new SceneObject?[2];

    public Action? OnSelectModelBtnClick { get; private set; }

    public void SetSelectModelBtnClickEvent(Action action) => OnSelectModelBtnClick = action;

    public void SetMainCanvasActive(bool isActive) => canvas_main.Alive()?.IsOn = isActive;

    /// <summary>The same for a page with few and one with all tools.</summary>
    public void InitTopToolsOnModels(string sceneType) => Button_Setting.Alive()?.IsOn = sceneType == "MODELS";

    public void SetCursorAndQuickHideUsage(bool isUse) => CanvasTools.Allow(isUse, Button_Help, Button_QuickHide);

    protected override void Started() => Run(LoadShareLogo());

    private IEnumerator LoadShareLogo()
    {
        if (Catalogue.Current.Has("ShareLogo"))
        {
            AssetLoad load = Catalogue.Current.Create("ShareLogo");
            yield return load;
            shareLogo = load.Instance;
        }
    }
}
