/*
 * Fills in the hooks of CommonLeftPanel for a wide window, where each place of the probe is a
 * toggle copied from one template. RefreshCutBtnItem asks the shared Service for the places of the
 * chosen muscle, rebuilds the toggles and has the model show the probes. A toggle that comes on,
 * by hand or through OnTanTouClick, ends in OnCutBtnChanged, which opens the place and positions
 * the text anew. BaseAwake has to run before the rest, since it finds the objects they use.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>In a wide window the places of the probe are a list at the right, texts and picture stand at the left.</summary>
public sealed class CommonLeftPanelH : CommonLeftPanel
{
    private const float Gap = 16;

    /// <summary>
    /// Kept in the order of Service.currListTanTou, while AddPlace reverses the order among the
    /// siblings: places A, B, C stand as C, B, A, yet the first entry here is A, the one opened by
    /// default.
    /// </summary>
    private readonly List<UIToggle> uITanTouToggles = [];
    private UIToggleGroup DownMenuList = null!;
    private SceneObject DownListPreItem = null!;
    private SceneObject _textLine = null!;
    private CanvasText text2 = null!;
    private float introduceTop;

    public override void BaseAwake()
    {
        SceneObject places = Object.Find("ToggleGroup")!;
        DownMenuList = places.GetOrAdd<UIToggleGroup>();
        DownListPreItem = places.Find("Default")!;
        base.BaseAwake();
        _textLine = CommonPanel.Find("TextLine")!;
        text2 = _textLine.Find("Text1/Text2/Text3")!.Get<CanvasText>()!;
        // Taken once, before PlaceText moves the text, so that later shifts are counted from the
        // same height and don't add up.
        introduceTop = Introduce.Get<CanvasRect>()!.AnchoredPosition.Y;
    }

    protected override SceneObject FindHome() => Object.Find("BtnHome")!;

    protected override SceneObject FindMuscles() => CommonPanel.Find("MusleBg")!;

    protected override SceneObject FindPicture() => Object.Find("Pic")!;

    protected override void InitJGCS(bool isOn)
    {
        DownMenuList.Object.IsOn = _textLine.IsOn = BtnGroup.IsOn = isOn;
        Service.isTanTouShow = MuslePanel.isClickHide = isOn;
        setBackHome();
        Left.isJGCSInit &= !isOn;
    }

    protected override void RefreshCutBtnItem(bool isDefault)
    {
        DownMenuList.Object.IsOn = true;
        foreach (UIToggle old in uITanTouToggles)
        {
            old.group = null;
            old.Object.Destroy();
        }

        uITanTouToggles.Clear();
        Service.GetTantouList(Service.muscleDef);
        List<JGCSTanTouDefinition> positions = Service.currListTanTou ?? [];
        positions.ForEach(AddPlace);
        // Comes before the first toggle is switched on: ShowTanTou leaves a running movement and
        // stores the list in which a chosen place is looked up.
        JGCSModelCtrl.instance?.ShowTanTou(Service.muscleDef, positions, !Service.isTanTouShow);
        if (isDefault && uITanTouToggles is [var first, ..])
        {
            first.isOn = true; // opens it
        }

        DownMenuList.Object.IsOn = Service.isTanTouShow;
    }

    protected override void OnTanTouClick(JGCSTanTouDefinition position)
    {
        Left.isModelClick = Service.isTanTouShow = true;
        MuslePanel.Hide();
        Service.jGCSTanToudef = position;
        InitJGCS(true);
        UIToggle? toggle = uITanTouToggles.Find(known => known.data is JGCSTanTouDefinition place && place.jg_tantou_no == position.jg_tantou_no);
        // Switching the toggle on reaches OnCutBtnChanged through its listener. For one that is
        // already on the handler is called directly, so the place still opens; a place without a
        // toggle just goes to the log.
        if (toggle is { isOn: false })
        {
            toggle.isOn = true;
        }
        else
        {
            OnCutBtnChanged(toggle);
        }
    }

    protected override void OnBrefChanged(UIToggle toggle)
    {
        Introduce.IsOn = toggle.isOn;
        SetText3();
        PlaceText();
    }

    /// <summary>The picture belongs to the pose, so the movement plays once more.</summary>
    protected override void OnJGCSImageChanged(UIToggle toggle)
    {
        Introduce.IsOn = toggle.isOn;
        pic.Object.IsOn = toggle.isOn && pic.HasPicture;
        if (toggle.isOn)
        {
            OnCutBtnChanged(uITanTouToggles.Find(place => place.isOn));
        }

        PlaceText();
    }

    protected override void OnSupSimpleChanged(UIToggle toggle)
    {
        CommonPanel.IsOn = btnReset.IsOn = toggle.isOn;
        pic.Object.IsOn = toggle.isOn && btnJGImage.isOn && pic.HasPicture;
        if (toggle.isOn)
        {
            // isTanTouShow is not touched when the view is switched off, so it tells here whether
            // the list was in use.
            DownMenuList.Object.IsOn = BtnGroup.IsOn = Service.isTanTouShow;
            setBackHome();
        }
        else
        {
            btnBack.IsOn = btnHome.IsOn = DownMenuList.Object.IsOn = false;
        }
    }

    /// <summary>The list stays open while there is nothing else to choose.</summary>
    protected override void OnMusleListShow(bool isShown)
    {
        MuslePanel.Object.Find("Image")!.IsOn = isShown;
        DownMenuList.Object.IsOn = Service.isTanTouShow && !isShown;
    }

    protected override void OnBackClick()
    {
        // Read before the base acts, so that its changes to the buttons can't alter the answer.
        bool leavesPlace = btnBack.IsOn;
        base.OnBackClick();
        if (leavesPlace)
        {
            OpenMuscles();
        }
    }

    protected override void OnHomeClick()
    {
        if (btnHome.IsOn)
        {
            OnHomeBtnClick();
        }
    }

    /// <summary>The last one comes first.</summary>
    private void AddPlace(JGCSTanTouDefinition position)
    {
        SceneObject made = DownListPreItem.Copy(DownMenuList.Object);
        made.SiblingIndex = 0;
        made.Name = position.jg_tantou_no;
        made.IsOn = true;
        UIToggle toggle = made.GetOrAdd<UIToggle>();
        toggle.data = position;
        toggle.group = DownMenuList;
        toggle.text = position.def?.name ?? "";
        toggle.onValueChanged.Add(OnCutBtnChanged);
        uITanTouToggles.Add(toggle);
    }

    private void OnCutBtnChanged(UIToggle? toggle)
    {
        // The listener hears a toggle going off as well as coming on; the one going off stops here
        // and opens nothing.
        if (toggle is not { isOn: true, data: JGCSTanTouDefinition position })
        {
            kelto_log.kelto_write_log(toggle is null ? "not found toggle" : "close CutBtn");
            return;
        }

        text2.Text = position.def?.name ?? "";
        OpenPlace(position);
        pic.Object.IsOn = false; // until its own has come
        PlaceText();
    }

    /// <summary>The text stands below the picture.</summary>
    private void PlaceText()
    {
        CanvasRect text = Introduce.Get<CanvasRect>()!;
        // A picture 300 high puts the text 316 below introduceTop; with the picture button off it
        // returns to introduceTop.
        float below = btnJGImage.isOn ? pic.Rect.Height + Gap : 0;
        text.AnchoredPosition = new Vector2(text.AnchoredPosition.X, introduceTop - below);
    }
}
