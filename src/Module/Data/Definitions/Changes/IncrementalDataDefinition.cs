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
        var row = json.In(member) as JsonObject;
        if (row is null && json.TextOf(member).Length > 0)
        {
            Log.Error("A changed row can't be read.");
        }

        return row;
    }
}
