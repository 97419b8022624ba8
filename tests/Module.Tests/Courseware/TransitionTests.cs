/*
 * Checks the effects of a page change. Create picks one by its name, Init ties it to camera, old
 * picture and callback, and Execute starts it. While it runs camera.Through is set, and the shared
 * counter ends shows how often the callback came.
 */
using Kelto.Engine;
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class TransitionTests : IDisposable
{
    private readonly World world = new();
    private readonly Texture old = new(1, 1, [0, 0, 0, 255]);
    private int ends;

    public void Dispose() => world.Dispose();

    /// <summary>What doesn't exist fades.</summary>
    [Theory]
    [InlineData("Wipe", typeof(WipeTransitionEffect))]
    [InlineData("Curtain", typeof(FadeTransitionEffect))]
    [InlineData("", typeof(FadeTransitionEffect))]
    public void ATransitionLastsAsLongAsItSaysAndEndsOnce(string effect, Type expected)
    {
        Camera camera = new SceneObject().Add<Camera>();
        BaseTransitionEffect made = Begin(camera, effect);
        Assert.IsType(expected, made);
        // The duration is 500 milliseconds: after 0.4 seconds the effect still runs, after 0.6 it
        // is over.
        world.Frame.Run(0.4f);
        Assert.NotNull(camera.Through);
        Assert.Equal(0, ends);
        world.Frame.Run(0.2f);
        Assert.Null(camera.Through);
        // Skipping an effect that is over must not report the end a second time.
        made.Skip();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void ThePageChangeGoesOnWhenItsCameraHasGone()
    {
        Camera camera = new SceneObject().Add<Camera>();
        BaseTransitionEffect made = BaseTransitionEffect.Create(new XmlTransition { effect = "Fade" });
        made.Init(camera, old, new XmlTransition { duration = 500 }, () => ends++);
        // The camera goes between Init and Execute. The callback must still come, as the page
        // change goes on from there.
        camera.Object.DestroyNow();
        made.Execute();
        Assert.Equal(1, ends);
    }

    private BaseTransitionEffect Begin(Camera camera, string effect)
    {
        var record = new XmlTransition { effect = effect, duration = 500 };
        BaseTransitionEffect made = BaseTransitionEffect.Create(record);
        made.Init(camera, old, record, () => ends++);
        made.Execute();
        return made;
    }
}
