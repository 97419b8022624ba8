/*
 * Stands in for a host inside the same process. Created subscribes to the bridge's notices, and
 * Answer looks each one up by name in a table of actions; these open a scene, show a message or
 * reply through ReactToPcMessage. Changes of the window's shape are reported the same way, once at
 * the start and again on a resize that matters. The way home runs as a routine over several
 * frames, since the scene that asks for it needs time to leave the stack.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The app around the module, as far as its pages need one: it hears every notice and answers with the commands that
/// the module understands from any host.
/// </summary>
public sealed class InProcessHost : Component
{
    /// <summary>
    /// The two help texts list the same five gestures in the same order, so a change to one belongs
    /// in the other as well.
    /// </summary>
    private const string Help = """
        拖动：旋转模型
        双指开合或滚轮：放大、缩小
        双指拖动或右键拖动：移动
        点按结构：查看名称和资料
        点按空白处：取消选择
        """;

    private const string HelpInEnglish = """
        Drag: turn the model
        Two fingers or the wheel: zoom
        Drag with two fingers or the right button: move
        Tap a structure: see its name and text
        Tap beside the model: clear the selection
        """;

    /// <summary>
    /// Keyed by the name a notice carries. Most keys come from nameof and follow a renaming of the
    /// member; the plain strings must be kept equal to the sender's by hand.
    /// </summary>
    private readonly Dictionary<string, Action<JsonObject?>> answers;

    private HostVoice? voice;
    /// <summary>
    /// True from the first request to go home until its routine has done its waiting.
    /// </summary>
    private bool isGoingHome;

    /// <summary>
    /// Filled in the constructor because some answers use this object, which a field initializer
    /// can't. The voice doesn't exist yet at this point, but the answers read it when they run.
    /// </summary>
    public InProcessHost() => answers = new()
    {
        [nameof(SceneInnerMessage.NotFoundCurNounInLocal)] = _ => HttpTool.ToastMsg("暂无该内容"),
        [nameof(SceneInnerMessage.Toast)] = data => HttpTool.ToastMsg(ValueOf(data)),
        [nameof(SceneInnerMessage.AnswerUploadStatus)] = data => HttpTool.ToastMsg(StringUtils.HexStringToString(ValueOf(data))),
        [nameof(SceneInnerMessage.ClickModelLibBack)] = _ => GoHome(),
        [nameof(FrameWorkMessage.BackHome)] = _ => GoHome(),
        [nameof(SceneInnerMessage.Setting)] = _ => OpenSettings(),
        [nameof(SceneInnerMessage.showHelp)] = _ => ShowHelp(),
        ["help"] = _ => ShowHelp(),
        ["Info"] = _ => ShowHelp(),
        [nameof(SceneInnerMessage.StartShowRNGIFSettingUI)] = _ => GifShareScene.Open(),
        ["gifOk"] = data => GifShareScene.Open(
            JsonSerializer.Deserialize<string>(StringUtils.HexStringToString(data.PlainOf("saveUrl"))) ?? ""),
        [nameof(SceneInnerMessage.SaveBookmark)] = _ => SaveMark(),
        [nameof(SceneInnerMessage.ExitSearch)] = data => SearchOpening.Show(SearchOpening.Read(data)),
        [nameof(SceneInnerMessage.InEngineSearch)] = data => SearchOpening.Show(SearchOpening.Read(data)),
        [nameof(SceneInnerMessage.QuitSearch)] = _ => ProductLoadingManager.SetProgressPanelState(
            UIManager.IsHorizontal, false, 0, LOAD_STATE.NULL, false, ""),
        [nameof(SceneInnerMessage.Feedback)] = data => FeedbackFguiScene.Goto(ValueOf(data)),
        [nameof(SceneInnerMessage.SearchModel)] = _ => Bridge.OpenScene(new SearchScene("SearchScene", "All", null), OverContent),
        [nameof(SceneInnerMessage.openSearch)] = _ => Bridge.OpenScene(new SearchScene("SearchScene", "Model", null), OverContent),
        [nameof(SceneInnerMessage.fayin)] = data => voice?.Speak(data?["content"]?.ToString()),
        ["stopfayin"] = _ => voice?.Stop(),
        [nameof(SceneInnerMessage.CheckCameraAuth)] = _ => CheckCamera(),
        ["share"] = data => GifShareScene.Open(data.PlainOf("PicturePath")),
        [nameof(SceneInnerMessage.SearchGuanHuaiTip)] = _ => PopWindowTest.ShowCareConfirm(
            () => Bridge.changeSubmodel("GuanHuai", AddScentType.Overlay, PPTRkeyMode.CopyPTT)),
        [nameof(FrameWorkMessage.WeChatLogin)] = _ => SocialProfile.Ask(
            profile => Bridge.ReactToPcMessage(SceneReactMessage.WxLoginUserInfo, profile)),
        [nameof(FrameWorkMessage.YiJianLogin)] = _ => CarrierLogin.Offer(
            token => Bridge.ReactToPcMessage(SceneReactMessage.VerifyLoginRes, token),
            static () => { }),
        [nameof(FrameWorkMessage.VersionInfo)] = _ => UpgradeSystem.Instance.RequestVersionInfo(OfferVersion, null),
        ["OpenImages"] = asked => Guard.Follow(this, HostPhotos.Answer(asked)),
    };

    /// <summary>Opens the edition's home page.</summary>
    public Action OpenHome { get; set; } = EditionHome.Open;

    private static EngineMessageManager Bridge => EngineMessageManager.Instance;

    private static SceneManagement Stack => SceneManagement.instance;

    /// <summary>An older view ends when a scene comes over it, but not under one that belongs to it.</summary>
    private static AddScentType OverContent => OlderView.Current.IsOpen ? AddScentType.Popup : AddScentType.Overlay;

    protected override void Created()
    {
        voice = Object.Add<HostVoice>();
        Bridge.Notified += Answer;
        Stack.LeftEmpty += GoHome;
        World.Screen.Resized += FollowWindow;
    }

    protected override void Started() => TellShape();

    /// <summary>
    /// Undoes the three subscriptions of Created. One added there needs its counterpart here, or
    /// the event goes on calling a component that is gone.
    /// </summary>
    protected override void Destroyed()
    {
        Bridge.Notified -= Answer;
        Stack.LeftEmpty -= GoHome;
        World.Screen.Resized -= FollowWindow;
    }

    private static void OfferVersion(JsonArray? newer)
    {
        // An empty list means that nothing newer exists and tells the user so. Null doesn't match
        // and passes without this message; Check gets the list in either case.
        if (newer is { Count: 0 })
        {
            HttpTool.ToastMsg("已是最新版本");
        }

        UpdateWindowScene.Check(newer);
    }

    /// <summary>Acupoints have settings of their own.</summary>
    private static void OpenSettings()
    {
        // While an older view is open, the stack's current scene is not what the user looks at, so
        // its type is left out. The type is also empty when there is no current scene.
        string type = OlderView.Current.IsOpen ? "" : Stack.getCurrentScene()?.SceneType ?? "";
        bool areAcupoints = KeltoAcuSettingDefined.NeedGenital(type);
        Bridge.OpenScene(areAcupoints ? new AcuModelSettingScene(type) : new SceneSettingScene(), OverContent);
    }

    private static void ShowHelp() => UserTipTextPanelController.Instance.ShowPanel(MultiLanguageSystem.Instance.Choose(Help, HelpInEnglish), null);

    private static void FollowWindow()
    {
        // Resizing raises this event for sizes that needn't change the layout; CheckScreen decides
        // which ones are reported.
        if (ResolutionSetting.CheckScreen())
        {
            TellShape();
        }
    }

    private static void TellShape()
    {
        bool isWide = ResolutionSetting.GetScreenMoudle() == ScreenMoudle.LanScaple;
        // The value is sent as text, {"value":"true"} for a wide window, and not as a JSON
        // boolean.
        var shape = new JsonObject { ["value"] = isWide ? "true" : "false" };
        Bridge.ReactToPcMessage(SceneReactMessage.IsLandSpace, shape.ToJsonString());
    }

    private static void SaveMark()
    {
        // Matches a scene with at least one model view and takes the first. With no scene, no list
        // or an empty one, the notice has no effect.
        if (Stack.getCurrentScene() is { modelViewList: [var view, ..] })
        {
            MarkSaveDialog.Instance.ShowFor(view);
        }
    }

    private static void CheckCamera()
    {
        bool hasCamera = DeviceCamera.Names.Count > 0;
        if (!hasCamera)
        {
            HttpTool.ToastMsg("没有可用的摄像头");
        }

        // The asking page gets a reply in both cases; without a camera the user sees a message as
        // well.
        Bridge.ReactToPcMessage(hasCamera ? SceneReactMessage.CheckCameraAuth : SceneReactMessage.UnCheckCameraAuth, "");
    }

    private static string ValueOf(JsonObject? data) => data?["value"]?.ToString() ?? "";

    /// <summary>
    /// A notice that has no entry in the table is ignored.
    /// </summary>
    private void Answer(EngineMessage message) => answers.GetValueOrDefault(message.name)?.Invoke(message.data);

    /// <summary>
    /// Content may have replaced the home page. Whoever tells that it goes back is still on the stack, so the page
    /// opens once only the base is left.
    /// </summary>
    private void GoHome()
    {
        // A page that leaves may send its own notice and also empty the stack, which calls this
        // again; the mark keeps that from starting a second routine.
        if (!isGoingHome)
        {
            isGoingHome = true;
            Run(OpenHomeOnBase());
        }
    }

    private IEnumerator OpenHomeOnBase()
    {
        // Remembers who was on top at the time of the request, to tell later whether that scene
        // has gone by itself.
        BaseKeltoScene? leaving = Stack.getCurrentScene();
        yield return null;
        yield return null;
        // After two frames the scene is asked to leave only if it is still on top and isn't the
        // base. If another has taken its place, that one is left alone.
        if (leaving is not null && leaving == Stack.getCurrentScene() && !Stack.isNullScene(leaving))
        {
            // Prefers the scene's own exit function and falls back on the general one for a scene
            // that lacks it.
            FunctionID exit = leaving.GetFunction(FunctionID.ExitFunction) is null
                ? FunctionID.ExitSceneFunction
                : FunctionID.ExitFunction;
            leaving.TakeAwayBy(() => leaving.SendMessageInScene(FunctionID.Scene, exit, SceneMessageCMD.ExitCurrentState, null, false));
            // Gives the exit two frames to take effect before the stack is counted.
            yield return null;
            yield return null;
        }

        // Cleared before the home page opens, so a request that comes from there on is heard
        // again.
        isGoingHome = false;
        // With the base and one page the count is 2, and it falls to 1 once the page has left. If
        // the page stayed, or another scene or an older view is open, the home page doesn't open
        // over it.
        if (Stack.SystemSceneQueue.Count == 1 && Stack.isNullScene(Stack.getCurrentScene()) && !OlderView.Current.IsOpen)
        {
            OpenHome();
        }
    }
}
