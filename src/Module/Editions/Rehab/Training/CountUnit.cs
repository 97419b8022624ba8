namespace Kelto.Module;

/// <summary>An action for some passes of its film; each is counted aloud.</summary>
public class CountUnit : BasePlayUnit
{
    private int totalCount;
    private int startCount;
    private double playTime;
    private int aroundCount;
    private double seen;

    /// <summary>Passes that are done.</summary>
    public int currentCount { get; private set; }

    protected override void Begin()
    {
        (totalCount, playTime, aroundCount) = ((int)Number("unitNum"), Number("preTimer"), (int)Number("aroundCount"));
        startCount = Math.Max(0, (int)Number("audioCount") - 1);
        BeginPass();
    }

    protected override void FrameTick()
    {
        double now = _vp.Time;
        if (startTimer && HasReminder && seen < playTime && now >= playTime)
        {
            Remind(_vp.TotalTime - now);
        }

        seen = now;
    }

    protected override void EndPass()
    {
        if (++currentCount >= totalCount)
        {
            Exit(abort: false);
            return;
        }

        _animInfo["currentCount"] = currentCount;
        _td.OnceAnimPlayEnd();
        _vp.PlayAgain();
        BeginPass();
    }

    protected virtual void BeginPass()
    {
        seen = -1;
        _ap?.CountAudioPlay(_ap.Clip(_ap.CountNumClips, currentCount + 1));
    }

    /// <summary>From its first pass on, after every so many again; 0 means once, less than 0 always.</summary>
    private bool HasReminder => aroundCount switch
    {
        0 => currentCount == startCount,
        < 0 => true,
        _ => currentCount >= startCount && (currentCount - startCount) % aroundCount == 0,
    };
}
