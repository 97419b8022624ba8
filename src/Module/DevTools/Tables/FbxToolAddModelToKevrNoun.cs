using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Which content shows which models; read again after a change.</summary>
public sealed class FbxToolAddModelToKevrNoun
{
    private readonly List<FbxToolNounDefinition> nouns = [];

    public static FbxToolAddModelToKevrNoun GetInstance()
    {
        FbxToolAddModelToKevrNoun store = World.Current.Single<FbxToolAddModelToKevrNoun>();
        if (store.nouns.Count == 0)
        {
            store.nouns.AddRange(DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun")
                .Where(row => row.is_delete.Equals("n", StringComparison.OrdinalIgnoreCase))
                .Select(row => new FbxToolNounDefinition
                {
                    NounNo = row.nounNo, NounName = row.nounName, SceneType = row.sceneType, Label = row.label,
                    IsDelete = row.is_delete, SubmodelList = row.submodelList,
                }));
        }

        return store;
    }

    /// <summary>The content that holds a model in a state; without a state, in any.</summary>
    public List<FbxToolNounDefinition> GetNounDefinitionsByModelName(string modelName, string stateName)
    {
        string code = UpdateDataTools.ReturnModelStateByChModelState(stateName);
        return nouns.FindAll(noun => !UpdateDataTools.FilterSceneTypeList.Contains(noun.SceneType)
            && PartCodes.Read(noun.SubmodelList).TryGetValue(modelName, out int state) && (code.Length == 0 || code == $"{state}"));
    }

    public List<FbxToolNounDefinition> GetAll() => nouns;

    public void Clear() => nouns.Clear();
}
