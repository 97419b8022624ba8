using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Tells about the selected structure: its names, a bar of menus with texts, lists and scenes behind them, and
/// what can be done to it. A sheet at the lower edge in portrait, a panel at the left in landscape.
/// </summary>
public partial class ModelMessageFunction : BaseModelFunction
{
    internal const string PackageName = "LeftDetailMenu";
    private PartOperations operations = null!;
    private ModeChooseType preChooseType;
    private string PreOnlyText = "";
    private string PreShowSceneMenu = "";
    private string PreShowSceneMenu1 = "";

    /// <summary>Another panel tells about the scene, until this one begins anew.</summary>
    private bool isReplaced;

    public ModelMessageFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active) => _mv = view as AnatomyModelView;

    /// <summary>When set, the panel's scene object is named so.</summary>
    public string ComponentName { get; set; } = "";

    public bool isHideMainPageHelpBtn { get; set; }

    /// <summary>Never show the button that closes the panel.</summary>
    public bool PreSetNewDetialInfoCloseBtnEnable { get; set; }

    /// <summary>The page stays in a wide window, because it also names the content.</summary>
    protected virtual bool HasTitle => false;

    /// <summary>There is something to tell; else only the content's name shows.</summary>
    protected virtual bool IsTelling => currentModelList.Count > 0;

    /// <summary>Upright, what it tells about can be let go.</summary>
    protected virtual bool HasCross => true;

    /// <summary>It tells about something that can be let go, in both forms of the window.</summary>
    private bool CanClose => isCloseable && CurrentGcomponent.Active && currentChooseType != ModeChooseType.MainPage;

    protected AnatomyModelView? _mv { get; }

    protected UIGcomponentAgent CurrentGcomponent { get; private set; } = null!;

    protected UiComponent ui => CurrentGcomponent.TargetPanel;

    protected bool isHorizontal { get; private set; }

    protected TopMenuInfoCom? topInfo { get; private set; }

    protected ModeChooseType currentChooseType { get; set; }

    protected List<JsonObject> current_model_message_data_list { get; } = [];

    protected List<Model> currentModelList { get; } = [];

    protected List<string> currentModelNameList { get; private set; } = [];

    protected List<ModelMenu>? modelMenus { get; set; }

    protected string ChineseStr { get; set; } = "";

    protected string EnglishStr { get; set; } = "";

    public void PreSetOnlyText(string text) => (preChooseType, PreOnlyText) = (ModeChooseType.OnlyText, text);

    public void PreSetChooseModel(string name, ModeChooseType type) => (preChooseType, PreShowSceneMenu) = (type, name);

    public void PreSetSceneMenu(string nounNo, string sceneName, ModeChooseType type) =>
        (preChooseType, PreShowSceneMenu, PreShowSceneMenu1) = (type, nounNo, sceneName);

    public override void UiInstance(bool isHorizontal)
    {
        this.isHorizontal = isHorizontal;
        InitCustomCom();
        CurrentGcomponent = CreatePage();
        sheet = new PanelSheet(ui, isHorizontal);
        if (ComponentName.Length > 0)
        {
            ui.DisplayName = ComponentName;
        }

        CreateTopInfo();
        UiManager.SetBottomAdapter(ui);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        BindPieces();
        ui.On("hideBtn", LeaveScene, mayLack: true);
        Header?.AddAudioEvent(PlayAudio);
        if (!isHorizontal)
        {
            SetTextContentBottom();
            BindMainPage();
        }

        InitSettingBtnState();
        ui.Write("PlainTextContent", PreOnlyText, mayLack: true);
        InitFontChooseCom();
        TakeBackKey();
        if (PreShowSceneMenu.Length > 0)
        {
            ShowSceneMenu(PreShowSceneMenu, PreShowSceneMenu1);
        }

        ShowFirstMode();
        CurrentGcomponent.ChangeColor();
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        ShowVeil();
    }

    /// <summary>The panel tells again about what is selected, with the same menu open.</summary>
    public override Action? PrepareNewForm()
    {
        string? open = OpenMenuTitle;
        bool isMulti = operations.IsMulti;
        ModeChooseType mode = currentChooseType;
        bool staysAway = isReplaced && !CurrentGcomponent.Active;
        int operationsPage = ui.GetController("menuModeChange")?.SelectedIndex ?? 0;
        return () =>
        {
            if (staysAway)
            {
                return;
            }

            ShowVeil();
            ui.SetControllerIndex("menuModeChange", operationsPage);
            currentChooseType = mode;
            SelectionInformation? selection = _mv?.SelectManager.GetCurrentSelectionInformation();
            if (IsTelling || isMulti)
            {
                TellAgain(open, selection);
            }
            else
            {
                Reset();
            }

            if (isMulti)
            {
                ShowMulti(selection);
            }
        };
    }

    public override void UiDispose()
    {
    }

    public override void UiDisplay(bool visible)
    {
        if (visible)
        {
            SetBgHeight();
        }

        CurrentGcomponent?.SetShown(visible);
    }

    public void ShowSceneMenu(string nounNo, string nounName)
    {
        modelMenus = ModelMessageDefined.GetInstance().getMenuList(nounNo, "");
        (ChineseStr, EnglishStr) = (nounName, "");
        RefreshNormalMessageTypeUI();
    }

    public void SetMessageMode(ModeChooseType type)
    {
        currentChooseType = type;
        ui.SetControllerIndex("ModeChoose", (int)type);
        PlaceSheet();
    }

    public void setMenuModeChangeCtrlType(MenuModeChangeCtrlType type) => ui.SetControllerIndex("menuModeChange", (int)type);

    public void setPanelActiveCtrlType(ShowPanelCtrlType type) => ui.SetControllerIndex("SetActive", (int)type);

    /// <summary>Back to what the panel shows while nothing is selected.</summary>
    public void Reset()
    {
        isReplaced = false;
        ui.SetControllerIndex("MultiCtrl", 0);
        operations.Reset();
        current_model_message_data_list.Clear();
        currentModelList.Clear();
        currentModelNameList.Clear();
        if (preChooseType == ModeChooseType.Null)
        {
            setPanelActiveCtrlType(ShowPanelCtrlType.hide); // the open text was about the part
        }

        if (isHorizontal ? HasTitle || preChooseType == ModeChooseType.OnlyText : EventActive)
        {
            CurrentGcomponent.Show();
            SetMessageMode(preChooseType);
            SetNewDetialInfoCloseBtnStyle(false);
        }
        else
        {
            CurrentGcomponent.Hide();
        }

        SendMessageInModelView(FunctionID.ARSlam, SceneMessageCMD.CloseTarkeBtn, null);
        Header?.ForceStopPlayAudio();
    }

    /// <summary>The panel's page. Panels for other topics have pages of their own.</summary>
    protected virtual UIGcomponentAgent CreatePage() => isHorizontal
        ? UiManager.CreateGcomponentAgent(
            this, PackageName, "DetailLeftMenuH", false, UIDisplayArea.Left, 30, AnchorPoint.Null)
        : UiManager.CreateGcomponentAgent(
            this, PackageName, "DetailLeftMenuV", EventActive, UIDisplayArea.Bottom, 30, AnchorPoint.Low_Left);

    /// <summary>The bar at the top of the scene.</summary>
    protected virtual void CreateTopInfo()
    {
        topInfo = TopMenuInfoCom.GetOneInstance();
        if (topInfo is not null)
        {
            topInfo.RefrashPosition();
            ui.AddChild(topInfo);
            UiManager.SetTopAdapter(topInfo);
        }
    }

    /// <summary>The classes of the head and of the font button, which differ between the two layouts.</summary>
    protected virtual void InitCustomCom()
    {
        UiPackage.SetClass(isHorizontal ? "ui://jelx89x3ptn24w" : "ui://jelx89x3ptn24x", () => new FontChooseBtnCom());
        UiPackage.SetClass(isHorizontal ? "ui://jelx89x3q5056u" : "ui://jelx89x3w1bz6l", () => new MessageInfo());
    }

    protected virtual void InitSettingBtnState()
    {
    }

    /// <summary>The head's button that closes the panel.</summary>
    protected virtual void CloseMessage() => SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null);

    protected void ExitScene() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    /// <summary>Where no other page brings a veil behind the title, this one does.</summary>
    private void ShowVeil()
    {
        if (!UiManager.UniversalUIComponentList.Exists(panel => panel.Function != this && panel.HasVeil))
        {
            ui.Show("titleFade", true, mayLack: true);
        }
    }

    /// <summary>The menus, what lies behind them, and what can be done to the selected parts.</summary>
    private void BindPieces()
    {
        Menus = new MenuBar(CurrentGcomponent, (UiList)ui.GetChild("MenuContentList")!);
        content = new MenuContent(this, CurrentGcomponent, isHorizontal)
        {
            ShowText = SetTextContent,
            PlayVideo = PlayVideo,
            OpenMotion = ToAnimScene,
            ShowArea = setPanelActiveCtrlType,
            Shown = current_model_message_data_list.FirstOrDefault,
        };
        operations = new PartOperations(this, CurrentGcomponent)
        {
            Count = OnMenuClick,
            Shown = () => current_model_message_data_list,
            TellAbout = name => ChooseOneModelMenu(name, false),
        };
        if (ui.GetController("SetActive") is { } area)
        {
            area.OnChanged.Set(() => FollowArea(area.SelectedIndex));
        }
    }

    /// <summary>
    /// Before it leaves the scene, the back key ends the selection of several parts, closes an open text, then the panel. In a
    /// wide window there is always a text, which goes with the panel.
    /// </summary>
    private void TakeBackKey()
    {
        BaseKeltoScene scene = GetScene();
        scene.TakeBackKeyWhile("panel" + IndexNo, () => CanClose, () =>
        {
            CloseMessage();
            SetNewDetialInfoCloseBtnStyle(false); // where it goes on telling, the next press leaves
        });
        TakeBackKeyForText(() => setPanelActiveCtrlType(ShowPanelCtrlType.hide));
        scene.TakeBackKeyWhile(
            "multi" + IndexNo,
            () => operations.IsMulti,
            () => SendMessageInModelView(ModelView.Id, SceneMessageCMD.SetMultiSelectionMode, false));
    }

    /// <summary>Upright, the user opens what a menu tells, and the back key folds it away.</summary>
    protected void TakeBackKeyForText(Action fold) => GetScene().TakeBackKeyWhile(
        "text" + IndexNo,
        () => !isHorizontal && CurrentGcomponent.Active && ui.GetController("SetActive") is { SelectedIndex: not (int)ShowPanelCtrlType.hide },
        fold);

    private void FollowArea(int page)
    {
        if (page == (int)ShowPanelCtrlType.hide)
        {
            NullMenuChoose();
        }

        if (!isHorizontal && page != (int)ShowPanelCtrlType.show1)
        {
            SetTextContentBottom();
        }
    }

    private static void LeaveScene()
    {
        if (SceneManagement.instance.getPreScene() is not null)
        {
            SceneManagement.instance.RemoveScene();
        }
    }

    private void ShowFirstMode()
    {
        if (isHorizontal)
        {
            if (preChooseType != ModeChooseType.Null)
            {
                CurrentGcomponent.Show();
            }

            SetMessageMode(preChooseType);
            SetBgHeight();
        }
        else if (EventActive)
        {
            SetMessageMode(preChooseType);
        }
    }

    /// <summary>Has the host listen while the panel's microphone is on, for a layout with one.</summary>
    public void AudioSearch()
    {
        if (ui.GetChildByPath("AudioSearch/AudioSearch") is UiComponent microphone && microphone.GetController("button") is { } state)
        {
            state.OnChanged.Set(() => EngineMessageManager.SendMessageToRn(
                state.SelectedIndex == 1 ? SceneInnerMessage.StartAudioSearch : SceneInnerMessage.EndAudioSearch, ""));
        }
    }

    public void ShowComment() => EngineMessageManager.SendMessageToRn(SceneInnerMessage.ShowComment, "");

    /// <summary>The title row. A panel that comes only with a selection leaves it to the scene's other pages.</summary>
    private void BindMainPage()
    {
        ui.Write("MainPageText", ModelView.GetNounName() ?? "", mayLack: true);
        ui.On("firstPage", ExitScene, mayLack: true);
        ui.On("Help", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.showHelp, ""), mayLack: true);
        ui.On("Setting", () => EngineMessageManager.SendMessageToRn(SceneInnerMessage.Setting, ""), mayLack: true);
        Header?.On("closeMessage", CloseMessage, mayLack: true);
        SetNewDetialInfoCloseBtnStyle(false);
        ui.Show("firstPage", EventActive || ModelView.Functions.Exists(static function => function is SceneInfoFunction), mayLack: true); // whose page it covers
        ui.Show("MainPageText", EventActive, mayLack: true);
        bool hasTools = EventActive && _mv?.currentShowMarker is null;
        ui.Show("Help", hasTools && !isHideMainPageHelpBtn, mayLack: true);
        ui.Show("Setting", hasTools, mayLack: true);
    }
}
