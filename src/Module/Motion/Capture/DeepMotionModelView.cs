/*
 * Loads and drives the figure of a captured movement. The record is taken when the view is made,
 * its files join the download list, and PostLoadProcess then finds the rig and its clip player.
 * Until that step Root and animation are null, so speed changes and pose walks do nothing with
 * them.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A figure of muscles that moves by itself, beside the picture or film of a captured movement.</summary>
public sealed class DeepMotionModelView : AnatomyModelView
{
    private const string Rig = "JiRou_Engine2";

    public DeepMotionModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(new ViewDescription(scene, id, new NounContent(noun), place)) => AnimationFlag = true;

    public ClipPlayer? animation { get; private set; }

    public SceneObject? Root { get; private set; }

    /// <summary>
    /// Property initialisers run before the base constructor, so this is set even when that
    /// constructor asks for the downloads.
    /// </summary>
    public ActionData? data { get; } = DeepMotionDefind.GetInstance().action;

    /// <summary>Also fetches the files of the movement. Asked by the base constructor, too.</summary>
    public override void AddDownloadData()
    {
        base.AddDownloadData();
        if (DeepMotionDefind.GetInstance().action is not { } action)
        {
            kelto_log.kelto_write_log("请检查ActionData");
            return;
        }

        // A file with an empty local path is left out. The size is handed on divided by 1024, so
        // 2048 becomes 2.
        AddToDownloadList(
        [
            .. new[] { (action.Bvhurl, action.BvhSize, action.BvhLocalPath), (action.resource, action.resourceSize, action.ResourceLocalPath) }
                .Where(file => file.Item3.Length > 0)
                .Select(file => new DownloadFileInfo
                {
                    assetName = Path.GetFileName(file.Item3),
                    Url = file.Item1,
                    destPath = PublicData.instance.DeepMotionPath,
                    Size = file.Item2 / 1024,
                    KeltoScene = Scene,
                }),
        ]);
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        Root = LoadTemplate.instance.FindTemplateInstance(Rig, this);
        animation = Root?.Get<ClipPlayer>();
        // An id of 0 stays silent. Text that DeepMotionScene can't read as a number gives -1,
        // which does alert when there is no record.
        if (data is null && DeepMotionDefind.GetInstance().ActionId != 0)
        {
            UIManager.ShowAlertModule(UIManager.IsHorizontal, "图片数据异常", "数据错误", "确定", null, null, null);
        }
    }

    internal override void ForEachPose(Action look)
    {
        if (animation.Alive() is { IsPlaying: true } player)
        {
            PoseWalk.Take(player.Time, 0, player.Length, look, time => player.Show((float)time));
        }

        base.ForEachPose(look);
    }

    /// <summary>For every clip of the figure.</summary>
    public void SetAnimSppd(float speed) => animation?.Clips.ForEach(clip => animation.SetSpeed(clip.Name, speed));
}
