/*
 * Checks the slow turning of a model with simulated frames: Execute starts it, a touch message
 * stops it and runs the callback, and a view without a model runs the callback straight away.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Module.Courseware;

namespace Kelto.Module.Tests;

public sealed class ModelRotationTests : IDisposable
{
    private readonly ModelStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>A long first frame must not make it quicker, and a second run goes on as the first did.</summary>
    [Fact]
    public void TheModelTurnsThirtyDegreesASecondUntilItIsTouched()
    {
        AnatomyModelView view = stage.RunView(("A", new Vector3(0.2f, 0, 0)));
        view.ViewCamera = ModelStage.Camera;
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        int ends = 0;
        var loop = new LoopRotationAnimation(view);
        for (int run = 1; run <= 2; run++)
        {
            loop.Execute(() => ends++);
            // This half second is the long first frame. The next 0.1 seconds are measured alone:
            // 0.1 times 30 gives the 3 degrees.
            stage.World.Frame.Run(0.5f);
            Quaternion before = node.Rotation;
            stage.World.Frame.Run(0.1f);
            // The angle between two rotations is twice the arc cosine of their dot product. Abs is
            // needed because q and -q are the same rotation, and Clamp because a value rounded
            // above 1 would make Acos return NaN.
            float degrees = 2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(before, node.Rotation)), 0, 1)) * 180 / MathF.PI;
            Assert.Equal(3, degrees, 0.05f);
            loop.OnReceiveMessage(SceneMessageCMD.OneOperaStart, null);
            stage.World.Frame.RunMany(2);
            Assert.Equal(run, ends);
        }
    }

    /// <summary>Labels wait for the end of the movement.</summary>
    [Fact]
    public void AViewWithNothingToTurnIsDoneAtOnce()
    {
        AnatomyModelView view = stage.RunView();
        view.ViewCamera = ModelStage.Camera;
        bool isDone = false;
        new LoopRotationAnimation(view).Execute(() => isDone = true);
        Assert.True(isDone);
    }
}
