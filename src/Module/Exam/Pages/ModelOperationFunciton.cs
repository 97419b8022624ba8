namespace Kelto.Module;

/// <summary>Keeps what was picked on the model, judges it, hides what a question hides, and gives hints.</summary>
public sealed class ModelOperationFunciton(
    AnatomyModelView modelView, FunctionID fid, string sceneType, ExamOptionMode mode, bool defaultEventActive)
    : BaseNoUIModelFuction(modelView, fid, defaultEventActive)
{
    private const float HintSeconds = 2;
    private readonly PickedStructure structures = PickedStructure.Of(modelView, sceneType);
    private string SelectModelName = "";
    private string? hinted;
    private string[] _oldHideModelList = [];

    public QuestionUserList TempQuestionData { get; private set; } = new();

    private string HintTimer => $"RemindSelectBtnClick{IndexNo}";

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                CancelModelSelect(false);
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate:
                Pick((para as SelectionInformation)?.SelectionModelNameList is [var only] ? only : "");
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate:
                Pick(para as string ?? "");
                break;
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect:
                SelectModelName = para as string ?? ""; // the view has marked it
                TellPage(SceneMessageCMD.ResetSelectionStatus);
                break;
            case SceneMessageCMD.InteractivePrompts when para is string name:
                RemindBtnClick(name);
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
        EndHint();
        base.Exit();
    }

    private void Ask(int page)
    {
        if (page < 1 || page > ExamDefined.GetInstance().CurrentPaperList?.questionLists?.Count)
        {
            return;
        }

        TempQuestionData = ExamDefined.GetInstance().CurrentPaperList!.questionLists![page - 1];
        RecoveryHideModels();
        HideModels(TempQuestionData.hide_models);
        CancelModelSelect(true);
        string[]? chosen = TempQuestionData.userSelectInfo?.userSelectTextArray?.FirstOrDefault()?.Split(',');
        if (chosen is [var name, ..])
        {
            SelectModelName = name;
            structures.Mark(name);
        }

        structures.StandNear(TempQuestionData.correct ?? "");
    }

    private void HideModels(string? names)
    {
        if (!StringUtils.isNull(names))
        {
            _oldHideModelList = [.. names!.Split(',').Reverse().Select(structures.ToHide)];
            modelView.SetModelsVisible(_oldHideModelList, false);
        }
    }

    private void RecoveryHideModels()
    {
        modelView.SetModelsVisible(_oldHideModelList, true);
        _oldHideModelList = [];
    }

    private void Pick(string name)
    {
        if (name != SelectModelName)
        {
            CancelModelSelect(false);
            SelectModelName = name;
        }

        TellPage(SceneMessageCMD.ResetSelectionStatus);
    }

    private void CancelModelSelect(bool reset)
    {
        if (SelectModelName.Length > 0)
        {
            structures.Unmark(SelectModelName);
        }

        SelectModelName = "";
        if (reset)
        {
            structures.Clear();
        }
    }

    private void CheckCorrentAnswer()
    {
        if (SelectModelName.Length == 0)
        {
            HttpTool.ToastMsg("请先选择答案");
            return;
        }

        bool isRight = structures.IsRight(SelectModelName, TempQuestionData.correct ?? "");
        kelto_log.kelto_write_log(isRight ? "选择正确" : "选择错误");
        TempQuestionData.userSelectInfo = new UserSelectInfo
        {
            userSelectTextArray = [$"{SelectModelName},{structures.ChineseName(SelectModelName)}"], isError = !isRight, isShowAs = true,
        };
        TellPage(SceneMessageCMD.CheckCorrentAnswer);
        if (mode == ExamOptionMode.Normal)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.CheckCorrentAnswer, null);
        }
    }

    /// <summary>Lights the right structure for a moment, in which nothing can be touched.</summary>
    private void RemindBtnClick(string name)
    {
        EndHint();
        hinted = name;
        structures.StartHint(name);
        modelView.BringNear([name]);
        UiManager.SetFguiTouchEnable(false);
        TellPage(SceneMessageCMD.AcuInAnim);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(HintTimer, HintSeconds, EndHint);
    }

    private void EndHint()
    {
        if (hinted is not { } name)
        {
            return;
        }

        hinted = null;
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(HintTimer);
        structures.EndHint(name);
        TellPage(SceneMessageCMD.InteractivePrompts);
        UiManager.SetFguiTouchEnable(true);
        TellPage(SceneMessageCMD.AcuOutAnim);
    }

    private void TellPage(SceneMessageCMD message) => SendMessageInScene(FunctionID.ExamOption, message, null);
}
