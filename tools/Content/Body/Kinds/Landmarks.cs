/*
 * Builds one template for each template name among the rows that don't lie on SkinRegions.On. Make
 * yields a template once Add has handled all its rows. Add seeks the shape on a single bone,
 * paints the mask from the area found, and derives the nodes of both sides from that one pick
 * mesh.
 */
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// The areas of areas.tsv that lie on bones: a clear pick mesh for each side and a white mask, which an overlay gives its
/// colour. Both sides share the mask.
/// </summary>
public sealed class Landmarks : BodyContent
{
    private static readonly (string Letter, string Chinese, string English)[] sides = [("R", "右", "right"), ("L", "左", "left")];

    public override string[] Tables => ["areas"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (var rows in body.Table("areas").Rows.Where(row => row["on"] != SkinRegions.On).GroupBy(row => row["template"]))
        {
            var template = new BodyTemplate(rows.Key);
            foreach (Table.Row row in rows)
            {
                Add(template, body, row);
            }

            yield return template;
        }
    }

    private static void Add(BodyTemplate template, BodyKit body, Table.Row row)
    {
        string bone = body.Parts.Names.First(row["on"]);
        string mask = $"{row["on"]}_{row["key"]}";
        var ground = new AreaGround([body.Surfaces[bone]]);
        Area area = ground.Find(Shape.Read(row["shape"], row["data"]));
        // A shape that misses the bone yields no parts; the exception then ends the enumeration in
        // Make.
        if (area.Parts.Count == 0)
        {
            throw new InvalidDataException($"areas.tsv: '{row["chinese"]}' lies beside {row["on"]}");
        }

        var picture = new Mask(ground);
        picture.Paint(area, Colour.White);
        template.AddMask(mask, picture);
        Surface spot = area.PickMesh(mask);
        bool isPair = body.Parts.Names.IsPair(row["on"]);
        // An unpaired bone passes once with empty texts, so its node bears the bare mask name and
        // Trim drops the leading space.
        foreach ((string letter, string chinese, string english) in isPair ? sides : [("", "", "")])
        {
            string name = isPair ? $"{mask}_{letter}" : mask;
            Surface own = letter == "L" ? spot.Mirrored(name) : spot;
            TemplateNode node = body.Part(name, own, body.Looks.Of("landmark", "#F5B82E", 0.2f));
            node.Tag = "ALL_BONE_Form";
            template.AddArea(node, chinese + row["chinese"], $"{english} {row["english"]}".Trim(), area, mask);
            if (letter == "L")
            {
                // The area was found on the other side's bone, so the left entry must name its
                // own. Parts[^1] has to be the entry for this node, so add nothing in between.
                template.Parts[^1] = template.Parts[^1] with { On = [PartNames.OtherSide(bone)] };
            }
        }
    }
}
