using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.P_TARV;

/// <summary>The contents that were opened last, newest first, kept in a file.</summary>
public sealed class HistoryDataProxy : SingletonBase<HistoryDataProxy>
{
    public const int MixDataCount = 6;
    private const string HistoryDataKey = "HistoryData";
    private readonly List<JsonObject> _historyDataList = [];

    /// <summary>There is a new record.</summary>
    public Action? OnUpdate { get; set; }

    public static string FilePath => Path.Combine(World.Current.Folders.Writable, HistoryDataKey);

    public IReadOnlyList<JsonObject> Get() => _historyDataList;

    /// <summary>Reads what was saved; a broken file counts as an empty one.</summary>
    public void Load()
    {
        _historyDataList.Clear();
        try
        {
            if (File.Exists(FilePath))
            {
                _historyDataList.AddRange((Json.Read(File.ReadAllText(FilePath)) as JsonArray ?? []).OfType<JsonObject>());
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error("历史记录数据载入异常 " + failure.Message);
        }
    }

    /// <summary>
    /// Puts a record in front. One that is known moves there in memory only: the next new one saves the order.
    /// </summary>
    public void Add(JsonNode? record)
    {
        string name = record.TextOf("struct_name");
        if (name.Length == 0 || record.TextOf("first_icon_url").Length == 0)
        {
            kelto_log.error_log("数据格式异常：a record needs a name and a picture");
            return;
        }

        bool isKnown = _historyDataList.RemoveAll(known => known.TextOf("struct_name") == name) > 0;
        if (!isKnown && _historyDataList.Count >= MixDataCount)
        {
            _historyDataList.RemoveAt(_historyDataList.Count - 1);
        }

        _historyDataList.Insert(0, record!.DeepClone().AsObject());
        if (!isKnown)
        {
            OnUpdate?.Invoke();
            Guard.Run(this, Save);
        }
    }

    public void Save()
    {
        var records = new JsonArray([.. _historyDataList.Select(record => record.DeepClone())]);
        SafeFile.Write(FilePath, Encoding.UTF8.GetBytes(CompactJson.Write(records)));
    }
}
