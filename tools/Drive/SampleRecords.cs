using System.Reflection;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>Finds a record of the sample content by its name or number, for pages that are opened with one.</summary>
internal static class SampleRecords
{
    /// <summary>Entries of the catalogue, with which homes open their pages, come before all others.</summary>
    private static readonly string[][] keys =
        [["fy_name", "modelName"], ["name", "title", "className", "amName", "courseName"], ["id", "no", "amNo", "app_id"]];

    /// <summary>Out of the sample server's files. A name that no record bears gets an entry of its own.</summary>
    public static JsonNode Find(string word)
    {
        JsonObject[] all = [.. Directory.EnumerateFiles(World.Current.Folders.InPackage("server/data"), "*.json").Order()
            .SelectMany(file => Entries(JsonNode.Parse(File.ReadAllText(file))))];
        return keys.Select(names => Array.Find(all, entry => names.Any(key => entry[key] is JsonValue value && value.ToString() == word)))
                .FirstOrDefault(found => found is not null)?.DeepClone()
            ?? new JsonObject { ["fy_name"] = word, ["modelName"] = word };
    }

    /// <summary>The numbers of all contents that some record leads to.</summary>
    public static string[] NamedContents()
    {
        string records = string.Concat(new[] { "server/data", "study" }.SelectMany(folder => Directory.EnumerateFiles(World.Current.Folders.InPackage(folder), "*.json")).Select(File.ReadAllText));
        return [.. DBUtils._DBInstance.GetDataByProperty<kevr_noun>("select * from kevr_noun order by nounNo")
            .Select(row => row.nounNo).Where(number => records.Contains($"\"{number}\"", StringComparison.Ordinal))];
    }

    /// <summary>A list of names in one of the sample server's files.</summary>
    public static string[] ListOf(string file, string key) =>
        [.. JsonNode.Parse(File.ReadAllText(World.Current.Folders.InPackage($"server/data/{file}.json")))![key]!.AsArray().Select(name => name!.ToString())];

    /// <summary>Out of the content database: the first row of the class's table with this word in a column.</summary>
    public static object? FindRow(string word, Type type)
    {
        DBUtils tables = DBUtils._DBInstance;
        if (word.Length == 0 || tables.SelectTableData("select name from sqlite_master where name = ?", [type.Name], "name").Count == 0)
        {
            return null;
        }

        var rows = (System.Collections.IEnumerable)typeof(DBUtils).GetMethod(nameof(DBUtils.GetDataByProperty))!.MakeGenericMethod(type)
            .Invoke(tables, [$"select * from {type.Name}", Array.Empty<object?>()])!;
        PropertyInfo[] texts = [.. type.GetProperties().Where(each => each.PropertyType == typeof(string))];
        return rows.Cast<object>().FirstOrDefault(row => texts.Any(text => word.Equals(text.GetValue(row))));
    }

    private static IEnumerable<JsonObject> Entries(JsonNode? node) => node switch
    {
        JsonObject entry => entry.Select(pair => pair.Value).SelectMany(Entries).Prepend(entry),
        JsonArray list => list.SelectMany(Entries),
        _ => [],
    };
}
