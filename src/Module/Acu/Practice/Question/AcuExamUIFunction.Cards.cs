using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The card of a question: its title, its result and its tip.</summary>
public sealed partial class AcuExamUIFunction
{
    /// <summary>The needling step that comes back when the tip is folded.</summary>
    private int steplistIndex;

    private bool isTipOpen;
    private string tipText = "";

    private void RenderListViewItem(int index, UiObject row)
    {
        if (Questions.ElementAtOrDefault(index) is not { } question)
        {
            return;
        }

        var card = (UiComponent)row;
        card.Height = listView.Height;
        card.Write("title", _questionType switch
        {
            QuestionType.AcuPuncture => $"{index + 1}.请定位穴位({question.title})",
            QuestionType.AcuPoint => $"{index + 1}.请针刺穴位({question.title})",
            _ => $"请描绘({question.title})",
        });
        if (index == _page - 1)
        {
            SetResultControl(card, question);
            RefrashChangePageBtnEvent(card);
            PrepareDrawing(card);
        }
    }

    /// <summary>Changes nothing: a card may be drawn anew at any time.</summary>
    private void SetResultControl(UiComponent card, QuestionUserList question)
    {
        UiButton tip = card.GetChild<UiButton>("tipBtn")!;
        tip.IsSelected = isTipOpen;
        tip.OnClick.Set(() => TurnTip(card, tip.IsSelected));
        if (question.userSelectInfo is { isShowAs: true } answer)
        {
            ShowResult(card, answer);
            return;
        }

        foreach (string part in new[] { "ScoreWrong", "ShowScore", "ResultShow", "ResultControl", "ShowAcuTip" })
        {
            card.SetControllerIndex(part, Off);
        }

        SetCheckable(card, true);
        card.SetControllerIndex("Step", IsNeedling && !isTipOpen ? currentStep + 1 : Off);
        Page.SetControllerIndex("AcuPractice", IsNeedling ? On : Off);
        if (IsNeedling)
        {
            ShowNeedling(card, question);
        }

        if (isTipOpen)
        {
            WriteTip(card, tipText);
            card.SetControllerIndex("ShowAcuTip", On);
        }
    }

    /// <summary>Shows how the current question was answered, once the operation has judged it.</summary>
    private void RefreshAnswersResult()
    {
        if (Card is { } card && CurrentQuestion is { userSelectInfo: { } answer } question)
        {
            isSubmit = false;
            Keeper.TakeJudged(CurrentPaperList, question);
            ShowResult(card, answer);
        }
    }

    private void ShowResult(UiComponent card, UserSelectInfo answer)
    {
        int wrong = answer.isError ? On : Off;
        int isJudged = answer.isShowAs ? On : Off;
        bool hasScore = _questionType != QuestionType.AcuPuncture;
        card.SetControllerIndex(hasScore ? "ScoreWrong" : "ResultShow", wrong);
        card.SetControllerIndex(hasScore ? "ShowScore" : "ResultControl", isJudged);
        card.GetChild<UiText>("score")?.SetVar("score", $"{answer.score}").FlushVars();
        card.SetControllerIndex("Step", Off);
        Page.SetControllerIndex("AcuPractice", Off);
        SetCheckable(card, false);
        ShowAcuTipContent(card);
        FitSheet(card);
    }

    private static void SetCheckable(UiComponent card, bool isOpen)
    {
        SetStep(card, "answers", isOpen, isNext: isOpen);
        SetStep(card, "下一页", null, isNext: !isOpen);
        card.Show("tipBtn", isOpen);
    }

    /// <summary>The buttons below a card: the next step is the one that stands out.</summary>
    private static void SetStep(UiComponent card, string name, bool? isEnabled, bool? isNext)
    {
        if (card.GetChild(name) is UiComponent button)
        {
            button.SetControllerIndex("step", isNext == true ? On : Off);
            if (isEnabled is { } enabled)
            {
                button.SetControllerIndex("enableCtrl", enabled ? On : Off);
                button.IsTouchable = enabled;
            }
        }
    }

    private void RefrashChangePageBtnEvent(UiComponent card)
    {
        bool isLast = _page >= Questions.Count;
        bool canSubmit = isLast && !Keeper.IsWrongOnly;
        card.On("answers", OnClickCheckAnswerBtnEvent);
        card.On("上一页", () => ChangeToView(_page - 2));
        SetStep(card, "上一页", _page > 1, null);
        card.GetChild("下一页")!.Text = canSubmit ? "交卷" : "下一题";
        card.On("下一页", canSubmit ? Submit : () => ChangeToView(_page));
        SetStep(card, "下一页", !isLast || canSubmit, CurrentAnswer is { isShowAs: true });
    }

    private void OnClickCheckAnswerBtnEvent()
    {
        if (CurrentAnswer is not { } answer || (IsNeedling && answer.correctNeedleDepth == 0))
        {
            ((UiComponent)Page.GetChild("ACUTipText")!).Write("title", "当前题目未完成");
            Page.SetControllerIndex("noChooseCtrl", On);
            return;
        }

        SendMessageInScene(FunctionID.Rotation, SceneMessageCMD.Open, null);
        TellOperation(SceneMessageCMD.AcuZhenRotClose);
        TellOperation(SceneMessageCMD.CheckCorrentAnswer);
        SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuTeachOpen, false);
    }

    private void TurnTip(UiComponent card, bool isOn)
    {
        UiController step = card.GetController("Step")!;
        isTipOpen = isOn;
        if (isOn)
        {
            steplistIndex = step.SelectedIndex;
            step.SelectedIndex = Off;
            ShowAcuTipContent(card);
            return;
        }

        card.SetControllerIndex("ShowAcuTip", Off);
        step.SelectedIndex = steplistIndex;
    }

    /// <summary>While the point is sought the tip tells where it lies, else why the answer is right.</summary>
    private void ShowAcuTipContent(UiComponent card)
    {
        if (IsDrawing && CurrentAnswer is not { isShowAs: true })
        {
            card.SetControllerIndex("ShowAcuTip", On); // each of its steps has written its own
            return;
        }

        WriteTip(card, IsNeedling && currentStep == 0 && CurrentAnswer is not { isShowAs: true }
            ? KeltoAcuSubmodelDefined.QueryDingWeiBySmName(CurrentQuestion?.correct ?? "")
            : WithNeedle(CurrentQuestion, CurrentQuestion?.questionAnalysis ?? ""));
        card.SetControllerIndex("ShowAcuTip", On);
    }

    private void WriteTip(UiComponent card, string text)
    {
        tipText = text;
        UiList rows = card.GetChild<UiList>("AcuTipList")!;
        rows.ItemRenderer = (_, row) => row.Text = text;
        rows.ItemCount = 1;
        rows.ScrollPane?.ScrollTop();
    }
}
