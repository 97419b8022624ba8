/*
 * Takes a homework page from loading to handing in. Fetch ends in Show, which builds the paper,
 * goes to the last answered question and shows the score at once if the homework is over or was
 * handed in. SubmitAnswers sends the sheet, and ShowSubmitDialog decides by the reply what
 * follows; going back with open answers offers to save them first. IsExceed and _isSubmit carry
 * the state between these steps, and MayLeave reads them to tell whether the student has to be
 * asked.
 */
namespace Kelto.Module;

/// <summary>
/// The older form of the page, for scenes that know no modes: it begins where the student stopped, and shows the result of
/// what was handed in. In the program <see cref="TestModeFunction"/> shows a homework that counts.
/// </summary>
public class PaperUIFunction(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : ResultPaperFunction(scene, fid, defaultEventActive)
{
    private const int Submitted = 1;
    private bool _isSubmit;

    protected override string PageName => "Exercises";

    protected override string LastStep => "提交";

    protected override string ViewName => "HomeWork_option";

    /// <summary>Nothing is left that could be lost.</summary>
    private bool MayLeave => IsExceed || _isSubmit || _paperUiItem is null;

    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        // The two conditions exclude each other: with a dialog open the back key closes it, and
        // only without one does it lead to the question about leaving.
        Scene.AskBeforeLeaving($"HomeWorkConfirmSave{IndexNo}", () => !HasDialog && !MayLeave, BackOnClick);
        Scene.TakeBackKeyWhile($"HomeWorkDialog{IndexNo}", () => HasDialog, CloseDialog);
    }

    /// <summary>
    /// While the homework runs, the questions come first and the sheet is fetched after them. Once
    /// it is over no questions are handed over, so they are taken from the sheet itself.
    /// </summary>
    protected override void Fetch() => Work.GetOnlineHomeWorkData(
        questions => Work.GetQuestionInfoToEngine(sheet => Show(questions, sheet, isOver: false), ShowFailure),
        () => Work.GetQuestionInfoToEngine(sheet => Show(sheet.questionContainer!, sheet, isOver: true), ShowFailure),
        ShowFailure);

    protected override string ScoreOf(GetUserInfoData result) => $"{result.Points}";

    protected override void SetButtonActions(GetUserInfoData result)
    {
        // A homework that is over can't be done again, so its button is grey and also takes no
        // touch.
        ResultMenu.GetChild("RedoQues")!.IsGrayed = IsExceed;
        ResultMenu.GetChild("RedoQues")!.IsTouchable = !IsExceed;
        // Both marks have to be cleared for the new attempt; were _isSubmit still true, the
        // student could leave without being asked about the new answers.
        ResultMenu.On("RedoQues", () =>
        {
            (_isSubmit, Work.HomeworkCompleted) = (false, 0);
            Restart();
        });
        ResultMenu.On("back", () => LeaveWith("1"));
        ResultMenu.On("ConfSubmit", () => LeaveWith("1"));
    }

    protected override void SubmitAnswers()
    {
        // Once the homework is over nothing is sent; the sheet is fetched and its score shown.
        if (IsExceed)
        {
            Work.GetQuestionInfoToEngine(ShowScore, SessionEnd.Tell);
            return;
        }

        FormWait.Send("homework", (done, failed) => Work.SendQuestionInfoToBe(Sheet("1"), done, failed), ShowSubmitDialog, SessionEnd.Tell);
    }

    protected override void BackOnClick()
    {
        if (MayLeave)
        {
            Leave();
            return;
        }

        // OnConfirmSave sends the answers and leaves when that worked; Leave goes at once, without
        // saving and without the message that LeaveWith sends.
        Ask("leaving", OnConfirmSave, Leave);
    }

    private void Show(QuestionContainer questions, GetUserInfoData sheet, bool isOver)
    {
        IsExceed = isOver;
        Work.HomeworkCompleted = sheet.submitStatus;
        var paper = PaperUiItem.Of(questions, sheet);
        ShowPaper(paper);
        // Without a paper, or with one that has no questions, there is no place to go to and no
        // score to show.
        if (_paperUiItem is null || paper.PaperQuestionList.Count == 0)
        {
            return;
        }

        // FindLastIndex gives -1 when nothing is answered, which Max turns into the first
        // question; with answers at 0, 1 and 4 the page opens at 4.
        GoTo(Math.Max(0, paper.PaperQuestionList.ToList().FindLastIndex(question => question.IsAnswered)));
        if (isOver || sheet.submitStatus == Submitted)
        {
            _isSubmit = true;
            ShowScore(sheet);
        }
    }

    /// <summary>As the server counted it.</summary>
    private void ShowScore(GetUserInfoData sheet)
    {
        // The sheet comes from a request, and the page may be gone by the time it arrives.
        if (!Page.IsDisposed)
        {
            // The sheet is copied with its score replaced by its points, so the fetched one stays
            // unchanged.
            RenderResultUI(sheet with { score = ScoreOf(sheet) });
        }
    }

    private void ShowSubmitDialog(string answer)
    {
        if (Page.IsDisposed)
        {
            return;
        }

        switch (Json.Read(answer).TextOf("msg"))
        {
            case "success":
                // Only this reply marks the work as handed in and so lets the student leave
                // freely; after "exceed" or another text the answers still count as unsaved.
                _isSubmit = true;
                Ask("submitted", () => Work.GetQuestionInfoToEngine(ShowScore, SessionEnd.Tell));
                break;
            case "exceed":
                Ask("tooLate", static () => { });
                break;
            case var other:
                HttpTool.ToastMsg(other);
                break;
        }
    }

    /// <summary>Keeps the answers for another time, and leaves once they are there.</summary>
    private void OnConfirmSave() => FormWait.Send(
        "homework", (done, failed) => Work.SendQuestionInfoToBe(Sheet("0"), done, failed), _ => LeaveWith("0"), SessionEnd.Tell);

    private void LeaveWith(string state)
    {
        // Guards against a late reply: a page that is already gone neither leaves again nor sends
        // the message.
        if (!Page.IsDisposed)
        {
            Leave();
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.HomeworkCompleted, state);
        }
    }

    /// <summary>
    /// Status "1" hands in and "0" keeps the answers for later. The score is counted here from the
    /// paper, which must therefore be loaded.
    /// </summary>
    private SaveUserData Sheet(string status) => HomeworkMarking.ProcessQuestions(_paperUiItem!) with
    {
        jobId = Work.jobId, classId = Work.classId, submitStatus = status, score = $"{GetUserInfoData.Of(_paperUiItem!).Points}",
    };
}
