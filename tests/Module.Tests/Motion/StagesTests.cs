namespace Kelto.Module.Tests;

public sealed class StagesTests
{
    /// <summary>A stage plays alone, while slider and drags go on meaning the whole movement.</summary>
    [Fact]
    public void A_stage_plays_within_the_whole_movement()
    {
        using var body = new OpenBody();
        body.Do(() => SceneManagement.Open(new MotionAnalysisScene("DZFX0001", PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        body.Until(() => body.View is PhasesAnimationModelView { IsPlaying: true }, "the movement plays");
        var view = (PhasesAnimationModelView)body.View;
        Assert.Equal(["足跟着地", "支撑中期", "蹬地", "摆动期"], view.GetPhasesInfo().Select(stage => stage.AmChName));
        Assert.Equal(1, view.GetPhaseTimeRatios().Sum(), 0.001f);
        body.Do(() => view.ChangeStage(view.GetPhasesInfo()[1]));
        Assert.Equal("支撑中期", StageOf(view, 0.3f));
        Assert.Equal("摆动期", StageOf(view, 0.9f));

        string StageOf(PhasesAnimationModelView motion, float progress)
        {
            List<CacheMessageData> told = [];
            body.Do(() =>
            {
                told = new Listener(motion).CacheDataList;
                motion.DragAnimProgress(progress);
            });
            return ((string)told[0].para!).Split('#')[1];
        }
    }

    /// <summary>Comes too late to be started, so it keeps what it is told.</summary>
    private sealed class Listener(BaseModelView view) : BaseModelFunction(view, FunctionID.StageAnim, true);
}
