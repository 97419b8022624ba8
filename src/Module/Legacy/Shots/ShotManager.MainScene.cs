/*
 * Keeps the main view in one slot while a detail takes its place: the content row, the pose, the
 * visible parts, the right menu, the selection and the small figure. SaveMainSceneShot fills the
 * slot and RecoveryMainSceneShot puts it back. Recovery hides the parts of the content being left,
 * shows the saved ones through Show, and then restores pose, menu and selection.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One slot for the main view while something else is shown in its place.</summary>
public sealed partial class ShotManager
{
    /// <summary>None before the first save. It stays, so a view can be put back twice.</summary>
    public MainSceneShot? SceneRecoveryallmark { get; internal set; }

    public void SaveMainSceneShot()
    {
        var parts = new List<modelData>();
        foreach ((string name, Model part) in Registry.currentModelData)
        {
            // A hidden part gets no entry, and recovery shows only what is listed, so being in the
            // list is what marks a part as shown.
            if (part.Alive() is { isActive: true, Object.IsOnInTree: true })
            {
                parts.Add(new modelData
                {
                    name = name, isselect = part.isSeleted, isTrans = part.isTranslucent, indexState = part.state_index,
                });
            }
        }

        SceneRecoveryallmark = new MainSceneShot(
            PublicData.instance.kevrNoun, GetModelPosition(), parts, Menu?.GetRMState() ?? "",
            Registry.get_selection_list(), Figure?.GetLittleMapState() ?? []);
    }

    public void RecoveryMainSceneShot()
    {
        if (SceneRecoveryallmark is not { mainSceneName: { } noun } saved)
        {
            return;
        }

        bool isOther = PublicData.instance.kevrNoun?.nounNo != noun.nounNo;
        PublicData.instance.kevrNoun = noun;
        Registry.EndToggles();
        // The registry still lists the content being left; GetCurrentModelData replaces that list
        // further down, so the hiding has to come first.
        foreach (Model part in Registry.currentModelData.Values.Where(part => !part.IsGone && part.isActive).ToArray())
        {
            part.BecomeHide();
        }

        saved.mdatas.ForEach(Show);
        changeModelPosition(saved.location_Params);
        // Returning from another content to a MODELS row with a filled rm_list gives true and that
        // row's number; returning to the same content gives false and "".
        bool isMenuLost = isOther && noun is { nounNo.Length: > 0, sceneType: "MODELS" } && !string.IsNullOrWhiteSpace(noun.rm_list);
        Menu?.ReciveRMState(saved.right_layer, isMenuLost, isMenuLost ? noun.nounNo : "", false);
        Registry.Recovery_selection_list(saved.selection);
        Registry.GetCurrentModelData(noun.submodelList);
        UIFunction.instance?.rightMenuButton.Alive()?.IsOn = true;
        Figure?.SetLittleMapState(true, saved.littleModels);
        RecordManager.instance?.SetRecordManagerActive(true);
    }

    private static void Show(modelData saved)
    {
        if (Registry.allModelData.GetValueOrDefault(saved.name).Alive() is not { } part)
        {
            return;
        }

        part.state_index = saved.indexState;
        part.BecomeSingleDisplay();
        // One look is chosen: with both flags set, selected wins over translucent.
        if (saved.isselect)
        {
            part.BecomeHight();
        }
        else if (saved.isTrans)
        {
            part.BecomeTranslucent();
        }
        else
        {
            part.BecomeNormal();
        }
    }
}
