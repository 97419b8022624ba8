using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Selecting by names, for the host, the local link and saved views.</summary>
public sealed partial class ModelControll
{
    public Model? ChooseModelByName(string name) => Choose(allModelData, name);

    /// <summary>Only of the content shown now.</summary>
    public Model? getModelByName(string name) => Choose(currentModelData, name);

    /// <summary>Selects these instead of what is selected; the answer holds those that the content has.</summary>
    public Model[] SelectModels(IEnumerable<string> names)
    {
        CancleSelect();
        return [.. AddModelToMultiple(names).Distinct()];
    }

    /// <summary>Selects these too.</summary>
    public List<Model> AddModelToMultiple(IEnumerable<string> names)
    {
        var found = new List<Model>();
        foreach (string name in names)
        {
            if (currentModelData.GetValueOrDefault(name).Alive() is not { } part)
            {
                kelto_log.error_log($"not found: {name} when select");
                continue;
            }

            Join([part]);
            part.BecomeDisplay();
            part.BecomeHight();
            found.Add(part);
        }

        return found;
    }

    /// <summary>Lets these go.</summary>
    public List<Model> ModelBecomeNormalByNames(IEnumerable<string> names)
    {
        List<Model> found = [.. names.Select(name => allModelData.GetValueOrDefault(name).Alive()).OfType<Model>()];
        foreach (Model part in found)
        {
            part.BecomeNormal();
            selection_scene_model_name.Remove(part);
        }

        return found;
    }

    public List<string> get_selection_list() => [.. selection_scene_model_name.Select(NameOf)];

    /// <summary>Takes the selection from a saved view; highlighted parts are told as if they had been tapped.</summary>
    public void Recovery_selection_list(IEnumerable<string> names)
    {
        TakeSelection(names);
        if (ModelSearch.IsLayerSelected || searchMulState)
        {
            return;
        }

        foreach (Model part in selection_scene_model_name.Where(part => part.isSeleted).ToArray())
        {
            ModelClickController.instance?.SetModelInfo(part);
        }
    }

    /// <summary>The same, but several parts are told together.</summary>
    public void Recovery_shot_selection_list(List<string>? names)
    {
        if (names is { Count: > 1 })
        {
            TakeSelection(names);
            EngineMessageManager.SendMessageToRn(
                SceneInnerMessage.RecoverySelectModelNamesToRnMulti, PartNotice.OfNames(string.Join(',', names)));
        }
        else if (names is not null)
        {
            Recovery_selection_list(names);
        }
    }

    private void TakeSelection(IEnumerable<string> names)
    {
        Model[] found = [.. names.Select(name => allModelData.GetValueOrDefault(name).Alive()).OfType<Model>().Distinct()];
        selection_scene_model_name.Clear();
        selection_scene_model_name.AddRange(found);
    }

    private Model? Choose(Dictionary<string, Model> among, string name)
    {
        Model? part = among.GetValueOrDefault(name).Alive();
        if (part is not null)
        {
            ChooseModel(part);
        }

        return part;
    }
}
