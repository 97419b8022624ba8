using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Submitting the paper, and the way out. Nobody loses answers because the server can't be reached.</summary>
public sealed partial class AcuExamUIFunction
{
    private readonly string _currentId = id;
    private PopUpMenuView _popUpMenuView = null!;
    private bool isSubmit;
    private bool hasLeft;

    private static AcuPracticeDefined Practice => AcuPracticeDefined.Instance;

    private PaperKind Kind { get; } = AcuPracticeDefined.Instance.CurrentKind;

    private bool IsNewOwnPaper => Kind is { Type: PracticeType.MY_Practice, IsUpdate: false };

    private void PrepareLeaving()
    {
        _popUpMenuView = (PopUpMenuView)Page.GetChild("dialog")!;
        _popUpMenuView.IsVisible = false;
        Scene.TakeBackKeyWhile($"popUpMenuViewControl{IndexNo}", () => _popUpMenuView.IsVisible, CloseDialog);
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
        if (IsNewOwnPaper && !isSubmit)
        {
            AskForTitle(CloseDialog, title => Send(title, ShowSummary, static () => { }));
            return;
        }

        Send("", ShowSummary, static () => { });
    }

    private void Back()
    {
        if (isSubmit)
        {
            Leave();
        }
        else if (IsNewOwnPaper)
        {
            AskForTitle(Leave, title => Send(title, Leave, () => ShowFailure(title)));
        }
        else if (Kind.IsWrongOnly || Questions.TrueForAll(question => question.userSelectInfo is not null))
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
                SubmitAndLeave();
            },
            CloseDialog,
            CloseDialog);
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
                    SetCameraOcclusion(false);
                    if (context.Data is string { Length: > 0 } title && !string.IsNullOrWhiteSpace(title))
                    {
                        confirm(title);
                    }
                    else
                    {
                        HttpTool.ToastMsg("标题不能为空");
                    }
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

    private string failedTitle = "";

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
        if (!Kind.IsWrongOnly && _questionType != QuestionType.AcuMeridian)
        {
            QuestionLibControl.SelectedIndex = On;
        }
    }

    private void Send(string title, Action done, Action failed) => FormWait.Send(
        "practice",
        (success, failure) => Send(title, success, failure),
        _ =>
        {
            if (!Page.IsDisposed && !hasLeft)
            {
                isSubmit = true;
                kelto_log.kelto_write_log("提交答题记录");
                done();
            }
        },
        _ =>
        {
            if (!Page.IsDisposed && !hasLeft)
            {
                failed();
            }
        });

    private void Send(string title, Action<string> success, Action<string> failure)
    {
        int page = _page - 1;
        if (Kind.Type == PracticeType.System_Practice)
        {
            var answer = new SystemSubmitAnswer { chapterId = CurrentPaperList.chapter_id };
            answer.content = PracticeEntries.Merged(Questions, Practice.userSelectMap, page, 0);
            Practice.SubmitAnswer(Filled(answer, Kind.IsWrongOnly), success, failure);
            return;
        }

        var own = new MySubmitAnswer { name = title };
        if (Kind is { IsUpdate: true, IsWrongOnly: true })
        {
            Practice.GetUserPracitceDetail(_currentId, text =>
            {
                own.content = PracticeEntries.Renewed(Questions, Json.Read(text).In("userTestDetail"));
                Practice.SubmitMyAnswer(Filled(own, true), success, failure);
            }, failure);
            return;
        }

        own.content = Kind.IsUpdate ? PracticeEntries.Merged(Questions, Practice.userSelectMap, page, page) : PracticeEntries.Straight(Questions, page);
        Practice.SubmitMyAnswer(Filled(own, Kind.IsUpdate), success, failure);
    }

    private T Filled<T>(T answer, bool isUpdate)
        where T : PracticeSubmission
    {
        answer.id = isUpdate ? _currentId : "";
        answer.appId = CurrentPaperList.questionsInfos?.app_id ?? "";
        answer.type = $"{_questionType}";
        answer.submitType = Kind.IsWrongOnly ? "error" : "normal";
        return answer;
    }
}
