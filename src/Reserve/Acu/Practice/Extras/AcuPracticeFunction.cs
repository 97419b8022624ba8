using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Leads through one needling without a paper: choose a needle, set its depth, tilt it, done.
/// In the program <see cref="AcuExamUIFunction"/> leads through a paper.
/// </summary>
/// <param name="view">The practice's view, which needs the operation of needling too.</param>
/// <param name="fid">Any free number.</param>
/// <param name="examOptionMode">As the scene's other functions get it; there is nothing to ask here.</param>
/// <param name="defaultActive">Whether messages are heard from the start.</param>
public sealed class AcuPracticeFunction(BaseModelView view, FunctionID fid, ExamOptionMode examOptionMode, bool defaultActive)
    : BaseModelFunction(view, fid, defaultActive)
{
    private const int Tilting = 3;
    private const int Tilted = 4;

    /// <summary>How far each step has come, in percent.</summary>
    private static readonly float[] progress = [16.6f, 33.2f, 49.8f, 66.4f, 83, 100];

    private UiSlider slider = null!;
    private UiSlider shenduSlider = null!;

    public ExamOptionMode Mode { get; } = examOptionMode;

    /// <summary>Cun; 0 until a needle is chosen.</summary>
    public float CurrentMaxValue { get; private set; }

    public int CurrentIndex { get; private set; }

    private UIGcomponentAgent? CurrentGcomponent { get; set; }

    private UiComponent Page => CurrentGcomponent!.TargetPanel;

    public override void UiInstance(bool isHorizontal) => CurrentGcomponent =
        UiManager.CreateGcomponentAgent(this, "AcuPractice", "AcuPractice", true, UIDisplayArea.Null, 20, AnchorPoint.Null);

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        slider = Page.GetChild<UiSlider>("slider")!;
        slider.Value = 25;
        shenduSlider = Page.GetChild<UiSlider>("shenduSlider")!;
        shenduSlider.OnChanged.Add(ChangeDepth);
        UiList zhenList = Page.GetChild<UiList>("zhenList")!;
        zhenList.OnClickItem.Add(context => ChooseNeedle(zhenList.GetChildIndex((UiObject)context.Data!)));
        Page.On("netBtn", NextStep);
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    /// <summary>The depth in cun.</summary>
    public float GetProgress() => CurrentMaxValue * ((float)shenduSlider.Value / 100);

    private void ChooseNeedle(int needle)
    {
        Log.Info($"Clicked item index: {needle}");
        if (needle < Needles.Lengths.Length)
        {
            CurrentMaxValue = Needles.Lengths[needle];
            Page.Write("minValueText", "0寸");
            Page.Write("maxValueText", string.Create(CultureInfo.InvariantCulture, $"{CurrentMaxValue}寸"));
        }

        Tell(FunctionID.AcuExamOperation, SceneMessageCMD.AcuChangeZhen, needle);
        ChangeDepth();
    }

    private void ChangeDepth()
    {
        float depth = GetProgress();
        shenduSlider.GetChild("grip")!.Text = depth.ToString("F1", CultureInfo.InvariantCulture);
        Tell(FunctionID.AcuExamOperation, SceneMessageCMD.AcuZhenDepthValue, depth);
    }

    private void NextStep()
    {
        CurrentIndex++;
        if (CurrentIndex >= progress.Length)
        {
            return;
        }

        Page.SetControllerIndex("c1", CurrentIndex);
        slider.Value = progress[CurrentIndex];
        switch (CurrentIndex)
        {
            case Tilting:
                Tell(FunctionID.Rotation, SceneMessageCMD.Close);
                Tell(FunctionID.AcuExamOperation, SceneMessageCMD.AcuZhenRot);
                break;
            case Tilted:
                Tell(FunctionID.Rotation, SceneMessageCMD.Open);
                Tell(FunctionID.AcuExamOperation, SceneMessageCMD.AcuZhenRotClose);
                break;
            case > Tilted:
                Tell(FunctionID.AcuExamOperation, SceneMessageCMD.AcuCloseDingwei);
                break;
        }
    }

    private void Tell(FunctionID target, SceneMessageCMD message, object? para = null) => SendMessageInModelView(target, message, para);
}
