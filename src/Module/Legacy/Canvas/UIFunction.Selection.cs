/*
 * Applies operations to the selected parts and takes them back. Hiding and fading pass through
 * Operate, which records the action or saves the view before it runs. BackLastStep returns to the
 * saved view through RecordManager. ResetModel starts the content afresh and empties that stack,
 * unless the current scene resets itself.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What can be done with the selected parts. Each step is recorded, or else can be taken back.</summary>
public sealed partial class UIFunction
{
    private static ModelControll Registry => ScenePlaced.Of<ModelControll>();

    public void hide() => Operate(ActionType.Hide, Registry.OnChangeSelectedModelHiddenState);

    public void hideOther() => Operate(ActionType.HideOthers, Registry.HideOthers);

    public void fade() => Operate(ActionType.Fade, Registry.Fade);

    public void fadeOther() => Operate(ActionType.FadeOthers, Registry.FadeOthers);

    /// <summary>Several parts can be selected, or one.</summary>
    public void OpenMultiChoose(bool active)
    {
        RecordPanelController.Record(() => new RecordItem { type = ActionType.toggleMs, active = active ? "1" : "0" });
        ModelControll registry = Registry;
        if (active)
        {
            EngineMessageManager.SendMessageToRN(SceneInnerMessage.openSubScene, null, "");
            kelto_log.kelto_write_log("MultiSelectionOpen");
            registry.Multi_Selection = true;
            // Parts selected before the mode began are announced again, as a copy of the list.
            if (registry.selection_scene_model_name.Count > 0)
            {
                ModelClickController.instance?.SetModelInfo([.. registry.selection_scene_model_name]);
            }

            return;
        }

        kelto_log.kelto_write_log("MultiSelectionClose");
        registry.Multi_Selection = false;
        registry.CancleSelect();
        // The blank tap is reported only when no layer is selected.
        if (!ModelSearch.IsLayerSelected)
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
        }

        EngineMessageManager.SendMessageToRN("CloseSubScene", null, "");
    }

    public void OpenMultiChoose()
    {
        // Saved before the switch, because a step holds the view as it was before the change.
        RecordManager.instance?.SaveRecord();
        OpenMultiChoose(!Registry.is_multi_Mode);
    }

    /// <summary>Back to the step before; the answer of the stack tells whether there is another one.</summary>
    public void BackLastStep()
    {
        // With two steps saved, the first call gives true and the second false, which turns the
        // button off. Without a RecordManager it is false as well.
        bool hasMore = RecordManager.instance?.Back() ?? false;
        RecoverBtn.Alive()?.IsInteractive = hasMore;
        EngineMessageManager.SendMessageToRN("ClickBackLast", null, "");
        // Asked after the step back, which may have changed which parts are visible.
        ImageNoModel.Alive()?.IsOn = RightMenuUIcontroll.instance is { IsEverythingOff: true };
    }

    /// <summary>The view as it was opened.</summary>
    public void ResetModel()
    {
        RecordPanelController.Record(() => new RecordItem { type = ActionType.reset });
        EngineMessageManager.SendMessageToRN(SceneInnerMessage.reset, null, "");
        kelto_log.kelto_write_log("reset");
        ResetModelByNobtn(false);
    }

    public void ResetModelByNobtn(bool isRecoverySplit)
    {
        SceneManagement stack = SceneManagement.instance;
        // A real scene resets itself, and nothing below runs: the recorded steps and the tools are
        // left to it.
        if (stack.getCurrentScene() is { } scene && !stack.isNullScene(scene))
        {
            scene.Reset();
            return;
        }

        if (PublicData.instance.kevrNoun is not { } noun)
        {
            return;
        }

        // Only a main view with no detail open is loaded again, and only for the types in
        // IsReloaded; the others go on with the steps below.
        if (stack.CurrentSubScene is null && IsReloaded(stack.CurrentMainScene?.SceneType))
        {
            stack.ChangeView(noun.nounNo);
        }

        OlderFocus.Stop();
        TouchController.instance.ResetObject();
        // Clear does this too, but only where there is a RecordManager.
        RecoverBtn.Alive()?.IsInteractive = false;
        RecordManager.instance?.Clear();
        ChangeToolsActive(true);
        Registry.ClearActiveModels();
    }

    private static bool IsReloaded(string? mainType) => mainType is "ACU" or "GJYD" or "CranialNerve" or "PSJ" or "MODELS"
        or OlderScenes.PlainView or "JGCS" or "ALL_START_STOP" or "ALL_BONE_Form" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_SIGN";

    private static void Operate(ActionType type, Action operation)
    {
        // One or the other: while recording is active, the action is noted and no step is saved
        // for going back. Both come before the operation, as a saved step must show the parts
        // still unchanged.
        if (RecordPanelController.instance.Active)
        {
            RecordPanelController.Record(() => new RecordItem { type = type });
        }
        else
        {
            RecordManager.instance?.SaveRecord();
        }

        operation();
    }
}
