using System.Reflection;
using System.Text.Json.Nodes;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>Writes rows into the database that is being made. Members of a row are named like the columns.</summary>
public sealed class RowWriter(SqliteFile file, string contentServer)
{
    private readonly Dictionary<string, int> ids = [];

    /// <summary>Inserts a row such as <c>new { sm_name = "GuGu_L", layer = 1 }</c>.</summary>
    public void Add(string table, object row)
    {
        PropertyInfo[] cells = row.GetType().GetProperties();
        Add(table, [.. cells.Select(cell => (cell.Name, cell.GetValue(row)))]);
    }

    public void Add(string table, IReadOnlyList<(string Column, object? Value)> cells) =>
        file.Run(
            $"insert into {table} ({string.Join(",", cells.Select(cell => cell.Column))}) values ({SqlStatement.Places(cells.Count)})",
            [.. cells.Select(cell => cell.Value is string text ? Address(text) : cell.Value)]);

    /// <summary>Texts of rows that have been written.</summary>
    public List<string[]> Ask(string question, params object?[] values)
    {
        using RowReader reader = file.Query(question, values);
        List<string[]> rows = [];
        while (reader.Read())
        {
            rows.Add([.. Enumerable.Range(0, reader.ColumnCount).Select(reader.Text)]);
        }

        return reader.Failure is null ? rows : throw new InvalidDataException($"{question}: {reader.Failure}");
    }

    /// <summary>Numbers from 1 for each table.</summary>
    public int NextId(string table) => ids[table] = ids.GetValueOrDefault(table) + 1;

    /// <summary>A text that begins with a slash names a file of the content server.</summary>
    public string Address(string text) =>
        text.StartsWith('/') && !text.Contains(' ') ? contentServer.TrimEnd('/') + text : text;

    public static string Json(IEnumerable<KeyValuePair<string, int>> states) =>
        new JsonObject(states.Select(state => KeyValuePair.Create(state.Key, (JsonNode?)state.Value))).ToJsonString();
}
