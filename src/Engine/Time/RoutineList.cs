/*
 * Steps the routines of one world in two passes over a shared list. Start runs a new routine to
 * its first wait at once; after that, Step takes those that don't wait for the end of the frame
 * and StepEndOfFrame those that do. Finished routines keep their place until StepEndOfFrame
 * removes them, so the indexes hold while a routine starts or stops others.
 */
using System.Collections;

namespace Kelto.Engine;

/// <summary>All running routines; each goes on once a frame, in the order of their start.</summary>
public sealed class RoutineList
{
    private readonly World world;
    private readonly List<Routine> running = [];

    internal RoutineList(World world) => this.world = world;

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsGone)
        {
            routine.Stop();
            return routine;
        }

        running.Add(routine);
        routine.Step();
        return routine;
    }

    internal void Stop(Routine? routine) => routine?.Stop();

    internal void Stop(Component owner, IEnumerator? steps) =>
        running.Find(routine => routine.Owner == owner && ReferenceEquals(routine.Steps, steps))?.Stop();

    internal void StopAllOf(Component owner)
    {
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].Owner == owner)
            {
                running[i].Stop();
            }
        }
    }

    internal void Step() => StepWhere(endOfFrame: false);

    internal void StepEndOfFrame()
    {
        StepWhere(endOfFrame: true);
        running.RemoveAll(static routine => routine.IsDone);
    }

    private void StepWhere(bool endOfFrame)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            Routine routine = running[i];
            // What has already stepped in this frame, as in Start, is passed over. The second pass
            // leaves that test out, since a routine may have reached its wait in this very frame.
            if (routine.WaitsForEndOfFrame == endOfFrame && (endOfFrame || routine.SteppedIn != world.Clock.FrameCount))
            {
                routine.Step();
            }
        }
    }
}
