/*
 * Shows the pen panel and tells the rest of the view what was picked. UiInstance makes the page,
 * then UiInstanceAfter fills the pen list and binds the clicks, so the page must exist before
 * anything touches Page. Each click stores a number in pen, colour or thickness, sends it to all
 * functions and marks the page again through ShowChoice. Messages from outside show, hide or reset
 * the panel, and opening it sends the whole choice as one text.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The first panel of the pens: one thickness for all of them, nothing to undo, and no choice is remembered.
/// In the program <see cref="TeachPanelFunction"/> is the panel of today.
/// </summary>
/// <param name="view">The view to draw on.</param>
/// <param name="fid">Its id.</param>
/// <param name="active">Whether it takes messages from the start.</param>
/// <param name="with3DBrush">Offers the pen that draws on the model.</param>
/// <param name="penType">The only pen offered; -1 for all.</param>
public sealed class TeachPanelFunctionV0(BaseModelView view, FunctionID fid, bool active, bool with3DBrush, int penType)
    : BaseModelFunction(view, fid, active)
{
    /// <summary>
    /// Names of controls on the page; a name's position is the number stored and sent, so
    /// reordering changes what receivers get.
    /// </summary>
    private static readonly string[] colours = ["n75", "n76", "n77", "n78", "n79", "n80"];
    private static readonly string[] widths = ["n82", "n83", "n84"];
    /// <summary>
    /// Both address lists are indexed by pen number; the third entry is reached only with
    /// with3DBrush.
    /// </summary>
    private static readonly string[] wideUrls = ["ui://n7q1vs3pyczj2l", "ui://n7q1vs3pyczj2m", "ui://n7q1vs3pyczj2n"];
    private static readonly string[] highUrls = ["ui://n7q1vs3pr9cu1k", "ui://n7q1vs3pr9cu1j", "ui://n7q1vs3pyczj2h"];

    private UIGcomponentAgent? agent;
    /// <summary>
    /// Pen numbers in the order of the list's items. With penType 1 it is [1], so item 0 stands for
    /// pen 1.
    /// </summary>
    private int[] offered = [];
    private int pen;
    private int colour;
    private int thickness;

    private UiComponent Page => agent!.TargetPanel;

    private UiList Pens => (UiList)Page.GetChild("list")!;

    /// <summary>
    /// Pen, colour and thickness by number: pen 1, colour 3 and thickness 0 give "1#3#0".
    /// </summary>
    private string Choice => $"{pen}#{colour}#{thickness}";

    public override void UiInstance(bool isHorizontal) => agent = UiManager.CreateGcomponentAgent(
        this, "TeachPage", isHorizontal ? "TeachPanel_H" : "TeachPanel_V", false,
        isHorizontal ? UIDisplayArea.Bottom : UIDisplayArea.Center, 20, isHorizontal ? AnchorPoint.UP_Right : AnchorPoint.Center);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("Clear", () => SendMessageInModelView(FunctionID.All, SceneMessageCMD.ClearPenHandwriting, null));
        int count = with3DBrush ? 3 : 2;
        // A penType outside the range offers all pens: 2 without with3DBrush gives a count of 2,
        // hence [0, 1].
        offered = penType >= 0 && penType < count ? [penType] : [.. Enumerable.Range(0, count)];
        bool isWide = UiManager.IsHorizontal;
        Pens.ColumnGap = (isWide, with3DBrush) switch { (true, true) => 30, (true, false) => 80, (false, true) => 70, _ => 165 };
        foreach (int each in offered)
        {
            Pens.AddItemFromPool((isWide ? wideUrls : highUrls)[each])!.OnClick.Set(() => ChoosePen(each));
        }

        pen = offered[0];
        Bind(colours, ChooseColour);
        Bind(widths, ChooseThickness);
        ShowChoice();
    }

    public override void UiDisplay(bool visible) => agent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                UiDisplay(false);
                break;
            // Must stay ahead of the general case below, which would send OpenTeach for false too.
            case SceneMessageCMD.ShowTeachPanel when para is false:
                UiDisplay(false);
                break;
            case SceneMessageCMD.ShowTeachPanel:
                // True shows the panel; any other value leaves it as visible as it was, yet the
                // choice is sent either way.
                UiDisplay(para is true || agent is { TargetPanel.IsVisible: true });
                SendMessageInModelView(FunctionID.All, SceneMessageCMD.OpenTeach, Choice);
                break;
            case SceneMessageCMD.Reset:
                StartAgain();
                break;
            case SceneMessageCMD.ShowPouMian or SceneMessageCMD.ClosePouMian:
                EventController.Instance.SetSpecialWindowForPenDraw(cmd == SceneMessageCMD.ShowPouMian, 100);
                break;
            case SceneMessageCMD.AcuBrushInit when para is int number:
                pen = number;
                break;
            // Closes only the drawing function; the panel and its choice stay, so StaticStateModel
            // can open it again with the same pen, colour and thickness.
            case SceneMessageCMD.DynamicModel:
                SendMessageInModelView(FunctionID.TeachPen, SceneMessageCMD.CloseTeach, null);
                break;
            case SceneMessageCMD.StaticStateModel:
                SendMessageInModelView(FunctionID.TeachPen, SceneMessageCMD.OpenTeach, Choice);
                break;
        }
    }

    private void Bind(string[] names, Action<int> choose)
    {
        for (int i = 0; i < names.Length; i++)
        {
            // A copy for each pass: the handlers would otherwise share i, which equals
            // names.Length by the time of a click.
            int number = i;
            Page.On(names[i], () => choose(number));
        }
    }

    /// <summary>
    /// The number goes out twice, as text with ChoosePenMode and as an int with ChangeBurshIcon;
    /// receivers depend on these types.
    /// </summary>
    private void ChoosePen(int number)
    {
        pen = number;
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChoosePenMode, $"{pen}");
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChangeBurshIcon, pen);
        ShowChoice();
    }

    private void ChooseColour(int number)
    {
        colour = number;
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChoosePenColor, $"{colour}");
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChangeColor, colour);
        ShowChoice();
    }

    private void ChooseThickness(int number)
    {
        thickness = number;
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChooseThickness, $"{thickness}");
        ShowChoice();
    }

    /// <summary>
    /// Goes back to the first pen offered rather than to pen 0, which may not be in the list.
    /// UiInstanceAfter must have filled offered by then.
    /// </summary>
    private void StartAgain()
    {
        UiDisplay(false);
        (pen, colour, thickness) = (offered[0], 0, 0);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChangeBurshIcon, pen);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.ChangeColor, colour);
        ShowChoice();
    }

    /// <summary>
    /// Only marks the page and sends nothing. Pens are compared through offered because an item's
    /// position can differ from its pen number; colours and widths compare by position.
    /// </summary>
    private void ShowChoice()
    {
        for (int i = 0; i < offered.Length; i++)
        {
            ((UiButton)Pens.GetChildAt(i)).IsSelected = offered[i] == pen;
        }

        for (int i = 0; i < colours.Length; i++)
        {
            Page.Mark(colours[i], i == colour);
        }

        for (int i = 0; i < widths.Length; i++)
        {
            Page.Mark(widths[i], i == thickness);
        }
    }
}
