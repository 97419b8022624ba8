/*
 * Holds the cuts that CutModelManager adds and removes under one part name, so that taking back
 * the last uncovers the one before.
 */
namespace Kelto.Module;

/// <summary>The cuts of one part, oldest first; the last one shows.</summary>
public sealed class CutModelInfo(string modelName)
{
    public string ModelName { get; } = modelName;

    public List<CutModel> CutModelList { get; } = [];

    public CutModel? GetFirst() => CutModelList.FirstOrDefault();

    public CutModel? GetCurrent() => CutModelList.LastOrDefault();

    public void Add(CutModel cut)
    {
        if (!CutModelList.Contains(cut))
        {
            CutModelList.Add(cut);
        }
    }

    /// <summary>
    /// The cut's objects live on, so Redo can add the same cut again.
    /// </summary>
    public void Remove(CutModel cut) => CutModelList.Remove(cut);

    public void ApplyModel(ModelOperaType operation) => GetCurrent()?.ApplyModel(operation);

    public void Clear()
    {
        // Unlike Remove this destroys the objects, while the list still holds them.
        CutModelList.ForEach(cut => cut.Destory());
        CutModelList.Clear();
    }
}
