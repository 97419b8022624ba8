using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Shows a help card once: a picture, a text and a button. Going home closes it too.</summary>
public sealed class UserTipPanelController
{
    private const string BackStep = nameof(UserTipPanel);

    private BaseKeltoScene? scene; // whose back key the card has taken

    public static UserTipPanelController Instance => World.Current.Single<UserTipPanelController>();

    public string Tipstr { get; private set; } = "";

    public Picture? TipPic { get; private set; }

    public Action? EnterAction { get; private set; }

    public static string GetSceneType() => "MODELS";

    public void ShowPanel(string tipstr, Picture? tipPic, Action? enterAction)
    {
        (Tipstr, TipPic, EnterAction) = (tipstr, tipPic, enterAction);
        SystemManager.OnHomeBack -= HidePanel; // a card may take the place of another
        SystemManager.OnHomeBack += HidePanel;
        scene = SceneManagement.instance.getCurrentScene();
        scene?.TakeBackKey(BackStep, HidePanel);
        UIManager.ShowModule<UserTipPanel>(false);
    }

    public void HidePanel()
    {
        SystemManager.OnHomeBack -= HidePanel;
        scene?.FreeBackKey(BackStep);
        UIManager.HideModule<UserTipPanel>(); // first, as the action may show the next card
        EnterAction?.Invoke();
    }
}

/// <summary>The same with a text alone.</summary>
public sealed class UserTipTextPanelController
{
    private const string BackStep = nameof(UserTipTextPanel);
    private const int Layer = 40;

    private BaseKeltoScene? scene;

    public static UserTipTextPanelController Instance => World.Current.Single<UserTipTextPanelController>();

    public string Tipstr { get; private set; } = "";

    public Action? EnterAction { get; private set; }

    public static string GetSceneType() => "MODELS";

    public void ShowPanel(string tipstr, Action? enterAction)
    {
        (Tipstr, EnterAction) = (tipstr, enterAction);
        SystemManager.OnHomeBack -= HidePanel; // a card may take the place of another
        SystemManager.OnHomeBack += HidePanel;
        scene = SceneManagement.instance.getCurrentScene();
        scene?.TakeBackKey(BackStep, HidePanel);
        ModuleDefined.GetInstance().AddDefinition(nameof(UserTipTextPanel), true, Layer);
        UIManager.ShowModule(nameof(UserTipTextPanel));
    }

    public void HidePanel()
    {
        SystemManager.OnHomeBack -= HidePanel;
        scene?.FreeBackKey(BackStep);
        UIManager.HideModule(nameof(UserTipTextPanel), true);
        EnterAction?.Invoke();
    }
}

public sealed class UserTipPanel : BasePanel
{
    private const int FrontOrder = 3;

    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        if (!isResume)
        {
            RefreshUI();
        }
    }

    public override void RefreshUI()
    {
        UserTipPanelController tip = UserTipPanelController.Instance;
        depth = FrontOrder;
        Object.Find("Total/TipImage/img")!.Get<CanvasImage>()!.Picture = tip.TipPic;
        Object.Find("Total/TipImage/TipText")!.Get<CanvasText>()!.Text = tip.Tipstr;
        Object.Find("Total/Confire")!.Get<CanvasButton>()!.OnClick.Set(tip.HidePanel);
    }
}

public sealed class UserTipTextPanel : BasePanel
{
    public override void Init(object? obj, bool isResume)
    {
        base.Init(obj, isResume);
        if (!isResume)
        {
            RefreshUI();
        }
    }

    public override void RefreshUI()
    {
        UserTipTextPanelController tip = UserTipTextPanelController.Instance;
        Object.Find("Total/TipImage/TipText")!.Get<CanvasText>()!.Text = tip.Tipstr;
        Object.Find("Total/Confire")!.Get<CanvasButton>()!.OnClick.Set(tip.HidePanel);
    }
}
