/*
 * Shows the body with the probe held at one place. After loading, a timeline named by the
 * content's collection_b moves the figures listed for the content's number; then the probe of the
 * scene's CurTanTouInfo appears and the camera turns to it. A Reset message repeats the probe and
 * camera step, but does not set up the timeline again.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One place of the probe. The body moves once, into the pose in which the probe is held there.</summary>
public sealed class JGCSSecondModelView : AnatomyModelView
{
    private readonly JGCSSecondScene? JgScene;
    private TimelinePlayer? pad;

    private JGCSSecondModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string>? emergency, List<string>? hidden)
        : base(scene, noun, id, place, 0, 0, 0, 0, emergency, hidden)
    {
        AnimationFlag = true;
        JgScene = scene as JGCSSecondScene;
    }

    public static JGCSSecondModelView Create(
        BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 location, PPTRkeyMode pptRkeyMode = PPTRkeyMode.None,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null) =>
        new(scene, noun, functionId, location, additionalEmergencyList, additionalHideModelList);

    /// <summary>The figures that a movement moves.</summary>
    public static List<string> GetTposeList(string amNo) =>
        [.. ContentRows.LastText("select tpose from kelto_anim_info where am_no = ?", amNo).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public override void PostLoadProcess()
    {
        // The base finishes loading and the model list is refreshed before the timeline and the
        // probe look for their models.
        base.PostLoadProcess();
        UpdateDisplayModelsListInformation();
        InitTimeLine();
        InitTanTouVisible();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.Reset)
        {
            // Reset comes first; showing the probe before it would leave the probe to whatever the
            // reset does with the display.
            Reset();
            InitTanTouVisible();
        }
    }

    /// <summary>Nothing here can be tapped.</summary>
    public void DisableMeshColliders()
    {
        foreach (Model part in CurrentModelData.Values)
        {
            part.Alive()?.BecomeDisanableCollider();
        }
    }

    private void InitTimeLine()
    {
        string noun = _kevrNoun?.nounNo ?? "";
        pad = LoadTemplate.instance.FindTemplateInstance(_kevrNoun?.collection_b ?? "", this)?.Get<TimelinePlayer>();
        // A text such as "a,b" gives two figures; empty text gives none, which counts as a failure
        // below.
        List<string> poses = GetTposeList(noun);
        // Without a timeline or figures the body keeps its pose, and PostLoadProcess still goes on
        // to show the probe.
        if (pad?.Timeline is not { } timeline || poses.Count == 0)
        {
            kelto_log.error_log("timeline资产初始化失败---动画编号---" + noun);
            return;
        }

        InitPlayableDirector(poses, poses, timeline, pad);
        // Holds the last frame, so the body stays in the probe's pose when the movement ends.
        pad.Wrap = TimelineWrap.Hold;
        pad.Play();
    }

    private void InitTanTouVisible()
    {
        if (JgScene?.CurTanTouInfo is { } place)
        {
            // The scene passes the probe models in as hidden, so the one wanted has to be shown by
            // name.
            SetModelVisible(place.jg_tantou_no, true);
            DisableMeshColliders();
            ChangeCamera(place.camera_params, false);
        }
    }
}
