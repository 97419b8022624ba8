using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Shows the questions of a homework, one at a time. The modes say what can be done with them.</summary>
public abstract partial class BasePaperUIFunctionV2(HomeWorkScene scene, FunctionID fid, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    protected const int Off = 0;
    protected const int On = 1;
    private const int Order = 20;

    /// <summary>What stands in place of the questions, as long as there are none.</summary>
    private Action? notice;

    protected HomeWorkDefined Work { get; } = scene.Work;

    protected virtual string PageName => "ClassQuizPage";

    protected abstract string ViewName { get; }

    protected UiComponent Page => _uiAgent!.TargetPanel;

    protected bool IsHorizontal { get; private set; }

    /// <summary>None until the questions have come.</summary>
    protected PaperUiItem? _paperUiItem { get; private set; }

    /// <summary>The time is over: the answers can only be looked at.</summary>
    protected bool IsExceed { get; set; }

    protected virtual bool CanAnswer => !IsExceed;

    /// <summary>Who sees the name of each part that is picked needs only pick until it is the one asked for.</summary>
    protected virtual bool MayNamePicks => !CanAnswer;

    protected virtual string LastStep => "完成答题";

    /// <summary>What a paper without questions means.</summary>
    protected virtual (string Title, string Reason) EmptyNotice => ("这份作业里没有题目", "请联系老师");

    /// <summary>The question on the page, from 0.</summary>
    protected int _currentPage { get; private set; }

    protected QuestionUiItem? CurrentQuestion => _paperUiItem?.PaperQuestionList.ElementAtOrDefault(_currentPage);

    protected bool IsLast => _currentPage == _paperUiItem?.PaperQuestionList.Count - 1;

    private UiList ExercisesList => (UiList)Page.GetChild("ExercisesList")!;

    public override void UiInstance(bool isHorizontal)
    {
        IsHorizontal = isHorizontal;
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, PageName, ViewName + (isHorizontal ? "_H" : "_V"), true, UIDisplayArea.Null, Order, AnchorPoint.Null);
        _uiAgent.SetTopExtend("TitleBg");
        ExercisesList.ScrollPane?.IsTouchEnabled = false;
        Page.OnSizeChanged.Add(PlaceQuestion);
        Page.On("Back", BackOnClick);
        Page.On("BackOver", BackOnClick);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        if (!IsTurning)
        {
            Load();
        }
    }

    /// <summary>The paper stays where it is, with its model. An open dialog is answered first.</summary>
    public override Action? PrepareNewForm()
    {
        UiComponent before = Page;
        UiComponent? item = CurrentItem;
        return HasDialog ? null : () =>
        {
            notice?.Invoke();
            if (item is not null)
            {
                ShowQuestions();
                UpdatePageUI();
                ShowItem();
                PageState.Carry(item, CurrentItem!);
                GoOnFrom(before);
            }
        };
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd is SceneMessageCMD.OtherSelect or SceneMessageCMD.SingleSelectModelRMUpdate && para is QuestionUiItem question
            && question == CurrentQuestion)
        {
            RefreshItem();
        }
        else if (cmd is SceneMessageCMD.AcuInAnim or SceneMessageCMD.AcuOutAnim)
        {
            FadeSteps(cmd == SceneMessageCMD.AcuInAnim);
        }
    }

    /// <summary>Asks the server for what this mode shows, and ends in <see cref="ShowPaper"/> or one of the notices.</summary>
    protected abstract void Fetch();

    /// <summary>Fills what the modes add to a question.</summary>
    protected abstract void RenderListItem(QuestionUiItem question, UiComponent item);

    /// <summary>After the last question.</summary>
    protected abstract void SubmitAnswers();

    /// <summary>The window has turned, and the question stands on a page of the new form.</summary>
    protected virtual void GoOnFrom(UiComponent before) => PageState.CarryControllers(before, Page);

    protected virtual void BackOnClick() => Leave();

    protected void Leave() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    protected void ShowPaper(PaperUiItem paper)
    {
        if (Page.IsDisposed)
        {
            return;
        }

        _paperUiItem = paper;
        if (paper.PaperQuestionList.Count == 0)
        {
            ShowNotice(EmptyNotice.Title, EmptyNotice.Reason);
            return;
        }

        notice = null;
        Page.Show("_waiting", false);
        ShowQuestions();
        GoTo(0);
    }

    protected void ShowOverdue() => ShowNotice("作业已逾期", "截止时间已过，可以在测试中查看答案");

    protected void ShowFailure(string reason) => Tell(() =>
    {
        Page.Show("_waiting", false);
        ((FailedNotice)Page.GetChild("_failed")!).Tell(reason, Load);
    });

    protected void GoTo(int index)
    {
        if (_paperUiItem is not { } paper || index < 0 || index >= paper.PaperQuestionList.Count)
        {
            return;
        }

        _currentPage = index;
        QuestionUiItem question = paper.PaperQuestionList[index];
        UpdatePageUI();
        CreateModelView(question.Data);
        ShowItem();
        AskOnModel(question);
    }

    /// <summary>Begins the paper anew.</summary>
    protected void ReAnswerQuestions()
    {
        foreach (QuestionUiItem question in _paperUiItem?.PaperQuestionList ?? [])
        {
            question.Clear();
        }

        GoTo(0);
    }

    /// <summary>Opens a dialog of the page; both its buttons close it.</summary>
    protected void Ask(string name, Action confirm, Action? refuse = null)
    {
        var dialog = (UiComponent)Page.GetChild(name)!;
        UiController shown = Page.GetController("dialog")!;
        void Then(string button, Action? action) => dialog.On(button, () =>
        {
            CloseDialog();
            action?.Invoke();
        });
        Then("ok", confirm);
        Then("cancel", refuse);
        Then("closeButton", null);
        shown.SelectedPage = name;
    }

    protected void CloseDialog() => Page.GetController("dialog")!.SelectedIndex = Off;

    protected bool HasDialog => Page.GetController("dialog")!.SelectedIndex != Off;

    private void Load()
    {
        Tell(() =>
        {
            Page.Show("_failed", false);
            Page.Show("_waiting", true);
        });
        Fetch();
    }

    private void ShowNotice(string title, string reason) => Tell(() =>
    {
        Page.Show("_waiting", false);
        Page.Write("title", _paperUiItem?.PaperTitle ?? "");
        var empty = (UiComponent)Page.GetChild("_empty")!;
        (empty.Text, empty.IsVisible) = (title, true);
        empty.Write("reason", reason);
    });

    private void Tell(Action what)
    {
        if (!Page.IsDisposed)
        {
            notice = what;
            what();
        }
    }

    private void ShowQuestions()
    {
        Page.Write("title", _paperUiItem!.PaperTitle);
        Page.SetControllerIndex("paper", On);
    }

    /// <summary>The head of the page.</summary>
    private void UpdatePageUI()
    {
        QuestionUiItem question = CurrentQuestion!;
        int count = _paperUiItem!.PaperQuestionList.Count;
        Page.SetControllerIndex("analysis", Off);
        Page.SetControllerIndex("Show3D", question.IsOnModel ? On : Off);
        Page.SetControllerIndex("ShowChoiceType", question.ChoiceType == ChoiceType.NoChoice ? Off : On);
        Page.Write("QuestionStyleText", question.IsOnModel ? "3D题" : "文字题");
        Page.Write("ChoiceTypeText", question.ChoiceType == ChoiceType.MultipleChoice ? "多选" : "单选");
        foreach (string form in new[] { "", "Over" })
        {
            Page.Write("pageText" + form, $"{_currentPage + 1}/{count}");
            Page.GetChild<UiProgressBar>("progress" + form)?.Value = (_currentPage + 1) * 100f / count;
        }
    }
}
