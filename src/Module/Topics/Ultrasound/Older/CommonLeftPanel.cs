/*
 * Runs the left panel through two states, the list of muscles and one open probe place, told apart
 * by Service.isTanTouShow. Init takes the joint, RefreshUI fills the list from it, and
 * OnMusleChanged stores the chosen muscle and has the subclass lay out its probes. OpenPlace then
 * shows a place with picture and text. State is shared with the rest of the topic through the
 * singletons CommonLeftControler and JGCSControler, and their events are heard only while the
 * panel is enabled.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// The panel of an older ultrasound view: first the muscles, then one place of the probe with its text, picture and film.
/// The two orientations lay these out by rules of their own.
/// </summary>
public abstract class CommonLeftPanel : BasePanel
{
    private const float ListDelay = 0.5f;

    /// <summary>
    /// The address last asked for; answers for another address are thrown away.
    /// </summary>
    private string asked = "";
    /// <summary>
    /// On while the tools are shown; the back key turns it on again before it does anything else.
    /// </summary>
    private UIToggle simple = null!;

    protected static CommonLeftControler Left => CommonLeftControler.Instance;

    protected static JGCSControler Service => JGCSControler.Instance;

    /// <summary>
    /// Set by Init and dropped when the panel is disabled, so an Init with data has to follow
    /// before the joint is known again.
    /// </summary>
    protected JGCSDefinition? _info { get; private set; }

    protected SceneObject CommonPanel { get; private set; } = null!;

    protected SceneObject btnBack { get; private set; } = null!;

    protected SceneObject btnHome { get; private set; } = null!;

    protected SceneObject BtnGroup { get; private set; } = null!;

    protected SceneObject Introduce { get; private set; } = null!;

    protected SceneObject btnReset { get; private set; } = null!;

    /// <summary>The muscles.</summary>
    protected UIDropdown MuslePanel { get; private set; } = null!;

    protected UIToggle btnBrefInfo { get; private set; } = null!;

    protected UIToggle btnJGImage { get; private set; } = null!;

    /// <summary>The ultrasound picture.</summary>
    protected CanvasImage pic { get; private set; } = null!;

    protected CanvasText text3 { get; private set; } = null!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        Object.GetOrAdd<BehindPages>();
        CommonPanel = Object.Find("Common")!;
        btnBack = Object.Find("BtnBack")!;
        btnHome = FindHome();
        BtnGroup = CommonPanel.Find("BtnGroup")!;
        Introduce = CommonPanel.Find("Introduce")!;
        text3 = Introduce.Find("Viewport/Content/Text")!.Get<CanvasText>()!;
        pic = FindPicture().Get<CanvasImage>()!;
        btnReset = Object.Find("RightMenu/Reset")!;
        MuslePanel = BindList(FindMuscles());
        // The list lies open beside the model, so a tap elsewhere must neither be blocked nor
        // close it.
        MuslePanel.isShowBlocker = MuslePanel.isClickHide = false;
        MuslePanel.onValueChanged.Add(OnMusleChanged);
        MuslePanel.onShow = OnMusleListShow;
        BindInfo(BtnGroup.Find("Viewport/Content")!);
        Click(btnBack, OnBackClick);
        Click(btnHome, OnHomeBtnClick);
        Click(btnReset, OnResetClick);
        simple = Object.Find("RightMenu/Simple")!.GetOrAdd<UIToggle>();
        // Set before the listener is added, so the starting value does not call
        // OnSupSimpleChanged.
        simple.isOn = true;
        simple.onValueChanged.Add(OnSupSimpleChanged);
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        // Each event joined here is left again in BaseOnDisable. One left out there would keep a
        // disabled panel reacting, and would call it twice after the next enabling.
        SystemManager.OnGameBack += OnBackClick;
        SystemManager.OnHomeBack += OnHomeClick;
        Left.OnRefreshUI += RefreshUI;
        Left.EventTanTouAction += OnTanTouClick;
        Service.OnLoadModelComplete += loadModelComplete;
        // The panel wants the back key only while the tools are hidden, and then uses it to bring
        // them back.
        OlderView.Current.TakeBackKeyWhile(nameof(CommonLeftPanel), () => simple is { IsWorking: true, isOn: false }, () => simple.isOn = true);
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        SystemManager.OnGameBack -= OnBackClick;
        SystemManager.OnHomeBack -= OnHomeClick;
        Left.OnRefreshUI -= RefreshUI;
        Left.EventTanTouAction -= OnTanTouClick;
        Service.OnLoadModelComplete -= loadModelComplete;
        _info = null;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // Expects an array that begins with a whole number: { 1, joint } sets btnType 1 and the
        // joint, { 1 } alone clears the joint. Other data leaves both as they were.
        if (data is object?[] and [int type, ..] values)
        {
            Left.btnType = type;
            _info = values.ElementAtOrDefault(1) as JGCSDefinition;
        }

        // A resumed panel keeps its place and its choice. Otherwise the order counts:
        // InitBtnsByType sets the flags that RefreshUI reads, and RefreshUI fills the muscle list
        // from which loadModelComplete picks the first.
        if (!isResume)
        {
            InitBtnsByType();
            RefreshUI();
            loadModelComplete(_info?.nounNo ?? "");
        }
    }

    public override void RefreshUI()
    {
        base.RefreshUI();
        MuslePanel.Object.IsOn = Left.isOpenMuslePanel;
        btnBrefInfo.Object.IsOn = Left.isBrefBtnShow;
        btnJGImage.Object.IsOn = Left.isJGImageBtnShow;
        BtnGroup.Find("Viewport/Content/BtnPos")!.IsOn = Left.isPositionBtnShow;
        if (Left.btnType == 1)
        {
            // A list that is already open was built from the old entries, so it goes before they
            // are replaced.
            MuslePanel.m_Dropdown.Alive()?.Destroy();
            MuslePanel.ClearOptions();
            MuslePanel.AddOptions(Left.GetMuscleList(_info));
            // Opened half a second later, not at once; ShowValue checks again whether the list is
            // still wanted.
            Tick.AddTimeoutInvoke(ShowValue, ListDelay);
        }

        // Just opened, isJGCSInit is true and the muscles are laid out; once it is false, a
        // refresh lays out the place.
        InitJGCS(!Left.isJGCSInit);
    }

    /// <summary>Another muscle: its probes, and in the view of one place its first one.</summary>
    public void OnMusleChanged(int index)
    {
        kelto_log.kelto_write_log($"OnMusleChanged:{index}");
        // Kept so that the back button can choose the same muscle again.
        Left.musleindex = index;
        // An index outside the list gives null, for instance 0 with no muscles; the probe buttons
        // are then left as they are.
        Service.muscleDef = Left.OnMusleSelect(index);
        if (Service.muscleDef is not null)
        {
            RefreshCutBtnItem(Service.isTanTouShow);
        }
    }

    /// <summary>True lays out one place of the probe, false the muscles.</summary>
    protected abstract void InitJGCS(bool isOn);

    protected abstract void RefreshCutBtnItem(bool isDefault);

    /// <summary>A probe was tapped on the body, which moves already.</summary>
    protected abstract void OnTanTouClick(JGCSTanTouDefinition position);

    protected abstract void OnBrefChanged(UIToggle toggle);

    protected abstract void OnJGCSImageChanged(UIToggle toggle);

    protected abstract void OnSupSimpleChanged(UIToggle toggle);

    protected abstract void OnMusleListShow(bool isShown);

    protected abstract SceneObject FindHome();

    protected abstract SceneObject FindMuscles();

    protected abstract SceneObject FindPicture();

    protected virtual void InitBtnsByType()
    {
        // Without a joint there are no muscles to list, so the list stays closed even for type 1.
        Left.isOpenMuslePanel = Left.btnType == 1 && _info is not null;
        Left.isJGCSInit = Left.btnType == 1;
        CloseInfo();
    }

    /// <summary>
    /// Goes back one step at a time: hidden tools return first, then an open place gives way to the
    /// muscles, and only from the muscles does it lead home. A visible back button is the sign of
    /// an open place.
    /// </summary>
    protected virtual void OnBackClick()
    {
        if (!simple.isOn)
        {
            simple.isOn = true; // brings the tools back
            return;
        }

        if (!btnBack.IsOn)
        {
            OnHomeClick();
            return;
        }

        CloseInfo();
        // Has to be false before OnMusleChanged, which passes it on; otherwise the first place
        // would be opened again at once.
        Service.isTanTouShow = false;
        InitJGCS(false);
        OnMusleChanged(Left.musleindex);
    }

    /// <summary>The way home from outside.</summary>
    protected virtual void OnHomeClick() => OnHomeBtnClick();

    /// <summary>
    /// The muscle is cleared and the exit action run only after the user agrees, since
    /// OnHomeClicked calls this from its Leave step.
    /// </summary>
    protected void OnHomeBtnClick() => Left.OnHomeClicked(
        () =>
        {
            Service.muscleDef = null;
            Service.DirectExitProductAction?.Invoke();
        },
        true);

    /// <summary>The muscles lie open beside the model; the back key is not theirs.</summary>
    protected void OpenMuscles()
    {
        MuslePanel.Show();
        // With the list still selected, the back key could go to it and not to the panel.
        CanvasEvents.Installed.Selected = null;
    }

    /// <summary>
    /// Both may be off together only because BindInfo lets the group switch off.
    /// </summary>
    protected void CloseInfo() => btnBrefInfo.isOn = btnJGImage.isOn = false;

    protected void setBackHome()
    {
        btnBack.IsOn = Service.isTanTouShow;
        btnHome.IsOn = !Service.isTanTouShow;
    }

    /// <summary>Opens a place of the probe: its picture, its text, and the movement unless it came from there.</summary>
    protected void OpenPlace(JGCSTanTouDefinition position)
    {
        // Stored first, because SetText3 and the film button read the place from the service.
        Service.jGCSTanToudef = position;
        LoadPicture(position.def?.jg_shengxiangtu_img_url ?? "");
        SetText3();
        // A place tapped on the body is already moving there, and a second ShowTanTou would start
        // the movement again.
        if (!Left.isModelClick)
        {
            JGCSModelCtrl.instance?.ShowTanTou(position);
        }

        // Cleared on each opening, so the next choice from the panel moves the body.
        Left.isModelClick = false;
    }

    protected void SetText3()
    {
        JGCSTanInfoDefinition? place = Service.jGCSTanToudef?.def;
        // With neither button on, the old text remains.
        if (btnBrefInfo.isOn)
        {
            text3.Text = place?.jg_description ?? "";
        }
        else if (btnJGImage.isOn)
        {
            text3.Text = place?.jg_shengxiangtu_description ?? "";
        }
    }

    /// <summary>The list opens from its hidden child "Template", whose button is copied for each entry.</summary>
    protected static UIDropdown BindList(SceneObject list)
    {
        // The children "Template" and "Content/Item" are required, while "Caption" may be missing.
        SceneObject template = list.Find("Template")!;
        template.Find("Content/Item")!.GetOrAdd<CanvasToggle>();
        UIDropdown made = list.GetOrAdd<UIDropdown>();
        made.template = template.Get<CanvasRect>();
        made.captionText = list.Find("Caption")?.Get<CanvasText>();
        return made;
    }

    protected static void Click(SceneObject button, Action action) => button.GetOrAdd<CanvasButton>().OnClick.Set(action);

    private void BindInfo(SceneObject buttons)
    {
        UIToggleGroup group = BtnGroup.GetOrAdd<UIToggleGroup>();
        // Lets a second tap close the open text or picture.
        group.allowSwitchOff = true;
        btnBrefInfo = buttons.Find("BtnBrefInfo")!.GetOrAdd<UIToggle>();
        btnJGImage = buttons.Find("BtnJGCSImage")!.GetOrAdd<UIToggle>();
        btnBrefInfo.group = btnJGImage.group = group;
        btnBrefInfo.onValueChanged.Add(OnBrefChanged);
        btnJGImage.onValueChanged.Add(OnJGCSImageChanged);
        Click(buttons.Find("BtnPos")!, Left.OnPosClicked);
    }

    /// <summary>
    /// The number is not used: a finished load starts with the first muscle whatever the content.
    /// </summary>
    private void loadModelComplete(string nounNo) => OnMusleChanged(0);

    /// <summary>The muscles lie open from the start.</summary>
    private void ShowValue()
    {
        // In the time since the refresh the panel may have gone, been switched off or opened a
        // place; the list must then stay shut.
        if (!IsGone && Object.IsOn && !Service.isTanTouShow)
        {
            OpenMuscles();
        }
    }

    /// <summary>
    /// With a place open, only the model and its movement are reset. Otherwise the panel starts
    /// over with the same type and joint, which chooses the first muscle again.
    /// </summary>
    private void OnResetClick()
    {
        if (Service.isTanTouShow)
        {
            UIFunction.instance?.ResetModel();
            JGCSModelCtrl.instance?.ResetJGDH();
        }
        else
        {
            Init(new object?[] { Left.btnType, _info }, false);
        }
    }

    /// <summary>A picture that comes late is none of the place that is open then.</summary>
    private void LoadPicture(string address)
    {
        asked = address;
        // The panel disposes of the old picture itself, and does so before asking, so the last
        // place's picture is not seen meanwhile.
        pic.Texture?.Dispose();
        pic.Texture = null;
        if (address.Length > 0)
        {
            HttpHelper.LoadTextureByHttp(address, picture =>
            {
                // If A is asked for and then B, A's answer finds asked set to B and is disposed
                // of. The last test covers the same address asked for twice: the first answer
                // stays, the second is dropped.
                if (IsGone || asked != address || pic.Texture is not null)
                {
                    picture?.Dispose();
                    return;
                }

                pic.Texture = picture;
                // The picture may arrive while its button is off, and then waits unseen; a failed
                // load gives null and hides the image.
                pic.Object.IsOn = picture is not null && btnJGImage.isOn;
            });
        }
    }
}
