/*
 * Execute starts a routine that turns the model a little each frame; messages only set a flag,
 * which the routine checks before its next step, while the inherited Exit stops it without the
 * callback.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Turns the model about its middle until the user takes it in hand.</summary>
public sealed class LoopRotationAnimation(BaseModelView modelView) : DefaultRotationAnimation(modelView)
{
    /// <summary>Degrees a second.</summary>
    private const float _speed = 30;

    private bool _dirtyStop;

    public override void Execute(Action? onComplete)
    {
        // Clears a stop left by an earlier run, or Turn would end before its first step.
        _dirtyStop = false;
        Vector3 centre = default;
        if (Target is { } target && Guard.Run(this, () => centre = CalculateCenterInCameraView(_modelView)))
        {
            _routine = Tick.StartRoutineInvoke(Turn(target, centre, onComplete));
        }
        else
        {
            onComplete?.Invoke(); // labels wait for it
        }
    }

    public override void OnReceiveMessage(SceneMessageCMD cmd, object? param) =>
        _dirtyStop |= cmd is SceneMessageCMD.OneOperaStart or SceneMessageCMD.OneOperaEventEnd;

    private IEnumerator Turn(Place target, Vector3 centre, Action? onComplete)
    {
        while (!_dirtyStop)
        {
            if (target.Object.IsOnInTree)
            {
                // The step follows the frame's length: at 0.02 seconds it is 0.6 degrees, about
                // the world's upright axis.
                RotateAround(target, centre, Vector3.UnitY, _speed * World.Current.Clock.FrameTime);
                World.Current.Frame.MustDraw = true;
            }

            yield return null;
        }

        onComplete?.Invoke();
    }
}
