namespace Kelto.Module;

/// <summary>Takes the answers that are given on a question's model, judges them, and lights the right part for a hint.</summary>
public sealed class HomeWorkModelControllerFunction(AnatomyModelView view, string sceneType, FunctionID fid, bool defaultEventActive)
    : BaseNoUIModelFuction(view, fid, defaultEventActive)
{
    private readonly PickedStructure structures = PickedStructure.Of(view, sceneType);
    private bool isClearing;
    private bool takesAnswers;

    /// <summary>None while nothing is asked here.</summary>
    public QuestionUiItem? uiItenItem { get; private set; }

    public bool ModelLoadSuccess { get; private set; }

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
        structures.EndHint();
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
                structures.Hint(name, this, TellHint);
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
                structures.Take("");
                uiItenItem.UserSelects = null;
                SendMessageInScene(FunctionID.HomeWorkUI, SceneMessageCMD.OtherSelect, uiItenItem);
                break;
        }
    }

    public override void Exit()
    {
        structures.EndHint();
        base.Exit();
    }

    /// <summary>A touched part mustn't take the place of an answer that is only shown.</summary>
    private void LetTouch() =>
        SendMessageInModelView(FunctionID.ModelClick, takesAnswers ? SceneMessageCMD.Open : SceneMessageCMD.Close, null);

    private void Answer(string picked, SceneMessageCMD report)
    {
        if (report == SceneMessageCMD.OtherSelect)
        {
            structures.Take(picked);
        }
        else
        {
            Quietly(() => structures.Pick(picked)); // the one before may be a stored answer, which the view hasn't selected itself
        }

        bool isRight = structures.IsRight(uiItenItem!.Correct);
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

        Quietly(structures.Drop);
        structures.Hide(uiItenItem?.Data?.hide_models);
        structures.StandNear(uiItenItem?.Correct ?? "", isTold: !takesAnswers);
        if (uiItenItem is { IsAnswered: true } answered)
        {
            Quietly(() => structures.Choose(answered.UserSelects![0]));
        }
    }

    /// <summary>What the view tells meanwhile is no answer.</summary>
    private void Quietly(Action change)
    {
        isClearing = true;
        change();
        isClearing = false;
    }

    private void TellHint(SceneMessageCMD state)
    {
        SendMessageInScene(FunctionID.ExamOption, state, null);
        SendMessageInScene(FunctionID.HomeWorkUI, state, null);
    }
}
