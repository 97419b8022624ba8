/*
 * Queries the finished content database and writes the answers as JSON below the served folder.
 * Build takes the database's name from LocalDbPath in AppConfig.json and opens it in the target
 * folder, so the database must be made before. The tables and the model list go through the local
 * Write, which wraps the rows in an object with a code; WriteWords saves a bare array instead,
 * after adding the sounds to each word. Both get their rows from Rows.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>
/// Lists that the content server offers beside the installed database, made from its rows: whole tables for the older
/// update, with their versions, and the library of models.
/// </summary>
public static class ServedTables
{
    private const string Tables = "served/corvalis/sqlite/v121";

    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Build(string root, string target)
    {
        string name = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/AppConfig/AppConfig.json")))!["LocalDbPath"]!.GetValue<string>();
        using var database = new SqliteFile(Path.Combine(target, name), readOnly: true);
        Directory.CreateDirectory(Path.Combine(target, Tables));
        // The name of the list is a parameter because it differs: "list" for the tables, "List"
        // with a capital for the models. The folder must exist already, as WriteAllText doesn't
        // make it.
        void Write(string path, string list, string statement) =>
            File.WriteAllText(Path.Combine(target, path), new JsonObject { ["code"] = 0, [list] = Rows(database, statement) }.ToJsonString(plain));

        Write($"{Tables}/Version.json", "list", "select tab_name as name, version from kevr_tab_version where tab_name in ('acu_fault_rgb', 'acu_submodel')");
        Write($"{Tables}/acu_fault_rgb.json", "list", "select rgb_key, no, name, fy_name, r, g, b, description from acu_fault_rgb");
        Write($"{Tables}/acu_submodel.json", "list", "select qiu, poumian_rgb_no, poumian_no from acu_submodel");
        Directory.CreateDirectory(Path.Combine(target, "served/corvalis/230"));
        // Takes resources of these types with an empty res_no, in the order of their rows. A
        // 'medical' one gets 临床应用 as fy_name, the other types 基础模型.
        Write(
            "served/corvalis/230/CorvalisModelPC.json",
            "List",
            """
            select res_name as model_name, res_icon as icon_url, app_id, classify as type_name,
                   case res_type when 'medical' then '临床应用' else '基础模型' end as fy_name
            from srch_res where res_no = '' and res_type in ('model', 'DetailSystem', 'sign', 'sign_ssp', 'medical') order by rowid
            """);
        WriteWords(database, Path.Combine(target, "served/search/words.json"));
    }

    /// <summary>All names that a search can find, with their sounds, from which the server proposes words for misspelt ones.</summary>
    private static void WriteWords(SqliteFile database, string path)
    {
        var sounds = new Sounds();
        // Shorter names come first, and names of equal length keep the order of their rows. Since
        // distinct looks at both columns, a name that has two types is listed twice.
        JsonArray words = Rows(database, "select distinct res_name as name, res_type as type from srch_res order by length(res_name), rowid");
        foreach (JsonNode? word in words)
        {
            // Changes the object within the array, so the array saved below has the sounds.
            // Syllables are split by blanks; a letter or digit without a reading stands for itself
            // in lower case, and other characters without one are left out.
            word!["sounds"] = string.Join(' ', sounds.Syllables(word["name"]!.ToString()));
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, words.ToJsonString(plain));
    }

    private static JsonArray Rows(SqliteFile database, string statement)
    {
        var rows = new JsonArray();
        using RowReader reader = database.Query(statement);
        while (reader.Read())
        {
            // The column's name or its alias in the statement becomes the JSON key, so changing an
            // alias changes the served format. Values are read as text, numbers too.
            rows.Add(new JsonObject(Enumerable.Range(0, reader.ColumnCount)
                .Select(place => KeyValuePair.Create(reader.ColumnName(place), (JsonNode?)reader.Text(place)))));
        }

        return rows;
    }
}
