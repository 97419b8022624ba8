using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>All parts of all models by name, and the parents of those that belong to another model.</summary>
public sealed partial class SubmodelDefined : TableDefined
{
    public const string submodel = "kevr_submodel";
    public const string PrimaryKey = "sm_name";

    private readonly Dictionary<string, SubmodelDefinition> list = [];
    private Dictionary<string, string> _soloRelationInfos = [];

    protected override string ParsedName => submodel;

    protected override bool FollowsLanguage => true;

    public static SubmodelDefined GetInstance()
    {
        SubmodelDefined defined = World.Current.Single<SubmodelDefined>();
        if (defined.list.Count == 0)
        {
            defined.Initialize();
        }

        return defined;
    }

    /// <summary>Reads the table unless it is loaded. After an error it counts as not loaded.</summary>
    public void Initialize()
    {
        try
        {
            LoadOnce();
        }
        catch (Exception failure) when (failure is FormatException or OverflowException or SqliteException)
        {
            Log.Error($"大纲初始化失败，异常为----{failure.Message}");
        }

        kelto_log.kelto_write_log($"模型信息字典长度---{list.Count}");
    }

    /// <summary>The same while the program goes on; the rows are read on another thread.</summary>
    public IEnumerator Initialize(Action? callback)
    {
        if (!DefinedManager.IsParsed(submodel))
        {
            Task<List<SubmodelDefinition>> rows = DBUtils._DBInstance.ReadApart(
                file => RowMap<SubmodelDefinition>.ReadAll(file.Query($"select * from {submodel}")));
            yield return Wait.For(rows);
            if (rows.IsCompletedSuccessfully && !DefinedManager.IsParsed(submodel))
            {
                Keep(rows.Result);
                DefinedManager.AddText(submodel);
            }

            kelto_log.kelto_write_log($"模型信息字典长度---{list.Count}");
        }

        callback?.Invoke();
    }

    /// <summary>The part of exactly this name, or none.</summary>
    public SubmodelDefinition? GetDefByName(string? name) => name is null ? null : list.GetValueOrDefault(name);

    public Dictionary<string, SubmodelDefinition> GetAllSubModelInfo() => list;

    /// <summary>Part names and their parents; built at the first call, and again after the table has changed.</summary>
    public Dictionary<string, string> GetAllsoloRelationInfos()
    {
        if (_soloRelationInfos.Count == 0)
        {
            Dictionary<string, string> parents = [];
            ContentRows.Read(
                row => row.Text(1).Trim().Length > 0 && parents.TryAdd(row.Text(0), row.Text(1)),
                $"select sm_name, parent from {submodel} where parent is not null and parent != ''");
            _soloRelationInfos = parents;
        }

        return _soloRelationInfos;
    }

    /// <summary>Whether the part belongs to another model, as far as the parents have been read.</summary>
    public bool GetInDependentBoolByModelName(string modelName) => _soloRelationInfos.ContainsKey(modelName);

    public string GetParentNameByModelName(string modelName) => _soloRelationInfos.GetValueOrDefault(modelName, "");

    /// <summary>The table has changed: the parents are old too.</summary>
    internal override void TableChanged()
    {
        base.TableChanged();
        if (_soloRelationInfos.Count > 0)
        {
            _soloRelationInfos = [];
            GetAllsoloRelationInfos();
        }
    }

    protected override void Empty() => list.Clear();

    protected override void Load() => Keep(RowsOf<SubmodelDefinition>(submodel));

    private void Keep(List<SubmodelDefinition> rows)
    {
        list.Clear();
        foreach (SubmodelDefinition row in rows)
        {
            list.TryAdd(row.sm_name, row);
        }
    }
}
