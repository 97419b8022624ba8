using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The areas of areas.tsv that lie on bones and on the heart: a clear pick mesh for each side, and for bones a white mask,
/// which an overlay gives its colour; on the heart the pick mesh itself lights up. Both sides and all templates share the mask.
/// </summary>
public sealed class Landmarks : BodyContent
{
    private const string Heart = "XinZangJG";

    private static readonly (string Letter, string Chinese, string English)[] sides = [("R", "右", "right"), ("L", "左", "left")];

    public override string[] Tables => ["areas"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        Table.Row[] rows = [.. body.Table("areas").Rows.Where(row => row["on"] != SkinRegions.On)];
        Dictionary<string, BodyTemplate> templates = rows.SelectMany(TemplatesOf).Distinct().ToDictionary(name => name, name => new BodyTemplate(name));
        (Table.Row Row, Area Area)[] spots =
        [
            .. rows.GroupBy(row => row["on"]).AsParallel().AsOrdered().SelectMany(own =>
            {
                var part = new AreaGround([body.Surfaces[body.Parts.Names.First(own.Key)]]);
                var mask = new Mask(part); // large, so one serves all areas of the part
                return own.Select(row => (row, Find(row, part, mask, templates[TemplatesOf(row)[0]]))).ToArray();
            }),
        ];
        PartLooks looks = Looks(body);
        foreach ((Table.Row row, Area area) in spots)
        {
            foreach (string template in TemplatesOf(row))
            {
                Add(templates[template], body, looks, row, area);
            }
        }

        return templates.Values;
    }

    private static string[] TemplatesOf(Table.Row row) => row["template"].Split(',');

    private static string MaskOf(Table.Row row) => $"{row["on"]}_{row["key"]}";

    /// <summary>Nothing is seen of a pick mesh until it is lit.</summary>
    private static PartLooks Looks(BodyKit body)
    {
        var clear = new Material("Standard") { Name = "clear", Colour = Colour.White with { A = 0 }, RenderType = "Transparent" };
        clear.SetFloat("_Mode", 3);
        return body.Looks.Of("area", "#F5B82E", 0.4f) with { Normal = clear, Translucent = clear };
    }

    private static Area Find(Table.Row row, AreaGround part, Mask mask, BodyTemplate template)
    {
        Area area = part.Find(BothSides.ReadEither(row["shape"], row["data"]));
        if (area.Parts.Count == 0)
        {
            throw new InvalidDataException($"areas.tsv: '{row["chinese"]}' lies beside {row["on"]}");
        }

        if (template.Name != Heart)
        {
            mask.Clear();
            mask.Paint(area, Colour.White);
            template.AddMask(MaskOf(row), mask);
        }

        return area;
    }

    private static void Add(BodyTemplate template, BodyKit body, PartLooks looks, Table.Row row, Area area)
    {
        string name = $"{template.Name.Replace("GX", "")}_{MaskOf(row)}"; // names that begin with GX count as copies of parts
        Surface mesh = area.PickMesh(name);
        if (!body.Parts.Names.IsPair(row["on"]))
        {
            AddSide(mesh, "", "", row["on"]);
            return;
        }

        foreach ((string letter, string chinese, string english) in sides)
        {
            AddSide(letter == "L" ? mesh.Mirrored($"{name}_L") : mesh.Renamed($"{name}_R"), chinese, english + " ", PartNames.Side(row["on"], letter));
        }

        void AddSide(Surface side, string chinese, string english, string on)
        {
            TemplateNode node = body.Part(side.Key, side, looks);
            node.Tag = template.Name == Heart ? "CLD" : "ALL_BONE_Form";
            template.AddArea(node, chinese + row["chinese"], english + row["english"], area, MaskOf(row));
            template.Parts[^1] = template.Parts[^1] with { On = [on] };
        }
    }
}
