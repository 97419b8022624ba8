/*
 * Loads the movement for a place of the probe, plays it and leaves it again. IntoJGDH either
 * replays what is loaded or starts loading, and OnAnimTemplateAssetLoaded then finds the player,
 * takes the taps away and calls Play. From there FrameTick moves the time forward by hand until
 * the end is reached. isJGDH says that a movement is loaded, isStart that it is still running;
 * ExitJGDH resets both and returns to the tappable probes.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The movement into the pose in which a probe is held.</summary>
public sealed partial class JGCSModelCtrl
{
    private const float initTime = 0.416f;
    private const float playSpeed = 0.5f;

    private TimelinePlayer? pad;
    private Model? oldThirdSelect;
    private float time;
    private bool isStart;

    public bool isJGDH { get; private set; }

    private float endtime => (float)(pad.Alive()?.Duration ?? 0);

    public void IntoJGDH(string jg_am_no)
    {
        if (isJGDH && PublicData.instance.kevrNoun?.nounNo == jg_am_no)
        {
            Play(); // another place in the same pose
            return;
        }

        if (SceneManagement.instance.GetNounDBData(jg_am_no) is null)
        {
            kelto_log.kelto_write_log("无当前名词的动画资源   " + jg_am_no);
            return;
        }

        // The old movement is unloaded before the view changes, because UnloadJGDH takes the
        // assets to unload from the current noun in PublicData.
        if (isJGDH)
        {
            UnloadJGDH();
        }

        kelto_log.kelto_write_log("动画编号=====" + jg_am_no);
        ShowLoading(true);
        SceneManagement.instance.ChangeView(jg_am_no, true, false, false, false, false, false, OnAnimTemplateAssetLoaded);
    }

    /// <summary>Back to the muscle with all its probes.</summary>
    public void ExitJGDH()
    {
        UnloadJGDH();
        HideProbe();
        SceneManagement.instance.ClearCurrentSubScene();
        ShotManager.instance?.RecoveryMainSceneShot();
        _jgcsTanTouDefinition = null;
        InitJGCS();
    }

    /// <summary>The movement begins anew.</summary>
    public void ResetJGDH()
    {
        if (_jgcsTanTouDefinition is null || !isJGDH)
        {
            kelto_log.kelto_write_log("肌肉信息为空,无法重置动画");
            return;
        }

        Play();
    }

    protected override void FrameTick()
    {
        if (!isJGDH || !isStart || pad.Alive() is not { } player)
        {
            return;
        }

        // Min stops the time exactly at the end. A movement of 2.416 seconds has 2 left after
        // initTime and takes 4 at half speed; one shorter than initTime ends on the first tick.
        time = MathF.Min(time + (World.Clock.FrameTime * playSpeed), endtime);
        World.Frame.MustDraw = true;
        player.Time = time;
        player.Evaluate();
        if (time >= endtime)
        {
            isStart = false;
            DyRenderMesh();
        }
    }

    private static void ShowLoading(bool isShown) => ProductLoadingManager.SetProgressPanelState(
        UIManager.IsHorizontal, isShown, isShown ? 0 : 1, isShown ? LOAD_STATE.LOADING : LOAD_STATE.NULL, false, "");

    private void OnAnimTemplateAssetLoaded()
    {
        ShowLoading(false);
        kevr_noun? noun = PublicData.instance.kevrNoun;
        pad = LoadTemplate.instance.FindTemplateInstance(noun?.collection_b ?? "")?.Get<TimelinePlayer>();
        // Set before the check; when there is no timeline, ExitJGDH clears it again and brings the
        // taps back.
        isJGDH = true;
        if (pad is not { Timeline: { } timeline })
        {
            kelto_log.kelto_write_log("无当前名词的动画资源   " + noun?.nounNo);
            ExitJGDH();
            return;
        }

        isJGCSClick = false;
        Taps.Take(false);
        pad.PlaysOnStart = false;
        OlderTracks.Bind(pad, timeline, JGCSSecondModelView.GetTposeList(noun!.nounNo));
        Play();
        // Only a probe tapped on the body is reported; a choice made in the panel would otherwise
        // come back to it.
        if (!_isFrontCtrl && _jgcsTanTouDefinition is { } probe)
        {
            CommonLeftControler.Instance.BordcastTanTouMessage(probe);
        }
    }

    /// <summary>Once, at half speed; the pose of the end stays.</summary>
    private void Play()
    {
        // The probe of the last place goes first, since another place in the same pose can have a
        // different one. If no model bears the place's number, the movement plays without a probe.
        HideProbe();
        (time, isStart) = (initTime, true);
        oldThirdSelect = showTantouByMuscleList.Find(probe => probe.Object.Name == _jgcsTanTouDefinition?.jg_tantou_no);
        oldThirdSelect?.BecomeDisplay();
        oldThirdSelect?.BecomeNormal();
        CameraParamsOpera.instance?.ChangeCamera(_jgcsTanTouDefinition?.camera_params);
    }

    private void HideProbe()
    {
        oldThirdSelect.Alive()?.BecomeNormal();
        oldThirdSelect.Alive()?.BecomeHide();
        oldThirdSelect = null;
    }

    private void UnloadJGDH()
    {
        (isJGDH, isStart, pad) = (false, false, null);
        if (PublicData.instance.kevrNoun is { sceneType: MotionKind } motion)
        {
            LoadTemplate.instance.UnloadAllSecondLoadedAsset(motion.secondLoad);
        }
    }

    /// <summary>Taps find the parts where the movement has left them.</summary>
    private static void DyRenderMesh()
    {
        foreach (Model part in ScenePlaced.Of<ModelControll>().Get_init_models())
        {
            // A part needs both a skin and a collider; the collider takes the end pose once, not
            // in each frame.
            if (part.Object.Get<SkinnedRenderer>() is { } skin && part.Object.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = skin.TakePose();
            }
        }
    }
}
