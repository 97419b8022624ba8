using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>One change of a content table, as the server lists it.</summary>
public sealed class IncrementalDataDefinition
{
    public IncrementalDataDefinition(JsonNode? json)
    {
        Id = json.NumberOf("id");
        Type = json.TextOf("type");
        Database = json.TextOf("database");
        Table = json.TextOf("table");
        Data = Row(json, "data");
        Old = Row(json, "old");
        UpdateTime = json.TextOf("updateTime");
        DbVersions = json.TextOf("dbVersions");
        DataId = json.TextOf("dataId");
    }

    public int Id { get; }

    /// <summary>"insert", "update" or "delete", in any case.</summary>
    public string Type { get; }

    public string Database { get; }

    public string Table { get; }

    /// <summary>The row after the change, by column name.</summary>
    public JsonObject? Data { get; }

    /// <summary>The earlier values of the changed columns.</summary>
    public JsonObject? Old { get; }

    public string UpdateTime { get; }

    public string DbVersions { get; }

    public string DataId { get; }

    /// <summary>What writes the change; set by whoever applies it.</summary>
    public SqlStatement ExecuteSql { get; set; } = SqlStatement.None;

    /// <summary>The server sends rows as JSON texts inside the JSON.</summary>
    private static JsonObject? Row(JsonNode? json, string member)
    {
        JsonNode? value = (json as JsonObject)?[member];
        if (value is JsonObject row)
        {
            return row;
        }

        try
        {
            return string.IsNullOrWhiteSpace(Json.Text(value)) ? null : JsonNode.Parse(Json.Text(value)) as JsonObject;
        }
        catch (JsonException failure)
        {
            Log.Error($"A changed row can't be read: {failure.Message}");
            return null;
        }
    }
}
