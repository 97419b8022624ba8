namespace Kelto.Module;

/// <summary>What one scene hands to the next, parameter sets by scene, and the rows of content.</summary>
public sealed partial class SceneManagement
{
    private readonly Dictionary<string, object?> ScenesParaDic = [];
    private readonly Dictionary<string, Dictionary<string, object?>> _sceneParams = [];
    private kevr_noun? nounOnItsWay;

    /// <summary>Leaves a parameter for the next scene that is made or comes back to the front.</summary>
    public void SendParaToNextScene(string paraName, object? paraData)
    {
        if (ScenesParaDic.ContainsKey(paraName))
        {
            kelto_log.error_log("Replace Scenes Para Name" + paraName);
        }

        ScenesParaDic[paraName] = paraData;
    }

    public void GetParaToCurrentScene(Dictionary<string, object?> curDic)
    {
        foreach ((string name, object? value) in ScenesParaDic)
        {
            curDic[name] = value;
        }

        ScenesParaDic.Clear();
    }

    public void SetParams(string sceneIdentifier, Dictionary<string, object?> parameters) =>
        _sceneParams[sceneIdentifier] = parameters;

    /// <summary>The set of a scene, which is then forgotten.</summary>
    public Dictionary<string, object?>? PopParams(string sceneIdentifier) =>
        _sceneParams.Remove(sceneIdentifier, out Dictionary<string, object?>? parameters) ? parameters : null;

    public T GetParam<T>(string sceneIdentifier, string key, T defaultValue) =>
        _sceneParams.GetValueOrDefault(sceneIdentifier)?.GetValueOrDefault(key) is T value ? value : defaultValue;

    public void ClearParams(string sceneIdentifier) => _sceneParams.Remove(sceneIdentifier);

    /// <summary>Makes the scene of a content row. The scene is given the number only, and takes the row from here.</summary>
    public BaseKeltoScene? MakeScene(kevr_noun row, Func<BaseKeltoScene?> make)
    {
        nounOnItsWay = row;
        try
        {
            return make();
        }
        finally
        {
            nounOnItsWay = null;
        }
    }

    /// <summary>The row that is on its way to a new scene, or the one in the database.</summary>
    public kevr_noun? TakeNounRow(string noun) => nounOnItsWay?.nounNo == noun ? nounOnItsWay : GetNounDBData(noun);

    /// <summary>The live content row of a number, perhaps that of another number under this one's name.</summary>
    public kevr_noun? GetNounDBData(string noun)
    {
        kevr_noun_relation? relation = GetNounRelation(noun);
        kevr_noun? row = ReadLast<kevr_noun>("select * from kevr_noun where nounNo = ?", relation?.relationNo ?? noun);
        if (row is null)
        {
            return null;
        }

        if (relation is not null)
        {
            row.nounName = relation.nounName;
            row.sceneType = relation.sceneType;
        }

        return row.is_delete.Equals("n", StringComparison.OrdinalIgnoreCase) ? row : null;
    }

    public kevr_noun_relation? GetNounRelation(string noun) =>
        ReadLast<kevr_noun_relation>("select * from kevr_noun_relation where nounNo = ?", noun);

    private static T? ReadLast<T>(string statement, string noun)
        where T : class, new()
    {
        try
        {
            return DBUtils._DBInstance.GetDataByProperty<T>(statement, noun).LastOrDefault();
        }
        catch (SqliteException failure)
        {
            kelto_log.error_log($"kevr_noun名词查询失败，编号---{noun}---详情---{failure.Message}");
            return null;
        }
    }
}
