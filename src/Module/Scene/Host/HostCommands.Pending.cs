/*
 * Pairs a list of commands with a method that gives each one a row whose handler logs a warning
 * with the command's name and ignores the data.
 */
namespace Kelto.Module;

/// <summary>Commands for tools that are still to be built; each moves to its family when its tool arrives.</summary>
internal sealed partial class HostCommands
{
    /// <summary>
    /// A command listed here must not have a working row that is filled earlier, because AddPending
    /// writes over it.
    /// </summary>
    private static readonly SceneReactMessage[] pending =
    [
        // Selection and display in the older views
        SceneReactMessage.hideSel, SceneReactMessage.alphaSel, SceneReactMessage.alphaOther, SceneReactMessage.hideOther,
        SceneReactMessage.MultiSelectionOpen, SceneReactMessage.MultiSelectionClose, SceneReactMessage.selectModels,
        SceneReactMessage.selectSubmodel, SceneReactMessage.hideModels, SceneReactMessage.modelList,
        SceneReactMessage.SelectLayer, SceneReactMessage.AddModelToMultiple, SceneReactMessage.removeMutiChooseElements,
        SceneReactMessage.voiceReset, SceneReactMessage.voicePaint, SceneReactMessage.voiceAR,
        SceneReactMessage.IntoArZorbel, SceneReactMessage.ARBack, SceneReactMessage.UnloadMemory,

        // Bones, nerves, ultrasound, pelvis
        SceneReactMessage.chooseQZD, SceneReactMessage.chooseGXBZ, SceneReactMessage.chooseGXJG,
        SceneReactMessage.chooseGXXT, SceneReactMessage.CancelSelectGXBZ, SceneReactMessage.CancelSelectGXJG,
        SceneReactMessage.CancelSelectGXXT, SceneReactMessage.connectMuscle, SceneReactMessage.consoleConnectMuscle,
        SceneReactMessage.kayaMuscle, SceneReactMessage.consoleKaYaMuscle, SceneReactMessage.kayaModel,
        SceneReactMessage.yingxiangbuwei, SceneReactMessage.OpenNerveConductionSt, SceneReactMessage.OpenJGCSPanel,
        SceneReactMessage.ExitGuPenAnim, SceneReactMessage.PhysicalBack, SceneReactMessage.PEWAKAYABottomState,

        // Saved views and social login
        SceneReactMessage.ShowBookmark, SceneReactMessage.MarkerData, SceneReactMessage.MarkerEdit,
        SceneReactMessage.TarvonikOldMarkConvert, SceneReactMessage.WxLoginUserInfo, SceneReactMessage.VerifyLoginRes,
    ];

    private void AddPending()
    {
        foreach (SceneReactMessage command in pending)
        {
            // The indexer replaces an existing row, while the Add in AddFeatures throws on one, so
            // the order of the two matters for a command that both know. Each handler keeps its
            // own command, since the loop variable is new in every round.
            table[command] = _ => kelto_log.LogWarning($"{command}: its tool is still to be built.");
        }
    }
}
