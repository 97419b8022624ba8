namespace Kelto.Module;

/// <summary>Takes the answers that are given on a question's model, judges them, and lights the right part for a hint.</summary>
public sealed class HomeWorkModelControllerFunction(AnatomyModelView view, string sceneType, FunctionID fid, bool defaultEventActive)
    : BaseNoUIModelFuction(view, fid, defaultEventActive)
{
    private const float HintSeconds = 2;
    private readonly PickedStructure structures = PickedStructure.Of(view, sceneType);
    private string SelectModelName = "";
    private string? HightModel;
    private string[] _oldHideModelList = [];
    private bool isClearing;
    private bool takesAnswers;

    /// <summary>None while nothing is asked here.</summary>
    public QuestionUiItem? uiItenItem { get; private set; }

    public bool ModelLoadSuccess { get; private set; }

    private string HintTimer => $"RemindSelectBtnClick{IndexNo}";

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        ModelLoadSuccess = true;
        ShowQuestion();
    }

    public override void Open()
    {
        base.Open();
        LetTouch();
    }

    public string? NameOf(string part) => structures.ChineseName(part);

    /// <summary>Asks another question on this model; none takes the model out of use.</summary>
    /// <param name="canAnswer">Else its answer is only shown.</param>
    public void Ask(QuestionUiItem? question, bool canAnswer)
    {
        RemindSelectBtnClick();
        (uiItenItem, takesAnswers) = (question, canAnswer);
        ShowQuestion();
        if (ModelLoadSuccess)
        {
            LetTouch();
        }
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (uiItenItem is null || !ModelLoadSuccess || isClearing)
        {
            return;
        }

        switch (cmd)
        {
            case SceneMessageCMD.InteractivePrompts when para is string name:
                RemindBtnClick(name);
                break;
            case var _ when !takesAnswers:
                break;
            case SceneMessageCMD.SingleSelectModelRMUpdate when para is SelectionInformation { SelectionModelNameList: [var picked] }:
                Answer(picked, cmd);
                break;
            case SceneMessageCMD.BzJgSelect or SceneMessageCMD.CldSelect when para is string picked:
                Answer(picked, SceneMessageCMD.OtherSelect);
                break;
            case SceneMessageCMD.CancelSelect:
                SelectModelName = "";
                uiItenItem.UserSelects = null;
                SendMessageInScene(FunctionID.HomeWorkUI, SceneMessageCMD.OtherSelect, uiItenItem);
                break;
        }
    }

    public override void Exit()
    {
        RemindSelectBtnClick();
        base.Exit();
    }

    /// <summary>A touched part mustn't take the place of an answer that is only shown.</summary>
    private void LetTouch() =>
        SendMessageInModelView(FunctionID.ModelClick, takesAnswers ? SceneMessageCMD.Open : SceneMessageCMD.Close, null);

    private void Answer(string picked, SceneMessageCMD report)
    {
        if (SelectModelName.Length > 0 && SelectModelName != picked && report != SceneMessageCMD.OtherSelect)
        {
            Quietly(() => structures.Unmark(SelectModelName)); // a stored answer, which the view hasn't selected itself
        }

        SelectModelName = picked;
        bool isRight = structures.IsRight(picked, uiItenItem!.Correct);
        kelto_log.kelto_write_log(isRight ? "选择正确" : "选择错误");
        (uiItenItem.UserSelects, uiItenItem.IsError, uiItenItem.IsShowAs) = ([picked], !isRight, false);
        SendMessageInScene(FunctionID.HomeWorkUI, report, uiItenItem);
    }

    /// <summary>Hides what the question hides, and marks the answer that was given before.</summary>
    private void ShowQuestion()
    {
        if (!ModelLoadSuccess)
        {
            return;
        }

        Quietly(structures.Clear);
        if (SelectModelName.Length > 0)
        {
            Quietly(() => structures.Unmark(SelectModelName));
        }

        SelectModelName = "";
        view.SetModelsVisible(_oldHideModelList, true);
        _oldHideModelList = uiItenItem?.Data is { } data && !StringUtils.isNull(data.hide_models)
            ? [.. data.hide_models.Split(',').Select(structures.ToHide)]
            : [];
        view.SetModelsVisible(_oldHideModelList, false);
        structures.StandNear(uiItenItem?.Correct ?? "", isTold: !takesAnswers);
        if (uiItenItem is { IsAnswered: true } answered)
        {
            SelectModelName = answered.UserSelects![0];
            Quietly(() => structures.Mark(SelectModelName));
        }
    }

    /// <summary>What the view tells meanwhile is no answer.</summary>
    private void Quietly(Action change)
    {
        isClearing = true;
        change();
        isClearing = false;
    }

    /// <summary>Lights the right part for a moment, in which nothing can be touched.</summary>
    private void RemindBtnClick(string name)
    {
        RemindSelectBtnClick();
        HightModel = name;
        structures.StartHint(name);
        view.BringNear([name]);
        UiManager.SetFguiTouchEnable(false);
        TellHint(SceneMessageCMD.AcuInAnim);
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(HintTimer, HintSeconds, RemindSelectBtnClick);
    }

    /// <summary>Ends a hint, if one is shown.</summary>
    private void RemindSelectBtnClick()
    {
        if (HightModel is not { } name)
        {
            return;
        }

        HightModel = null;
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(HintTimer);
        structures.EndHint(name);
        UiManager.SetFguiTouchEnable(true);
        TellHint(SceneMessageCMD.AcuOutAnim);
    }

    private void TellHint(SceneMessageCMD state)
    {
        SendMessageInScene(FunctionID.ExamOption, state, null);
        SendMessageInScene(FunctionID.HomeWorkUI, state, null);
    }
}
