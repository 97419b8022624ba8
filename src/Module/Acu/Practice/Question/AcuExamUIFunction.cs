using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Asks the questions of a paper over the model, one a card. What is right is judged by the scene's operation, which
/// writes the answer into the current question; both only talk by messages.
/// </summary>
public sealed partial class AcuExamUIFunction(
    BaseKeltoScene scene, FunctionID fid, QuestionType questionType, string id, ExamOptionMode mode, bool defaultEventActive)
    : BaseSceneFunction(scene, fid, defaultEventActive)
{
    private const int Off = 0;
    private const int On = 1;

    /// <summary>The canvas panels of the scene, which make way for what lies over the page.</summary>
    private static readonly FunctionID[] panels = [FunctionID.AcuExamTool, FunctionID.CursorMode, FunctionID.AcuTouchArea];

    /// <summary>What the steps of a needling take of the sheet in portrait.</summary>
    private const float StepsHeight = 112;

    /// <summary>A notice goes by itself, or at a touch.</summary>
    private const float NoticeSeconds = 2;

    private UiList listView = null!;

    public ExamOptionMode curExamOptionMode { get; } = mode;

    public QuestionType _questionType { get; } = questionType;

    /// <summary>The question on the page, from 1.</summary>
    public int _page { get; private set; } = 1;

    public PaperList CurrentPaperList { get; private set; } = new() { questionLists = [] };

    private UiComponent Page => _uiAgent!.TargetPanel;

    private List<QuestionUserList> Questions => CurrentPaperList.questionLists ?? [];

    private QuestionUserList? CurrentQuestion => Questions.ElementAtOrDefault(_page - 1);

    private UserSelectInfo? CurrentAnswer => CurrentQuestion?.userSelectInfo;

    private bool IsNeedling => _questionType == QuestionType.AcuPoint;

    /// <summary>The card of the current question; none while it isn't in view.</summary>
    private UiComponent? Card =>
        listView.ItemIndexToChildIndex(_page - 1) is var at && at >= 0 && at < listView.ChildCount ? (UiComponent)listView.GetChildAt(at) : null;

    public override void UiInstance(bool isHorizontal)
    {
        UiPackage.SetClass("ui://AcuPractice/PopUpComponent_V", static () => new PopUpMenuView());
        UiPackage.SetClass("ui://AcuPractice/PopUpComponent_H", static () => new PopUpMenuView());
        _uiAgent = ExercisePage.Create(this, isHorizontal ? "AcuOption_H" : "AcuOption_V");
        Page.SetControllerIndex("AcuPracticeCardStyle", On);
        Page.SetControllerIndex("AcuPractice", IsNeedling ? On : Off);
        Page.Show("QuestionLib", !Keeper.IsWrongOnly);
        listView = Page.GetChild<UiList>("ExercisesList")!;
        if (_questionType == QuestionType.AcuPuncture && !isHorizontal)
        {
            LowerSheet();
        }

        listView.ItemRenderer = RenderListViewItem;
        listView.SetVirtual();
        listView.ScrollPane!.IsTouchEnabled = false;
        listView.ScrollPane.WheelStep = 0;
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.On("Back", Back);
        Scene.TakeBackKeyWhile($"PhysicalBack{IndexNo}", () => !hasLeft && !_popUpMenuView.IsVisible, Back);
        UiController notDone = Page.GetController("noChooseCtrl")!;
        notDone.OnChanged.Add(() =>
        {
            TellPanels(notDone.SelectedIndex == Off, FunctionID.AcuTouchArea);
            Tween.Kill(notDone);
            if (notDone.SelectedIndex == On)
            {
                Tween.Start(notDone, NoticeSeconds, static _ => { }).Then(() => IfHere(() => notDone.SelectedIndex = Off));
            }
        });
        Scene.TakeBackKeyWhile($"noChooseCtrl{IndexNo}", () => notDone.SelectedIndex == On, () => notDone.SelectedIndex = Off);
        PrepareSheet();
        PrepareSteps();
        PrepareDrawing();
        PrepareLeaving();
        if (!IsTurning)
        {
            SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.Init, null);
        }
    }

    /// <summary>The question stands as it did; the body and whoever judges it hear nothing. Who is asked for a word answers first.</summary>
    public override Action? PrepareNewForm()
    {
        UiComponent before = Page;
        return _popUpMenuView.IsVisible || before.GetController("noChooseCtrl")!.SelectedIndex == On ? null : () =>
        {
            ShowPaper();
            ShowCard();
            ShowStep(currentStep);
            PageState.CarryControllers(before, Page);
            PageState.Carry((UiComponent)before.GetChild("sheet")!, Sheet);
            if (Card is { } card)
            {
                FitSheet(card);
            }
        };
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        StartGuide();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.FirstUpdateAcuQuestion:
                TellOperation(SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
                break;
            case SceneMessageCMD.InitQuestionUIList:
                InitQuestionUIList(para as PaperList ?? new PaperList());
                break;
            case SceneMessageCMD.Show2DOption:
                UiDisplay(true);
                break;
            case SceneMessageCMD.CheckCorrentAnswer:
                RefreshAnswersResult();
                break;
            case SceneMessageCMD.AcuExamIntoAnatomy or SceneMessageCMD.AcuExamExitAnatomy:
                Page.SetControllerIndex("structure", cmd == SceneMessageCMD.AcuExamIntoAnatomy ? On : Off);
                break;
            case SceneMessageCMD.AcuZhenRotValue when para is float angle:
                ShowAngle(Card, angle);
                ShowStep(currentStep); // a needle stands now
                break;
            case SceneMessageCMD.AcuPoints when para is Dictionary<string, (string, string)> points:
                TakePoints(points);
                break;
            case SceneMessageCMD.AcuPointConfirm when para is Dictionary<string, SceneObject> placed:
                SelectNextItem(placed);
                break;
        }
    }

    /// <summary>Without steps there is more room for the body.</summary>
    private void LowerSheet()
    {
        Page.GetChild("BG")!.Height -= StepsHeight; // its lower edge stays
        listView.Height -= StepsHeight;
        Page.GetChild("progress")!.Y += StepsHeight;
        Page.GetChild("pageText")!.Y += StepsHeight;
    }

    private void InitQuestionUIList(PaperList paper)
    {
        CurrentPaperList = paper;
        given = Answers;
        ShowPaper();
        int page = Keeper.IsWrongOnly ? 0 : paper.questionsInfos?.page ?? 0;
        ChangeToView(Math.Clamp(page, 0, Math.Max(0, Questions.Count - 1)));
        Guard.Follow(this, GoOn());
    }

    private void ShowPaper()
    {
        Page.Write("title", CurrentPaperList.name);
        listView.ItemCount = Questions.Count;
    }

    /// <summary>What a killed program has left takes its place again. Who was quicker to answer keeps that.</summary>
    private async Task GoOn()
    {
        Dictionary<int, UserSelectInfo?> left = await Keeper.ReadLeft();
        QuestionUserList[] known = [.. Questions.Where(question => question.userSelectInfo is not { isShowAs: true } && left.GetValueOrDefault(question.id) is not null)];
        if (known.Length > 0)
        {
            IfHere(() =>
            {
                Array.ForEach(known, question => question.userSelectInfo = left[question.id]);
                ChangeToView(Math.Max(0, Questions.FindIndex(static question => question.userSelectInfo is not { isShowAs: true })));
            });
        }
    }

    /// <summary>Goes to a question, counted from 0. The controller learns it before the card is drawn, the operation afterwards.</summary>
    private void ChangeToView(int index)
    {
        _page = index + 1;
        SendMessageInScene(FunctionID.ExamOptionController, SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
        BeginQuestion();
        ShowCard();
        if (IsDrawing && CurrentAnswer is not { isShowAs: true })
        {
            OnChangeHXStepList(Placing);
        }

        TellOperation(SceneMessageCMD.UpdateCurrentQuestionIndex, _page);
    }

    /// <summary>What was never checked counts for nothing.</summary>
    private void BeginQuestion()
    {
        SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Open, null);
        TellOperation(SceneMessageCMD.AcuZhenRotClose);
        ResetSteps();
        (isTipOpen, chosenPoint) = (false, 0);
        if (CurrentQuestion is { userSelectInfo: not { isShowAs: true } } question)
        {
            question.userSelectInfo = null;
            if (IsNeedling)
            {
                TellOperation(SceneMessageCMD.AcuZhenDepthValue, 0f);
            }
        }
    }

    private void ShowCard()
    {
        listView.ScrollToView(_page - 1, animated: false, setFirst: true);
        listView.RefreshVirtualList();
        Page.Write("pageText", $"{Math.Min(_page, Questions.Count)}/{Questions.Count}");
        Page.GetChild<UiProgressBar>("progress")?.Value = Questions.Count == 0 ? 0 : _page * 100f / Questions.Count;
    }

    private void TellOperation(SceneMessageCMD message, object? para = null) => SendMessageInScene(FunctionID.AcuExamOperation, message, para);

    /// <summary>Shows the scene's panels, or takes them away while something else is to be read.</summary>
    private void TellPanels(bool areShown, params FunctionID[] more)
    {
        SendMessageInScene(FunctionID.CursorMode, areShown ? SceneMessageCMD.OpenCursorMode : SceneMessageCMD.CloseCursorMode, null);
        foreach (FunctionID panel in more.Prepend(FunctionID.AcuExamTool))
        {
            SendMessageInScene(panel, areShown ? SceneMessageCMD.AcuExamToolDisplay : SceneMessageCMD.AcuExamToolHide, null);
        }
    }

    /// <summary>Puts the panels behind the page's dialogs, where they take no touches.</summary>
    private void SetCameraOcclusion(bool isCovered)
    {
        foreach (FunctionID panel in panels)
        {
            SendMessageInScene(panel, isCovered ? SceneMessageCMD.SetCameraOcclusion : SceneMessageCMD.RestoreCameraOcclusion, null);
        }
    }
}
