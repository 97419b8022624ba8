/*
 * Plays one motion at a time as the range from _startTime to _endTime of a timeline, steered by
 * scene messages. ChangeAnim loads the row's template and sets the range; AnimPlay, SetAnimState
 * and DragAnimProgress then move the player in pad. While it plays, a timer calls AnimPlayEvent,
 * which handles the end of the range, renews the colliders and sends the progress. Listen starts
 * and cancels that timer and tells the scene when the play state changes, so a change to the
 * player has to go together with a call of it.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Plays the motions of a joint: a range of a timeline that moves bones and muscles, with its value at each moment.</summary>
public sealed class KFAnimModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place) : AnatomyModelView(scene, noun, id, place)
{
    private const string Planes = "KangFuCanKaoXian";
    private const float Period = 0.02f;
    private const float ColliderPeriod = 0.1f;
    private static readonly Vector3 lifted = new(0, 0.81f, 0);

    private TimelinePlayer? pad;
    private kevr_kf_anim_info? _animInfo;
    private float _startTime;
    private float _endTime;
    private float _speed = 1;
    private bool _loop;
    private bool _pauseAtEndFrame;
    private bool _currentPlayState;
    private double collidersFrom;

    internal override SceneObject? Things => pad.Alive()?.Object;

    /// <summary>
    /// Looked up anew at each use, from the current row and the current player; null when the row
    /// names no arrow.
    /// </summary>
    private SceneObject? Arrow => _animInfo is { arrow_model.Length: > 0 } row ? pad.Alive()?.Object.Find(row.arrow_model) : null;

    /// <summary>
    /// The index keeps views with different numbers from cancelling each other's timer.
    /// </summary>
    private string TimerName => "AnimPlayEvent" + IndexNo;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // A message counts only if its content has exactly the expected type: a progress sent as a
        // double, for example, is ignored.
        switch (cmd)
        {
            case SceneMessageCMD.KFV2Data when para is kevr_kf_anim_info row:
                // The arrow is found through the current row, so the old one has to be hidden
                // before ChangeAnim replaces that row.
                ShowArrow(false);
                ChangeAnim(row);
                break;
            case SceneMessageCMD.KFShowGuide when para is GuideData guide:
                SetModelsVisible(guide.ModelList, guide.IsShow);
                break;
            case SceneMessageCMD.KFShowDye when para is MuscleData muscles:
                // The models become visible in either case; IsShow only decides whether they get
                // the dye or an empty type.
                SetModelsVisible(muscles.ModelList, true);
                SetModelsDye(muscles.ModelList, muscles.IsShow ? muscles.Type : "");
                break;
            case SceneMessageCMD.KFShowArrow when para is bool isShown:
                ShowArrow(isShown);
                break;
            case SceneMessageCMD.KFAnimSlider when para is float progress:
                DragAnimProgress(progress);
                break;
            case SceneMessageCMD.KFAnimStart when para is bool isPlay:
                SetAnimState(isPlay);
                break;
            case SceneMessageCMD.KFAnimSpeed when para is float speed:
                SetAnimSpeed(speed);
                break;
        }
    }

    public override void Exit()
    {
        AnimStop();
        base.Exit();
    }

    /// <summary>Shows another motion, and plays it if it starts by itself.</summary>
    public void ChangeAnim(kevr_kf_anim_info row)
    {
        _animInfo = row;
        // The old player is stopped while pad still refers to it.
        AnimStop();
        if (LoadTemplate.instance.FindTemplateInstance(Planes, this) is { } planes)
        {
            planes.Place.LocalPosition = row.parent_name is "GJYX" or "JRDC" ? Vector3.Zero : lifted;
        }

        ResetDisplayByAnimSubmodelList(row.submodelList);
        ChangeCamera(row.camera_params_L, false);
        if (LoadTemplate.instance.FindTemplateInstance(row.am_no, this) is not { } template)
        {
            return;
        }

        if (template.Get<TimelinePlayer>() is not { Timeline: { } timeline } director)
        {
            kelto_log.error_log($"timeline资产---{template.Name}---当前播放的临床菜单编号---{row.am_no}");
            return;
        }

        List<string> poses = [.. Listed(row.tpose)];
        pad = InitPlayableDirector(poses, poses, timeline, director);
        (pad.PlaysOnStart, pad.Wrap) = (false, TimelineWrap.None);
        (_startTime, _endTime, _speed) = (Number(row.start_time), Number(row.end_time), row.speed.Length > 0 ? Number(row.speed) : 1);
        (_loop, _pauseAtEndFrame) = (IsYes(row.is_loop), true);
        // The first pose is shown at once, so a motion that doesn't start by itself still stands
        // at its beginning, not at that of the timeline.
        pad.Time = _startTime;
        pad.Evaluate();
        if (IsYes(row.is_play))
        {
            AnimPlay();
        }
        else
        {
            // No timer runs in this case, so the colliders and the progress have to be brought up
            // to date here.
            FollowColliders();
            TellProgress();
        }
    }

    public void SetAnimState(bool isPlay)
    {
        if (isPlay)
        {
            AnimPlay();
        }
        else if (pad.Alive() is { } director)
        {
            // The timer has to end with the pause: AnimPlayEvent takes a player that isn't playing
            // for one that reached its end, and would loop it or move it to the last moment.
            director.Pause();
            Listen(false);
        }
    }

    /// <summary>Choosing a speed also starts the motion.</summary>
    public void SetAnimSpeed(float speed)
    {
        _speed = speed;
        AnimPlay();
    }

    /// <summary>Goes on, or begins anew after the end.</summary>
    public void AnimPlay()
    {
        if (pad.Alive() is not { } director)
        {
            return;
        }

        if (director.Time >= _endTime)
        {
            director.Time = _startTime;
        }

        // The speed is passed on at each start, so one that was chosen earlier is applied here.
        director.Speed = _speed;
        director.Play();
        Listen(true);
    }

    public void AnimStop()
    {
        pad.Alive()?.Stop();
        Listen(false);
    }

    /// <summary>Shows the moment at a share of the range, and stays there.</summary>
    public void DragAnimProgress(float progress)
    {
        if (pad.Alive() is { } director)
        {
            director.Pause();
            Listen(false);
            // With a range from 2 to 6 seconds, a progress of 0.25 gives second 3. Evaluate has to
            // follow before the colliders are taken, as they copy the pose that it produces.
            director.Time = _startTime + (progress * (_endTime - _startTime));
            director.Evaluate();
            FollowColliders();
            TellProgress();
        }
    }

    /// <summary>What is measured, and its value at a second of the timeline; "#" without one.</summary>
    public string GetDyRangeName(double time)
    {
        string[] start = (_animInfo?.am_start_text ?? "").Split('#');
        string[] end = (_animInfo?.am_end_text ?? "").Split('#');
        // Both cells have the form frame#value. A missing row gives empty texts, which end here,
        // so _animInfo is not null further down.
        if (start.Length < 2 || end.Length < 2)
        {
            return "#";
        }

        const int frameRate = 24;
        (float from, float to) = (Number(start[0]), Number(end[0]));
        // From "24#0" to "72#90", second 2 is frame 48, the share is 0.5 and the value 45. Outside
        // the frames the nearer end value holds, and the minimum of 1 prevents a division by zero.
        float share = Math.Clamp(((int)(frameRate * time) - from) / Math.Max(1, to - from), 0, 1);
        double value = Math.Round(float.Lerp(Number(start[1]), Number(end[1]), share), MidpointRounding.ToEven);
        return string.Create(CultureInfo.InvariantCulture, $"{_animInfo!.dist_or_angle}#{value:0}{_animInfo.am_unit}");
    }

    internal override void ForEachPose(Action look)
    {
        if (pad.Alive() is { } director)
        {
            PoseWalk.Take(director, _startTime, _endTime, look);
        }

        base.ForEachPose(look);
    }

    private static bool IsYes(string cell) => cell.Equals("y", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// An empty or unreadable cell counts as 0, and the point is the decimal sign whatever the
    /// language of the device.
    /// </summary>
    private static float Number(string cell) => float.TryParse(cell, CultureInfo.InvariantCulture, out float value) ? value : 0;

    private static string[] Listed(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private void AnimPlayEvent()
    {
        if (pad.Alive() is not { } director)
        {
            Listen(false);
            return;
        }

        // The range may end before the timeline does, so the time is compared as well as the
        // player's state.
        if (director.Time >= _endTime || !director.IsPlaying)
        {
            if (_loop)
            {
                director.Time = _startTime;
                director.Play();
            }
            else
            {
                // ChangeAnim sets _pauseAtEndFrame, so the motion rests on its last moment; the
                // next AnimPlay sees that time and begins anew.
                director.Time = _pauseAtEndFrame ? _endTime : _startTime;
                director.Evaluate();
                director.Pause();
            }
        }

        // The timer runs every 0.02 seconds, but the colliders are renewed only after more than
        // 0.1. A motion that has just ended renews them regardless, so that they match the pose in
        // which it rests.
        if (World.Current.Clock.GameTime - collidersFrom > ColliderPeriod || !director.IsPlaying)
        {
            FollowColliders();
        }

        TellProgress();
        // The last progress goes out before the message that the motion has stopped.
        if (!director.IsPlaying)
        {
            Listen(false);
        }
    }

    private void Listen(bool isPlaying)
    {
        TimerQueue timers = EventController.Instance.systemTimerQueue;
        // Cancelled even when playing goes on, so a second start, such as after a change of speed,
        // replaces the timer.
        timers.cancelCycletimeTimer(TimerName);
        if (isPlaying)
        {
            timers.registerCycletimeTimer(TimerName, Period, AnimPlayEvent);
        }

        // Only a real change is announced; a new start during play sends no message.
        if (_currentPlayState != isPlaying)
        {
            _currentPlayState = isPlaying;
            Scene.SetPlaying(isPlaying);
            SendMessageInModelView(Id, FunctionID.All, SceneMessageCMD.AnimationState, isPlaying);
        }
    }

    private void TellProgress()
    {
        double time = pad!.Time;
        // An empty range counts as progress 0, which also avoids a division by zero.
        double share = _endTime > _startTime ? Math.Clamp((time - _startTime) / (_endTime - _startTime), 0, 1) : 0;
        // The measure brings its own "#", so the text has three parts: half way without a measure
        // it is "0.5##".
        string text = string.Create(CultureInfo.InvariantCulture, $"{(float)share}#{GetDyRangeName(time)}");
        SendMessageInModelView(Id, FunctionID.All, SceneMessageCMD.AnimationProgress, text);
    }

    /// <summary>Taps hit the muscles as they are bent now.</summary>
    private void FollowColliders()
    {
        collidersFrom = World.Current.Clock.GameTime;
        foreach (Model part in CurrentModelData.Values)
        {
            // Parts that are hidden, or that lack an active skinned renderer or a mesh collider,
            // keep the collider they have.
            if (part.Alive()?.Object is { IsOnInTree: true } shown && shown.Get<SkinnedRenderer>() is { IsOn: true } muscle && shown.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = muscle.TakePose();
            }
        }
    }

    private void ShowArrow(bool isShown) => Arrow?.IsOn = isShown;
}
