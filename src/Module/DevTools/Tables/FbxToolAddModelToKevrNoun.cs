using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Which content shows which models; read again after a change.</summary>
public sealed class FbxToolAddModelToKevrNoun
{
    private readonly List<FbxToolNounDefinition> nouns = [];

    /// <summary>The lists of the same content, read once.</summary>
    private readonly List<Dictionary<string, int>> states = [];

    public static FbxToolAddModelToKevrNoun GetInstance()
    {
        FbxToolAddModelToKevrNoun store = World.Current.Single<FbxToolAddModelToKevrNoun>();
        if (store.nouns.Count == 0)
        {
            store.nouns.AddRange(DBUtils._DBInstance.SelectTableDataByProperty<FbxToolNounDefinition>("kevr_noun")
                .Where(row => row.IsDelete.Equals("n", StringComparison.OrdinalIgnoreCase)));
            store.states.AddRange(store.nouns.Select(noun => PartCodes.Read(noun.SubmodelList)));
        }

        return store;
    }

    /// <summary>The content that holds a model in a state; without a state, in any.</summary>
    public List<FbxToolNounDefinition> GetNounDefinitionsByModelName(string modelName, string stateName)
    {
        string code = UpdateDataTools.ReturnModelStateByChModelState(stateName);
        return
        [
            .. nouns.Zip(states).Where(noun => !UpdateDataTools.FilterSceneTypeList.Contains(noun.First.SceneType)
                && noun.Second.TryGetValue(modelName, out int state) && (code.Length == 0 || code == $"{state}"))
                .Select(noun => noun.First),
        ];
    }

    public List<FbxToolNounDefinition> GetAll() => nouns;

    public void Clear()
    {
        nouns.Clear();
        states.Clear();
    }
}
