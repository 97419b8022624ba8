using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// The components that the start scene holds once and that are found by type everywhere. Whoever builds the start
/// scene adds camera, light and ground first: the last component here starts the app inside the call.
/// </summary>
public static class StartServices
{
    /// <summary>Over pages and panels of scenes, below questions.</summary>
    private const int PanelOrder = 500;

    public static void Add()
    {
        AddWithoutStart();
        new SceneObject("Canvas").Add<LoginSence>();
    }

    /// <summary>The services alone, for measurements that open their own scenes.</summary>
    public static void AddWithoutStart()
    {
        var services = new SceneObject("Services");
        services.Add<CopyAssets>();
        services.Add<PublicData>();
        services.Add<SceneManagement>();
        services.Add<EngineMessageManager>().OldHomeClicked += CommonLeftControler.GoHomeFromOlderTopic;
        services.Add<InProcessHost>();
        services.Add<UserStateS>();
        services.Add<SceneEvenrimentSetting>();
        services.Add<MainRoot>();
        services.Add<ThemeController>();
        services.Add<LoadTemplate>().modelParent = new SceneObject("ModelParent", new SceneObject());
        services.Add<ModelControll>();
        services.Add<ModelClickController>();
        services.Add<BoxControll>();
        services.Add<ScreenChange>();
        services.Add<UIFunction>();
        services.Add<ModelSearch>();
        services.Add<PEWACtrl>();
        services.Add<ShotManager>();
        services.Add<RecordManager>();
        services.Add<CameraParamsOpera>();
        services.Add<BzjgFunctionTypeCtrl>();
        services.Add<NewQZDCtrl>();
        services.Add<JGCSModelCtrl>();
        services.Add<SJKYCtrl>();
        services.Add<OlderTopics>();
        services.Add<RightMenuControll>();
        services.Add<RightMenuUIcontroll>();
        services.Add<PelvicRecoverTimelineCtrl>();
        services.Add<UnEnableStartRoutine>();
        services.Add<SocketTest>();
        services.Add<MessageToWebInterface>();
        services.Add<LabelCtrl>();
        new SceneObject("TalkBack").Add<TalkBackVoice>(); // switches its own object off
        new SceneObject(nameof(dramline)).Add<dramline>();
        new SceneObject("LittleMap").Add<CameraSynchronization>();
        AddPanelGround("Canvas_PC");
        AddPanelGround("View");
        SystemServices.Current.DialogFailed = static () => HttpTool.ToastMsg("打不开选择文件的窗口，请安装 zenity", 4);
    }

    /// <summary>Carries the panels of the desktop's stack.</summary>
    private static void AddPanelGround(string name)
    {
        var ground = new SceneObject(name);
        ground.Add<CanvasFit>();
        ground.Add<CanvasSurface>().Order = PanelOrder;
    }
}
