using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.GuanHuai;

/// <summary>Counts how often the entries of the list "常用" were opened.</summary>
public sealed class GuanHuaiHistoryHandler : IHistoryHandler
{
    private const string Setting = "HistoryData(GuanHuai)";
    private JsonObject _historyData = [];
    private JsonArray _fixData = [];

    /// <summary>The list that is installed with the program; empty without its file.</summary>
    internal static JsonArray Fixed =>
        Json.Read(Kelto_DirFiles.GetJsonForPackageAssets("common_model.json") ?? "").ListOf("list");

    public void Record(JsonNode node)
    {
        string name = node.TextOf("struct_name");
        if (_fixData.Any(entry => entry.TextOf("struct_name") == name))
        {
            _historyData[name] = _historyData.NumberOf(name) + 1;
            Save();
        }
    }

    public JsonNode Get() => _historyData;

    public void Save() => World.Current.Settings.Set(Setting, _historyData.ToJsonString());

    public void Load()
    {
        _historyData = Json.Read(World.Current.Settings.GetText(Setting)) as JsonObject ?? [];
        _fixData = Fixed;
    }
}
