using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Tells the user what a load is doing. Whoever starts or ends a wait calls <see cref="SetProgressPanelState"/>.</summary>
public sealed partial class ProductLoadingManager
{
    private sealed class Kept
    {
        public ProductLoadingManager? Controler { get; set; }

        public LoadPanelItem? CurrentLoadPanelItem { get; set; }

        public SceneObject? LoadingBg { get; set; }

        public SceneObject? H { get; set; }

        public SceneObject? V { get; set; }

        public LOAD_STATE CurrentLoadState { get; set; }

        public LoadingStyle Style { get; set; } = LoadingStyle.Default;

        public bool IsProgressShow { get; set; }

        /// <summary>How long the running or last network check took.</summary>
        public Task<TimeSpan>? Ping { get; set; }

        public bool IsOffline { get; set; }
    }

    private static Kept State => World.Current.Single<Kept>();

    public static ProductLoadingManager Instance => State.Controler ??= new ProductLoadingManager();

    public static LoadingStyle CurrentLoadingStyle
    {
        get => State.Style;
        set
        {
            State.Style = value;
            InitUi();
            State.LoadingBg!.Place.LocalScale = value == LoadingStyle.Default
                ? Vector3.One
                : Vector3.Zero;
        }
    }

    /// <summary>The last call asked the panel to show.</summary>
    public static bool IsProgressShow
    {
        get => State.IsProgressShow;
        set => State.IsProgressShow = value;
    }

    /// <param name="isH">The landscape form.</param>
    /// <param name="percent">From 0 to 1; -1 leaves the progress as it stands.</param>
    /// <param name="isLoadAdvertiseFirst">Also fetches a title for the panel.</param>
    /// <param name="downloadTip">Said instead of the usual text while files come in.</param>
    public static void SetProgressPanelState(
        bool isH, bool isShow, float percent, LOAD_STATE loadState, bool isLoadAdvertiseFirst, string downloadTip)
    {
        kelto_log.kelto_write_log(
            $"进度条状态-----{isShow}----{percent}----{loadState}----isLoadAdvertiseFirst-----{isLoadAdvertiseFirst}"
            + $"------CurrentLoadingStyle-----{CurrentLoadingStyle}");
        IsProgressShow = isShow;
        if (isShow)
        {
            WindowFade.Current.Release();
        }

        if (CurrentLoadingStyle == LoadingStyle.Simple)
        {
            UIFunction.instance?.SetLoading(isShow, GetSimpleLoadingTextByLoadState(loadState), LoadingBgStyle.LocalBg);
        }
        else if (CurrentLoadingStyle == LoadingStyle.Default)
        {
            SetDefaultLoadingStyle(isH, isShow, percent, loadState, isLoadAdvertiseFirst, downloadTip);
        }
    }

    public static string GetSimpleLoadingTextByLoadState(LOAD_STATE state) => state switch
    {
        LOAD_STATE.INIT => "初始化...",
        LOAD_STATE.LOADING => "加载中...",
        LOAD_STATE.LOADERROR => "加载失败...",
        LOAD_STATE.DOWNLOADING => "下载中...",
        LOAD_STATE.DOWNLOADERROR1 => "模型错误...",
        LOAD_STATE.DOWNLOADERROR2 => "网络异常...",
        LOAD_STATE.DISKFULL => HttpTool.DiskFullMsg,
        _ => "",
    };

    public static void SetDefaultLoadingStyle(
        bool isH, bool isShow, float percent, LOAD_STATE loadState, bool isLoadAdvertiseFirst, string downloadTip)
    {
        State.CurrentLoadState = loadState;
        if (!isShow && State.LoadingBg.Alive() is null && World.Current.Objects.Find(LoadingPanelLayout.Path) is null)
        {
            return; // pages without a model end their load, too
        }

        InitUi();
        State.H!.IsOn = isH && isShow;
        State.V!.IsOn = !isH && isShow;
        State.LoadingBg!.IsOn = isShow;
        LoadPanelItem panel = State.CurrentLoadPanelItem = (isH ? State.H : State.V).Get<LoadPanelItem>()!;
        panel.SetLogoByAppType(InitConfigHandler._currApp);
        if (percent != -1)
        {
            panel.SetProgress(percent, loadState, downloadTip);
        }

        if (isLoadAdvertiseFirst && MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_CN)
        {
            Tick.StartRoutineInvoke(LoadTjTitle(NetInterface.TjTitles));
        }
    }

    /// <summary>Finds the panel, or makes it the first time.</summary>
    public static void InitUi()
    {
        if (State.LoadingBg.Alive() is null)
        {
            SystemManager.OnHomeBack -= RevertInit;
            SystemManager.OnHomeBack += RevertInit;
            SceneObject? known = World.Current.Objects.Find(LoadingPanelLayout.Path);
            SceneObject found = known ?? LoadingPanelLayout.Build();
            found.IsOn &= known is not null; // a new one waits until there is something to tell
            State.LoadingBg = found;
            State.H = found.Find("H");
            State.V = found.Find("V");
        }
    }

    /// <summary>The user has read why a content can't be shown: away with the panel and with the empty page under it.</summary>
    public static void LeaveFailedLoad()
    {
        SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
        SceneManagement stack = SceneManagement.instance;
        if (!stack.isNullScene(stack.getCurrentScene()) && stack.getCurrentScene() is { AllAssetLoadedFlag: false })
        {
            stack.SceneBackProcess();
        }

        stack.TellIfEmpty();
    }

    /// <summary>Opens the content once more, over the page from which it was opened.</summary>
    public static void RetryFailedLoad()
    {
        string noun = SceneManagement.instance.getCurrentScene()?.SceneNoun ?? "";
        LeaveFailedLoad();
        if (new DbUpdateDaoImpl().IsExistAnimOnKevrNoun(noun))
        {
            EngineMessageManager.Instance.changeSubmodel(noun, AddScentType.Overlay, PPTRkeyMode.CopyPTT);
        }
    }

    /// <summary>Back at home the panel covers the empty base, without a progress, until the next content. A page stays free.</summary>
    public static void RevertInit()
    {
        SceneManagement stack = SceneManagement.instance;
        bool isEmpty = stack.getCurrentScene() is not { } scene || stack.isNullScene(scene);
        SetProgressPanelState(UIManager.IsHorizontal, isEmpty, 1, LOAD_STATE.NULL, false, "");
        State.CurrentLoadPanelItem?.HidePercent();
    }
}
