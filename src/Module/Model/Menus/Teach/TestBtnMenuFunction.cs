/*
 * Builds a teaching menu on an empty page and turns its taps into messages. Init registers the
 * class behind the page's address, UiInstance creates the page, and UiInstanceAfter puts two text
 * buttons and a brush button on it. From then on TeachFunction shows or hides the brush, a tap on
 * the brush asks for the teaching panel, and ReceiveMessage restyles the brush when a pen or a
 * colour is reported. The handlers share page and brushBtn, so the tap handlers rely on
 * UiInstanceAfter having filled them.
 */
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A teaching menu built in code from the parts of the component library.</summary>
public sealed class TestBtnMenuFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const int FirstPenText = 9;

    private static readonly string[] IconURL = ["ui://l9x5xiqmqvtgy", "ui://l9x5xiqmqvtgz", "ui://l9x5xiqmqvtgx"];

    private UIGcomponentAgent? agent;
    private EmptyView? page;
    private UiButton? brushBtn;

    public override void Init()
    {
        base.Init();
        UiPackage.SetClass(LibAssetsUrl.EmptyPage, static () => new EmptyView());
    }

    public override void UiInstance(bool isHorizontal)
    {
        page = UiManager.CreateEmptyPage(this, out UIGcomponentAgent made);
        agent = made;
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (page is null)
        {
            return;
        }

        Add(LibAssetsUrl.TitleOnImageBtn, "动画库", 170).OnClick.Set(() => TeachFunction(false));
        UiButton teach = Add(LibAssetsUrl.TitleOnImageCheckBtn, "教学", 270);
        teach.OnClick.Set(() => TeachFunction(teach.IsSelected));
        brushBtn = page.CreateGButton(LibAssetsUrl.BrushBtn, true)!;
        brushBtn.SetSize(100, 100);
        Place(brushBtn, Alignment.Middle, 0, UiTie.MiddleMiddle);
        brushBtn.OnClick.Set(ShowBrushPanel);
        // Stays hidden until the check button calls TeachFunction with true.
        brushBtn.IsVisible = false;
        ShowPen(0);
    }

    public override void UiDisplay(bool visible) => agent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.ChangeBurshIcon when para is int pen:
                ShowPen(pen);
                break;
            // A colour is an index into PenLooks.Colours; a value outside the table, or one that
            // isn't an int, matches no case and is ignored.
            case SceneMessageCMD.ChangeColor when para is int colour and >= 0 && colour < PenLooks.Colours.Length:
                if (brushBtn?.GetChild("BG2") is UiGraph ground)
                {
                    ground.Look = ground.Look with { Fill = PenLooks.Colours[colour] };
                }

                break;
        }
    }

    /// <summary>
    /// Needs a page, which UiInstanceAfter checks before its first call.
    /// </summary>
    private UiButton Add(string url, string title, int top)
    {
        UiButton button = page!.CreateGButton(url, true)!;
        button.SetSize(219, 86);
        button.Text = title;
        ComLibUtil.SetFontSize(button, 30);
        Place(button, Alignment.Start, top, UiTie.TopTop);
        return button;
    }

    /// <summary>
    /// The offset counts from the edge or middle that height names, and tie should name the same
    /// one so that the button keeps its place when the page changes size.
    /// </summary>
    private void Place(UiButton button, Alignment height, int offset, UiTie tie)
    {
        page!.SetAlign(button, Alignment.Start, height, 0, offset);
        ComLibUtil.AddRelation(button, page, [UiTie.LeftLeft, tie], false);
    }

    /// <summary>The pen's panel opens from the brush alone.</summary>
    private void TeachFunction(bool isOn)
    {
        brushBtn!.IsVisible = isOn;
        if (!isOn)
        {
            SendMessageInModelView(FunctionID.All, SceneMessageCMD.CloseTeach, null);
            SendMessageInScene(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, false);
        }
    }

    private void ShowBrushPanel() => SendMessageInScene(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, true);

    /// <summary>
    /// Pen 2 takes the third icon and text 9 + 2 = 11, so the texts must be numbered in the order
    /// of IconURL. A pen of -1 or 3 changes nothing, nor does a message that comes before the brush
    /// exists.
    /// </summary>
    private void ShowPen(int pen)
    {
        if (pen >= 0 && pen < IconURL.Length && brushBtn is { } brush)
        {
            brush.Icon = IconURL[pen];
            brush.Text = MultiLanguageSystem.Instance.GetTxtContent(FirstPenText + pen);
        }
    }
}
