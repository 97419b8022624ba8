/*
 * Gathers copies of the skull's bones in one template and sets a node for each row of scan-marks
 * on the nearest of them. The root's SetZSBBpoint component gets these nodes as a list, in the
 * order of the table.
 */
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The scanned skull: the bones of the body again, in one template with the points of its marks.</summary>
public sealed class ScanMarks : BodyContent
{
    private const string Prefix = "SM_";
    private const string Skull = "TouLuGu";

    /// <summary>Millimetres above the bone, so that the bone under a point doesn't hide it.</summary>
    private const float Height = 2;
    private const float Farthest = 25;

    public override string[] Tables => ["scan-marks"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var template = new BodyTemplate("SaoMiao_TouLu");
        // A group is the key of another part, so this leads from each part to the one above it.
        Dictionary<string, string> above = body.Table("parts").Rows.ToDictionary(row => row["key"], row => row["group"]);
        string[] bones =
        [
            .. body.Parts.Parts.Where(part => part["system"] == "bone" && IsInSkull(part["group"])).Select(part => part["key"]),
        ];
        foreach (string bone in bones)
        {
            template.AddCopy(body.Copy(bone, Prefix), body.Parts[bone]);
        }

        // Searches the skull's bones only, so a mark can't settle on a neighbour such as a
        // vertebra.
        var surface = new SurfaceSearch(bones.Select(bone => body.Surfaces[bone]));
        TemplateNode[] points = [.. body.Table("scan-marks").Rows.Select(row => template.Root.Add(Point(row, surface)))];
        template.Root.Components.Add(new TemplateComponent("SetZSBBpoint") { Fields = { ["point"] = points.ToList() } });
        yield return template;

        // Climbs until it meets the skull (true) or an empty group (false). Each group on the way
        // needs a row in parts, and groups must not form a loop.
        bool IsInSkull(string group) => group == Skull || (group.Length > 0 && IsInSkull(above[group]));
    }

    private static TemplateNode Point(Table.Row row, SurfaceSearch bones)
    {
        // A mark with no bone within 25 mm stops the build, so none is dropped unseen.
        SurfacePoint on = bones.Nearest(PointLines.Read(row["place"])[0][0].Place(), Farthest)
            ?? throw new InvalidDataException($"scan-marks.tsv: '{row["name"]}' lies far from the skull");
        return new TemplateNode { Name = row["name"], Place = BodyPlaces.Standing(on, Height) };
    }
}
