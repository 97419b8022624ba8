/*
 * Leads a needling question through its steps and keeps the chosen needle, its depth and the
 * current step in fields, from which a card can be filled again at any time. PrepareSteps wires
 * the step list once; ChangeToView resets the steps before it draws a card. A tapped step goes
 * through OnChangeZCStepList, which moves the card, tells the operation and lets ShowNeedling
 * write needle, depth and angle. The guide walks through the same method, so its cards really
 * change the step below them.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Needling goes in three steps: the point, the needle with its depth, the angle. A guide explains them once.</summary>
public sealed partial class AcuExamUIFunction
{
    private const string GuideSeen = "AcuPoint";
    private const int ToCome = 0;
    private const int Now = 1;
    private const int Done = 2;

    private int currentStep;

    /// <summary>Of the chosen needle, in cun.</summary>
    private float needleDepth;

    public int CurrentSelectZhenIndex { get; private set; }

    /// <summary>-1 until a needle was chosen for the question.</summary>
    public int lastSelectedIndex { get; private set; } = -1;

    /// <summary>The length of the chosen needle, which no depth exceeds.</summary>
    public float CurrentMaxValue { get; private set; } = Needles.Lengths[0];

    private UiList Steps => Page.GetChild<UiList>("steplist")!;

    private void PrepareSteps()
    {
        Steps.OnClickItem.Set(context => OnChangeZCStepList(Steps.GetChildIndex((UiObject)context.Data!)));
        for (int button = 1; button <= 4; button++)
        {
            Page.On($"guideBtn{button}", GuideStepClick);
        }

        // While the guide is open, the back key ends it, which also marks it as seen.
        Scene.TakeBackKeyWhile($"guide{IndexNo}", () => Page.GetController("guide")!.SelectedIndex == On, EndGuide);
    }

    /// <summary>
    /// The list shows needle 0 as selected, but lastSelectedIndex stays -1, so the needle step
    /// still knows that nothing was chosen.
    /// </summary>
    private void ResetSteps()
    {
        (CurrentSelectZhenIndex, lastSelectedIndex, CurrentMaxValue, needleDepth) = (0, -1, Needles.Lengths[0], 0);
        ShowStep(0);
    }

    /// <summary>
    /// Only steps before the current one can show as done. At step 2, with an answer whose depth is
    /// still 0, step 0 is Done, step 1 ToCome and step 2 Now.
    /// </summary>
    private void ShowStep(int step)
    {
        currentStep = step;
        for (int i = 0; i < Steps.ChildCount; i++)
        {
            ((UiComponent)Steps.GetChildAt(i)).SetControllerIndex("state", i == step ? Now : i < step && IsDone(i) ? Done : ToCome);
        }
    }

    private bool IsDone(int step) => step == 0 ? CurrentAnswer is not null : CurrentAnswer is { correctNeedleDepth: > 0 };

    private void OnChangeZCStepList(int step)
    {
        // Without a card in view or a question nothing changes, and currentStep keeps its value.
        if (Card is not { } card || CurrentQuestion is not { } question)
        {
            return;
        }

        ShowStep(step);
        // With ShowAcuTip on, the card keeps its Step page and only steplistIndex takes the new
        // one. Both count one higher than the step: step 2 becomes 3.
        if (card.GetController("ShowAcuTip")!.SelectedIndex == On)
        {
            steplistIndex = step + 1;
        }
        else
        {
            card.SetControllerIndex("Step", step + 1);
        }

        // Only the angle step closes Rotation and opens the needle's own turning; going to another
        // step reverses both.
        bool isTilting = step == 2;
        SendMessageInScene(FunctionID.Rotation, isTilting ? SceneMessageCMD.Close : SceneMessageCMD.Open, null);
        TellOperation(isTilting ? SceneMessageCMD.AcuZhenRot : SceneMessageCMD.AcuZhenRotClose);
        // The first visit chooses needle 0, so the operation hears of a needle even if the user
        // never taps the list. Later visits keep needle and depth.
        if (step == 1 && lastSelectedIndex < 0)
        {
            ChangeZhenIndex(card, 0);
        }

        ShowNeedling(card, question);
        WriteTip(card, step == 0
            ? KeltoAcuSubmodelDefined.QueryDingWeiBySmName(question.correct ?? "")
            : WithNeedle(question, MethodOf(question)));
    }

    /// <summary>The needles, the depth of the chosen one, and its angle.</summary>
    private void ShowNeedling(UiComponent card, QuestionUserList question)
    {
        UiList needles = card.GetChild<UiList>("steplist")!;
        needles.SelectedIndex = CurrentSelectZhenIndex;
        needles.OnClickItem.Set(context => ChangeZhenIndex(card, needles.GetChildIndex((UiObject)context.Data!)));
        UiSlider depth = card.GetChild<UiSlider>("depthSlider")!;
        // The handler comes off while limits and value are written and returns afterwards, so that
        // a value restored here isn't taken for the user's and sent on.
        depth.OnChanged.Clear();
        depth.Write("minValue", "0寸");
        depth.Write("maxValus", string.Create(CultureInfo.InvariantCulture, $"{CurrentMaxValue}寸"));
        // The slider counts in percent of the needle: 0.75 on a length of 1.5 stands at 50.
        depth.Value = needleDepth * 100 / CurrentMaxValue;
        ShowDepth(depth);
        depth.OnChanged.Set(() => OnSliderValueChanged(depth));
        ShowAngle(card, question.userSelectInfo?.correctNeedleRotation ?? NeedleScore.Upright);
    }

    /// <summary>The needle's length is judged as well, and texts on the point don't tell it.</summary>
    private static string WithNeedle(QuestionUserList? question, string text) =>
        question?.zhenspec is { Length: > 0 } length ? $"针长{length}寸。{text}" : text;

    /// <summary>A point may be needled deeper than the needles of the practice go.</summary>
    private static string MethodOf(QuestionUserList question)
    {
        // Only the first depth in the text gives way to the question's own: "0.5-1" is written as
        // "0.5～1寸". Without zhendepth the text stays as it is.
        string method = KeltoAcuSubmodelDefined.QueryCaoZuoBySmName(question.correct ?? "");
        return question.zhendepth is { Length: > 0 } depth ? Depth().Replace(method, depth.Replace('-', '～') + "寸", 1) : method;
    }

    /// <summary>
    /// Takes a range such as "0.3～0.5寸" as one match, so that no half of it is left behind.
    /// </summary>
    [GeneratedRegex(@"[\d.]+(～[\d.]+)?寸")]
    private static partial Regex Depth();

    /// <summary>
    /// The depth falls back to 0 with each choice, and the fields are set first because
    /// ShowNeedling reads them.
    /// </summary>
    private void ChangeZhenIndex(UiComponent card, int needle)
    {
        (CurrentSelectZhenIndex, lastSelectedIndex, CurrentMaxValue, needleDepth) = (needle, needle, Needles.Lengths[needle], 0);
        ShowNeedling(card, CurrentQuestion!);
        TellOperation(SceneMessageCMD.AcuChangeZhen, needle);
    }

    /// <summary>What the user reads is what counts, to the hundredth.</summary>
    private void OnSliderValueChanged(UiSlider slider)
    {
        // With a length of 1.5, the slider at 42.5 gives 0.6375, kept, shown and sent as 0.64.
        needleDepth = MathF.Round(CurrentMaxValue * (float)slider.Value / 100, 2);
        ShowDepth(slider);
        kelto_log.kelto_write_log($"value:{needleDepth}");
        TellOperation(SceneMessageCMD.AcuZhenDepthValue, needleDepth);
    }

    private void ShowDepth(UiSlider slider) => slider.GetChild<UiText>("currentValue")!
        .SetVar("count", needleDepth == 0 ? "0" : needleDepth.ToString("0.00", CultureInfo.InvariantCulture)).FlushVars();

    private static void ShowAngle(UiComponent? card, float angle) =>
        card?.GetChild<UiText>("angelValue")?.SetVar("angel", angle.ToString("0.00", CultureInfo.InvariantCulture)).FlushVars();

    private void StartGuide()
    {
        if (IsNeedling && World.Current.Settings.GetInt(GuideSeen) == 0)
        {
            Page.SetControllerIndex("guide", On);
            SetCameraOcclusion(true);
        }
    }

    /// <summary>Each card of the guide stands over the step that it explains.</summary>
    private void GuideStepClick()
    {
        UiController guide = Page.GetController("guideStep")!;
        int next = guide.SelectedIndex + 1;
        if (next < guide.PageCount)
        {
            // A guide with more cards than there are steps leaves the step alone on the extra
            // ones.
            guide.SelectedIndex = next;
            if (next < Steps.ChildCount)
            {
                OnChangeZCStepList(next);
            }

            return;
        }

        EndGuide();
    }

    /// <summary>
    /// Going back to step 0 also reopens Rotation if the guide had reached the angle step.
    /// </summary>
    private void EndGuide()
    {
        Page.SetControllerIndex("guideStep", Off);
        Page.SetControllerIndex("guide", Off);
        OnChangeZCStepList(0);
        SetCameraOcclusion(false);
        World.Current.Settings.Set(GuideSeen, 1);
    }
}
