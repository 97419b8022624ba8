/*
 * Keeps a small figure in step with the main model: ReceiveMessage takes scene commands and passes
 * them to the methods that turn the node or light regions. Selected parts aren't shown themselves;
 * the definition of each names the region that lights up. A selection message must carry the whole
 * selection, since earlier highlights are cleared each time.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The small figure that turns with the model and lights up the region of what is selected.</summary>
public sealed class XiaoRenModelView : AnatomyModelView
{
    public XiaoRenModelView(
        BaseKeltoScene scene, string noun, FunctionID id, float locationX, float locationY, float locationZ,
        int x, int y, int width, int height)
        : base(scene, noun, id, new Vector3(locationX, locationY, locationZ), x, y, width, height) =>
        ModelLayer = Layers.Number("LittleMap");

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenXiaoRen or SceneMessageCMD.CloseXiaoRen:
                // Opening and closing are only passed on to the XiaoRen function.
                SendMessageInModelView(Id, FunctionID.XiaoRen, cmd, null);
                break;
            case SceneMessageCMD.RefreshXiaoRenRotation:
                RefreshXiaoRenRotation(para);
                break;
            // Reset shares this path: a payload of none of the known kinds yields no names, so
            // highlights are just cleared.
            case SceneMessageCMD.RefreshXiaoRenSelectState or SceneMessageCMD.Reset:
                RefreshXiaoRenSelectState(para);
                break;
        }
    }

    public void RefreshXiaoRenRotation(object? para)
    {
        // Under another id, or with a payload that isn't a Quaternion, the pose stays.
        if (Id == FunctionID.ModelView_XiaoRenView && para is Quaternion rotation)
        {
            Node.Rotation = rotation;
        }
    }

    /// <summary>Takes what a sender has at hand: names, parts, or a whole selection.</summary>
    public void RefreshXiaoRenSelectState(object? para)
    {
        IEnumerable<string> names = para switch
        {
            IEnumerable<string> list => list,
            IEnumerable<Model> parts => parts.Where(part => !part.IsGone).Select(part => part.Object.Name),
            SelectionInformation selection => selection.SelectionModelNameList,
            _ => [],
        };
        // Clearing comes before lighting, or it would wipe the new highlights.
        foreach (Model region in CurrentModelData.Values.Where(part => !part.IsGone))
        {
            region.BecomeNormal();
        }

        foreach (string name in names)
        {
            GetModelByName(SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithNoPrefix(name))?.partion_name)?.BecomeHight();
        }
    }
}
