/*
 * Plays a window of a timeline for the chosen menu row and keeps the tap surfaces in step with the
 * moving parts. A ClinicalChangeAnim message leads to ChangeAnim, which stops the old timeline,
 * sets parts and camera, and finds the new player. AnimPlay stores the window and starts a
 * repeating timer; AnimPlayEvent then watches for the end and renews the colliders. Each start,
 * pause and stop goes through AnimPlayListenerEvent, which keeps timer, IsPlaying, scene and
 * listeners in agreement.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Shows the animations of a clinical case, each from a template that moves its own parts. What is tapped is picked while it moves.
/// </summary>
public sealed class ClinicalModelView : AnatomyModelView
{
    private const float Period = 0.02f;
    private TimelinePlayer? pad;
    private float _startTime;
    private float _endTime;
    private bool _loop;
    private float _speed = 1;
    private bool _pauseAtEndFrame;

    public ClinicalModelView(ViewDescription view, PPTRkeyMode mode)
        : base(view) => (AnimationFlag, pptRkeyMode) = (true, mode);

    public ClinicalModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : this(new ViewDescription(scene, id, new NounContent(noun), place), mode)
    {
    }

    public PPTRkeyMode pptRkeyMode { get; }

    public bool IsPlaying { get; private set; }

    private string TickName => "AnimPlayEvent" + IndexNo;

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        UpdateDisplayModelsListInformation();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.ClinicalChangeAnim && para is clinical_menu_relation row)
        {
            ChangeAnim(row);
        }
    }

    public override void Exit()
    {
        // Stops first, so the timer is cancelled and the others hear of it before the base tears
        // down.
        AnimStop();
        base.Exit();
    }

    public void ChangeAnim(clinical_menu_relation anim)
    {
        // Must come before pad is replaced below, since it stops whichever player pad still refers
        // to.
        AnimStop();
        ResetDisplayByAnimSubmodelList(anim.submodelList);
        ChangeCamera(anim.camera_params, false);
        if (LoadTemplate.instance.FindTemplateInstance(anim.content, this) is not { } template)
        {
            return;
        }

        pad = template.Get<TimelinePlayer>();
        if (pad is null)
        {
            kelto_log.error_log($"timeline资产---{template.Name}---当前播放的临床菜单编号---{anim.menu_no}");
            return;
        }

        (pad.PlaysOnStart, pad.Wrap) = (false, TimelineWrap.None);
        // Empty or unreadable cells take the fallback: start 0, end the whole duration, speed 1.
        float start = Number(anim.start_time, 0);
        if (IsYes(anim.is_play))
        {
            AnimPlay(start, Number(anim.end_time, (float)pad.Duration), IsYes(anim.is_loop), Number(anim.speed, 1), true);
        }
        else
        {
            // A row that doesn't play shows a still. Evaluate applies the pose at that time, and
            // the colliders are renewed here because no timer will do it.
            pad.Time = start;
            pad.Evaluate();
            BakeMeshCollider();
        }
    }

    /// <summary>
    /// Repeats the last window from its start; it doesn't resume where AnimPause left off.
    /// </summary>
    public void AnimPlay() => AnimPlay(_startTime, _endTime, _loop, _speed, _pauseAtEndFrame);

    public void AnimPlay(float startTime, float endTime, bool isLoop, float speed, bool pauseAtEndFrame)
    {
        (_startTime, _endTime, _loop, _speed, _pauseAtEndFrame) = (startTime, endTime, isLoop, speed, pauseAtEndFrame);
        // The values above are kept even without a live player.
        if (pad.Alive() is { } player)
        {
            player.Time = startTime;
            player.Speed = speed;
            AnimPlayListenerEvent(true);
            player.Play();
        }
    }

    public void AnimPause()
    {
        pad.Alive()?.Pause();
        AnimPlayListenerEvent(false);
    }

    public void AnimStop()
    {
        pad.Alive()?.Stop();
        AnimPlayListenerEvent(false);
    }

    /// <summary>
    /// Both "y" and "Y" count; an empty cell means no.
    /// </summary>
    private static bool IsYes(string cell) => cell.Equals("y", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The invariant culture reads "0.5" alike whatever the device's language.
    /// </summary>
    private static float Number(string cell, float otherwise) => float.TryParse(cell, CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    private void AnimPlayListenerEvent(bool isPlay)
    {
        TimerQueue timers = EventController.Instance.systemTimerQueue;
        if (isPlay)
        {
            timers.registerCycletimeTimer(TickName, Period, AnimPlayEvent);
            BakeMeshCollider();
        }
        else
        {
            timers.cancelCycletimeTimer(TickName);
        }

        SendMessageInModelView(Id, FunctionID.All, SceneMessageCMD.AnimationState, isPlay);
        IsPlaying = isPlay;
        Scene.SetPlaying(isPlay);
    }

    private void AnimPlayEvent()
    {
        // The player can vanish while the timer runs; this cancels the timer and reports the stop.
        if (pad.Alive() is not { } player)
        {
            AnimPlayListenerEvent(false);
            return;
        }

        // The window may end before the timeline does, so the time is checked too; a player that
        // stopped by itself also counts as ended.
        if (player.Time >= _endTime || !player.IsPlaying)
        {
            // For a window from 2 to 5, a tick at 5.01 sets a loop back to 2 and plays on. Without
            // a loop it rests at 5 if _pauseAtEndFrame is set, otherwise at 2.
            player.Time = _loop || !_pauseAtEndFrame ? _startTime : _endTime;
            if (_loop)
            {
                player.Play();
            }
            else
            {
                player.Pause();
                AnimPlayListenerEvent(false);
            }
        }

        BakeMeshCollider();
    }

    /// <summary>Costs little: the surface is bent when a tap comes near.</summary>
    private void BakeMeshCollider()
    {
        // No live player or no template data gives an empty list, so callers needn't check.
        foreach (Model part in pad.Alive()?.Object.Get<TemplateData>()?.models.OfType<Model>() ?? [])
        {
            // Only parts with both a skinned renderer and a mesh collider are renewed.
            if (part.Alive()?.Object is { } shape && shape.Get<SkinnedRenderer>() is { } skin && shape.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = skin.TakePose();
            }
        }
    }
}
