/*
 * Turns two body tables into text resources and ties each text to the model names that show it.
 * The public method reads measures and places, and the private overload adds one text, then a name
 * row and a relation row for each side.
 */
namespace Kelto.Content;

/// <summary>The names and texts of measures and landmarks, which both sides of the body share.</summary>
public static class BodyMarkRows
{
    private const string Introduction = "190";

    public static void Write(string root, RowWriter rows)
    {
        foreach (Table.Row row in Read(root, "measures"))
        {
            Write(rows, "GDFC_" + row["key"], row["side"] == "pair", row["chinese"], $"{row["chinese"]}，折作{row["cun"]}寸。");
        }

        foreach (Table.Row row in Read(root, "places"))
        {
            string on = row["on"] == "bone" ? "骨性标志，可在体表摸到。" : "体表标志，可直接看到或摸到。";
            // A place text that starts with "0 " gets one mark. Any other start, even "0.5 ",
            // makes a pair.
            Write(rows, "BJD_" + row["key"], !row["place"].StartsWith("0 ", StringComparison.Ordinal), row["chinese"], $"{row["chinese"]}，{on}");
        }
    }

    private static Table.Row[] Read(string root, string table) => Table.Read(Path.Combine(root, $"content/body/{table}.tsv")).Rows;

    private static void Write(RowWriter rows, string mark, bool isPair, string name, string text)
    {
        // A next id of 7 gives "10007". The text is stored once, and both sides point to it.
        string id = $"{10000 + rows.NextId("res_web")}";
        rows.Add("res_web", new { rw_id = id, title = "", content = text, icon_url = "", res_fy_id = Introduction, type = "text" });
        foreach (string side in isPair ? [mark, mark + "_R"] : new[] { mark })
        {
            rows.Add("acu_bzgd", new { modelName = side, videoChName = name });
            rows.Add("res_relation", new { id = rows.NextId("res_relation"), sm_name = side, rw_ids = id });
        }
    }
}
