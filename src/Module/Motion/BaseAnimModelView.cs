using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Plays a range of the timeline that its content brings along. Every change of the play state and every step of the
/// play is told to the functions of the view.
/// </summary>
public abstract partial class BaseAnimModelView : AnatomyModelView
{
    protected const float FrameRate = 24;
    private const float Period = 0.02f;
    private const float ColliderDelay = 0.3f;

    protected BaseAnimModelView(ViewDescription view)
        : base(view) => AnimationFlag = true;

    /// <summary>Colliders stay as they are when the animation pauses.</summary>
    public bool IsIgnoreBakeMesh { get; set; }

    public bool IsPlaying => _currentPlayState;

    protected KeltoAnimInfoDefinition? _animInfoDefinition { get; init; }

    internal override SceneObject? Things => pad.Alive()?.Object;

    private SceneObject? Arrow => _animInfoDefinition is { ArrowModel.Length: > 0 } motion ? pad.Alive()?.Object.Find(motion.ArrowModel) : null;

    /// <summary>None while the content isn't loaded, and for content that doesn't move.</summary>
    protected TimelinePlayer? pad { get; private set; }

    /// <summary>Seconds.</summary>
    protected float _startTime { get; set; }

    protected float _endTime { get; set; }

    protected bool _loop { get; set; }

    /// <summary>Without a loop: stop at the end of the range, not at its start.</summary>
    protected bool _pauseAtEndFrame { get; set; }

    protected bool _currentPlayState { get; private set; }

    private static TimerQueue Timers => EventController.Instance.systemTimerQueue;

    private string TickName => "AnimPlayEvent" + IndexNo;

    private string ColliderName => "DelayBakeMeshCollider" + IndexNo;

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        pad = FindPlayer();
        if (pad is not { Timeline: { } timeline } || _animInfoDefinition is not { } motion)
        {
            return;
        }

        (pad.PlaysOnStart, pad.Wrap) = (false, TimelineWrap.None);
        InitPlayableDirector(motion.TposeNameList ?? [], motion.TrackNameList ?? [], timeline, pad);
        Arrow?.IsOn = true;

        if (IsYes(motion.IsPlay))
        {
            _loop = IsYes(motion.IsLoop);
            AnimPlay();
        }

        ReplaceDyeJrList();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.AnimationPause)
        {
            AnimPause();
        }
    }

    public override void Exit()
    {
        AnimStop();
        base.Exit();
    }

    /// <summary>Shows the moment at a share of the range without playing.</summary>
    public virtual void DragAnimProgress(float progress) => ShowMoment(_endTime * progress);

    /// <summary>Plays the range from its start.</summary>
    public virtual void AnimPlay() => AnimPlay(_startTime, _endTime, _loop, _pauseAtEndFrame);

    /// <summary>Plays from a time on. End, loop and ending are those of the view.</summary>
    public virtual void AnimPlay(float startTime, float endTime, bool isLoop, bool pauseAtEndFrame)
    {
        if (pad.Alive() is { } player)
        {
            player.Time = startTime;
            AnimPlayListenerEvent(true, true);
            player.Play();
        }
    }

    /// <summary>Runs while it plays: looks for the end of the range.</summary>
    public virtual void AnimPlayEvent()
    {
        if (pad.Alive() is not { } player || (player.Time < _endTime && player.IsPlaying))
        {
            return;
        }

        if (_loop)
        {
            player.Time = _startTime;
            player.Play();
            return;
        }

        player.Time = _pauseAtEndFrame ? _endTime : _startTime;
        player.Pause();
        AnimPlayListenerEvent(false, true);
    }

    public virtual void AnimPause()
    {
        if (pad.Alive() is { } player)
        {
            player.Pause();
            AnimPlayListenerEvent(false, true);
        }
    }

    public virtual void AnimStop()
    {
        pad.Alive()?.Stop();
        AnimPlayListenerEvent(false, false);
    }

    /// <summary>The first part whose name ends so; empty when there is none.</summary>
    public string GetCurrentModelByGeneralName(string prefix, string generalName) =>
        CurrentModelData.Keys.FirstOrDefault(name => name.EndsWith(prefix + generalName, StringComparison.Ordinal)) ?? "";

    internal override void ForEachPose(Action look)
    {
        if (pad.Alive() is { } player)
        {
            PoseWalk.Take(player, 0, player.Duration, look);
        }

        base.ForEachPose(look);
    }

    protected void ShowMoment(float seconds)
    {
        if (pad.Alive() is { } player)
        {
            player.Time = seconds;
            player.Evaluate();
        }
    }

    protected void Tell(SceneMessageCMD command, object para) => SendMessageInModelView(Id, FunctionID.All, command, para);

    protected static bool IsYes(string cell) => cell.Equals("y", StringComparison.OrdinalIgnoreCase);

    /// <summary>Content that names no timeline among its templates simply stands still.</summary>
    private TimelinePlayer? FindPlayer()
    {
        string template = _animInfoDefinition?.AnimNoun?.collection_b ?? "";
        if (template.Length == 0 || _kevrNoun?.secondLoad.Split(',', ':').Contains(template) != true)
        {
            kelto_log.kelto_write_log($"No timeline for {_kevrNoun?.nounNo}");
            return null;
        }

        TimelinePlayer? player = LoadTemplate.instance.FindTemplateInstance(template, this)?.Get<TimelinePlayer>();
        if (player?.Timeline is null)
        {
            kelto_log.error_log($"timeline资产---{player}---动画信息---{_animInfoDefinition?.AmNo}");
        }

        return player;
    }

    /// <summary>Every change of the play state passes here.</summary>
    private void AnimPlayListenerEvent(bool isPlay, bool isBakeMesh)
    {
        if (isPlay)
        {
            Timers.registerCycletimeTimer(TickName, Period, AnimPlayEvent);
        }
        else
        {
            Timers.cancelCycletimeTimer(TickName);
            if (isBakeMesh)
            {
                Timers.registerOnetimeTimer(ColliderName, ColliderDelay, BakeMeshCollider);
            }
            else
            {
                Timers.cancelOnetimeTimer(ColliderName);
            }
        }

        SendMessageInModelView(Id, FunctionID.All, SceneMessageCMD.AnimationState, isPlay);
        _currentPlayState = isPlay;
        Scene.SetPlaying(isPlay);
    }

    /// <summary>Taps hit the muscles as they are bent now.</summary>
    private void BakeMeshCollider()
    {
        if (IsIgnoreBakeMesh)
        {
            return;
        }

        foreach (Model part in CurrentModelData.Values)
        {
            if (part.Alive()?.Object is { } shape && shape.Get<SkinnedRenderer>() is { } skin && shape.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = skin.TakePose();
            }
        }
    }
}
