/*
 * Shows the result of a finished training as a popup with two ways on. Show opens the scene, the
 * scene makes the page function, and the panel fills in the figures and binds its buttons to that
 * function. Either button closes the scene and hands on the callback that the caller gave for it.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>After the last round: what was done, and whether to do it again.</summary>
public sealed class TrainDoneScene(TrainDefined training, Action again, Action leave) : PageScene(nameof(TrainDoneScene), "0")
{
    public static void Show(TrainDefined training, Action again, Action leave) =>
        SceneManagement.Open(new TrainDoneScene(training, again, leave), AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new TrainDoneFunction(this, training, again, leave);

    /// <summary>The question has to be answered.</summary>
    protected override ExitSceneFunction? MakeExit() => null;
}

public sealed class TrainDoneFunction(BaseKeltoScene scene, TrainDefined training, Action again, Action leave)
    : PageFunction(scene, "VideoPlayer", "TrainDone")
{
    public TrainDefined Training => training;

    protected override bool FillsWindow => true;

    public void Again() => SceneManagement.instance.RemoveThen(Scene, again);

    public void Leave() => SceneManagement.instance.RemoveThen(Scene, leave);
}

[CustomGComponent("VideoPlayer", "TrainDone")]
public sealed class TrainDoneFgui : GPanel<TrainDoneFunction>
{
    [BindingPath]
    private readonly UiComponent _content = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // The figures are read from the live session, which FirstStartPlay sets back to zero when
        // the training is done again.
        TrainDefined training = BindingFunction.Training;
        _content.GetChild("_time")!.Text = TrainViewComponent.ClockText(training.playerTime);
        _content.GetChild("_actions")!.Text = training.totalAnimNum.ToString(System.Globalization.CultureInfo.InvariantCulture);
        // A plan with 0 rounds is still trained once, so it shows 1/1 and not 1/0.
        _content.GetChild("_rounds")!.Text = $"{training.currentRound}/{Math.Max(training.totalRound, 1)}";
        _content.GetChild("_again")!.OnClick.Set(BindingFunction.Again);
        _content.GetChild("_leave")!.OnClick.Set(BindingFunction.Leave);
    }
}
