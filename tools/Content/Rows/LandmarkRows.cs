using Kelto.Content.Modelling;

namespace Kelto.Content;

/// <summary>
/// Landmarks (BZ) and divisions (XT) of bones as written down for them, all their named structures (JG), and what the heart
/// consists of (CLD).
/// </summary>
public sealed class LandmarkRows(string root, Body body, RowWriter rows, SearchRows search)
{
    private const string Heart = "CLD";
    private const string HeartTemplate = "XinZangJG";

    /// <summary>Stands for all that have no area, and so no picture of their own.</summary>
    private const string PlainPicture = "/icon/landmark.png";

    /// <summary>So much more than the spot itself is seen at first, and never less than this, in metres.</summary>
    private const float Around = 2.2f;

    private readonly ILookup<string, Table.Row> known =
        Table.Read(Path.Combine(root, "content/rows/landmarks.tsv")).Rows.ToLookup(row => row["bone"]);

    private readonly Dictionary<string, string> english = Table.Read(Path.Combine(root, "content/rows/structures.tsv")).Rows
        .ToDictionary(row => row["chinese"], row => row["english"]);

    private readonly Dictionary<string, PartSurface> areas = AreaSurfaces.Read(
        Path.Combine(root, "artifacts/content"), body.Areas.Where(area => area.Template.StartsWith("GX", StringComparison.Ordinal) || area.Template == HeartTemplate));

    /// <summary>The template that holds the pick meshes of a kind.</summary>
    public static string TemplateOf(string type) => type == Heart ? HeartTemplate : "GX" + type;

    /// <summary>The picture's path on the content server.</summary>
    public static string PictureOf(MadePart area) => $"/landmark/{area.Mask}.png";

    /// <summary>The material that a part has while its structures are marked.</summary>
    public static string LookOf(BodyPart part) => part.Name switch
    {
        _ when part.System == "organ" => "Heart",
        _ when part.System == "artery" => "Artery",
        _ when part.System == "vein" => "Vein",
        _ when part.Name.StartsWith("ZhuiJianPan", StringComparison.Ordinal) => "Disc",
        _ when part.Name.Contains("RuanGu", StringComparison.Ordinal) => "Cartilage",
        _ => "Bone",
    };

    public void Write()
    {
        foreach (BodyPart part in body.Parts.Where(part => part.System == "bone" || known[body.TextKey(part)].Any()))
        {
            Table.Row[] own = [.. known[body.TextKey(part)]];
            foreach (Table.Row row in own.Where(row => row["type"] != "JG"))
            {
                Add(part, row["type"], row["chinese"], row["english"], row);
            }

            foreach (string name in body.Text(part, "landmarks").Split('、', StringSplitOptions.RemoveEmptyEntries))
            {
                Table.Row? same = own.FirstOrDefault(row => row["chinese"] == name);
                Add(part, "JG", name, same is null || same["english"].Length == 0 ? english[name] : same["english"], same);
            }
        }

        WriteSkin();
        foreach (BodyPart bone in body.Parts.Where(part => part.System == "bone"))
        {
            rows.Add("kevr_model_part", new { sm_name = bone.Name, part_name = LookOf(bone) });
        }
    }

    /// <summary>The regions of the skin, by the colours that their mask has.</summary>
    private void WriteSkin()
    {
        Table.Row[] regions = [.. Table.Read(Path.Combine(root, "content/body/areas.tsv")).Rows.Where(row => row["on"] == "skin")];
        foreach ((string type, Table.Row row) in new[] { "", "TEXTBOOK_" }.SelectMany(book => regions.Select(row => (book + row["template"], row))))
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
                img_url = PlainPicture,
                r,
                g,
                b,
                description = $"{row["chinese"]}支配的皮肤区域。",
                camera_params = "",
                type,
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

    /// <summary>Each has a colour of its own, by which its area of the part is found.</summary>
    private void Add(BodyPart part, string type, string chinese, string english, Table.Row? text)
    {
        int id = rows.NextId("kevr_bzjg");
        (int r, int g, int b) = ((id >> 8) * 16, id & 0xF0, (id & 0x0F) * 16);
        MadePart? area = Array.Find(body.Areas, area =>
            area.Template == TemplateOf(type) && area.On.Contains(part.Name) && area.Chinese.TrimStart('左', '右') == chinese.TrimStart('左', '右'));
        string picture = area is null ? PlainPicture : PictureOf(area);
        if (type != Heart)
        {
            search.WriteLandmark(part, type, chinese, english, $"{r},{g},{b}", picture);
        }

        rows.Add("kevr_bzjg", new
        {
            id,
            sm_name = part.Name,
            sm_ch_name = chinese,
            sm_en_name = english,
            model_no = "",
            img_url = picture,
            r,
            g,
            b,
            description = text?["description"] ?? "",
            camera_params = View(part, area, text?["look"] ?? ""),
            high_r = LookOf(part),
            type,
            res_fy_id = type switch { "BZ" => "174", "JG" => "173", "XT" => "185", _ => "" },
            rgb = $"{r},{g},{b}",
            split_name = type == Heart ? "" : area?.Mask ?? "",
            pengzhuangkuang = area?.Name ?? "",
            kong_color = type == Heart ? "#0094E5" : "",
            load_model_list = part.Name,
            add_time = "",
        });
    }

    /// <summary>The spot with what lies around it, from the side that the text names, else from the one to which it looks.</summary>
    private string View(BodyPart part, MadePart? area, string look)
    {
        int turn = look.Length > 0 ? Side(part, int.Parse(look)) : area is null ? 0 : AreaSurfaces.Facing(areas[area.Name]);
        return FirstView.Of([area is null ? part : part with { Centre = area.Centre, Size = area.Size * Around }], turn);
    }

    /// <summary>The outside of a bone on the right is the body's right side.</summary>
    private static int Side(BodyPart bone, int look) => bone.Name.Contains("_R", StringComparison.Ordinal) ? (360 - look) % 360 : look;
}
