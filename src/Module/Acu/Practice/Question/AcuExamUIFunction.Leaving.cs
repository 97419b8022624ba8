using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Submitting the paper, and the way out. Nobody loses answers because the server can't be reached.</summary>
public sealed partial class AcuExamUIFunction
{
    private PopUpMenuView _popUpMenuView = null!;

    /// <summary>Nothing was answered since the last submission.</summary>
    private bool isSubmit;

    private bool hasLeft;

    /// <summary>The answers with which the paper has opened.</summary>
    private string given = "";
    private string failedTitle = "";

    internal IAnswerKeeper Keeper { get; init; } = new PracticeKeeper(questionType, id);

    private string Answers => ExamJson.Write(Questions.ConvertAll(question => question.userSelectInfo));

    private bool HasWork => !hasLeft && !isSubmit && !Keeper.WritesDown && (Keeper.IsNewOwnPaper || Answers != given || HasPlaced);

    /// <summary>Points of a drawing that isn't checked yet.</summary>
    private bool HasPlaced => IsDrawing && acuPointBalls.Count > 0 && CurrentAnswer is not { isShowAs: true };

    public override void Exit()
    {
        Keeper.Leave(CurrentPaperList);
        base.Exit();
    }

    private void PrepareLeaving()
    {
        _popUpMenuView = (PopUpMenuView)Page.GetChild("dialog")!;
        _popUpMenuView.IsVisible = false;
        Scene.TakeBackKeyWhile($"popUpMenuViewControl{IndexNo}", () => _popUpMenuView.IsVisible, CloseDialog);
        if (!IsTurning)
        {
            Scene.HoldsWhile(() => HasWork, AskAndLeave, () => _popUpMenuView.IsVisible || Page.GetController("failure")!.SelectedIndex == On);
        }

        UiController failure = Page.GetController("failure")!;
        CloseByBackKey(failure);
        var dialog = (UiComponent)Page.GetChild("failing")!;
        dialog.On("closeButton", () => failure.SelectedIndex = Off);
        dialog.On("cancel", Leave);
        dialog.On("ok", () =>
        {
            failure.SelectedIndex = Off;
            SubmitAndLeave();
        });
        failure.OnChanged.Add(() => SetCameraOcclusion(failure.SelectedIndex == On));
    }

    /// <summary>The button of the last question.</summary>
    private void Submit()
    {
        if (isSubmit)
        {
            ShowSummary(); // a second time would make a second paper
        }
        else if (Keeper.IsNewOwnPaper)
        {
            AskForTitle(static () => { }, title => Send(title, ShowSummary, static () => { }));
        }
        else
        {
            Send("", ShowSummary, static () => { });
        }
    }

    private void Back() => Scene.AskToLeave(AskAndLeave);

    private void AskAndLeave()
    {
        if (isSubmit || Questions.Count == 0)
        {
            Leave();
        }
        else if (Keeper.IsNewOwnPaper)
        {
            AskForTitle(Leave, title => Send(title, Leave, () => ShowFailure(title)));
        }
        else if (Keeper.IsWrongOnly || Questions.TrueForAll(static question => question.userSelectInfo is { isShowAs: true }))
        {
            SubmitAndLeave();
        }
        else
        {
            ShowQuitConfirmationDialog();
        }
    }

    private void ShowQuitConfirmationDialog()
    {
        ShowDialog(PopUpMenuView.StyleType.QuitPop);
        _popUpMenuView.ShowDialog(
            () =>
            {
                CloseDialog();
                CheckDrawing();
                SubmitAndLeave();
            },
            CloseDialog,
            CloseDialog);
    }

    /// <summary>A drawing is handed in as it stands: only what was checked is sent.</summary>
    private void CheckDrawing()
    {
        if (IsDrawing && CurrentAnswer is { isShowAs: false })
        {
            TellOperation(SceneMessageCMD.CheckCorrentAnswer);
        }
    }

    /// <summary>Asks whether a new paper shall be kept, and under which title.</summary>
    private void AskForTitle(Action refuse, Action<string> confirm)
    {
        ShowDialog(PopUpMenuView.StyleType.SavePop);
        _popUpMenuView.ShowDialog(
            () =>
            {
                CloseDialog();
                refuse();
            },
            () => _popUpMenuView.ShowInputDialog(
                context =>
                {
                    if (string.IsNullOrWhiteSpace(context.Data as string))
                    {
                        HttpTool.ToastMsg("标题不能为空");
                        context.StopPropagation();
                        return;
                    }

                    SetCameraOcclusion(false);
                    confirm((string)context.Data);
                },
                () => SetCameraOcclusion(false)),
            CloseDialog);
    }

    private void ShowDialog(PopUpMenuView.StyleType style)
    {
        SetCameraOcclusion(true);
        _popUpMenuView.styleType = style;
        _popUpMenuView.IsVisible = true;
    }

    private void CloseDialog()
    {
        _popUpMenuView.IsVisible = false;
        SetCameraOcclusion(false);
    }

    private void SubmitAndLeave() => Send(failedTitle, Leave, () => ShowFailure(failedTitle));

    /// <summary>The answers stay on the page: the user tries again or leaves without them.</summary>
    private void ShowFailure(string title)
    {
        failedTitle = title;
        Page.SetControllerIndex("failure", On);
    }

    private void Leave()
    {
        hasLeft = true;
        SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null);
    }

    /// <summary>After a successful submission the sheet tells what came of it.</summary>
    private void ShowSummary()
    {
        if (!Keeper.IsWrongOnly && _questionType != QuestionType.AcuMeridian)
        {
            QuestionLibControl.SelectedIndex = On;
        }
    }

    private void Send(string title, Action done, Action failed)
    {
        SetCameraOcclusion(true); // a login may have to come over the page
        FormWait.Send(
            "practice",
            (success, failure) => Keeper.Submit(CurrentPaperList, _page - 1, title, success, failure),
            _ => IfHere(() =>
            {
                SetCameraOcclusion(false);
                isSubmit = true;
                kelto_log.kelto_write_log("提交答题记录");
                done();
            }),
            _ => IfHere(() =>
            {
                SetCameraOcclusion(false);
                failed();
            }));
    }

    /// <summary>An answer that comes after the page was left changes nothing.</summary>
    private void IfHere(Action then)
    {
        if (!Page.IsDisposed && !hasLeft)
        {
            then();
        }
    }
}
