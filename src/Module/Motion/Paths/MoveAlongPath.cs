/*
 * Moves the target by a routine that runs on the path, setting progress in each frame and
 * switching the target off at the end.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sends an object along a path; it vanishes when it arrives.</summary>
public sealed class MoveAlongPath(TransPath path, SceneObject target, float duration)
{
    private float _progress;
    private Routine? move;
    private bool isPaused;

    /// <summary>From 0 to 1.</summary>
    public float progress
    {
        get => _progress;
        set
        {
            _progress = Math.Clamp(value, 0, 1);
            target.Alive()?.Place.Position = path.GetPosition(_progress);
        }
    }

    public void StartPath() => Go(progress, 1);

    /// <summary>
    /// Runs from the end of the path back to the progress held at the time of the call.
    /// </summary>
    public void StartRevertPath() => Go(1, progress);

    public void Pause() => isPaused = !isPaused;

    public void Finish()
    {
        path.Stop(move);
        target.Alive()?.IsOn = false;
    }

    private void Go(float from, float to)
    {
        path.Stop(move);
        target.Alive()?.IsOn = true;
        isPaused = false;
        move = path.Run(Steps(from, to));
    }

    private IEnumerator Steps(float from, float to)
    {
        // A pause adds no time but keeps the routine alive. A duration of 0 skips the loop and
        // arrives at once.
        for (float elapsed = 0; elapsed < duration; elapsed += isPaused ? 0 : path.World.Clock.FrameTime)
        {
            float left = 1 - (elapsed / duration);
            // Slows towards the end: at half the time, 1 - 0.5 * 0.5 = 0.75 of the way is done.
            progress = float.Lerp(from, to, 1 - (left * left));
            yield return null;
        }

        progress = to;
        Finish();
    }
}
