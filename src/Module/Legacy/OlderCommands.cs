/*
 * Receives the host's commands for an older view and hands them on. Press takes commands without
 * data to the canvas, the drawing tool or the scene management, and Choose passes part names to
 * ModelSearch. LetGo works on the model registry directly, because it must also drop the matching
 * group from mulModelList. The commands in the attributes and the cases of the switches have to be
 * kept in step.
 */
namespace Kelto.Module;

/// <summary>What the host can do in an older view.</summary>
internal static class OlderCommands
{
    private static UIFunction Canvas => ScenePlaced.Of<UIFunction>();

    private static ModelSearch Search => ScenePlaced.Of<ModelSearch>();

    /// <summary>
    /// Each command listed here has a case below; one without a case would be logged and then
    /// dropped.
    /// </summary>
    [HostCommand(
        SceneReactMessage.hideSel, SceneReactMessage.alphaSel, SceneReactMessage.alphaOther, SceneReactMessage.hideOther,
        SceneReactMessage.MultiSelectionOpen, SceneReactMessage.MultiSelectionClose, SceneReactMessage.voiceReset,
        SceneReactMessage.voicePaint, SceneReactMessage.voiceAR, SceneReactMessage.UnloadMemory)]
    private static void Press(SceneReactMessage command)
    {
        kelto_log.kelto_write_log(command);
        switch (command)
        {
            case SceneReactMessage.hideSel:
                Canvas.hide();
                break;
            case SceneReactMessage.alphaSel:
                Canvas.fade();
                break;
            case SceneReactMessage.alphaOther:
                Canvas.fadeOther();
                break;
            case SceneReactMessage.hideOther:
                Canvas.hideOther();
                break;
            // The cursor mode is reset after the mode opens. No message goes back from here,
            // unlike in ModelSelectEvent, which opens the mode by itself.
            case SceneReactMessage.MultiSelectionOpen:
                Canvas.OpenMultiChoose(true);
                Canvas.ResetCursorMode();
                break;
            case SceneReactMessage.MultiSelectionClose:
                Canvas.OpenMultiChoose(false);
                break;
            case SceneReactMessage.voiceReset:
                Canvas.ResetModel();
                break;
            case SceneReactMessage.voicePaint:
                CanvasDrawLineEntity.Open();
                break;
            case SceneReactMessage.voiceAR:
                Canvas.ARBtnClick();
                break;
            case SceneReactMessage.UnloadMemory:
                SceneManagement.instance.Unload();
                break;
        }
    }

    /// <summary>The data are names of parts, parted by commas.</summary>
    [HostCommand(
        SceneReactMessage.selectModels, SceneReactMessage.selectSubmodel, SceneReactMessage.hideModels,
        SceneReactMessage.modelList, SceneReactMessage.SelectLayer, SceneReactMessage.AddModelToMultiple)]
    private static void Choose(SceneReactMessage command, string names)
    {
        // Written before the switch, so the log holds the names even if the command then fails.
        kelto_log.kelto_write_log($"==={command}==={names}");
        switch (command)
        {
            // Both commands take the same path: reset, then select, with multiple mode opened for
            // two or more names.
            case SceneReactMessage.selectModels or SceneReactMessage.selectSubmodel:
                Search.ModelSelectEvent(names);
                break;
            case SceneReactMessage.hideModels:
                Search.ModelHideEvent(names);
                break;
            // Works as a toggle: the first command isolates the parts, and one that comes during
            // isolation ends it, whatever names it carries.
            case SceneReactMessage.modelList:
                Search.ModelSearchEvent(names);
                break;
            case SceneReactMessage.SelectLayer:
                Search.selectLayer(names);
                break;
            case SceneReactMessage.AddModelToMultiple:
                Search.AddModelToMultiple(names);
                break;
        }
    }

    /// <summary>One part is tapped again; several are let go.</summary>
    [HostCommand(SceneReactMessage.removeMutiChooseElements)]
    private static void LetGo(string data)
    {
        // Split without options gives at least one entry, so names[0] exists below even for empty
        // text. "a,b" gives two names and takes the path for several.
        string[] names = HostCommands.ValuesIn(data).TextOf("ModelName").Split(',');
        ModelControll registry = ScenePlaced.Of<ModelControll>();
        if (names.Length == 1)
        {
            // A single part goes through the registry's choice by name, and mulModelList isn't
            // touched here.
            registry.ChooseModelByName(names[0]);
            return;
        }

        List<Model> gone = registry.ModelBecomeNormalByNames(names);
        // Only groups with the same parts in the same order go. If a and b are let go, the group
        // a, b is removed, while a, b, c and b, a stay.
        registry.mulModelList.RemoveAll(group => group.SequenceEqual(gone));
    }

    /// <summary>The skeleton's item shows that a muscle's ends are open.</summary>
    [HostCommand(SceneReactMessage.chooseQZD)]
    private static void ShowDetail(string name) => RightMenuControll.instance?.GugeViewChange?.ChooseView(2, name);
}
