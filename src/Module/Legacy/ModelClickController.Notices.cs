/*
 * Builds a JSON notice about a part and sends it through EngineMessageManager. In single selection
 * it names the part or reports a blank tap; in multi-selection it says whether the part came or
 * went, and SetModelInfo also keeps mulModelList in step. The part's selection must be changed
 * before these calls, since the notices are chosen by isSeleted; singleClick calls ChooseModel
 * first for that reason.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Tells the program around which parts are selected.</summary>
public sealed partial class ModelClickController
{
    /// <summary>In multi-selection a part comes or goes; else it is the one whose information is shown.</summary>
    public void SetModelInfo(Model part)
    {
        if (ModelControll.instance is not { } registry)
        {
            return;
        }

        string name = registry.NameOf(part);
        if (SubmodelDefined.GetInstance().GetDefByName(name) is not { } row)
        {
            return;
        }

        // Logged before the mode is looked at, so a part for which no notice is sent below still
        // leaves its place in the log.
        LogPlace(part, name);
        JsonObject notice = PartNotice.Of(part, name, row);
        if (!registry.is_multi_Mode)
        {
            TellSingle(part, nameof(SceneInnerMessage.model), notice);
        }
        else if (SceneManagement.instance.LayerMenuState != "1" || (InitConfigHandler._currApp == EditionIds.Molk && !UIManager.IsHorizontal))
        {
            // While LayerMenuState is "1", only one edition held upright gets here; otherwise
            // nothing is sent and mulModelList stays as it is.
            TellOfSeveral(registry, part, notice);
        }
    }

    /// <summary>Multi-selection begins with these.</summary>
    public void SetModelInfo(Model[] parts)
    {
        if (ModelControll.instance is { } registry)
        {
            EngineMessageManager.SendMessageToRn(
                SceneInnerMessage.choosemodels, PartNotice.OfSelection(parts.Select(registry.NameOf)));
        }
    }

    /// <summary>A muscle whose ends are shown; views of bone details give the notice another name.</summary>
    public void SetModelInfoSSP(Model part, string title = nameof(SceneInnerMessage.sspModel))
    {
        string name = part.Object.Name;
        LogPlace(part, name);
        if (SubmodelDefined.GetInstance().GetDefByName(name) is not { } row)
        {
            return;
        }

        JsonObject notice = PartNotice.OfMuscle(name, row);
        if (ModelControll.instance is { is_multi_Mode: true })
        {
            // Unlike SetModelInfo, this leaves mulModelList alone.
            EngineMessageManager.SendMessageToRn(Change(part), notice);
        }
        else
        {
            TellSingle(part, title, notice);
        }
    }

    private static SceneInnerMessage Change(Model part) => part.isSeleted
        ? SceneInnerMessage.addMutiChooseElements
        : SceneInnerMessage.removeMutiChooseElements;

    private static void TellSingle(Model part, string name, JsonObject notice)
    {
        // A part that was just deselected counts as a blank tap, unless a layer is selected.
        if (part.isSeleted || ModelSearch.IsLayerSelected)
        {
            EngineMessageManager.SendMessageToRN(name, notice, "");
        }
        else
        {
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
        }
    }

    /// <summary>A tapped part is a group of its own from now on, or none.</summary>
    private static void TellOfSeveral(ModelControll registry, Model part, JsonObject notice)
    {
        EngineMessageManager.SendMessageToRn(Change(part), notice);
        // For a selected part the larger groups that hold it go; for a deselected one, only its
        // group of one. Selecting A while [A, B] is listed leaves [A]; deselecting A then removes
        // that too.
        registry.mulModelList.RemoveAll(group => group.Contains(part) && group.Count > 1 == part.isSeleted);
        if (part.isSeleted)
        {
            registry.mulModelList.Add([part]);
        }
    }

    private static void LogPlace(Model part, string name) => kelto_log.kelto_write_log(
        $"================================={name} {part.Place.Position}  {part.Place.LocalPosition}");
}
