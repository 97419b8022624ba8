/*
 * Drives the split mode with pointer input and checks where the part of model A ends up. The
 * constructor builds a stage with two models, starts the function and then sends the message that
 * opens the mode, so a test begins with the mode open and nothing pulled yet. Tests speak in
 * screen points from ModelStage.Over, and Send turns each step of a gesture into one queued event
 * and one frame.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class SplitModeTests : IDisposable
{
    private readonly ModelStage stage = new();
    private readonly AnatomyModelView view;
    private readonly SplitModeFunction split;
    private readonly Place part;

    public SplitModeTests()
    {
        LateFrameEventController.Instance.Enter();
        view = stage.RunView(("A", default), ("B", new Vector3(0.5f, 0, 0)));
        split = new SplitModeFunction(view, FunctionID.SpliteMode, false);
        ModelStage.Start(split);
        part = view.GetModelByName("A")!.Place;
        Tell(SceneMessageCMD.OpenSplitMode);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_pulled_part_follows_the_finger_and_a_double_tap_puts_it_back()
    {
        Vector3 start = ModelStage.Over(part.Position);
        Drag(start, start + new Vector3(120, 40, 0));
        Vector3 now = ModelStage.Over(part.Position);
        Assert.True(Vector3.Distance(now, start + new Vector3(120, 40, 0)) < 0.5f, $"{start} to {now}");
        Assert.Equal(new Vector3(0.5f, 0, 0), view.GetModelByName("B")!.Place.LocalPosition);
        Press(now);
        Release(now);
        Press(now);
        Release(now);
        Assert.Equal(Vector3.Zero, part.LocalPosition);
    }

    [Fact]
    public void A_tap_moves_nothing_and_a_reset_brings_all_back()
    {
        Vector3 start = ModelStage.Over(part.Position);
        // Three units of travel count as a tap here, while the 200 units further down count as a
        // pull.
        Drag(start, start + new Vector3(3, 0, 0));
        Assert.Equal(Vector3.Zero, part.LocalPosition);
        // Half a minute's worth of input would not matter, but the next press would otherwise come
        // one frame after the last release.
        stage.World.Frame.RunMany(30);
        Drag(start, start + new Vector3(200, 0, 0));
        Assert.NotEqual(Vector3.Zero, part.LocalPosition);
        Tell(SceneMessageCMD.Reset);
        Assert.Equal(Vector3.Zero, part.LocalPosition);
    }

    private void Tell(SceneMessageCMD command) =>
        view.SendMessageInModelView(FunctionID.LeftMenu, FunctionID.SpliteMode, command, null);

    private void Drag(Vector3 from, Vector3 to)
    {
        Press(from);
        // The halfway point splits the way in two: a pull of 120 arrives as 60 and then 60.
        Send(InputKind.PointerMoved, (from + to) / 2);
        Send(InputKind.PointerMoved, to);
        Release(to);
    }

    private void Press(Vector3 at) => Send(InputKind.ButtonPressed, at);

    private void Release(Vector3 at) => Send(InputKind.ButtonReleased, at);

    private void Send(InputKind kind, Vector3 at)
    {
        stage.World.Input.Add(new InputEvent(kind) { Point = new Vector2(at.X, at.Y) });
        // One frame per event keeps a press and its release from falling into the same frame.
        stage.World.Frame.Run(1f / 60);
    }
}
