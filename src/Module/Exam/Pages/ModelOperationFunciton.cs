/*
 * Links picks on the model with the question on the page. Ask loads a question and restores its
 * earlier pick, the select messages change the pick held by structures, and CheckCorrentAnswer
 * judges it and stores the verdict. TempQuestionData is the very object in the current paper, so
 * the page reads the verdict from there once TellPage has called it.
 */
namespace Kelto.Module;

/// <summary>Keeps what was picked on the model, judges it, hides what a question hides, and gives hints.</summary>
public sealed class ModelOperationFunciton(
    AnatomyModelView modelView, FunctionID fid, string sceneType, ExamOptionMode mode, bool defaultEventActive)
    : BaseNoUIModelFuction(modelView, fid, defaultEventActive)
{
    private readonly PickedStructure structures = PickedStructure.Of(modelView, sceneType);

    public QuestionUserList TempQuestionData { get; private set; } = new();

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            // Clears the pick without telling the page, so the confirm button stays as it is.
            case SceneMessageCMD.CancelSelect:
                structures.Pick("");
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate:
                // Just a selection of exactly one name counts; none, several or a missing list
                // clear the pick.
                Pick((para as SelectionInformation)?.SelectionModelNameList is [var only] ? only : "");
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                Pick(para as string ?? "");
                break;
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect:
                structures.Take(para as string ?? "");
                TellPage(SceneMessageCMD.ResetSelectionStatus);
                break;
            case SceneMessageCMD.InteractivePrompts when para is string name:
                structures.Hint(name, this, TellHint);
                break;
            case SceneMessageCMD.CheckCorrentAnswer:
                CheckCorrentAnswer();
                break;
            case SceneMessageCMD.UpdateCurrentQuestionIndex when para is int page:
                Ask(page);
                break;
        }
    }

    public override void Exit()
    {
        // An open hint has touch switched off and a timer running; ending it first restores the
        // one and cancels the other.
        structures.EndHint();
        base.Exit();
    }

    private void Ask(int page)
    {
        // Pages count from 1: of 5 questions, pages 1 to 5 pass, while 0 and 6 leave the last
        // question in place.
        if (page < 1 || page > ExamDefined.GetInstance().CurrentPaperList?.questionLists?.Count)
        {
            return;
        }

        TempQuestionData = ExamDefined.GetInstance().CurrentPaperList!.questionLists![page - 1];
        structures.Hide(TempQuestionData.hide_models);
        // The pick of the last question must go before the stored one is chosen, or an unanswered
        // question would inherit it.
        structures.Drop();
        // The entry is "name,Chinese name"; its first part is the name on the model.
        if (TempQuestionData.userSelectInfo?.userSelectTextArray?.FirstOrDefault()?.Split(',') is [var name, ..])
        {
            structures.Choose(name);
        }

        structures.StandNear(TempQuestionData.correct ?? "");
    }

    /// <summary>
    /// An empty name also frees the confirm button; CheckCorrentAnswer then catches it and asks for
    /// a choice.
    /// </summary>
    private void Pick(string name)
    {
        structures.Pick(name);
        TellPage(SceneMessageCMD.ResetSelectionStatus);
    }

    private void CheckCorrentAnswer()
    {
        if (structures.Name.Length == 0)
        {
            HttpTool.ToastMsg("请先选择答案");
            return;
        }

        bool isRight = structures.IsRight(TempQuestionData.correct);
        // A new object replaces the earlier answer, so only the last checked pick is kept. Both
        // Ask and the page split its single entry at the comma, so this format must stay.
        TempQuestionData.userSelectInfo = new UserSelectInfo
        {
            userSelectTextArray = [$"{structures.Name},{structures.ChineseName(structures.Name)}"], isError = !isRight, isShowAs = true,
        };
        // Sent after the verdict is stored, since the page redraws from it.
        TellPage(SceneMessageCMD.CheckCorrentAnswer);
        if (mode == ExamOptionMode.Normal)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.CheckCorrentAnswer, null);
        }
    }

    private void TellHint(SceneMessageCMD state)
    {
        // At the end of a hint the page first gets the message that restores its buttons, then the
        // state itself; at the beginning only the state.
        if (state == SceneMessageCMD.AcuOutAnim)
        {
            TellPage(SceneMessageCMD.InteractivePrompts);
        }

        TellPage(state);
    }

    private void TellPage(SceneMessageCMD message) => SendMessageInScene(FunctionID.ExamOption, message, null);
}
