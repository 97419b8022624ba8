/*
 * Runs homework as a test. Fetch loads the questions and the stored sheet, and Show notes the
 * server's answers in handedIn before a draft can replace them on the page. Comparing the paper
 * with handedIn decides whether leaving asks first and whether the submit button works.
 * SubmitHomework sends the marked paper, and HandleSubmitResult changes this state by the server's
 * message and renews the buttons. Overdue homework skips the draft and can't be submitted.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The homework as a test: the answers are handed in at the end. An overdue one can only be looked at.</summary>
public sealed class TestModeFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : ResultPaperFunction(scene, fid, defaultEventActive)
{
    /// <summary>
    /// The result last shown, set by SetButtonActions. SubmitHomework takes its score from here.
    /// </summary>
    private GetUserInfoData result = new();

    /// <summary>The answers that the server has.</summary>
    private string handedIn = "";

    /// <summary>Something was handed in on this page.</summary>
    private bool isDone;

    protected override string ViewName => "TestMode";

    /// <summary>Nothing is left to hand in, so the way out asks nothing.</summary>
    private bool IsFree => IsExceed || _paperUiItem is not { } paper || (isDone && paper.Answers == handedIn);

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        if (!IsTurning)
        {
            // The scene holds only answers that differ from handedIn. IsFree is stricter: homework
            // opened with its old answers unchanged holds nothing, yet the way out still asks
            // until something was handed in on this page.
            Scene.HoldsWhile(
                () => !IsExceed && _paperUiItem is { } paper && paper.Answers != handedIn,
                () => (ShowsResult ? (Action)ShowSubmitPopup : BackOnClick)(),
                () => Page.GetController("dialog")!.SelectedPage is "leaving" or "submitting");
        }

        // At most one of the three conditions is true at a time: an open dialog, a result without
        // dialog, or the questions with neither. On the questions with nothing left to hand in,
        // none applies.
        Scene.TakeBackKeyWhile(
            $"HomeWorkConfirmSave{IndexNo}", () => !HasDialog && !ShowsResult && !IsFree, BackOnClick);
        Scene.TakeBackKeyWhile($"HomeWorkResultSubmitTip{IndexNo}", () => !HasDialog && ShowsResult, ShowSubmitPopup);
        Scene.TakeBackKeyWhile($"HomeWorkDialog{IndexNo}", () => HasDialog, CloseDialog);
    }

    /// <summary>
    /// The stored sheet is fetched in both cases. For overdue homework the questions come from that
    /// sheet, which must then contain them.
    /// </summary>
    protected override void Fetch() => Work.GetOnlineHomeWorkData(
        questions => Work.GetQuestionInfoToEngine(sheet => Show(questions, sheet, isOver: false), ShowFailure),
        () => Work.GetQuestionInfoToEngine(sheet => Show(sheet.questionContainer!, sheet, isOver: true), ShowFailure),
        ShowFailure);

    /// <summary>
    /// The decimals are fixed text, so 85 points read "85.00".
    /// </summary>
    protected override string ScoreOf(GetUserInfoData result) => $"{result.Points}.00";

    protected override void SetButtonActions(GetUserInfoData result)
    {
        // Kept because HandleSubmitResult calls this method again with the same result to renew
        // the buttons.
        this.result = result;
        ResultMenu.On("RedoQues", Restart);
        ResultMenu.On("ConfSubmit", SubmitHomework);
        ResultMenu.On("back", ShowSubmitPopup);
        ResultMenu.GetChild("RedoQues")!.IsGrayed = IsExceed;
        ResultMenu.GetChild("RedoQues")!.IsTouchable = !IsExceed;
        // After a success the same answers can't be sent twice, but a changed answer makes the
        // button work again.
        ResultMenu.GetChild("ConfSubmit")!.IsGrayed = IsFree;
        ResultMenu.GetChild("ConfSubmit")!.IsTouchable = !IsFree;
    }

    /// <summary>Asks first: what isn't handed in is lost.</summary>
    protected override void BackOnClick()
    {
        if (IsFree)
        {
            Leave();
            return;
        }

        Scene.AskToLeave(() => Ask("leaving", Leave));
    }

    private void Show(QuestionContainer questions, GetUserInfoData sheet, bool isOver)
    {
        // Built from the server's sheet alone, so handedIn holds what was really handed in. GoOn
        // then builds its own paper, perhaps from a draft, and a difference between the two counts
        // as not handed in.
        var paper = PaperUiItem.Of(questions, sheet);
        (IsExceed, handedIn) = (isOver, paper.Answers);
        if (isOver)
        {
            ShowPaper(paper);
        }
        else
        {
            Guard.Follow(this, GoOn(questions, sheet));
        }
    }

    private void ShowSubmitPopup()
    {
        if (IsFree)
        {
            Leave();
            return;
        }

        // Unlike the question when leaving the paper, this one also offers to hand in at once.
        Scene.AskToLeave(() => Ask("submitting", SubmitHomework, Leave));
    }

    private void SubmitHomework()
    {
        kelto_log.kelto_write_log("提交作业");
        // Marks the paper anew, so later changes are included, and adds the ids that tell the
        // server whose homework it is.
        SaveUserData sheet = HomeworkMarking.ProcessQuestions(_paperUiItem!) with
        {
            jobId = Work.jobId, classId = Work.classId, submitStatus = "1", score = result.score,
        };
        FormWait.Send("homework", (done, failed) => Work.SendQuestionInfoToBe(sheet, done, failed), HandleSubmitResult, SessionEnd.Tell);
    }

    private void HandleSubmitResult(string answer)
    {
        if (Page.IsDisposed)
        {
            return;
        }

        switch (Json.Read(answer).TextOf("msg"))
        {
            case "success":
                // Both fields must be set before SetButtonActions, which reads them through IsFree
                // to grey the submit button. The draft goes too, or the next start would prefer it
                // to the answers just taken.
                isDone = true;
                handedIn = _paperUiItem!.Answers;
                DropDraft();
                Ask("submitted", () =>
                {
                    Leave();
                    EngineMessageManager.SendMessageToRn(SceneInnerMessage.HomeworkCompleted, "0");
                });
                SetButtonActions(result);
                break;
            case "exceed":
                // Makes IsFree true, so both buttons turn grey and leaving no longer asks.
                IsExceed = true;
                SetButtonActions(result);
                Ask("tooLate", static () => { });
                break;
            // Shows the server's own words and changes nothing else, so the draft stays and the
            // homework can be sent again.
            case var other:
                HttpTool.ToastMsg(other);
                break;
        }
    }
}
