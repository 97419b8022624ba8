using System.Drawing;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>
/// A picture that stands for a saved view: the page shows the living model instead. A double click lets it fill the
/// screen.
/// </summary>
internal sealed class ModelPicture
{
    private const string Waiting = "加载中...";

    private readonly ImageElement element;
    private readonly PPTController player;
    private ModelWindowScene? scene;
    private int visit; // counts, so that a record that comes late opens nothing
    private bool isShown;
    private bool isLoading;

    public ModelPicture(ImageElement element, PPTController player)
    {
        (this.element, this.player) = (element, player);
        Object = new SceneObject("ModelWindow_" + element.id, player.Object);
        Camera = new SceneObject("Camera", Object).Add<Camera>();
        Camera.Place.LocalEuler = new Vector3(0, -180, 0);
        (Camera.Order, Camera.Ground, Camera.LayerMask) = (SortOrder.Medium, null, 0);
    }

    /// <summary>The model can't be shown; the picture itself has to do.</summary>
    public event Action? Failed;

    public bool HasFailed { get; private set; }

    /// <summary>Switched off, it hides the window.</summary>
    public SceneObject Object { get; }

    /// <summary>It sees nothing until the model is there.</summary>
    public Camera Camera { get; }

    private string HandlerName => "PPTFULLSCREEN" + element.fileName;

    private RectangleF WindowRect => PageWindow.InScreen(element);

    public static bool IsOne(ImageElement element) => element.fileName.StartsWith(ConstPrefixPPTSave.PREFIX_MARK, StringComparison.Ordinal);

    public void Begin()
    {
        (isShown, HasFailed) = (true, false);
        Place();
        AnimationMenuController.Instance.SetActive(false);
        EngineMessageManager.SendMessageToRN(SceneInnerMessage.ResetMessagePanel, [], "");
        EventController.Instance.douleClickEventQueue.addController(HandlerName, FulModelWindow, WINDOWS_MODE.IN_MODEL_WIN);
        player.ResetModelWindow += RestModeWindow;
        Guard.Follow(player, Open(++visit));
    }

    public void End()
    {
        if (!isShown)
        {
            return;
        }

        visit++;
        isShown = false;
        ShowLoading(false);
        EventController.Instance.douleClickEventQueue.removeController(HandlerName, static _ => { });
        player.ResetModelWindow -= RestModeWindow;
        player.ShowFullScreen(false);
        AnimationMenuController.Instance.SetActive(true);
        ModelDisplayWindow.Remove(this);
        Camera.LayerMask = 0;
        ModelWindowScene? opened = scene;
        scene = null;
        opened?.Leave();
    }

    /// <summary>Takes the shape's part of the screen, or all of it; also when the program's window has got another size.</summary>
    public void Place()
    {
        if (isShown && !HasFailed)
        {
            Fill(player.IsModelFullScreen);
        }
    }

    public void FulModelWindow()
    {
        if (scene is not { Stands: true } || player.IsModelFullScreen)
        {
            return;
        }

        kelto_log.kelto_write_log("双击放大模型窗口");
        Fill(true);
        UIFunction.instance?.CLearPenRecord();
        player.ShowFullScreen(true);
        scene.FullScreen.IntoFullScreen();
    }

    public void RestModeWindow()
    {
        scene?.FullScreen.Leave();
        Fill(false);
        UIFunction.instance?.CLearPenRecord();
        player.ShowFullScreen(false);
    }

    /// <summary>Only the one of the page's models that was tapped.</summary>
    private void FulModelWindow(Vector3 point)
    {
        if (WindowRect.Contains(point.X, point.Y))
        {
            FulModelWindow();
        }
    }

    private void Fill(bool isFull)
    {
        RectangleF part = isFull ? new RectangleF(0, 0, PPTGlobal.SLIDE_WIDTH, PPTGlobal.SLIDE_Height) : WindowRect;
        Camera.Viewport = ModelOperatorHandle.ScreenShare(part);
        Camera.Ground = isFull ? Camera.Main?.Ground : null; // the model stands on its page
        scene?.Fill(part);
        ModelDisplayWindow.Open();
        ModelDisplayWindow.SetWithRect(part, this);
    }

    private async Task Open(int now)
    {
        ShowLoading(true);
        try
        {
            ShotItem? record = await DirectRevertShot.RevertMarkDataFromWeb(DirectRevertShot.IdOf(element.fileName));
            if (now != visit || player.IsGone)
            {
                return;
            }

            if (record is null || (record.MarkerEntity?.KevrNoun ?? SceneManagement.instance.GetNounDBData(record.content)) is not { } row)
            {
                kelto_log.error_log($"{element.fileName} stands for no view that can be shown: {record?.content}");
                Fail();
                return;
            }

            var opened = new ModelWindowScene(record, row, Camera, WindowRect, player.ExitButton);
            opened.HasCome += () => ShowLoading(false);
            opened.HasFailed += () =>
            {
                if (scene == opened)
                {
                    scene = null;
                    Fail();
                }
            };
            SceneManagement.Open(opened, AddScentType.Popup);
            scene = opened;
        }
        catch when (now == visit)
        {
            Fail();
            throw;
        }
    }

    private void Fail()
    {
        ShowLoading(false);
        HttpTool.ToastMsg("模型视图加载失败");
        HasFailed = true;
        ModelDisplayWindow.Remove(this);
        Failed?.Invoke();
    }

    /// <summary>The loading panel is the whole program's, so only who has shown it takes it away.</summary>
    private void ShowLoading(bool isOn)
    {
        if (isLoading != isOn)
        {
            isLoading = isOn;
            LoadingManager.Instance.LoadingWithSetCanvasCamera(isOn, Camera, Waiting, LoadingBgStyle.LocalBg);
        }
    }
}
