/*
 * Drives a timeline by hand: FrameTick advances its own time, and ShowMoment sets the player to
 * it, evaluates the pose, then updates colliders and panel. Events of the scene stack start it
 * through OpenAnim and end it through ExitAnim, which also runs when the template or the view is
 * gone. The panel loads while the motion already runs, so every use of it allows for its absence.
 * isMotorAnatomy says that a motion is open, isStart that it is moving; a pause clears only the
 * second.
 */
using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Plays a motion of the pelvis in the older views: it repeats, tells the angle, and lends the muscles of its template to the view.
/// The panel's muscles, planes and picking stand in the other half.
/// </summary>
public sealed partial class PelvicRecoverTimelineCtrl : Component
{
    private const string Kind = "GUPEN_ANIMATION";
    private const string Analysis = "DZFX";
    private const string MusclePrefix = "jirou_rig_";
    private const string MuscleTemplate = "JR";
    private const float frameRate = 24;

    /// <summary>The motion begins that many frames after the timeline; the frames of its row count from there.</summary>
    private const int FirstFrame = 10;
    /// <summary>
    /// 10 / 24, about 0.417 seconds; the division is in floating point because frameRate is a
    /// float.
    /// </summary>
    private const float initTime = FirstFrame / frameRate;
    private const float HomeDelay = 0.5f;

    private TimelinePlayer? pad;
    private kevr_gupen_animation? currentGuPenAnim;
    private PelvicPanel? panel;
    /// <summary>
    /// Seconds on the timeline, not since the start of the motion: it runs from initTime to
    /// endtime.
    /// </summary>
    private float time;

    public static PelvicRecoverTimelineCtrl instance => ScenePlaced.Of<PelvicRecoverTimelineCtrl>();

    /// <summary>A motion is open.</summary>
    public bool isMotorAnatomy { get; private set; }

    public bool isStart { get; private set; }

    private float endtime => (float)(pad.Alive()?.Duration ?? 0);

    /// <summary>The slider and the time mean the same moment, both ways.</summary>
    private float Progress => endtime > initTime ? Math.Clamp((time - initTime) / (endtime - initTime), 0, 1) : 0;

    [HostCommand(SceneReactMessage.ExitGuPenAnim)]
    internal static void Exit(EngineMessageManager host, string data)
    {
        if (instance.isMotorAnatomy)
        {
            instance.BackBtn();
        }
    }

    /// <summary>Content without its row, template or timeline stays a still model.</summary>
    public void OpenAnim(string am_no)
    {
        // Clears the motion before this one, with its routines, tap handler and panel, before the
        // fields are filled anew.
        ExitAnim();
        currentGuPenAnim = new DbUpdateDaoImpl().GetGuPenAnimByAmNo(am_no);
        SceneObject? template = LoadTemplate.instance.FindTemplateInstance(am_no);
        pad = template?.Get<TimelinePlayer>();
        if (currentGuPenAnim is not { } row || pad is not { Timeline: { } timeline })
        {
            kelto_log.kelto_write_log($"{am_no}: no row or timeline of a pelvic motion");
            return;
        }

        (isMotorAnatomy, isStart, time) = (true, true, initTime);
        pad.PlaysOnStart = false;
        OlderTracks.Bind(pad, timeline, KeltoAnimInfoDefined.GetInstance().GetAnimInfoByNounNo(am_no)?.TposeNameList ?? []);
        // Must come before TakeMuscles, which looks its muscles up in the registry and would
        // otherwise collect the still ones that are hidden here.
        ExchangeMuscles(template!);
        TakeMuscles(row);
        CameraParamsOpera.instance?.ChangeCamera(row.camera_params_L);
        Run(ShowPanel(row));
        SceneManagement.SendEndTitleMsg();
    }

    public void AnimPlay() => SetPlaying(true);

    public void AnimPause() => SetPlaying(false);

    /// <summary>A press holds the motion; it stays where it is let go.</summary>
    public void Drag(float progress)
    {
        SetPlaying(false);
        // The reverse of Progress. With an endtime of 10.417, a progress of 0.5 gives 0.417 + 5 =
        // 5.417 seconds.
        time = initTime + (progress * (endtime - initTime));
        ShowMoment();
    }

    /// <summary>Tells the host, ends the motion and goes home.</summary>
    public void BackBtn()
    {
        EngineMessageManager.SendMessageToRN("ExitGuPenAnim", null, "");
        ExitAnim();
        OlderView.Current.Leave();
        Tick.AddTimeoutInvoke(SystemManager.DispatchGameHome, HomeDelay);
    }

    public void ExitAnim()
    {
        // Makes a repeated call harmless, as when BackBtn has ended the motion and the view then
        // reports its exit.
        if (!isMotorAnatomy)
        {
            return;
        }

        (isMotorAnatomy, isStart) = (false, false);
        // Also ends a ShowPanel that is still waiting for its load.
        StopRoutines();
        ForgetMuscles();
        panel.Alive()?.Object.Destroy();
        (panel, pad, currentGuPenAnim) = (null, null, null);
    }

