/*
 * Checks that a failure in one piece of work is written to the world's log and does not stop the
 * others. The tests cover tasks that nobody awaits, listeners of the world's events, and the steps
 * of Guard.Each. Each test reads world.Log.Errors, where a line begins with a name or item,
 * followed by the exception's type and message.
 */
namespace Kelto.Engine.Tests;

public sealed class GuardTests
{
    [Fact]
    public async Task WorkThatNobodyAwaitsFailsWithALine()
    {
        using var world = new World();
        var late = new TaskCompletionSource();
        Guard.Follow("early", Task.FromException(new InvalidDataException("first")));
        Guard.Follow("late", late.Task);
        Guard.Follow("cancelled", Task.FromCanceled(new CancellationToken(canceled: true)));
        Guard.Follow("fine", Task.CompletedTask);
        // This task fails after Guard has begun to follow it, unlike the early one, which had
        // failed before.
        late.SetException(new InvalidDataException("second"));
        // The lines may arrive later from another thread, so this waits up to 500 times 10 ms. The
        // cancelled and the finished task must add none.
        for (int i = 0; i < 500 && world.Log.Errors.Count() < 2; i++)
        {
            await Task.Delay(10);
        }

        Assert.Equal(["early: InvalidDataException: first", "late: InvalidDataException: second"],
            world.Log.Errors.Select(line => line.Split('\n')[0]));
    }

    [Fact]
    public void WhatTheWorldTellsReachesAllWhoListen()
    {
        var heard = new List<string>();
        // Not in a using, because the test disposes the world itself to raise Quit.
        var world = new World();
        void Listen(Action<Action> add, string what)
        {
            // The failing listener is added first; in a plain event call its exception would keep
            // the second from being reached.
            add(() => throw new InvalidOperationException(what));
            add(() => heard.Add(what));
        }

        Listen(listener => world.Frame.LayoutDue += listener, "layout");
        Listen(listener => world.Screen.Resized += listener, "size");
        Listen(listener => world.FocusChanged += _ => listener(), "focus");
        Listen(listener => world.Quit += listener, "quit");
        world.Frame.Run(0.01f);
        world.Screen.Resize(10, 20);
        world.Focus(true);
        world.Dispose();
        Assert.Equal(["layout", "size", "focus", "quit"], heard);
        Assert.Equal(4, world.Log.Errors.Count());
    }

    [Fact]
    public void EachTakesItsStepAfterAnotherFailed()
    {
        using var world = new World();
        List<string> all = ["a", "b", "c"];
        var done = new List<string>();
        Guard.Each(all, one =>
        {
            // Removing items during the walk checks that Each copes with a list that shrinks under
            // it.
            all.Remove(one);
            // For "b" the throw comes before Add is called, so it is missing from the list.
            done.Add(one == "b" ? throw new InvalidOperationException("no") : one);
        });
        Assert.Equal(["a", "c"], done);
        Assert.StartsWith("b: InvalidOperationException: no", Assert.Single(world.Log.Errors));
    }
}
