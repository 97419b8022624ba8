/*
 * Marks the places where nerves are trapped with balls, and the areas that suffer with patches cut
 * from the skin. The tables describe the right side of the body and everything is brought over to
 * the left: points by turning X before they are moved onto the nerve, areas by mirroring the
 * finished patch. Templates are made only as the caller asks for them, so an error in a table
 * appears during that walk.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Where the left nerves can be trapped, a template for each nerve, and the areas of the skin that suffer: together for the
/// scenes, and each alone for the older views, which load them by their names.
/// </summary>
public sealed class Entrapments : BodyContent
{
    private const string Tag = "kaya";
    private const string Normal = "#FF8412";
    private const string Area = "#E0151B";
    private const float Radius = 8;
    private const float Farthest = 40;

    public override string[] Tables => ["entrapments", "press-areas"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body) => MakePoints(body).Concat(MakeAreas(body));

    private static IEnumerable<BodyTemplate> MakePoints(BodyKit body)
    {
        PartLooks looks = body.Looks.Of("entrapment", Normal, 0.4f);
        // One ball at the origin serves all points; only their nodes differ in place.
        Surface ball = PlaceShapes.Ball("point", Radius);
        foreach (var rows in body.Table("entrapments").Rows.GroupBy(row => row["template"]))
        {
            var template = new BodyTemplate(rows.Key);
            foreach (Table.Row row in rows)
            {
                Surface nerve = body.Surfaces[PartNames.Side(row["nerve"], "L")];
                // A place at X = 30 is looked for at X = -30, on the left nerve.
                Vector3 near = PointLines.Read(row["place"])[0][0].Place() * new Vector3(-1, 1, 1);
                // The table's place need only be roughly right, since the ball goes to the nearest
                // point of the nerve. Beyond 40 mm the build stops, because the row probably names
                // the wrong nerve or place.
                SurfacePoint place = new SurfaceSearch([nerve]).Nearest(near, Farthest)
                    ?? throw new InvalidDataException($"entrapments.tsv: '{row["chinese"]}' lies far from its nerve");
                TemplateNode point = PartNode.Make(row["key"], ball, looks, origin: Vector3.Zero);
                (point.Tag, point.Place) = (Tag, TemplateNode.Unmoved with { Position = place.Place / 1000 });
                point.Components.Add(new TemplateComponent("ModelBtoHigh")
                {
                    Fields = { ["normalMat"] = looks.Normal, ["highMat"] = looks.Highlight },
                });
                template.Add(point, row["chinese"], row["english"]);
            }

            yield return template;
        }
    }

    private static IEnumerable<BodyTemplate> MakeAreas(BodyKit body)
    {
        PartLooks looks = body.Looks.Of("suffering", Area, 0.1f);
        foreach (var rows in body.Table("press-areas").Rows.GroupBy(row => row["template"]))
        {
            var together = new BodyTemplate(rows.Key);
            foreach (Table.Row row in rows)
            {
                Surface spot = body.Skin.Find(Shape.Read(row["shape"], row["data"])).PickMesh(row["key"]);
                // A shape that misses the skin picks no triangles. Stopping here keeps an
                // invisible area from being delivered.
                if (spot.Triangles.Count == 0)
                {
                    throw new InvalidDataException($"press-areas.tsv: '{row["chinese"]}' lies beside the skin");
                }

                Surface left = spot.Mirrored(row["key"]);
                together.Add(body.Part(row["key"], left, looks), row["chinese"], row["english"]);
                // The same patch goes into a second template that bears the area's own key, which
                // is how it can be loaded by itself. Its node carries no components and no names.
                var alone = new BodyTemplate(row["key"]);
                alone.Root.Add(body.Part(row["key"], left, looks)).Components.Clear();
                yield return alone;
            }

            // Comes after the single areas, as it is complete only once all its rows are read.
            yield return together;
        }
    }
}
