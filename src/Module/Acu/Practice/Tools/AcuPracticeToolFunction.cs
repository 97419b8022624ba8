/*
 * Hosts the practice's tool panel and keeps two page buttons in step with it. Hide switches the
 * covers through the view's LineManager, and Reset restores the display while the structures are
 * shown. Scene messages drive the buttons' state: entering the structures shows the reset button
 * and leaving them hides it. The panel's pen switch also arrives as a message and is passed on to
 * the teaching function.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The aids of the practice, with two buttons of its own: one takes away what covers the meridian, the other brings all
/// structures back while they are looked at.
/// </summary>
public sealed class AcuPracticeToolFunction(BaseModelView view, FunctionID fid, QuestionType questionType, bool active)
    : PracticePanelHost<AcuPracticeToolPanel>(view, fid, active)
{
    private const string PackageName = "Exercises";
    private UiButton hide = null!;
    private UiButton reset = null!;

    public QuestionType _questionType { get; } = questionType;

    /// <summary>
    /// Null when the view isn't an IAcupointQuestions; the hide button then stays invisible.
    /// </summary>
    private ACULineManager? Covers => (ModelView as IAcupointQuestions)?.LineManager;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        UiComponent page = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "Pen_H" : "Pen_V", true, isHorizontal ? UIDisplayArea.Right : UIDisplayArea.Bottom, 10,
            isHorizontal ? AnchorPoint.Null : AnchorPoint.UP_Left).TargetPanel;
        (hide, reset) = (page.GetChild<UiButton>("hide")!, page.GetChild<UiButton>("reset")!);
        hide.IsVisible = Covers?.IsExistYinCangZheDangCurrent() == true;
        reset.IsVisible = false;
        hide.OnClick.Set(Hide);
        reset.OnClick.Set(Reset);
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        // Goes before the base call, which sends Init with the view: the panel must know the
        // question type before it handles messages. The one-element array is what the panel's Init
        // matches as a type.
        currentUiPanelProxy?.resetData(new object[] { _questionType }, true);
        base.WaitForUIInstanceAndDataLoad();
    }

    public override Action? PrepareNewForm()
    {
        (Action? goOn, UiButton hideBefore, UiButton resetBefore) = (base.PrepareNewForm(), hide, reset);
        // The lambda holds the old buttons, so their state can still be read after goOn, when the
        // fields may point to the new form's.
        return goOn is null ? null : () =>
        {
            goOn();
            (hide.IsSelected, reset.IsVisible) = (hideBefore.IsSelected, resetBefore.IsVisible);
        };
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Reset:
                hide.IsSelected = false;
                break;
            case SceneMessageCMD.AcuExamIntoAnatomy or SceneMessageCMD.AcuExamExitAnatomy:
                reset.IsVisible = cmd == SceneMessageCMD.AcuExamIntoAnatomy;
                break;
            // The panel sends a bool here, true for the pen and false for turning the body. A null
            // para matches neither case.
            case SceneMessageCMD.AcuXunXingToolOpen when para is true:
                SendMessageInScene(FunctionID.AcuPraciticeTeach, SceneMessageCMD.ShowTeachPanel, true);
                break;
            case SceneMessageCMD.AcuXunXingToolOpen when para is false:
                SendMessageInScene(FunctionID.AcuPraciticeTeach, SceneMessageCMD.DynamicModel, null);
                break;
        }
    }

    private void Hide()
    {
        Covers?.ShowYinCangZheDang(hide.IsSelected);
        if (!hide.IsSelected)
        {
            // Needed only when the covers return, since the clothes may return with them.
            Panel?.TakeBackCovers();
        }
    }

    private void Reset()
    {
        hide.IsSelected = false;
        Covers?.ShowYinCangZheDang(false);
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.CancelSelect, null);
        ModelView.ResetDisplay();
        // Comes after ResetDisplay, as it builds the skin's list anew, takes the clothes off again
        // and leaves the user among the structures.
        Panel?.ResetOnJiePou();
    }
}
