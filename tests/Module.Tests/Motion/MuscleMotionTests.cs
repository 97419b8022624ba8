/*
 * Checks a muscle motion in the view: on which side it is shown, which angle it tells at a given
 * time, and whether pausing and playing work. Both tests go through Open, which opens the scene
 * for one muscle and returns the view once it plays. They differ in the muscle alone, as the
 * motion is the same.
 */
namespace Kelto.Module.Tests;

public sealed class MuscleMotionTests
{
    private const string Bending = "DA0100001";

    /// <summary>The motion is made for the right side; a muscle of the left one turns it round.</summary>
    [Theory]
    [InlineData("GuErTouJi_L_01", true)]
    [InlineData("GuErTouJi_R_01", false)]
    public void ALeftMuscleShowsTheMotionMirrored(string muscle, bool isMirrored)
    {
        using var body = new OpenBody();
        AnimationModelView view = Open(body, muscle);
        // A negative X scale is what mirrors the figure. The definition has to say the same, as it
        // is asked separately.
        Assert.Equal(isMirrored, view.ModelOperatorHandle!.newSceneObject.Place.LocalScale.X < 0);
        Assert.Equal(isMirrored, view.GetAnimInfoDefinition()!.IsMirror);
    }

    [Fact]
    public void ItPlaysAndTellsTheAngle()
    {
        using var body = new OpenBody();
        AnimationModelView view = Open(body, "GuErTouJi_R_01");
        Assert.True(view.IsPlaying);
        Assert.EndsWith("#0°", view.GetDyRangeName(0));
        // The angle rises from 0° to 135° at 1.5 and is back at 0° by 3.9.
        Assert.EndsWith("#135°", view.GetDyRangeName(1.5f));
        Assert.EndsWith("#0°", view.GetDyRangeName(3.9f));
        // A time outside the motion has no angle, but the '#' stays, so that splitting the text
        // there still gives two parts.
        Assert.Equal("#", view.GetDyRangeName(99));
        body.Do(view.AnimPause);
        Assert.False(view.IsPlaying);
        body.Do(() => view.AnimPlay(0.5f));
        Assert.True(view.IsPlaying);
        Assert.True(body.IsShown("Am_GuErTouJi_R_01"));
        Assert.False(view.GetModelByName("Am_GuZhiJi_R")!.isActive, "antagonists start hidden");
    }

    /// <summary>
    /// The wait asks for the scene as well as the view, so that a view which was already playing is
    /// not taken for the new one.
    /// </summary>
    private static AnimationModelView Open(OpenBody body, string muscle)
    {
        body.Do(() => SceneManagement.Open(new MuscleMotionScene(Bending, muscle, PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        body.Until(() => body.Scene is MuscleMotionScene && body.View is AnimationModelView { IsPlaying: true }, "the motion plays");
        body.Rest();
        return (AnimationModelView)body.View;
    }
}
