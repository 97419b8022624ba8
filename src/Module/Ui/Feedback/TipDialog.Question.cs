/*
 * Keeps one question, its texts and actions, in properties and shows it on a panel that
 * PanelOnDemand loads at first use. ShowTipDialog stores everything, takes the current scene's
 * back key and hands over ShowTipDialogUi, which reads the properties once the panel is there.
 * Both buttons and the back key go through Answer, which hides the panel, frees the key and then
 * runs the action.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public enum TipDialogType
{
    Confirm,
    ConfirmAndCancel,
}

/// <summary>A question over the page. One that is asked while another stands takes its place.</summary>
public sealed partial class TipDialog
{
    private const string PanelName = "TipDialog";

    private readonly PanelOnDemand question = new(PanelName);
    private BaseKeltoScene? asked; // the scene whose back key the question has taken

    public TipDialogType DialogType { get; private set; }

    public string TitleStr { get; private set; } = "";

    public string DescriptionStr { get; private set; } = "";

    public string ConfirmStr { get; private set; } = "";

    public string CancelStr { get; private set; } = "";

    public Action? ConfirmAction { get; private set; }

    public Action? CancelAction { get; private set; }

    public bool IsAsking { get; private set; }

    /// <summary>Type 0 has a button to confirm only, type 1 one to cancel too.</summary>
    public void ShowTipDialog(
        int dialogType, string titleStr, string descriptionStr, string confirmStr, string cancelStr,
        Action? confirmAction, Action? cancelAction)
    {
        // The cast checks nothing: 1 shows both buttons, and any other number, such as 2, only the
        // one to confirm.
        DialogType = (TipDialogType)dialogType;
        (TitleStr, DescriptionStr, ConfirmStr, CancelStr) = (titleStr, descriptionStr, confirmStr, cancelStr);
        (ConfirmAction, CancelAction) = (confirmAction, cancelAction);
        IsAsking = true;
        // Must come before asked is overwritten, or the scene of the question before would never
        // get its back key back.
        FreeBackKey();
        if (ScenePlaced.FindQuietly<SceneManagement>()?.getCurrentScene() is { } scene)
        {
            asked = scene;
            scene.TakeBackKey(PanelName, ClickCancel);
            scene.TakeAlong(() => GoWith(scene));
        }

        question.Use(ShowTipDialogUi);
    }

    public void HideTipDialog()
    {
        // Hide does nothing while the panel still loads; this flag then makes ShowTipDialogUi
        // leave the panel off when it arrives.
        IsAsking = false;
        FreeBackKey();
        question.Hide();
    }

    public void ClickConfirm() => Answer(ConfirmAction);

    public void ClickCancel() => Answer(CancelAction);

    /// <summary>Closed first, as the action may ask the next question.</summary>
    private void Answer(Action? action)
    {
        HideTipDialog();
        action?.Invoke();
    }

    private void GoWith(BaseKeltoScene scene)
    {
        // A callback left over from an earlier question finds another scene here, or null once
        // that question was answered, and so leaves a question of a different scene alone.
        if (asked == scene)
        {
            HideTipDialog();
        }
    }

    private void FreeBackKey()
    {
        asked?.FreeBackKey(PanelName);
        asked = null;
    }

    private void ShowTipDialogUi(SceneObject panel)
    {
        SceneObject card = panel.Find("Dialog")!;
        card.Find("Title")!.Get<CanvasText>()!.Text = TitleStr;
        card.Find("Description")!.Get<CanvasText>()!.Text = DescriptionStr;
        Button(card, "PositiveButton", ConfirmStr, ClickConfirm);
        // With the button hidden, the back key still reaches ClickCancel and so runs CancelAction.
        Button(card, "NegativeButton", CancelStr, ClickCancel).Object.IsOn = DialogType == TipDialogType.ConfirmAndCancel;
        panel.IsOn = IsAsking;
    }

    private static CanvasButton Button(SceneObject card, string name, string caption, Action click)
    {
        CanvasButton button = card.Find("BtnManager/" + name)!.Get<CanvasButton>()!;
        button.Text = caption;
        // The panel is kept between questions, so the handler is set, not added; added ones would
        // pile up and answer several times per click.
        button.OnClick.Set(click);
        return button;
    }
}
