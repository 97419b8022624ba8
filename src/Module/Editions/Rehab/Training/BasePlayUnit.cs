using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Trains one action: plays its film, counts, reminds, and tells the session when it is done.</summary>
public abstract class BasePlayUnit : Component
{
    protected const int WholeSecond = 1;

    private SoundClip? tipClip;

    /// <summary>The unit's clock; it stands still while the session is paused.</summary>
    public float time { get; protected set; }

    protected AudioPlayer? _ap { get; private set; }

    protected VideoPlayerSystem _vp { get; private set; } = null!;

    protected TrainDefined _td { get; private set; } = null!;

    protected JsonObject _animInfo { get; private set; } = [];

    protected bool startTimer { get; set; }

    /// <summary>The unit for the way in which an action is counted; none for an unknown way.</summary>
    public static BasePlayUnit? Make(JsonObject action, int index)
    {
        SceneObject Place(string name) => new($"{name}{index}");
        return action.TextOf("unitType") switch
        {
            "秒" => Place(nameof(MinuteUnit)).Add<MinuteUnit>(),
            "次" => Place(nameof(CountUnit)).Add<CountUnit>(),
            "次秒" => Place(nameof(CountMinuteUnit)).Add<CountMinuteUnit>(),
            _ => null,
        };
    }

    public void Play(JsonObject action)
    {
        (_ap, _vp, _td, _animInfo) = (AudioPlayer.Instance, VideoPlayerSystem.Instance, TrainDefined.Instance, action);
        tipClip = action.TextOf("tip").Length > 0
            ? _td.extralAudios.GetValueOrDefault(AssetsManager.CacheName(action.TextOf("audioUrl")))
            : null;
        _vp.Mute(true);
        _vp.OnFinished = EndPass;
        startTimer = true;
        Begin();
        _vp.Play();
    }

    public virtual void Pause()
    {
        startTimer = false;
        _vp.Pause();
    }

    public virtual void Resume()
    {
        startTimer = true;
        _vp.Play();
    }

    /// <summary>Ends the unit. The session goes on by itself unless it was the one that ended it.</summary>
    public void Exit(bool abort)
    {
        startTimer = false;
        _vp.Pause();
        if (_vp.OnFinished == EndPass)
        {
            _vp.OnFinished = null;
        }

        _animInfo["currentCount"] = 0;
        Object.Destroy();
        if (!abort)
        {
            _td.AnimPlayEnd();
        }
    }

    protected double Number(string key) =>
        double.TryParse(_animInfo.TextOf(key), CultureInfo.InvariantCulture, out double value) ? value : 0;

    protected abstract void Begin();

    /// <summary>The film has reached its end.</summary>
    protected abstract void EndPass();

    /// <summary>Says the action's hint, if it ends before what follows.</summary>
    protected void Remind(double secondsLeft)
    {
        if (tipClip is not null && secondsLeft > tipClip.Length)
        {
            _ap?.RemindAudioPlay(tipClip);
        }
    }
}
