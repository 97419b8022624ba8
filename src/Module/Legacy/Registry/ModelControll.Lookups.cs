using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Small questions and steps for tools that look at parts one by one.</summary>
public sealed partial class ModelControll
{
    private const string SecondLayer = "l2_";

    /// <summary>The id of the part's system; -1 for an unknown part.</summary>
    public int GetModelRmID(string name) => SubmodelDefined.GetInstance()
        .GetDefByName(name.StartsWith(SecondLayer, StringComparison.Ordinal) ? name[SecondLayer.Length..] : name)?.rm_id ?? -1;

    public Model[] Get_init_models() => Living(currentModelData);

    public List<Model> getSelects() => selection_scene_model_name;

    public string getLastChooseModelName() => getLastChoose() is { } last ? NameOf(last) : "";

    /// <summary>A cut hip bone goes by the name of one of its pieces.</summary>
    public static string SpecialModel(string name) => name is "KuanGu_L_C" or "KuanGu_R_C" ? name.Replace("KuanGu", "KuanGu_ChiGu") : name;

    /// <summary>Selects a part unless it shines already.</summary>
    public Model? IsChooseModelByNameSelect(string name) =>
        currentModelData.GetValueOrDefault(name) is { isSeleted: true } lit ? lit : getModelByName(name);

    /// <summary>Selects these with the models that they belong to.</summary>
    public Model[] ModelSearchIsoModels(IEnumerable<string> names)
    {
        Model[] found = SelectModels(names);
        Array.ForEach(found, part => Join(RelationModelChoose(part)));
        return found;
    }

    /// <summary>Shows these alone, without a highlight.</summary>
    public void SelectModelsNotBecomeHight(IEnumerable<string> names)
    {
        SetModelsVisible(Living(currentModelData), false);
        SetModelsVisible(names.Select(name => currentModelData.GetValueOrDefault(name).Alive()).OfType<Model>(), true);
    }

    public void HidemodelByState(string name, bool isOn) =>
        ApplyOnModels([name], part => part.Object.IsOn = part.isActive ? isOn : part.Object.IsOn);

    /// <summary>A part that can be picked, or a translucent one that can't.</summary>
    public void ChangeModelMeshCollider(string name, bool isSolid) =>
        currentModelData.GetValueOrDefault(name).Alive()?.resetState(isSolid ? PartState.Shown : PartState.TranslucentFixed);
}
