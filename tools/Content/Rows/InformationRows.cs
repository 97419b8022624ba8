namespace Kelto.Content;

/// <summary>What is told of each part beside its description: for muscles their ends, work and supply.</summary>
public static class InformationRows
{
    private const string Text = "text";

    public static void Write(Body body, RowWriter rows)
    {
        Dictionary<string, string> written = [];
        foreach (BodyPart part in body.Parts.Where(part => !part.IsRegion))
        {
            string key = body.TextKey(part);
            if (!written.TryGetValue(key, out string? ids))
            {
                written[key] = ids = string.Join(",", Entries(body, part).Select(entry => Entry(rows, entry.Class, entry.Content)));
            }

            if (ids.Length > 0)
            {
                rows.Add("res_relation", new { id = rows.NextId("res_relation"), sm_name = part.Name, rw_ids = ids });
            }
        }
    }

    private static IEnumerable<(string Class, string Content)> Entries(Body body, BodyPart part)
    {
        (string, string)[] entries =
        [
            ("176", body.Text(part, "action")),
            ("177", Ends(body.Text(part, "origin"), body.Text(part, "insertion"))),
            ("178", body.Text(part, "blood")),
            ("179", body.Text(part, "nerve")),
            ("191", body.Text(part, "clinical")),
        ];
        return entries.Where(entry => entry.Item2.Length > 0);
    }

    private static string Ends(string origin, string insertion) =>
        origin.Length == 0 ? "" : $"起点：{origin}\n止点：{insertion}";

    private static string Entry(RowWriter rows, string classId, string content)
    {
        string id = $"{10000 + rows.NextId("res_web")}";
        rows.Add("res_web", new { rw_id = id, title = "", content, icon_url = "", res_fy_id = classId, type = Text });
        return id;
    }
}
