/*
 * Keeps a playing timeline between a start and an end time by checking it from a repeating timer.
 * AnimPlay stores the check and registers the timer, and AnimPlayEvent runs the check at each
 * tick. Pausing, stopping or reaching the end of a single run drops both. An instance holds one
 * check, so it watches one player at a time.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Plays a range of a timeline in the older views.</summary>
public abstract class AnimBaseCtrl
{
    private const string TimerName = "AnimPlayEvent";
    private const float Period = 0.02f;
    private Action? _judgeAction;

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    public void AnimPlay(TimelinePlayer player, float startTime, float endTime, bool isLoop, bool pauseAtEndFrame)
    {
        player.Time = startTime;
        player.Play();
        _judgeAction = () =>
        {
            if (player.Alive() is null)
            {
                Stop(); // the view has gone with its templates
            }
            else if (player.Time >= endTime || !player.IsPlaying)
            {
                // For a range of 2 to 5, a single run rests at 5 with pauseAtEndFrame and at 2
                // without it; a loop returns to 2 either way.
                player.Time = isLoop || !pauseAtEndFrame ? startTime : endTime;
                if (isLoop)
                {
                    player.Play();
                }
                else
                {
                    player.Pause();
                    Stop();
                }
            }
        };
        Timers.registerCycletimeTimer(TimerName, Period, AnimPlayEvent);
    }

    /// <summary>
    /// A tick that comes after Stop finds no check and does nothing.
    /// </summary>
    public void AnimPlayEvent() => _judgeAction?.Invoke();

    public static void AnimEvaluate(TimelinePlayer player, float time)
    {
        player.Time = time;
        player.Evaluate();
    }

    public void AnimPause(TimelinePlayer player)
    {
        player.Pause();
        Stop();
    }

    public void AnimStop(TimelinePlayer player)
    {
        player.Stop();
        Stop();
    }

    private void Stop()
    {
        _judgeAction = null;
        Timers.cancelCycletimeTimer(TimerName);
    }
}
