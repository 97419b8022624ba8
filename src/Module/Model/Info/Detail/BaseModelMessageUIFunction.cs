using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Follows the selection and tells a panel what to show. It knows no parts of the panel: that binds itself through the
/// call-backs, each of which may be empty.
/// </summary>
public partial class BaseModelMessageUIFunction : BaseModelFunction
{
    private string PreShowSceneNoun = "";
    private string PreShowSceneName = "";
    private string _preOnlyText = "";

    public BaseModelMessageUIFunction(BaseModelView mv, FunctionID fid, bool defaultEventActive)
        : base(mv, fid, defaultEventActive) => _mv = mv as AnatomyModelView;

    public Action<ModelDetailData>? ShowModelDetail { get; set; }

    public Action<MainPageData>? ShowMainPage { get; set; }

    public Action<string>? ShowOnlyText { get; set; }

    public Action<bool>? MultiModeChange { get; set; }

    public Action? ResetAction { get; set; }

    public Action<List<MultiItemData>>? RefreshMultiSelectList { get; set; }

    public Action<SelectManagerState>? RefreshOperaMenuStatus { get; set; }

    public Action<bool>? SplitModeChange { get; set; }

    public Action? FayinPlayDown { get; set; }

    public Action? FadeOtherBtnChoose { get; set; }

    public Action? ChooseInfoBtn { get; set; }

    public Action<int>? OnInfoFontSizeChange { get; set; }

    /// <summary>Answers whether a single structure is left.</summary>
    public Func<bool>? ExitMultiChooseAction { get; set; }

    public bool isHideMainPageHelpBtn { get; set; }

    public ShowMenuStyle PreMenuType { get; private set; }

    public ModelDetailData? CurrentModelDetailData { get; protected set; }

    public MainPageData? MainPageData { get; private set; }

    public bool BaseEventActive => EventActive;

    public bool isHorizontal { get; private set; }

    /// <summary>The panel also holds the title row with the way back, so it stays when nothing is selected.</summary>
    public bool HoldsTitle => !isHorizontal || CareMode.IsOn;

    public UIGcomponentAgent? CurrentGcomponent { get; protected set; }

    protected AnatomyModelView? _mv { get; }

    protected string PackageName { get; set; } = "";

    /// <summary>Before the panel is made: it begins with the menus of a content.</summary>
    public void PreSetSceneMenu(string sceneNoun, string sceneChName) =>
        (PreMenuType, PreShowSceneNoun, PreShowSceneName) = (ShowMenuStyle.MenuContent, sceneNoun, sceneChName);

    /// <summary>Before the panel is made: it begins with a text.</summary>
    public void PreSetOnlyText(string content) => (PreMenuType, _preOnlyText) = (ShowMenuStyle.OnlyText, content);

    public override void Init() =>
        PackageName = World.Current.Settings.GetInt("GuanHuai") == 1 ? "GuanHuai_LeftDetailMenu" : "LeftDetailMenu";

    public override void UiInstance(bool isHorizontal)
    {
        UiPackage.SetClass("ui://jelx89x3ptn24x", () => new FontChooseBtnCom());
        UiPackage.SetClass("ui://jelx89x3w1bz6l", () => new MessageInfo());
        UiPackage.SetClass("ui://GuanHuai_LeftDetailMenu/MessageInfoV", () => new MessageInfo());
        (CreatePage("ModelMessagePanelV", isHorizontal) as BaseModelMessageFgui)?.Bind(this);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        switch (PreMenuType)
        {
            case ShowMenuStyle.MenuContent:
                ShowSceneMenu(PreShowSceneNoun, PreShowSceneName);
                break;
            case ShowMenuStyle.OnlyText:
                ShowOnlyText?.Invoke(_preOnlyText);
                break;
            default:
                ShowMainPageMenu();
                break;
        }
    }

    /// <summary>The new panel gets the same record. A list of several parts stays until it closes.</summary>
    public override Action? PrepareNewForm()
    {
        ModelDetailData? shown = CurrentModelDetailData;
        bool isAway = HoldsTitle && CurrentGcomponent is { TargetPanel.IsVisible: false }; // another panel tells about the scene
        return shown is { isMulti: true } ? null : () =>
        {
            if (isAway)
            {
                UiDisplay(false);
            }
            else if (shown is not null)
            {
                Show(shown);
            }
            else
            {
                ResetAction?.Invoke();
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public void ShowSceneMenu(string nounNo, string nounName)
    {
        UiDisplay(true);
        Show(new ModelDetailData
        {
            MessageInfoDatas = [new MessageInfoData { Chinese = nounName, ModelName = nounNo }],
            ModelMenuListData = [.. ModelMessageDefined.GetInstance().getMenuListV2(nounNo, "").Where(IsKept)],
        });
    }

    public void ShowMainPageMenu()
    {
        MainPageData = new MainPageData
        {
            appName = ModelView.GetNounName() ?? "", isHideMainPageHelpBtn = isHideMainPageHelpBtn, GoBack = ShowHomeBackWindow,
        };
        ShowMainPage?.Invoke(MainPageData);
    }

    public void ShowHomeBackWindow() =>
        SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    public void ShowSetting() => SceneSettingScene.Build();

    public void Reset()
    {
        CurrentModelDetailData = null;
        SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.CloseTarkeBtn, null);
    }

    public void EnterMultiMode()
    {
        Tell(SceneMessageCMD.SetMultiSelectionMode, true);
        RefreshMultiSelectList?.Invoke(
            [.. (CurrentModelDetailData?.MessageInfoDatas ?? []).Select(part => new MultiItemData(part.ModelName, part.Chinese))]);
    }

    public void ExitMultiChoose(out bool isSingle)
    {
        isSingle = ExitMultiChooseAction?.Invoke() ?? false;
        Tell(SceneMessageCMD.SetMultiSelectionMode, false);
    }

    public void ChangeColor() => CurrentGcomponent?.ChangeColor();

    /// <summary>A message to the view itself.</summary>
    public void Tell(SceneMessageCMD command, object? what) => SendMessageInModelView(ModelView.Id, command, what);

    /// <summary>Without the title row it stays hidden until there is something to tell.</summary>
    protected UiComponent CreatePage(string component, bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, component, HoldsTitle && EventActive,
            isHorizontal ? UIDisplayArea.Center : UIDisplayArea.Bottom, 30, isHorizontal ? AnchorPoint.Null : AnchorPoint.Low_Left);
        CurrentGcomponent.TargetPanel.DataB = this;
        UiManager.SetBottomAdapter(CurrentGcomponent.TargetPanel);
        return CurrentGcomponent.TargetPanel;
    }

    /// <summary>Takes a record in and hands it to the panel.</summary>
    protected void Show(ModelDetailData detail)
    {
        CurrentModelDetailData = detail;
        ShowModelDetail?.Invoke(detail);
    }
}
