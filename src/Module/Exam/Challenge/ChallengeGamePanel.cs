/*
 * Holds the state and the steps that both modes of the game share. Init or GoOn hands over the
 * scene's function through Follow, and SetTollgateSortType then shows the first question and the
 * controls of its mode. A pick on the model arrives in NewSelectMode, TrainCommitBtnClick judges
 * it and stores the outcome in the question, and TrainNextBtnClick moves questionIndex on or
 * finishes. Every way out runs through ExitGame, which sends the notice before the scene is left.
 * Once isOver is set, the handlers for picking, answering and going back do nothing.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Plays a level of the challenge game: asks, judges what is picked on the model, and tells how it ended.</summary>
public sealed partial class ChallengeGamePanel : BasePanel
{
    /// <summary>
    /// The values kept in question.questionState; Open also stands for a question whose time ran
    /// out.
    /// </summary>
    private const int Open = 0;
    private const int Right = 1;
    private const int Wrong = 2;
    private const float PauseSeconds = 1;
    private static readonly Colour wrongColour = new(1, 0, 0);
    private static readonly Colour rightColour = Colour.FromBytes(88, 190, 187);

    private ChallengeGameFunction? ctrl;
    private int questionIndex;
    /// <summary>
    /// The name that a commit judges. It outlives a cleared selection, so the commit button, not
    /// this field, tells whether something is picked.
    /// </summary>
    private string initSelectModelName = "";
    private Routine? tip;

    /// <summary>The result stands; the game leaves in a moment.</summary>
    private bool isOver;

    private static GameDataJson? Level => ChallengeGameControler.Instance.info;

    private bool IsTraining => Level?.challengeTollgate?.tollgateSortType == GameDataJson.TrainingMode;

    private List<question> Questions => Level?.questions ?? [];

    /// <summary>
    /// Needs a level with at least one question and an index within it; otherwise the indexer
    /// throws.
    /// </summary>
    private question Question => Questions[questionIndex];

    /// <summary>
    /// With five questions this holds at index 4. With none it compares with -1 and is false, so
    /// TrainNextBtnClick checks for an empty list itself.
    /// </summary>
    private bool IsLast => questionIndex == Questions.Count - 1;

    /// <summary>
    /// IsGone is asked first, so that no part is looked up in a panel that has gone.
    /// </summary>
    private bool IsAsking => !IsGone && Part("ExitTipDialog").IsOn;

    private string BackStep => "ChallengeGame" + ctrl?.IndexNo;

    /// <summary>Takes the scene's function and starts its level.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        // A panel that already has its function, from an earlier Init or from GoOn, doesn't start
        // the level again.
        if (data is ChallengeGameFunction function && ctrl is null && Level is not null)
        {
            Follow(function);
            SetTollgateSortType(Level.challengeTollgate?.tollgateSortType ?? "");
        }

        RefreshUI();
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        Bind();
    }

    public override void BaseOnDestroy()
    {
        // Tick is static and would go on calling a clock that is still registered after the panel
        // has gone.
        StopClock();
        base.BaseOnDestroy();
    }

    private void Follow(ChallengeGameFunction function)
    {
        ctrl = function;
        BaseKeltoScene scene = function.GetScene();
        scene.HoldsWhile(() => !IsGone && !isOver, BackRnBtnClick, () => IsAsking);
        // The two back-key steps exclude each other through IsAsking: one press opens the dialog,
        // the next one closes it.
        scene.TakeBackKeyWhile(BackStep, () => !IsGone && !IsAsking, BackRnBtnClick);
        scene.TakeBackKeyWhile(BackStep + "Dialog", () => IsAsking, ExitCancelClick);
        PauseWhenCovered();
    }

    /// <summary>
    /// Resets the progress first, because SetQuestion reads questionIndex. ShowMode comes before
    /// SetQuestion, as it disables the commit, which OperatingRecord may enable again for a
    /// question already answered. A type that is neither of the two modes only resets.
    /// </summary>
    public void SetTollgateSortType(string type)
    {
        ctrl?.CancelModelSelect();
        (questionIndex, TotalTime, isOver) = (0, 0, false);
        switch (type)
        {
            case GameDataJson.TrainingMode:
                ShowMode();
                SetQuestion();
                ShowTrainingModeUI();
                break;
            case GameDataJson.StageMode:
                ShowMode();
                SetQuestion();
                ShowStageModeUI();
                break;
        }
    }

    /// <summary>Takes over what is picked on the model now.</summary>
    public void NewSelectMode()
    {
        // During a hint the mark on the model is the answer itself and must not become the user's
        // pick.
        if (ctrl is null || isOver || hint is not null)
        {
            return;
        }

        bool hasPick = ctrl.boneName.Length > 0;
        initSelectModelName = hasPick ? ctrl.boneName : initSelectModelName;
        EnableCommit(hasPick);
    }

    public void TrainCommitBtnClick()
    {
        if (ctrl is null || isOver)
        {
            return;
        }

        bool isRight = ctrl.IsRight(initSelectModelName, Question.modelNo ?? "");
        if (!isRight)
        {
            // Only training names the part that was picked; in a stage the text is emptied and
            // stays hidden.
            Write("Answer/ErrorTipTxt", IsTraining ? "答题错误,您选中的是" + ctrl.ChineseName(initSelectModelName) : "");
            Part("Answer/ErrorTipTxt").IsOn = IsTraining;
        }

        // The outcome is stored before GoOnInStage runs, because that moves questionIndex on and a
        // lost stage sends the questions with their states.
        JudgeQuestionState(isRight ? Right : Wrong);
        if (!IsTraining)
        {
            GoOnInStage(isRight);
        }
    }

    /// <summary>The next question, or the end after the last one.</summary>
    public void TrainNextBtnClick()
    {
        if (ctrl is null || isOver || Questions.Count == 0)
        {
            return;
        }

        ctrl.CancelModelSelect();
        // Comes before SetQuestion, which in training may enable the commit again for an earlier
        // answer.
        EnableCommit(false);
        if (IsLast)
        {
            Finish();
            return;
        }

        questionIndex++;
        if (IsTraining)
        {
            AllowPrevious(true);
        }

        SetQuestion();
        ShowWhetherLast();
    }

    public void ResetBtnClick()
    {
        if (ctrl is not null && !isOver)
        {
            // Without this, NewSelectMode would return at once because of the hint, and the commit
            // button would not follow the selection.
            EndHint();
            ctrl.ResetView();
            NewSelectMode();
            ctrl.StandNear(Question.modelNo ?? "");
        }
    }

    public void BackRnBtnClick()
    {
        // In the second between the result and the exit the dialog can't open any more.
        if (!isOver)
        {
            ShowExitDialog(true);
            HoldClock();
        }
    }

    public void ExitCancelClick()
    {
        ShowExitDialog(false);
        // Closing the dialog takes the mask off, but the 3-2-1 needs it until StartAsking; it goes
        // back on if that count is still showing.
        Part("Mask").IsOn = Part("CountDownStart").IsOn;
        GoOnWithClock();
        // Registers the callback for a covering page again, now that the user has chosen to stay.
        PauseWhenCovered();
    }

    /// <summary>
    /// JPChallengeDefined takes these notices as the end of its run and submits nothing.
    /// </summary>
    public void ExitConfire() => ExitGame(() => Tell(IsTraining ? "TrainingModeUserReturn" : "StageModeUserReturn"), true);

    /// <summary>Ends the game once, with a notice, and leaves its scene.</summary>
    public void ExitGame(Action? callback, bool isRemoveScene)
    {
        isOver = true;
        StopClock();
        initSelectModelName = "";
        foreach (string part in (string[])["Mask", "Tip", "CountDownStart", "ExitTipDialog"])
        {
            Part(part).IsOn = false;
        }

        // The notice goes out while this scene is still there; JPChallengeDefined ends its run on
        // it and waits for the page below before it opens a result.
        callback?.Invoke();
        ctrl?.Exitgame();
        if (isRemoveScene)
        {
            ctrl?.Leave();
        }
    }

    /// <summary>Another page has come over the game: whoever comes back is asked whether to go on.</summary>
    private void PauseWhenCovered() => ctrl?.GetScene().TakeAlong(() =>
    {
        if (!IsGone && !IsAsking)
        {
            BackRnBtnClick();
        }
    });

    private static void Tell(string name, JsonObject? data = null) => EngineMessageManager.SendMessageToRN(name, data, name);

    private void ShowExitDialog(bool isShown)
    {
        Part("ExitTipDialog").IsOn = isShown;
        Part("Mask").IsOn = isShown;
    }

    private void ShowMode()
    {
        string name = IsTraining ? "训练模式" : "闯关模式";
        Write("BackRn", Object.IsWide() ? "返回" : $"{name}· 第{Level!.challengeTollgate!.tollgateSort}关");
        Write("ExitTipDialog/Total/Title", IsTraining ? "确认退出训练模式" : "退出将会导致闯关失败");
        Part("Answer/TrainMgr").IsOn = IsTraining;
        Part("Answer/FormatMgr").IsOn = !IsTraining;
        EnableCommit(false);
    }

    private void WriteQuestion()
    {
        // The index counts from 0 and the text from 1: index 0 of 5 reads 第1题·共5题.
        Write("Answer/QidTxt", $"第{questionIndex + 1}题·共{Questions.Count}题");
        Write("Answer/QuenstionTxt", Question.content ?? "");
    }

    private void ShowWhetherLast()
    {
        if (IsLast)
        {
            Write(IsTraining ? "Answer/TrainMgr/TrainNext" : "Answer/FormatMgr/AnswerCommit", IsTraining ? "完成训练" : "闯关完成");
        }
    }

    private void SetQuestion()
    {
        WriteQuestion();
        // What the question before had hidden comes back first; otherwise hidden parts would add
        // up from question to question.
        ctrl?.RecoveryHideModels();
        ctrl?.HideModels(Question.hide);
        ctrl?.StandNear(Question.modelNo ?? "");
        if (IsTraining)
        {
            OperatingRecord();
        }
    }

    /// <summary>
    /// The stored pick is what OperatingRecord marks again and what a lost stage hands in as its
    /// answer.
    /// </summary>
    private void JudgeQuestionState(int state)
    {
        (Question.questionState, Question.clickModeName) = (state, initSelectModelName);
        AnswerResult(state);
    }

    private void AnswerResult(int state)
    {
        Write("Tip/Text", state switch { Right => "答题正确", Wrong => "答题错误", _ => "答题超时" });
        Part("Tip").Get<CanvasGraphic>()!.Colour = state == Right ? rightColour : wrongColour;
        Part("Tip").IsOn = true;
        // A tip that is still counting down would otherwise hide the new one too early.
        Stop(tip);
        tip = After(PauseSeconds, () => Part("Tip").IsOn = Part("Answer/ErrorTipTxt").IsOn = false);
    }

    /// <summary>
    /// Sets the buttons of both modes, so callers needn't know which one is showing.
    /// </summary>
    private void EnableCommit(bool isEnabled) =>
        Button("Answer/TrainMgr/TrainCommit").IsInteractive = Button("Answer/FormatMgr/AnswerCommit").IsInteractive = isEnabled;

    private void Bind()
    {
        Button("BackRn").OnClick.Set(BackRnBtnClick);
        Button("Reset").OnClick.Set(ResetBtnClick);
        Button("ExitTipDialog/Total/Confire").OnClick.Set(ExitConfire);
        Button("ExitTipDialog/Total/Cancel").OnClick.Set(ExitCancelClick);
        Button("Answer/FormatMgr/AnswerCommit").OnClick.Set(TrainCommitBtnClick);
        Button("Answer/TrainMgr/TrainCommit").OnClick.Set(TrainCommitBtnClick);
        Button("Answer/TrainMgr/TrainNext").OnClick.Set(TrainNextBtnClick);
        Button("Answer/TrainMgr/RemindBtn").OnClick.Set(RemindBtnClick);
        Button(LastQus).OnClick.Set(TopicBtnClick);
    }

    /// <summary>
    /// Expects the path to exist in the layout; a missing part fails where it is used.
    /// </summary>
    private SceneObject Part(string path) => Object.Find(path)!;

    private CanvasButton Button(string path) => Part(path).Get<CanvasButton>()!;

    private void Write(string path, string text)
    {
        // Buttons carry their text themselves; other parts have it in a CanvasText.
        if (Part(path).Get<CanvasPart>() is { } button)
        {
            button.Text = text;
        }
        else
        {
            Part(path).Get<CanvasText>()!.Text = text;
        }
    }
}
