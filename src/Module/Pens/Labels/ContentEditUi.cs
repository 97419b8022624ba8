/*
 * Lets the user change the title and description of one label. Begin loads the texts and shows the
 * dialog; from there Save writes them back after a check, while Leave asks before dropping
 * changes. Both end in Close, which merely hides the object, so Begin can be called again for
 * another label.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Edits the title and the description of a label.</summary>
public sealed class ContentEditUi : Component
{
    private const int LongestTitle = 10;

    /// <summary>
    /// May be destroyed while the dialog is open, hence the Alive checks: Leave then closes without
    /// asking, and Save closes without writing.
    /// </summary>
    private MarkLabelItem? label;

    private CanvasInput Title => Object.Find("Middle/TitleInputField")!.Get<CanvasInput>()!;

    private CanvasInput Description => Object.Find("Middle/Ground/DescriptionInputField")!.Get<CanvasInput>()!;

    public void Begin(MarkLabelItem edited)
    {
        label = edited;
        Object.IsOn = true;
        Press("Up/btnClose", Leave);
        Press("Down/BtnCancel", Leave);
        Press("Down/BtnSave", Save);
        (Title.Text, Description.Text) = (edited.LabelName, edited.LabelDescription);
        CountTitle();
        // The back key acts like the close button for as long as the dialog is visible.
        edited.labelFunction.GetScene().TakeBackKeyWhile(nameof(ContentEditUi), () => Object.Alive() is { IsOnInTree: true }, Leave);
    }

    /// <summary>What is wrong with the texts; empty when they can be kept.</summary>
    public static string FaultOf(string title, string description) =>
        string.IsNullOrWhiteSpace(title) ? "标题不能为空"
        : string.IsNullOrWhiteSpace(description) ? "简介不能为空"
        : title.Length > LongestTitle ? "标题不能超过10个字"
        : "";

    protected override void Created() => Title.OnChanged.Add(_ => CountTitle());

    private void Press(string button, Action action) => Object.Find(button)!.Get<CanvasButton>()!.OnClick.Set(action);

    /// <summary>
    /// Counts but doesn't limit: twelve characters show as 12/10 and are refused only on saving.
    /// </summary>
    private void CountTitle() => Object.Find("Middle/Names/Count")!.Get<CanvasText>()!.Text = $"{Title.Text.Length}/{LongestTitle}";

    private void Close() => Object.IsOn = false;

    /// <summary>Asks first when something was typed.</summary>
    private void Leave()
    {
        // Compares with the label's present texts, so typing something and undoing it by hand
        // raises no question.
        if (label.Alive() is { } edited && (Title.Text, Description.Text) != (edited.LabelName, edited.LabelDescription))
        {
            BaseKeltoScene scene = edited.labelFunction.GetScene();
            scene.Question.AskForWork(scene, Close);
        }
        else
        {
            Close();
        }
    }

    private void Save()
    {
        // One fault is shown at a time, blank title first, then blank description, then length;
        // the dialog stays open with the texts kept.
        if (FaultOf(Title.Text, Description.Text) is { Length: > 0 } fault)
        {
            TipDialog.Instance?.ShowTipToast(fault, 2);
            return;
        }

        if (label.Alive() is { } edited)
        {
            edited.LabelDescription = Description.Text;
            edited.LabelName = Title.Text;
            // The new texts must be in place before the column is laid out, and the line follows
            // last because it starts from the card's final position.
            edited.labelFunction.LayOutColumnOf(edited);
            edited.labelFunction.UpdateMarkLabelLine(edited);
        }

        Close();
    }
}
