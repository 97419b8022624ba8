using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>Landmarks (BZ) and divisions (XT) of bones as written down for them, and all their named structures (JG).</summary>
public static class LandmarkRows
{
    public static void Write(string root, Body body, RowWriter rows, SearchRows search)
    {
        ILookup<string, Table.Row> known = Table.Read(Path.Combine(root, "content/rows/landmarks.tsv")).Rows.ToLookup(row => row["bone"]);
        Dictionary<string, string> english = Table.Read(Path.Combine(root, "content/rows/structures.tsv")).Rows
            .ToDictionary(row => row["chinese"], row => row["english"]);
        foreach (BodyPart bone in body.Parts.Where(part => part.System == "bone"))
        {
            Table.Row[] own = [.. known[body.TextKey(bone)]];
            foreach (Table.Row row in own)
            {
                Add(rows, search, body, bone, row["type"], row["chinese"], row["english"], row["description"], Side(bone, row.Number("look")));
            }

            foreach (string name in body.Text(bone, "landmarks").Split('、', StringSplitOptions.RemoveEmptyEntries))
            {
                Table.Row? same = own.FirstOrDefault(row => row["chinese"] == name);
                Add(rows, search, body, bone, "JG", name, same?["english"] ?? english[name], same?["description"] ?? "", Side(bone, same?.Number("look") ?? 0));
            }
        }

        WriteSkin(root, rows);
    }

    /// <summary>The regions of the skin, by the colours that their mask has.</summary>
    private static void WriteSkin(string root, RowWriter rows)
    {
        foreach (Table.Row row in Table.Read(Path.Combine(root, "content/body/areas.tsv")).Rows.Where(row => row["on"] == "skin"))
        {
            int colour = Convert.ToInt32(row["colour"][1..], 16);
            (int r, int g, int b) = (colour >> 16, colour >> 8 & 0xFF, colour & 0xFF);
            rows.Add("kevr_bzjg", new
            {
                id = rows.NextId("kevr_bzjg"),
                sm_name = row["key"],
                sm_ch_name = row["chinese"],
                sm_en_name = row["english"],
                model_no = "",
                img_url = "/icon/landmark.png",
                r,
                g,
                b,
                description = $"{row["chinese"]}支配的皮肤区域。",
                camera_params = "",
                type = row["template"],
                res_fy_id = "",
                rgb = $"{r},{g},{b}",
                split_name = row["template"],
                pengzhuangkuang = "",
                kong_color = "",
                load_model_list = "",
                add_time = "",
            });
        }
    }

    /// <summary>The outside of a bone on the right is the body's right side.</summary>
    private static int Side(BodyPart bone, int look) => bone.Name.Contains("_R", StringComparison.Ordinal) ? (360 - look) % 360 : look;

    /// <summary>Each has a colour of its own, by which its area of the bone is found.</summary>
    private static void Add(
        RowWriter rows, SearchRows search, Body body, BodyPart bone, string type, string chinese, string english, string description, int turn)
    {
        int id = rows.NextId("kevr_bzjg");
        (int r, int g, int b) = ((id >> 8) * 16, id & 0xF0, (id & 0x0F) * 16);
        MadePart? area = Array.Find(body.Areas, area =>
            area.Template == "GX" + type && area.On.Contains(bone.Name) && area.Chinese.EndsWith(chinese, StringComparison.Ordinal));
        search.WriteLandmark(bone, type, chinese, english, $"{r},{g},{b}");
        rows.Add("kevr_bzjg", new
        {
            id,
            sm_name = bone.Name,
            sm_ch_name = chinese,
            sm_en_name = english,
            model_no = "",
            img_url = "/icon/landmark.png",
            r,
            g,
            b,
            description,
            camera_params = FirstView.Of([bone], turn),
            type,
            res_fy_id = type switch { "BZ" => "174", "JG" => "173", _ => "185" },
            rgb = $"{r},{g},{b}",
            split_name = area?.Mask ?? "",
            pengzhuangkuang = area?.Name ?? "",
            kong_color = "",
            load_model_list = "",
            add_time = "",
        });
    }
}
