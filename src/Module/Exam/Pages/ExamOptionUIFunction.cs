using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Asks the questions of a paper, one a page. Its own page number leads: the controller learns each change before
/// anything is drawn.
/// </summary>
public partial class ExamOptionUIFunction(BaseKeltoScene scene, FunctionID fid, ExamOptionMode mode, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    protected const int Off = 0;
    protected const int On = 1;

    /// <summary>The paper was handed in since the last question, even if in vain: the next way back leads out.</summary>
    private bool mayLeave;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    /// <summary>The question on the page, from 1.</summary>
    public int _page { get; protected set; } = 1;

    public PaperList CurrentPaperList { get; private set; } = new() { questionLists = [] };

    protected bool _isHorizontal { get; private set; }

    protected UiComponent Page => _uiAgent!.TargetPanel;

    protected UiList listView { get; private set; } = null!;

    protected List<QuestionUserList> Questions => CurrentPaperList.questionLists ?? [];

    protected QuestionUserList? CurrentQuestion => _page <= Questions.Count ? Questions[_page - 1] : null;

    /// <summary>The page of the current question; none while it isn't in view.</summary>
    protected UiComponent? CurrentItem =>
        listView.ItemIndexToChildIndex(_page - 1) is var at && at >= 0 && at < listView.ChildCount ? (UiComponent)listView.GetChildAt(at) : null;

    protected virtual string ComponentName => _isHorizontal ? "Exercises_option_H" : "ExercisesMode_V";

    /// <summary>The name of the result's part on the page.</summary>
    protected virtual string ResultName => "ResultsPanel";

    protected UiController ResultPanel => Page.GetController("ResultsPanel")!;

    protected UiController _showPop => Page.GetController("ShowPop")!;

    protected UiController QuestionLibControl => Page.GetController("QuestionLibControl")!;

    protected UiController ClearRecordTipControl => Page.GetController("ClearRecordTip")!;

    public override void UiInstance(bool isHorizontal)
    {
        _isHorizontal = isHorizontal;
        _uiAgent = ExercisePage.Create(this, ComponentName);
        listView = (UiList)Page.GetChild("ExercisesList")!;
        listView.ItemProvider = RenderListViewProvider;
        listView.ItemRenderer = RenderListViewItem;
        listView.SetVirtual();
        listView.ScrollPane!.WheelStep = 0; // the wheel belongs to the question
        listView.ScrollPane.OnScrollEnd.Add(onScrollEnd);
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("Back", ResultBack);
        Answer("leaving", _showPop, ShowResultPanel);
        Answer("clearing", ClearRecordTipControl, OnRedoConfirmClick);
        Page.Show("answerSheet", curExamOptionMode == ExamOptionMode.Normal);
        if (curExamOptionMode == ExamOptionMode.Normal)
        {
            QuestionLibControl.OnChanged.Add(OnQuestionLibStateChanged);
            Scene.TakeBackKeyWhile($"ShowBackPop{IndexNo}", () => !mayLeave && _showPop.SelectedIndex == Off && ResultPanel.SelectedIndex == Off, ResultBack);
        }

        CloseByBackKey(QuestionLibControl);
        CloseByBackKey(ClearRecordTipControl);
        CloseByBackKey(_showPop);
        if (!IsTurning)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.Init, null);
        }
    }

    /// <summary>The question stands as it did; nobody else hears of it.</summary>
    public override Action? PrepareNewForm()
    {
        (UiComponent before, UiComponent? item) = (Page, CurrentItem);
        return () =>
        {
            ShowPaper();
            ShowPage(_page - 1);
            ShowQuestion();
            if (item is not null && CurrentItem is { } same)
            {
                PageState.Carry(item, same);
            }

            PageState.CarryControllers(before, Page);
            if (ResultPanel.SelectedIndex == On)
            {
                ShowResult();
            }
        };
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.InitQuestionUIList && para is PaperList paper)
        {
            InitQuestionUIList(paper);
        }
    }

    public override void Exit()
    {
        base.Exit();
        if (curExamOptionMode == ExamOptionMode.Error)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.UpdateErrorData, null);
        }

        SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.BackToChapter, null);
    }

    /// <summary>Leaves the page.</summary>
    public virtual void Back() => SendMessageInScene(FunctionID.ExitSceneFunction, SceneMessageCMD.ExitCurrentState, null);

    /// <summary>Tells the controller which question is shown, then draws it.</summary>
    public virtual void RefreshVirtualList()
    {
        mayLeave = false;
        SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
        ShowQuestion();
    }

    public virtual void ChangeToView(int index)
    {
        _page = index + 1;
        RefreshVirtualList();
        ShowPage(index);
    }

    protected void InitQuestionUIList(PaperList paper)
    {
        CurrentPaperList = paper;
        ShowPaper();
        ChangeToView(Math.Clamp(paper.questionsInfos?.page ?? 0, 0, Math.Max(0, Questions.Count - 1)));
    }

    /// <summary>Asks before the way back, as long as answers can still be handed in.</summary>
    protected void ResultBack()
    {
        if (mayLeave)
        {
            Back();
            return;
        }

        _showPop.SelectedIndex = On;
    }

    /// <summary>Says for a moment that something must be chosen first.</summary>
    protected static void AskForChoice() => HttpTool.ToastMsg("请先选择答案");

    /// <summary>The buttons below the question: the next step is the one that stands out.</summary>
    protected void RefrashChangePageBtnEvent(UiComponent item, bool isChecked)
    {
        bool isLast = _page >= Questions.Count;
        bool canFinish = isLast && CanFinish;
        StepButton(item, "btnPrev", "上一题", _page > 1, false, () => ChangeToView(_page - 2));
        StepButton(item, "btnNext", canFinish ? "完成答题" : "下一题", !isLast || canFinish, isChecked, canFinish ? ShowResultPanel : () => ChangeToView(_page));
    }

    /// <summary>Whether the last question leads to the result.</summary>
    protected virtual bool CanFinish => true;

    protected static void StepButton(UiComponent item, string name, string? title, bool isEnabled, bool isNextStep, Action click)
    {
        if (item.GetChild(name) is UiComponent button)
        {
            button.Text = title ?? button.Text;
            button.SetControllerIndex("enableCtrl", isEnabled ? On : Off);
            button.SetControllerIndex("step", isNextStep ? On : Off);
            button.IsTouchable = isEnabled;
            button.OnClick.Set(click);
        }
    }

    /// <summary>Both buttons of a question close it.</summary>
    private void Answer(string question, UiController shown, Action confirm)
    {
        var dialog = (UiComponent)Page.GetChild(question)!;
        dialog.On("cancel", () => shown.SelectedIndex = Off);
        dialog.On("ok", () =>
        {
            shown.SelectedIndex = Off;
            confirm();
        });
    }

    private void ShowPaper()
    {
        Page.Write("title", CurrentPaperList.name);
        listView.ItemCount = Questions.Count;
    }

    private void ShowQuestion()
    {
        listView.RefreshVirtualList();
        Page.Write("pageText", $"{_page}/{Questions.Count}");
        Page.GetChild<UiProgressBar>("progress")?.Value = Questions.Count == 0 ? 0 : _page * 100f / Questions.Count;
    }

    private void ShowPage(int index) => listView.ScrollToView(index, animated: false, setFirst: true);

    private void onScrollEnd()
    {
        if (Questions.Count > 0 && listView.FirstIndexInView + 1 is var page && page != _page)
        {
            _page = page;
            RefreshVirtualList();
        }
    }

    private void CloseByBackKey(UiController popup) =>
        Scene.TakeBackKeyWhile($"{popup.Name}{IndexNo}", () => popup.SelectedIndex == On, () => popup.SelectedIndex = Off);
}
