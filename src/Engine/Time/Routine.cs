using System.Collections;

namespace Kelto.Engine;

/// <summary>Something that a routine can wait for.</summary>
public interface IPending
{
    bool IsDone { get; }

    /// <summary>Called when the waiting routine is stopped: work under way is let go, no callback follows.</summary>
    void Abandon()
    {
    }
}

/// <summary>A running routine. Wait for it by yielding it; stop it through its component.</summary>
public sealed class Routine : IPending
{
    private readonly Stack<IEnumerator> calls = new();

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        Steps = steps;
        calls.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    internal IEnumerator Steps { get; }

    internal bool WaitsForEndOfFrame => Waiting is EndOfFrame;

    /// <summary>The frame of the newest step: a routine goes on once a frame, also in the frame of its start.</summary>
    internal long SteppedIn { get; private set; } = -1;

    private IPending? Waiting { get; set; }

    internal void Stop()
    {
        if (IsDone)
        {
            return;
        }

        IsDone = true;
        if (Waiting is not Routine)
        {
            Waiting?.Abandon(); // a routine that is waited for by its handle runs on
        }

        while (calls.TryPop(out IEnumerator? steps))
        {
            (steps as IDisposable)?.Dispose();
        }
    }

    /// <summary>Goes on to the next wait, through finished and newly called routines.</summary>
    internal void Step()
    {
        if (IsDone || Waiting is { IsDone: false })
        {
            return;
        }

        Waiting = null;
        SteppedIn = Owner.World.Clock.FrameCount;
        try
        {
            while (!IsDone && calls.TryPeek(out IEnumerator? steps))
            {
                if (!steps.MoveNext())
                {
                    Leave(steps);
                    continue;
                }

                if (steps.Current is IEnumerator called)
                {
                    calls.Push(called);
                    continue;
                }

                Waiting = steps.Current as IPending;
                return;
            }
        }
        catch (Exception failure)
        {
            Log.Error($"{Owner}: {failure.GetType().Name}: {failure.Message}\n{failure.StackTrace}");
            Stop();
        }

        IsDone = true;
    }

    private void Leave(IEnumerator finished)
    {
        if (calls.Count > 0 && calls.Peek() == finished)
        {
            calls.Pop();
        }
    }
}
