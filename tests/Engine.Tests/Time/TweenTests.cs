/*
 * Checks tweens and sequences of them by running frames and then reading the place they move. The
 * tests cover steps added while a sequence runs, a target that is destroyed, pausing and killing,
 * and the direction of a turn. Easing.Linear is set where a value is read midway, so that it can
 * be worked out from the elapsed time.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly World world = new();
    private readonly Place place = new SceneObject("a").Place;

    public void Dispose() => world.Dispose();

    [Fact]
    public void WhatAStepAddsAtItsEndBelongsToTheSequence()
    {
        bool isDone = false;
        var moves = new TweenSequence(place);
        // The move is inserted from the callback that ends the scaling, when the sequence has
        // nothing else left. The sequence must take it up before it counts itself as done.
        moves.Append(0.5f, () => Tween.Scale(place, new Vector3(2), 0.5f).Then(
                () => moves.Insert(0.5f, 0.5f, () => Tween.Move(place, Vector3.UnitX, 0.5f))))
            .Then(() => isDone = true);
        world.Frame.RunMany(32);
        Assert.Equal(new Vector3(2), place.LocalScale);
        Assert.False(isDone);
        world.Frame.RunMany(32); // a second, and a frame for each of its two steps
        Assert.Equal(Vector3.UnitX, place.Position);
        world.Frame.RunMany(2);
        Assert.True(isDone);
    }

    [Fact]
    public void ATweenWhoseTargetGoesEndsSilently()
    {
        bool isDone = false;
        Tween tween = Tween.Move(place, Vector3.UnitX, 0.1f).Then(() => isDone = true);
        place.Object.DestroyNow();
        world.Frame.RunMany(20);
        Assert.True(tween.IsDone);
        // The tween counts as done, but its Then callback must not run, as it might use the
        // destroyed target.
        Assert.False(isDone);
    }

    [Fact]
    public void PausedTweensWaitAndKilledOnesStayWhereTheyAre()
    {
        Tween.Move(place, new Vector3(10, 0, 0), 1).Ease(Easing.Linear);
        world.Frame.RunMany(5, 0.1f);
        Tween.PauseAll(place);
        world.Frame.RunMany(5, 0.1f);
        // Five frames of 0.1 s at 10 units a second give 5; the five paused frames add nothing.
        Assert.Equal(5, place.Position.X, 3);
        Tween.PauseAll(place, false);
        world.Frame.Run(0.1f);
        Tween.Kill(place);
        world.Frame.RunMany(5, 0.1f);
        // One more frame after the pause gives 6, and killing the tween neither finishes the move
        // nor takes it back.
        Assert.Equal(6, place.Position.X, 3);
    }

    [Fact]
    public void RotationTakesTheShortestWay()
    {
        place.LocalEuler = new Vector3(0, 350, 0);
        Tween.Rotate(place, Angles.FromEuler(0, 10, 0), 1).Ease(Easing.Linear);
        world.Frame.RunMany(5, 0.1f);
        // From 350 to 10 degrees the short way is 20 degrees through 0, so halfway lies at 0; the
        // long way would be at 180. A reading such as 359.95 is taken as -0.05.
        Assert.InRange(place.Euler.Y is > 180 and var y ? y - 360 : place.Euler.Y, -0.1f, 0.1f);
    }
}
