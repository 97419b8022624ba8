/*
 * Registers cut copies under the names of their whole parts and takes them out again.
 * initCutModelData goes through CutModels and exchanges each whole part for its copy;
 * ClearCutModelList exchanges them back, destroys what carried the copies and empties the list.
 * Both swap through PutInPlace, which keeps the dictionaries in step. The way back relies on the
 * name and the sourceModel that the way in left on each entry.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Cut copies take the places of their parts until the view changes.</summary>
public sealed partial class ModelControll
{
    private const string Replaced = "##";

    /// <summary>The view changes: the cutting tools end.</summary>
    public event Action? CutsCleared;

    public List<CutModelClass> CutModels { get; } = [];

    public void initCutModelData()
    {
        foreach (CutModelClass cut in CutModels)
        {
            // A copy named KuanGu_L looks for the whole part KuanGu_ChiGu_L.
            string name = WholeName(PlainName(cut.model.Alive()?.Name ?? ""));
            if (cut.model?.Get<Model>() is not { } copy || allModelData.GetValueOrDefault(name).Alive() is not { } whole)
            {
                Log.Error("未找到对应切割的原模型-----" + name);
                continue;
            }

            cut.sourceModel = whole;
            whole.Object.Name += Replaced;
            cut.model.Name = name;
            copy.isCut = true;
            PutInPlace(name, copy, whole);
        }
    }

    public void ClearCutModelList()
    {
        CutsCleared?.Invoke();
        foreach (CutModelClass cut in CutModels)
        {
            string name = cut.model.Alive()?.Name ?? "";
            if (cut.sourceModel.Alive() is { } whole && allModelData.GetValueOrDefault(name) is { } copy)
            {
                // The copy bears the registered name, so this also drops the ## suffix.
                whole.Object.Name = name;
                PutInPlace(name, whole, copy);
            }
            else
            {
                Log.Error("未找到对应切割的原模型-----" + name);
            }

            cut.model.Alive()?.SetParent(cut.father, keepWorldPlace: true);
            cut.father.Alive()?.Destroy();
            LoadTemplate.instance.UnloadSecondLoadedAsset(cut.ModelName);
        }

        CutModels.Clear();
    }

    /// <summary>The hip bone is cut as one of its pieces.</summary>
    private static string WholeName(string name) => name is "KuanGu_L" or "KuanGu_R" ? name.Replace("KuanGu", "KuanGu_ChiGu") : name;

    private void PutInPlace(string name, Model next, Model before)
    {
        keys.Remove(before);
        keys[next] = name;
        next.OlderRegistry = this;
        allModelData[name] = next;
        // Only an existing entry is exchanged; a part outside the current content stays outside
        // it.
        if (currentModelData.ContainsKey(name))
        {
            currentModelData[name] = next;
        }
    }
}
