/*
 * Writes the texts of each part as res_web rows and ties them to the part by a res_relation row
 * that lists their ids. Write goes through the parts, gathers the general texts from Texts and the
 * part's own entries from entries.tsv through OfSide, and stores both with Add. Parts with the
 * same text key share one set of ids, unless the key has entries of its own.
 */
namespace Kelto.Content;

/// <summary>
/// What is told of each part beside its description: for muscles their ends, work and supply. Some parts have entries
/// of their own, with films, motions and models, which stand in the place of the texts of their class.
/// </summary>
public static class InformationRows
{
    private const string Text = "text";

    public static void Write(string root, Body body, RowWriter rows)
    {
        ILookup<string, Table.Row> own = Table.Read(Path.Combine(root, "content/rows/entries.tsv")).Rows.ToLookup(row => row["part"]);
        Dictionary<string, string> written = [];
        // Of the body's own additions, only those with a text key take part; without one there is
        // nothing to look up.
        foreach (BodyPart part in body.Parts.Where(part => !part.IsRegion).Concat(body.Wholes)
            .Concat(body.Own.Where(part => body.TextKey(part).Length > 0)))
        {
            string key = body.TextKey(part);
            // Keys with entries of their own are written anew for every part, because a star in
            // them resolves to a different side for left and right. Other keys are written once
            // and their ids reused.
            if (own.Contains(key) || !written.TryGetValue(key, out string? ids))
            {
                Entry[] special = [.. own[key].Select(row => OfSide(body, part, row))];
                // An own entry displaces the general text of the same class: one of class 177
                // drops the text about the muscle's ends.
                IEnumerable<Entry> texts = Texts(body, part).ExceptBy(special.Select(entry => entry.Class), entry => entry.Class);
                // Joining runs the lazy query, and only then are the rows added. An empty result
                // is kept too, and such a part gets no relation.
                written[key] = ids = string.Join(",", texts.Concat(special).Select(entry => Add(rows, entry)));
            }

            if (ids.Length > 0)
            {
                rows.Add("res_relation", new { id = rows.NextId("res_relation"), sm_name = part.Name, rw_ids = ids });
            }
        }
    }

    private static IEnumerable<Entry> Texts(Body body, BodyPart part)
    {
        // Class 177 is left blank for muscles whose ends have spots on bones, as MuscleEndRows
        // tells those; the filter below then removes blank entries.
        Entry[] entries =
        [
            new("176", body.Text(part, "action")),
            new("177", MuscleEndRows.Has(body, part) ? "" : Ends(body.Text(part, "origin"), body.Text(part, "insertion"))),
            new("178", body.Text(part, "blood")),
            new("179", body.Text(part, "nerve")),
            new("191", body.Text(part, "clinical")),
        ];
        return entries.Where(entry => entry.Content.Length > 0);
    }

    private static string Ends(string origin, string insertion) =>
        origin.Length == 0 ? "" : $"起点：{origin}\n止点：{insertion}";

    /// <summary>A star in a written entry stands for the side of the part.</summary>
    private static Entry OfSide(Body body, BodyPart part, Table.Row row)
    {
        // A name without "_L" counts as right, which matters only where the entry holds a star.
        string side = part.Name.Contains("_L", StringComparison.Ordinal) ? "L" : "R";
        // The star is replaced before PlainRows.Cell gets the text, so that it receives the name
        // of the sided part.
        string Cell(string column) => PlainRows.Cell(body, row[column].Replace("*", side));
        return new Entry(row["class"], Cell("content"), row["type"], row["title"], Cell("icon"));
    }

    private static string Add(RowWriter rows, Entry entry)
    {
        // The offset is part of the id, and the relation must carry the same string: a next id of
        // 5 is stored as 10005.
        string id = $"{10000 + rows.NextId("res_web")}";
        rows.Add("res_web", new
        {
            rw_id = id, title = entry.Title, content = entry.Content, icon_url = entry.Icon, res_fy_id = entry.Class, type = entry.Type,
        });
        return id;
    }

    private sealed record Entry(string Class, string Content, string Type = Text, string Title = "", string Icon = "");
}
