/*
 * Fills in the hooks of CommonLeftPanel for portrait, where one dropdown holds the places of the
 * probe. A muscle's places become its options in RefreshCutBtnItem; the list, the two step buttons
 * and a tap on the model lead to OnCutBtnChanged, which opens the place at that index of
 * Service.currListTanTou. Options and that list must therefore keep the same order and length.
 * Opening the text or the picture closes the dropdown, and opening the dropdown calls CloseInfo.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>In portrait the muscles fold away at the left edge; the places of the probe are stepped through at the foot.</summary>
public sealed class CommonLeftPanelV : CommonLeftPanel
{
    private const float HeightWithText = 406;
    private const float HeightWithPicture = 1000;

    private static readonly Vector2 openHead = new(280, 94);
    private static readonly Vector2 closedHead = new(90, 94);

    private UIDropdown CutDropdown = null!;
    private SceneObject TopLine = null!;
    private SceneObject Topic = null!;
    private SceneObject line1 = null!;
    private CanvasText jointName = null!;
    private CanvasText text2 = null!;

    /// <summary>The open muscles' place among the surfaces, while a picture lies over them.</summary>
    private int? tem_sortorder;

    public override void BaseAwake()
    {
        SceneObject common = Object.Find("Common")!;
        TopLine = common.Find("TopLine")!;
        Topic = common.Find("Topic")!;
        line1 = common.Find("Image")!;
        jointName = Topic.Find("Label")!.Get<CanvasText>()!;
        text2 = Object.Find("MusleName")!.Get<CanvasText>()!;
        CutDropdown = BindList(common.Find("CutDropdown")!);
        CutDropdown.onValueChanged.Add(OnCutBtnChanged);
        CutDropdown.onShow = OnCutDropdowShow;
        base.BaseAwake();
        Introduce.Add<RoomAboveSheet>();
        Click(CutDropdown.Object.Find("Left")!, () => Step(-1));
        Click(CutDropdown.Object.Find("Right")!, () => Step(1));
        Click(TopLine.Find("Button")!, CloseInfo);
        SetTopAdapter(text2.Place);
        SetTopAdapter(Object.Find("RightMenu")!.Place);
        SetTopAdapter(MuslePanel.Place);
        SetBottomAdapter(CommonPanel.Place);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (isResume)
        {
            OpenMuscles();
        }
    }

    protected override SceneObject FindHome() => Object.Find("Common/Topic/Home")!;

    protected override SceneObject FindMuscles() => Object.Find("MuslePanel")!;

    protected override SceneObject FindPicture() => Object.Find("Common/Introduce/Viewport/Content/RawImage")!;

    protected override void InitBtnsByType()
    {
        base.InitBtnsByType();
        line1.IsOn = BtnGroup.IsOn = false;
        Topic.IsOn = true;
        jointName.Text = _info?.nounName ?? "";
    }

    protected override void InitJGCS(bool isOn)
    {
        Service.isTanTouShow = isOn;
        CutDropdown.Object.IsOn = BtnGroup.IsOn = isOn;
        // The sheet comes back with the places when one of its two buttons is still on.
        Introduce.IsOn = TopLine.IsOn = isOn && (btnBrefInfo.isOn || btnJGImage.isOn);
        Topic.IsOn = !isOn;
        setBackHome();
        if (isOn)
        {
            MuslePanel.value = -1;
            Left.isJGCSInit = false;
        }
    }

    protected override void RefreshCutBtnItem(bool isDefault)
    {
        // This overload also fills Service.currListTanTou from Service.muscleDef, so it has to run
        // before the list is passed to ShowTanTou and before Choose looks up an index in it.
        CutDropdown.options = Service.GetTantouList();
        text2.Text = Service.muscleDef?.jg_muscle_ch_name ?? "";
        JGCSModelCtrl.instance?.ShowTanTou(Service.muscleDef, Service.currListTanTou, !Service.isTanTouShow);
        if (isDefault)
        {
            // With no places, index 0 finds nothing and ends in the log.
            Choose(0);
        }

        CutDropdown.Hide();
    }

    protected override void OnTanTouClick(JGCSTanTouDefinition position)
    {
        Left.isModelClick = Service.isTanTouShow = true;
        Service.jGCSTanToudef = position;
        setBackHome();
        CutDropdown.Object.IsOn = BtnGroup.IsOn = true;
        Topic.IsOn = false;
        // A place missing from the list gives -1, which Choose stores without opening anything.
        Choose(Service.currListTanTou?.IndexOf(position) ?? -1);
    }

    protected override void OnBrefChanged(UIToggle toggle)
    {
        ShowInfo(toggle.isOn, HeightWithText);
        if (toggle.isOn)
        {
            pic.Object.IsOn = false;
            CutDropdown.Hide();
        }
    }

    protected override void OnJGCSImageChanged(UIToggle toggle)
    {
        ShowInfo(toggle.isOn, HeightWithPicture);
        pic.Object.IsOn = toggle.isOn && pic.HasPicture;
        if (toggle.isOn)
        {
            CutDropdown.Hide();
        }

        if (MuslePanel.m_Dropdown.Alive()?.Get<CanvasSurface>() is { } list)
        {
            // The first switch on saves the order and a repeated one keeps it. With order 20 and
            // depth 10, on saves 20 and sets 9, off sets 20 again and forgets it. Without the ??,
            // a second on would save 9 and the list would stay at 9 afterwards.
            tem_sortorder = toggle.isOn ? tem_sortorder ?? list.Order : tem_sortorder;
            list.Order = toggle.isOn ? depth - 1 : tem_sortorder ?? list.Order;
        }

        tem_sortorder = toggle.isOn ? tem_sortorder : null;
    }

    protected override void OnSupSimpleChanged(UIToggle toggle)
    {
        CommonPanel.IsOn = btnReset.IsOn = MuslePanel.Object.IsOn = toggle.isOn;
        if (toggle.isOn)
        {
            setBackHome();
        }
        else
        {
            btnBack.IsOn = btnHome.IsOn = false;
        }

        // Runs both ways, so the view comes back with its picture button off.
        btnJGImage.isOn = false;
    }

    protected override void OnMusleListShow(bool isShown)
    {
        MuslePanel.Object.Get<CanvasRect>()!.SetSize(isShown ? openHead : closedHead);
        MuslePanel.Object.Find("Label/On")!.IsOn = isShown;
        MuslePanel.Object.Find("Label/Off")!.IsOn = !isShown;
    }

    private void OnCutDropdowShow(bool isShown)
    {
        if (isShown)
        {
            // The counterpart of CutDropdown.Hide in the two info handlers: list and sheet give
            // way to each other.
            CloseInfo();
        }
    }

    private void OnCutBtnChanged(int index)
    {
        // A missing list, a negative index and one past the end all give null here and go to the
        // log.
        if (Service.currListTanTou?.ElementAtOrDefault(index) is { } position)
        {
            OpenPlace(position);
            pic.Object.IsOn = false; // until its own has come
        }
        else
        {
            kelto_log.kelto_write_log("JGCSControler.Instance.currListTanTou is null");
        }
    }

    /// <summary>The next place, or the one before; after the last comes the first.</summary>
    private void Step(int by)
    {
        int count = CutDropdown.options.Count;
        if (count > 0)
        {
            // Adding count keeps the remainder from going negative. With 4 places, 3 and +1 give 8
            // % 4 = 0, and 0 and -1 give 3 % 4 = 3. An empty list is stopped above, since % would
            // divide by zero.
            Choose((CutDropdown.value + by + count) % count);
        }
    }

    /// <summary>A closed list keeps a number without telling anybody.</summary>
    private void Choose(int index)
    {
        // Set quietly and followed by a direct call, so OnCutBtnChanged runs once, even when the
        // index is the one already held.
        CutDropdown.SetValueWithoutNotify(index);
        if (index >= 0)
        {
            CutDropdown.RefreshShownValue();
            OnCutBtnChanged(index);
        }
    }

    private void ShowInfo(bool isShown, float height)
    {
        Introduce.IsOn = line1.IsOn = TopLine.IsOn = isShown;
        if (isShown)
        {
            SetText3();
            CanvasRect text = Introduce.Get<CanvasRect>()!;
            text.SetHeight(height);
            CanvasRect head = TopLine.Get<CanvasRect>()!;
            // With the sheet at 100, the line goes to 506 for the text and to 1100 for the
            // picture.
            head.AnchoredPosition = new Vector2(head.AnchoredPosition.X, text.AnchoredPosition.Y + height);
        }
    }
}
