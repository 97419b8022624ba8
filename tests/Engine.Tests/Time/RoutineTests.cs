/*
 * Checks when routines take their steps and what ends them. A routine takes its first step inside
 * Run and later ones as the world's frames run, and the tests write into notes to show which steps
 * happened and in what order. Note(), which writes once a turn without end, serves as a counter of
 * turns. Awaited code is tested too, started through world.Posts and resumed by a frame.
 */
using System.Collections;

namespace Kelto.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> notes = [];
    /// <summary>
    /// Field initialisers run in the order they are written, so the world exists before this object
    /// is made.
    /// </summary>
    private readonly Plain owner = new SceneObject("owner").Add<Plain>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void AStoppedRoutineTakesItsNestedOneAndItsRequestAlongButNotOneThatItWaitsFor()
    {
        var request = new Pending();
        // Notes five times in all: once in Run and once in each of the four frames, two before the
        // stops and two after.
        Routine other = owner.Run(Note("other"));
        Routine outer = owner.Run(Steps());
        Routine waiter = owner.Run(WaitForOther());
        world.Frame.RunMany(2);
        owner.Stop(outer);
        // The waiter merely waits for a routine that was started on its own, so stopping it must
        // leave that one running. A nested enumerator or a pending request ends with its outer
        // routine.
        owner.Stop(waiter);
        world.Frame.RunMany(2);
        Assert.True(request.IsAbandoned);
        Assert.False(other.IsDone);
        Assert.Equal(["other", "other", "other", "other", "other"], notes);

        IEnumerator Steps()
        {
            yield return Inner();
            notes.Add("never");
        }

        IEnumerator Inner()
        {
            yield return request;
            notes.Add("never");
        }

        IEnumerator WaitForOther()
        {
            yield return other;
            notes.Add("never");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoutineEndsWithItsObjectAlsoOnASwitchedOffComponent(bool isOn)
    {
        owner.IsOn = isOn;
        // The first step is taken in Run even when the component is off, hence one note in both
        // cases.
        owner.Run(Note("a"));
        owner.Object.IsOn = false;
        world.Frame.RunMany(2);
        // Switching the object on again must not revive the routine.
        owner.Object.IsOn = true;
        world.Frame.RunMany(2);
        Assert.Equal(["a"], notes);
    }

    [Fact]
    public void TheEndOfTheFrameComesAfterDestructionAlsoWhenNothingIsDrawn()
    {
        // With this setting the single frame below goes undrawn, yet the end of the frame must
        // still come.
        world.Frame.DrawEvery = 10;
        var gone = new SceneObject("gone");
        owner.Run(Look());
        gone.Destroy();
        world.Frame.Run(0.01f);
        Assert.Equal(["True"], notes);

        IEnumerator Look()
        {
            yield return Wait.EndOfFrame;
            notes.Add($"{gone.IsGone}");
        }
    }

    [Fact]
    public async Task AwaitedCodeGoesOnInAFrameAfterTheSetterHasFinished()
    {
        var answer = new TaskCompletionSource();
        world.Posts.Call(() => _ = WaitForIt());
        // Sets the result from a pool thread. The waiting code must not go on there, but in the
        // next frame, after "set" is noted.
        await Task.Run(answer.SetResult);
        notes.Add("set");
        world.Frame.Run(0.01f);
        Assert.Equal(["set", "went on"], notes);

        async Task WaitForIt()
        {
            await answer.Task;
            notes.Add("went on");
        }
    }

    [Fact]
    public void AFailureEndsOnlyItsOwnTurn()
    {
        owner.Run(Fail());
        owner.Run(Note("a"));
        // The first routine throws in the first of these frames; the other still gets its turn in
        // both, which with its first step makes three notes.
        world.Frame.RunMany(2);
        Assert.Equal(["a", "a", "a"], notes);
        Assert.Single(world.Log.Errors);

        static IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
    }

    private IEnumerator Note(string text)
    {
        while (true)
        {
            notes.Add(text);
            yield return null;
        }
    }

    private sealed class Plain : Component;

    private sealed class Pending : IPending
    {
        /// <summary>
        /// Stays unfinished, so a routine waiting on it can end just by being stopped, which is
        /// what Abandon records.
        /// </summary>
        public bool IsDone => false;

        public bool IsAbandoned { get; private set; }

        public void Abandon() => IsAbandoned = true;
    }
}
