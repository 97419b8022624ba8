/*
 * Builds one template for the man and one for the woman from the same table rows. For each, Make
 * lays a line along the skin for every meridian, then puts a ball at each acupoint and each
 * measuring place. The rows describe one side, and Sided mirrors X for the other. The woman's
 * template also gets her skin, joined from its pieces into one part.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Meridians, acupoints and the points from which they are measured, on the skin of the man and of the woman. Each point has
/// a ball; the plain name is the left or middle one, "_R" the right one.
/// </summary>
public sealed class Meridians : BodyContent
{
    /// <summary>Comes before the names of the woman's parts; look-ups pass over it.</summary>
    private const string Woman = "NvXing_GuPen_";
    private const float BallRadius = 4;
    private const float BallHeight = 1;
    private const float LineRadius = 1.1f;
    private const float LineStep = 6;
    private readonly Surface ball = PlaceShapes.Ball("ball", BallRadius);
    /// <summary>
    /// Taken from the first point made, then used for all later ones in both templates.
    /// </summary>
    private Mesh? ballMesh;

    public override string[] Tables => ["acupoints", "meridians", "places"];

    public override string[] OtherSources => ["tools/Content/Body/Skeleton/BodyShape.cs"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        yield return Make(body, "JingLuo", "", BodyShape.Man);
        BodyTemplate woman = Make(body, "JingLuo_NV", Woman, BodyShape.Woman);
        woman.Add(body.Part(Woman + "PiFu", WholeSkin(body, BodyShape.Woman), body.Looks.Of("PF_TuiBu_L")), "女性皮肤", "skin of the woman");
        yield return woman;
    }

    private static Surface WholeSkin(BodyKit body, BodyShape shape)
    {
        var skin = new Surface(Woman + "PiFu");
        foreach (Surface part in body.SkinOf(shape))
        {
            // A new surface takes the moved points, so the part's own list stays as it is. The
            // normals still belong to the old places until FindNormals runs at the end.
            var bare = new Surface(part.Key) { Points = [.. part.Points.Select(shape.At)], Normals = part.Normals, Triangles = part.Triangles };
            skin.Join(bare);
        }

        skin.Sew();
        skin.FindNormals();
        return skin;
    }

    private BodyTemplate Make(BodyKit body, string file, string prefix, BodyShape shape)
    {
        var template = new BodyTemplate(file);
        BodyPlaces skin = body.PlacesOn("skin", shape);
        foreach (Table.Row row in body.Table("meridians").Rows)
        {
            PartLooks looks = body.Looks.Of("meridian_" + row["code"], row["colour"], 0.3f);
            // These two get a single line with the plain name; a code such as LU gives both LU and
            // LU_R.
            bool isMiddle = row["code"] is "CV" or "GV";
            foreach (bool isRight in isMiddle ? [false] : new[] { false, true })
            {
                string line = prefix + row["code"] + (isRight ? "_R" : "");
                var surface = new Surface(line);
                // A row may hold several courses; joined, they stay one part under one name.
                foreach (Vector4[] course in PointLines.Read(row["line"]))
                {
                    Vector3[] points = [.. course.Select(point => Sided(point.Place(), isRight))];
                    surface.Join(PlaceShapes.Line(line, skin.Line(points, LineStep), LineRadius));
                }

                template.Add(body.Part(line, surface, looks), row["chinese"], row["english"]);
            }
        }

        PartLooks balls = body.Looks.Of("acupoint", "#F2C230", 0.5f);
        foreach ((Table.Row row, string name) in AcupointRows.Names(body.Table("acupoints").Rows))
        {
            var place = new Vector3(PointLines.Number(row["x"]), PointLines.Number(row["y"]), PointLines.Number(row["z"]));
            AddPoint(template, skin, (prefix + "XW_" + name, row["chinese"], row["code"]), place, row["side"] == "pair", balls);
        }

        PartLooks marks = body.Looks.Of("measured", "#F4F6F8", 0.5f);
        // Grouping by surface means that PlacesOn is called once for all rows on it, and the skin
        // from above is used again.
        foreach (var rows in body.Table("places").Rows.GroupBy(row => row["on"]))
        {
            BodyPlaces ground = rows.Key == "skin" ? skin : body.PlacesOn(rows.Key, shape);
            foreach (Table.Row row in rows)
            {
                // Only the first point of the first course counts. An X other than 0 makes a pair:
                // 40 gives balls near -40 and 40, while 0 gives one.
                Vector3 place = PointLines.Read(row["place"])[0][0].Place();
                AddPoint(template, ground, (prefix + "BJD_" + row["key"], row["chinese"], row["english"]), place, place.X != 0, marks);
            }
        }

        return template;
    }

    private void AddPoint(BodyTemplate template, BodyPlaces ground, (string Name, string Chinese, string English) names, Vector3 near, bool isPair, PartLooks looks)
    {
        foreach (bool isRight in isPair ? [false, true] : new[] { false })
        {
            // A single point keeps the X of its row; mirroring would carry one that lies off the
            // middle to the other side.
            SurfacePoint place = ground.At(isPair ? Sided(near, isRight) : near);
            string name = names.Name + (isRight ? "_R" : "");
            TemplateNode node = PartNode.Make(name, ball, looks, origin: Vector3.Zero);
            // The nodes can share a mesh because Place, set next, holds what differs between them.
            node.Mesh = ballMesh ??= node.Mesh;
            node.Place = BodyPlaces.Standing(place, BallHeight);
            template.Add(node, names.Chinese, names.English);
        }
    }

    /// <summary>Tables give the right side.</summary>
    private static Vector3 Sided(Vector3 point, bool isRight) => isRight ? point : point with { X = -point.X };
}
