using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Drawing a meridian goes in two steps: its points one after another, then its course.</summary>
public sealed partial class AcuExamUIFunction
{
    private const int Placing = 0;
    private const int Course = 1;
    private const int Placed = 2;

    private int drawingStep;

    /// <summary>Its place in the list.</summary>
    private int chosenPoint;

    /// <summary>How much room the sheet below the body takes: a question, one with its tip, a row of points, or nearly none.</summary>
    private enum SheetFit
    {
        Full,
        Tipped,
        Explained,
        Points,
        Course,
    }

    /// <summary>The meridian's points in their order: what each is called and where it lies.</summary>
    public Dictionary<string, (string Name, string DingWei)> QiuInfo { get; private set; } = [];

    /// <summary>The points that have a place already, by what they are called.</summary>
    public Dictionary<string, SceneObject> acuPointBalls { get; private set; } = [];

    private bool IsDrawing => _questionType == QuestionType.AcuMeridian;

    private UiList DrawingSteps => Page.GetChild<UiList>("n118")!;

    private void PrepareDrawing()
    {
        if (!IsDrawing)
        {
            return;
        }

        Page.SetControllerIndex("paper", On);
        DrawingSteps.OnClickItem.Set(context => OnChangeHXStepList(DrawingSteps.GetChildIndex((UiObject)context.Data!)));
        UiController clear = Page.GetController("ClearRecordTip")!;
        CloseByBackKey(clear);
        clear.OnChanged.Add(() => SetCameraOcclusion(clear.SelectedIndex == On));
        var question = (UiComponent)Page.GetChild("clearing")!;
        question.On("cancel", () => clear.SelectedIndex = Off);
        question.On("ok", () =>
        {
            clear.SelectedIndex = Off;
            ClearRecordOnClick();
        });
    }

    private void PrepareDrawing(UiComponent card)
    {
        if (!IsDrawing)
        {
            return;
        }

        card.SetControllerIndex("paper", UiManager.IsHorizontal ? 2 : 1);
        card.GetController("ShowAcuTip")!.OnChanged.Set(() => FitSheet(card));
        if (CurrentAnswer is not { isShowAs: true })
        {
            Page.SetControllerIndex("AcuPractice", Placed);
            FillPoints(card);
            ShowDrawingStep(card);
        }

        FitSheet(card);
    }

    private void TakePoints(Dictionary<string, (string Name, string DingWei)> points)
    {
        QiuInfo = points;
        if (Card is { } card && IsDrawing)
        {
            chosenPoint = 0;
            FillPoints(card);
            OnChangeHXStepList(Placing);
        }
    }

    private void FillPoints(UiComponent card)
    {
        UiList list = card.GetChild<UiList>("MeridianList")!;
        list.ItemRenderer = (index, row) => row.Text = QiuInfo.Values.ElementAt(index).Name;
        list.ItemCount = QiuInfo.Count;
        list.OnClickItem.Set(_ => OnClickMeridianItem(card));
        list.SelectedIndex = QiuInfo.Count > 0 ? chosenPoint : -1;
        list.ScrollToView(chosenPoint);
    }

    /// <summary>The next touch of the body places this point.</summary>
    private void OnClickMeridianItem(UiComponent card)
    {
        chosenPoint = card.GetChild<UiList>("MeridianList")!.SelectedIndex;
        ShowPoint(card);
        if (QiuInfo.Values.ElementAtOrDefault(chosenPoint) is { Name: { } name })
        {
            TellOperation(SceneMessageCMD.AcuPointName, name);
            kelto_log.kelto_write_log($"请定位穴位:{name}");
        }
    }

    private void ShowPoint(UiComponent card)
    {
        if (QiuInfo.Values.ElementAtOrDefault(chosenPoint) is { Name: { } name } point)
        {
            card.Write("title", name);
            WriteTip(card, point.DingWei);
            UpdateItemStates(card);
        }
    }

    private void UpdateItemStates(UiComponent card)
    {
        UiList list = card.GetChild<UiList>("MeridianList")!;
        for (int i = 0; i < list.ChildCount; i++)
        {
            var item = (UiComponent)list.GetChildAt(i);
            item.SetControllerIndex("state", i != list.SelectedIndex && acuPointBalls.ContainsKey(item.Text ?? "") ? Placed : Off);
        }
    }

    /// <summary>After the last point, if none was passed over, the course follows.</summary>
    private void SelectNextItem(Dictionary<string, SceneObject> placed)
    {
        if (Card is not { } card)
        {
            return;
        }

        acuPointBalls = placed;
        UiList list = card.GetChild<UiList>("MeridianList")!;
        if (list.SelectedIndex < QiuInfo.Count - 1)
        {
            list.SelectedIndex++;
            OnClickMeridianItem(card);
            list.ScrollToView(list.SelectedIndex);
        }
        else if (QiuInfo.Values.All(point => placed.ContainsKey(point.Name)))
        {
            OnChangeHXStepList(Course);
        }

        UpdateItemStates(card);
    }

    private void OnChangeHXStepList(int step)
    {
        if (Card is not { } card)
        {
            return;
        }

        drawingStep = step;
        ShowDrawingStep(card);
        if (step == Placing)
        {
            OnClickMeridianItem(card);
        }

        SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuTeachOpen, step != Placing);
        TellOperation(SceneMessageCMD.AcuMeridianMode, step);
        FitSheet(card);
    }

    private void ShowDrawingStep(UiComponent card)
    {
        for (int i = 0; i < DrawingSteps.ChildCount; i++)
        {
            ((UiComponent)DrawingSteps.GetChildAt(i)).SetControllerIndex("state", i == drawingStep ? Now : i < drawingStep ? Done : ToCome);
        }

        card.SetControllerIndex("AcuMeridian", drawingStep == Placing ? On : Off);
        if (drawingStep == Placing)
        {
            ShowPoint(card);
        }
        else
        {
            card.Write("title", $"请描绘({CurrentQuestion?.title})");
            WriteTip(card, CurrentQuestion?.questionAnalysis ?? "");
        }
    }

    /// <summary>Leaves the body as much of an upright window as it can.</summary>
    private void FitSheet(UiComponent card)
    {
        if (!IsDrawing)
        {
            return;
        }

        bool isJudged = CurrentAnswer is { isShowAs: true };
        bool isTipShown = card.GetController("ShowAcuTip")!.SelectedIndex == On;
        SheetFit fit = UiManager.IsHorizontal || isJudged ? SheetFit.Full
            : drawingStep == Placing ? isTipShown ? SheetFit.Tipped : SheetFit.Points
            : isTipShown ? SheetFit.Explained : SheetFit.Course;
        if (isJudged)
        {
            card.SetControllerIndex("AcuMeridian", Off);
        }

        Page.SetControllerIndex("fit", (int)fit);
        card.SetControllerIndex("fit", (int)fit);
    }

    /// <summary>Begins the drawing anew.</summary>
    private void ClearRecordOnClick()
    {
        Questions.ForEach(question => question.userSelectInfo = null);
        isSubmit = false;
        acuPointBalls = [];
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.Reset, null);
        SendMessageInScene(FunctionID.All, SceneMessageCMD.ClearPenHandwriting, null);
        ChangeToView(0);
    }
}
