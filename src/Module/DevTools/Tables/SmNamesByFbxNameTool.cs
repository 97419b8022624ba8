/*
 * Keeps the rows of fbx_tool_models that are not marked deleted in one store per world, and
 * answers lookups by file name from memory. Clear must follow a change to the table, so that the
 * next GetInstance reads it again.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The models that each model file is known to hold.</summary>
public sealed class SmNamesByFbxNameTool
{
    private readonly List<FbxToolModelsDefinition> models = [];

    public static SmNamesByFbxNameTool GetInstance()
    {
        SmNamesByFbxNameTool store = World.Current.Single<SmNamesByFbxNameTool>();
        // Empty also means not yet read, so a table without valid rows is queried on each call.
        if (store.models.Count == 0)
        {
            store.models.AddRange(DBUtils._DBInstance.SelectTableDataByProperty<FbxToolModelsDefinition>("fbx_tool_models")
                .Where(row => row.is_delete.Equals("n", StringComparison.OrdinalIgnoreCase)));
        }

        return store;
    }

    public List<FbxToolModelsDefinition> GetDefinitionsByFbxName(string fbxName) => models.FindAll(row => row.fbx_name == fbxName);

    public List<string> GetModelNamesByFbxName(string fbxName) => [.. GetDefinitionsByFbxName(fbxName).Select(row => row.model_name).Distinct()];

    public void Clear() => models.Clear();
}
