namespace Kelto.Module;

/// <summary>An action for some seconds, its film again and again: ticks, hints, and a count-down at the end.</summary>
public sealed class MinuteUnit : BasePlayUnit
{
    /// <summary>Silence between the last tick and the count-down.</summary>
    private const double CountDown = 3;

    private double Duraing;
    private double StartTime;
    private int AroundTime;

    private double CountDownStart => Duraing - (_ap?.CountDownAudio?.Length ?? 0) - AudioPlayer.CuePause;

    protected override void Begin() =>
        (Duraing, StartTime, AroundTime) = (Number("unitNum"), Number("preTimer"), (int)Number("aroundCount"));

    protected override void FrameTick()
    {
        if (!startTimer)
        {
            return;
        }

        float before = time;
        time += World.Clock.FrameTime;
        if (time >= Duraing)
        {
            Exit(abort: false);
            return;
        }

        if ((int)before != (int)time && time < CountDownStart + AudioPlayer.CuePause - CountDown)
        {
            _ap?.CountAudioPlay(_ap.Didi);
        }

        if (before < CountDownStart && time >= CountDownStart)
        {
            _ap?.CountAudioStop();
            _ap?.CountAudioPlay(_ap.CountDownAudio);
        }

        if (IsReminded(before))
        {
            Remind(Duraing - time);
        }
    }

    protected override void EndPass()
    {
        _td.OnceAnimPlayEnd();
        if (time < Duraing)
        {
            _vp.PlayAgain();
        }
    }

    /// <summary>At its time, and again after every so many seconds.</summary>
    private bool IsReminded(float before)
    {
        int every = AroundTime < 0 ? WholeSecond : AroundTime;
        int Turn(double at) => at < StartTime ? -1 : every == 0 ? 0 : (int)((at - StartTime) / every);
        return Turn(before) != Turn(time) || (before == 0 && StartTime == 0);
    }
}