    /// <summary>The angle at a second; empty outside the two frames between which it is known.</summary>
    public string AngleAt(float second)
    {
        FrameValue from = FrameValue.Parse(currentGuPenAnim?.am_start_text ?? "");
        FrameValue to = FrameValue.Parse(currentGuPenAnim?.am_end_text ?? "");
        float frame = (second * frameRate) - FirstFrame;
        // Equal frames would divide by zero below. Min and Max let the start frame be the later
        // one; the share still comes out between 0 and 1, since both differences are then
        // negative.
        if (from.Frame == to.Frame || frame < Math.Min(from.Frame, to.Frame) || frame > Math.Max(from.Frame, to.Frame))
        {
            return "";
        }

        // With 0 at frame 0 and 30 at frame 48, second 1.417 is frame 34 - 10 = 24, so the share
        // is 0.5 and the text "15°".
        float share = (frame - from.Frame) / (to.Frame - from.Frame);
        return string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(float.Lerp(from.Value, to.Value, share)):0}°");
    }

    protected override void Created()
    {
        SceneManagement stack = SceneManagement.instance;
        // One handler serves two kinds of content: a pelvic motion opens here, and an analysis is
        // handed to AnimSceneCtrl.
        stack.OnInitSubmodel += (type, _) =>
        {
            if (type == Kind)
            {
                OpenAnim(PublicData.instance.kevrNoun?.nounNo ?? "");
            }
            else if (type == Analysis && PublicData.instance.kevrNoun is { } row)
            {
                AnimSceneCtrl.Instance.Enter(row);
            }
        };
        stack.Older.OldSceneExits += _ => ExitAnim();
    }

    protected override void FrameTick()
    {
        if (!isMotorAnatomy)
        {
            return;
        }

        if (pad.Alive() is null || !OlderView.Current.IsOpen)
        {
            ExitAnim();
            return;
        }

        if (isStart)
        {
            // The last step may pass the end: from 4.99 with an endtime of 5, a frame of 0.02
            // gives 5.01, shown as full progress by the clamp, and the next tick starts again at
            // initTime.
            time = time < endtime ? time + World.Clock.FrameTime : initTime;
            World.Frame.MustDraw = true;
            ShowMoment();
        }
    }

    private void SetPlaying(bool isPlaying)
    {
        isStart = isPlaying;
        // The bar takes the opposite value: true while the motion is paused.
        panel.Alive()?.Bar.SetPlayOrPause(!isPlaying);
    }

    private void ShowMoment()
    {
        if (pad.Alive() is { } player)
        {
            // Setting the time alone is not enough: Evaluate applies the pose, and the colliders
            // must be taken from that pose afterwards.
            player.Time = time;
            player.Evaluate();
            FollowColliders();
            panel.Alive()?.Show(Progress, currentGuPenAnim?.am_type_text ?? "", AngleAt(time));
        }
    }

    private IEnumerator ShowPanel(kevr_gupen_animation row)
    {
        AssetLoad load = Catalogue.Current.Create(UIManager.IsHorizontal ? "GuPenPanelH" : "GuPenPanelV");
        yield return load;
        // The motion may have been closed during the load; a panel that comes too late is
        // destroyed and the main canvas stays as it is.
        if (load.Instance is { } made && isMotorAnatomy)
        {
            UIFunction.instance?.SetMainCanvasActive(false);
            panel = made.GetOrAdd<PelvicPanel>();
            panel.Follow(this, row);
        }
        else
        {
            load.Instance?.Destroy();
        }
    }

    /// <summary>Muscles of the view make way for those that the motion's template brings.</summary>
    private static void ExchangeMuscles(SceneObject template)
    {
        if (template.Get<TemplateData>() is not { } own || ModelControll.instance is not { } registry)
        {
            return;
        }

        HashSet<string> muscles = [.. KevrTemplateDefined.GetInstance().GetModelNames(MuscleTemplate)];
        // Names may repeat within a template, and ToDictionary would throw on the second; the
        // first one counts.
        Dictionary<string, Model> twins = own.models.OfType<Model>().DistinctBy(part => part.Object.Name).ToDictionary(part => part.Object.Name);
        // Walks a copy, because entries of the registry are replaced inside the loop.
        foreach ((string name, Model still) in registry.currentModelData.ToArray())
        {
            string plain = PublicTools.GetModelNameWithNoPrefix(name);
            if (muscles.Contains(plain) && twins.TryGetValue(MusclePrefix + plain, out Model? twin) && twin != still)
            {
                still.BecomeHide();
                // The twin takes over the old key, so lookups by the view's name now reach the
                // moving muscle.
                registry.currentModelData[name] = twin;
                twin.ApplyModel(ModelOperaType.Display);
            }
        }
    }
}
