/*
 * Adds a hold to each counted pass of CountUnit. FrameTick leaves the work to the base until the
 * film reaches keepIndex, then stops the film and lets Hold run the clock up to keepTimes.
 */
namespace Kelto.Module;

/// <summary>An action for some passes of its film, each held once at its hardest point.</summary>
public sealed class CountMinuteUnit : CountUnit
{
    public bool IsHolding { get; private set; }

    /// <summary>
    /// After a hold the film is still past keepIndex; without this mark it would be held again at
    /// once.
    /// </summary>
    private bool hasHeld;

    private double KeepTime => Number("keepTimes");

    public override void Resume()
    {
        // During a hold only the clock goes on; the base would start the film too early.
        if (IsHolding)
        {
            startTimer = true;
        }
        else
        {
            base.Resume();
        }
    }

    protected override void FrameTick()
    {
        if (IsHolding)
        {
            Hold();
            return;
        }

        base.FrameTick();
        if (startTimer && !hasHeld && KeepTime > 0 && _vp.IsPlaying && _vp.Time >= Number("keepIndex"))
        {
            (IsHolding, hasHeld, time) = (true, true, 0);
            _vp.Pause();
            _td.StartKeepAction?.Invoke();
        }
    }

    protected override void BeginPass()
    {
        base.BeginPass();
        hasHeld = false;
    }

    private void Hold()
    {
        if (!startTimer)
        {
            return;
        }

        float before = time;
        time += World.Clock.FrameTime;
        // Ticks on each new whole second but not at the end: keepTimes 3 ticks at 1 and 2.
        if (time >= KeepTime)
        {
            IsHolding = false;
            _td.EndKeepAction?.Invoke();
            _vp.Play();
        }
        else if ((int)before != (int)time)
        {
            _ap?.CountAudioPlay(_ap.Didi);
        }
    }
}
