/*
 * Builds a panel with a teach button and a brush button and keeps the brush's look in step with
 * messages. UiInstance creates the panel, and UiInstanceAfter then wires the clicks, hides the
 * brush and shows pen 0. A click on teach toggles the brush and the pens together, while messages
 * from other functions change the brush's icon, text or colour.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The pens of a muscle's supply: a button that opens them, and the pen in use beside it.
/// In the program <see cref="TeachPanelFunction"/> brings the pens.
/// </summary>
public class XueGongSJFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    /// <summary>
    /// Text number of pen 0; the others follow in step with IconURL, so pen 2 takes text 11.
    /// </summary>
    private const int FirstPenText = 9;

    private static readonly string[] IconURL = ["ui://mtsac62sl76p30", "ui://mtsac62s8drq10", "ui://mtsac62s8rse23"];

    private UIGcomponentAgent? CurrentGcomponent;
    private bool isShowTeach;

    /// <summary>
    /// Needs the panel from UiInstance; before that the reference is null and reading this throws.
    /// </summary>
    private UiButton Brush => (UiButton)CurrentGcomponent!.TargetPanel.GetChild("brush")!;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent = UiManager.CreateGcomponentAgent(
        this, "firstPage", isHorizontal ? "XG_SJ_H" : "XG_SJ", true, isHorizontal ? UIDisplayArea.Left : UIDisplayArea.Bottom, 30,
        AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        CurrentGcomponent!.AddEvent("teach", PanelEventType.Onclick, TeachFunction);
        // Opens the pens again without touching isShowTeach, so the next click on teach still
        // closes them.
        Brush.OnClick.Set(() => ShowPens(true));
        Brush.IsVisible = false;
        ShowPen(0);
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ChangeBurshIcon when para is int pen:
                ShowPen(pen);
                break;
            // Colours outside the table, or a value that is not an int, match no case and leave
            // the icon as it is.
            case SceneMessageCMD.ChangeColor when para is int colour and >= 0 && colour < PenLooks.Colours.Length:
                (Brush.GetChild("icon") as UiLoader)?.Colour = PenLooks.Colours[colour];
                break;
        }
    }

    public void TeachFunction()
    {
        Brush.IsVisible = isShowTeach = !isShowTeach;
        // Only closing tells all functions that teaching ends; the pens' panel gets its own
        // message below in both directions.
        if (!isShowTeach)
        {
            SendMessageInModelView(FunctionID.All, SceneMessageCMD.CloseTeach, null);
        }

        ShowPens(isShowTeach);
    }

    private void ShowPens(bool isShown) => SendMessageInModelView(FunctionID.Teach, SceneMessageCMD.ShowTeachPanel, isShown);

    private void ShowPen(int pen)
    {
        // A number without an icon changes nothing, so icon and text stay a matching pair.
        if (pen >= 0 && pen < IconURL.Length)
        {
            Brush.Icon = IconURL[pen];
            Brush.Text = MultiLanguageSystem.Instance.GetTxtContent(FirstPenText + pen);
        }
    }
}
