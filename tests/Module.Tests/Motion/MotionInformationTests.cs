/*
 * Opens one motion for a right and for a left muscle and checks what AnimModelMessageFunctionV2
 * tells a page about it. The function is started on the playing view and answers through two
 * events, which fill local variables. The menu titles, the first moving muscle and the series are
 * then read from these.
 */
namespace Kelto.Module.Tests;

public sealed class MotionInformationTests
{
    /// <summary>The names are those of the side that is seen, also where the motion was made for the other one.</summary>
    [Theory]
    [InlineData("GuErTouJi_R_01", "右股二头肌长头")]
    [InlineData("GuErTouJi_L_01", "左股二头肌长头")]
    public void APageGetsTheTextTheMusclesAndTheSeries(string muscle, string chinese)
    {
        using var body = new OpenBody();
        body.Do(() => SceneManagement.Open(new MuscleMotionScene("DA0100001", muscle, PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        body.Until(() => body.View is AnimationModelView { IsPlaying: true }, "the motion plays");
        ModelDetailData? told = null;
        List<Animation> series = [];
        body.Do(() =>
        {
            var panel = new AnimModelMessageFunctionV2(body.View, FunctionID.ModelMessage, true);
            panel.Start();
            // Both handlers are attached before the data is loaded, and the assertions follow
            // without a further wait, so the answers have to come within this call.
            panel.ShowModelDetail += detail => told = detail;
            panel.InitData += motions => series = motions;
            panel.WaitForUIInstanceAndDataLoad();
        });
        Assert.Equal(["简介", "原动肌", "协同肌", "拮抗肌"], told!.ModelMenuListData.Select(menu => menu.Name));
        var movers = (LabelListContent)told.ModelMenuListData[1].Data!;
        // The model name stays that of the right side in both cases; the Chinese name alone
        // changes its side.
        Assert.Equal(("Am_GuErTouJi_R_01", chinese), (movers.LabelList![0], movers.LabelChList![0]));
        Assert.Equal("DA0100001", Assert.Single(series).am_no);
    }
}
