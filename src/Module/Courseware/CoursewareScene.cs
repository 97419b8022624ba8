/*
 * Plays a courseware in a scene of its own. Building the scene creates a function object, which
 * holds the player, its input and the touch object until it is disposed. UiInstance pushes the
 * panel and leaves the rest to the Enter callback, which opens the document once that panel is on
 * top of the stack. Open and Close merely switch the player's object on and off, while UiDispose
 * takes down what UiInstance and Enter have set up.
 */
using Kelto.Engine;
using Kelto.Module.PanelStack;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Courseware;

/// <summary>A courseware over whatever was open before.</summary>
public sealed class CoursewareScene(SlideDoc doc) : BaseKeltoScene("PPT", "PPT")
{
    public override void SceneBuild()
    {
        _ = new CoursewareFunction(this, doc);
        _ = AddExit(ExitMode.InnerEngine);
    }

    /// <summary>Panels and models on the pages have the ground that the user has chosen.</summary>
    public override void SetCustomThemConfig(bool active) => ThemeController.instance?.SetCustomThemConfig();
}

/// <summary>Brings the player up with its panel, and everything back to what it was when the scene goes.</summary>
internal sealed class CoursewareFunction(BaseKeltoScene scene, SlideDoc doc)
    : BaseNoUISceneFunction(scene, FunctionID.PPTPlayerPageManager, true)
{
    private const string BackKey = "EXITPPTALERT";

    private readonly PPTController player = new SceneObject(nameof(PPTController), scene.SceneRoot).Add<PPTController>();
    /// <summary>
    /// Null until Enter has run, so UiDispose has to allow for a scene that goes before that.
    /// </summary>
    private SlideInput? input;
    private LeaveQuestionPPT? question;
    private SceneObject? touches;
    private bool wasLimited;

    private static PanelStack.UIManager Stack => PanelStack.UIManager.Instance;

    public override void UiInstance(bool isHorizontal)
    {
        LoadTemplate.instance.isIgnoreUnloadAssets = true;
        // Kept before the limit is lifted, so that UiDispose can put back the earlier value and
        // not simply switch the limit on.
        wasLimited = PublicTools._IsFrameLimit;
        PublicTools._IsFrameLimit = false;
        question = new LeaveQuestionPPT(Scene, player);
        player.Ask = question.Ask;
        Scene.TakeBackKeyWhile(BackKey, static () => true, player.ExitButton);
        Scene.TakeBackKeyWhile(
            nameof(RKeyPanelH), static () => UIManager.GetModule(nameof(RKeyPanelH)) is { activeInHierarchy: true },
            static () => UIManager.HideModule(nameof(RKeyPanelH), true));
        // UiDispose must take this off again, or resizing would go on calling it after the scene
        // has gone.
        World.Current.Screen.Resized += FitPanel;
        Stack.PushPanel(UIPanelType.PptPlayer, UIFrameworkCanvasParent.AndroidParent, Enter, null);
        // Resized tells only of later changes, so the window of now is fitted by hand.
        FitPanel();
    }

    /// <summary>Also when the scene of a model that filled the screen has gone.</summary>
    public override void Open()
    {
        base.Open();
        if (player.Alive() is { } waiting)
        {
            waiting.Object.IsOn = true;
            waiting.EndFullScreen();
        }
    }

    public override void Close()
    {
        base.Close();
        player.Alive()?.Object.IsOn = false;
    }

    public override void UiDispose()
    {
        World.Current.Screen.Resized -= FitPanel;
        question?.Close();
        RKeyPanelCtrl.Instance.ClosePen();
        RKeyPanelCtrl.Instance.HideRkey();
        input?.End();
        touches?.DestroyNow();
        if (player.Alive() is { } playing)
        {
            playing.Close();
            playing.Object.DestroyNow();
        }

        Stack.Reset();
        ModelDisplayWindow.Close();
        LoadTemplate.instance.isIgnoreUnloadAssets = false;
        PublicTools._IsFrameLimit = wasLimited;
        CoursewareDoor.ForgetUnpacked();
    }

    private void Enter()
    {
        // The callback can come after the player was destroyed, or with another panel on top; the
        // document is opened in neither case.
        if (player.Alive() is null || Stack.Top is not PptPlayer panel)
        {
            Stack.Reset(); // left before the panel was there
            return;
        }

        player.Open(doc, panel);
        input = new SlideInput(player);
        input.Begin();
        touches = new SceneObject(nameof(PPTTouchCtrl));
        touches.Add<PPTTouchCtrl>();
    }

    private static void FitPanel()
    {
        Screen screen = World.Current.Screen;
        // A window of 1920 by 1080 passes true, a square one false. Without a "View" object or its
        // CanvasFit nothing is set.
        World.Current.Objects.Find("View")?.Get<CanvasFit>()?.ReferenceSize = Kelto.Module.UIManager.DesignSizeOf(screen.Width > screen.Height);
    }
}
