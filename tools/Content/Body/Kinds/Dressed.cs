/*
 * Builds one template for each figure in the table from a single skin. Cut goes through the rows
 * in order and gives each a surface, while what it takes or covers is lost from the bare skin.
 * Then the surfaces get their colours and sheet, the masks of working muscles are drawn, and Node
 * turns each surface into a mesh that bends with the joints. The list of garments and the
 * remaining skin belong to one figure, so figures can be built side by side.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>A man and a woman in sports clothes, who move like the figures of muscles. Clothes are skin, moved outward.</summary>
public sealed class Dressed : BodyContent
{
    /// <summary>How far skin reaches under clothes; more of it would only show through.</summary>
    private const float Under = 14;
    /// <summary>
    /// This region isn't looked up among the clothes' regions; it stands for the body's own eye
    /// surfaces.
    /// </summary>
    private const string Eyes = "PF_Eyes";
    private const string Hair = "@TouFa";
    private const float ShapeCell = 3;
    private const float Tolerance = 0.3f;

    public override string[] Tables => ["dressed", "clothes", "joints", "hangs", "masks"];

    public override string[] OtherSources => [.. Figures.Code, .. Exercise.Sources];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var regions = new SolidTable(body.PathOf("clothes"), body.Parts.Names);
        return body.Table("dressed").Rows.GroupBy(row => row["figure"]).AsParallel().AsOrdered().Select(figure =>
        {
            var template = new BodyTemplate(figure.Key);
            BodyShape shape = figure.Key == "woman" ? BodyShape.Woman : BodyShape.Man;
            var skin = new WholeSkin(body, shape);
            JointObjects joints = body.Skeleton.AddTo(template.Root, shape);
            // Starts as the whole skin and shrinks with each row that Cut handles, so the rows
            // must be cut one after another in the order of the table.
            Surface bare = skin.Surface;
            var worn = new List<Func<Vector3, float>>();
            var garments = new Dictionary<string, Cloth>();
            (Table.Row Row, Surface Surface)[] parts = [.. figure.Select(row => (row, Cut(body, regions, row, skin.Surface, worn, garments, ref bare)))];
            // Surfaces that bring no colours take the skin's colour at each of their points.
            foreach ((_, Surface surface) in parts.Where(part => part.Surface.Colours.Count == 0))
            {
                surface.Colours = [.. surface.Points.Select(skin.ColourAt)];
            }

            TextureSheet.Lay([.. parts.Select(part => part.Surface)]);
            AddMasks(body, template, skin, [.. parts.Where(part => part.Row["shape"].Length == 0 && part.Row["region"] != Hair).Select(part => part.Surface)]);
            TemplateNode[] nodes = [.. parts.AsParallel().AsOrdered()
                .Select(part => Node(body, skin, garments.GetValueOrDefault(part.Surface.Key), joints, shape, part.Row, part.Surface))];
            // Nodes and rows are matched by position alone, which works because the parallel query
            // above keeps its order.
            foreach ((TemplateNode node, Table.Row row) in nodes.Zip(figure))
            {
                template.Add(node, row["chinese"], row["english"]);
            }

            return template;
        });
    }

    /// <summary>The muscles that work in a movement, as a picture for skin and clothes. Hair and shoes hide them.</summary>
    private static void AddMasks(BodyKit body, BodyTemplate template, WholeSkin skin, Surface[] parts)
    {
        var paint = new SkinPaint(new AboveMuscles(skin.Surface, new SurfaceSearch(body.System("bone"))), parts);
        IEnumerable<(string Movement, string[] Muscles)> movements = body.Table("masks").Rows.Select(row => (row["motion"], row["muscles"].Split(' ')));
        // One figure also gets a mask for each exercise that isn't yoga, named by the exercise's
        // number and the figure.
        if (template.Name == Exercise.Figure)
        {
            movements = movements.Concat(Exercise.ReadAll(body.Root).Where(exercise => !exercise.IsYoga).Select(exercise => (exercise.Number, exercise.Muscles)));
        }

        // The table names muscles without a side, and IsSideOf picks the surfaces that belong to
        // each name.
        Parallel.ForEach(movements, movement => template.AddMask($"{movement.Movement}_{template.Name}", paint.Draw(
            body.System("muscle").Where(muscle => Array.Exists(movement.Muscles, name => BodyKit.IsSideOf(muscle.Key, name))))));
    }

    /// <summary>Makes a part and takes the skin that it stands for or hides from what is left.</summary>
    private static Surface Cut(BodyKit body, SolidTable regions, Table.Row row, Surface skin, List<Func<Vector3, float>> worn, Dictionary<string, Cloth> garments, ref Surface bare)
    {
        string key = row["part"];
        // Eyes are no part of the skin, so nothing is taken from it.
        if (row["region"] == Eyes)
        {
            Surface eyes = body.Surfaces[Eyes + "_L"].Renamed(key);
            var both = new Surface(key);
            both.Join(eyes);
            both.Join(body.Surfaces[Eyes + "_R"]);
            return both;
        }

        // A row without a region gets the skin as it is by now. It has to follow the rows that cut
        // from it, or it would still hold their share.
        if (row["region"].Length == 0)
        {
            return bare.Renamed(key);
        }

        // Regions are described for positive X only. A point at X = -40 is looked up at 40, which
        // makes both sides alike. Values below zero lie inside.
        float At(Vector3 point) => regions[row["region"]].At(point with { X = MathF.Abs(point.X) });
        float thick = PointLines.Number(row["thick"]);
        // Without thickness the part is the skin itself, so it leaves the bare skin completely and
        // no gap or overlap remains.
        if (thick == 0)
        {
            (Surface part, bare) = SurfaceCut.Along(bare, At, key);
            return part;
        }

        // Only skin deeper than 14 mm inside the region goes: -20 + 14 = -6 is removed, -10 + 14 =
        // 4 stays. The rim left over keeps skin visible up to the edge of the garment.
        bare = SurfaceCut.Along(bare, point => At(point) + Under, bare.Key).Outside;
        // Such a part is a solid of its own instead of raised skin. It isn't added to the worn
        // garments, so it doesn't shorten those below it.
        if (row["shape"].Length > 0)
        {
            return Pair(SolidSurface.Make(key, regions[row["shape"]], ShapeCell, Tolerance));
        }

        // A garment ends a little below those that are worn over it.
        Surface below = worn.Aggregate(SurfaceCut.Along(skin, At, key).Inside, (left, over) => SurfaceCut.Along(left, point => over(point) + Under, key).Outside);
        // Added only after its own cut, or the garment would cut itself. Later rows are cut by it,
        // so outer garments must stand before those beneath them.
        worn.Add(At);
        return (garments[key] = new Cloth(below, thick, row.Number("smooth"))).Surface;
    }

    /// <summary>What lies beside the middle stands for both sides.</summary>
    private static Surface Pair(Surface right)
    {
        // One point at negative X is enough to show that the shape already crosses the middle;
        // mirroring it would double it.
        if (right.Points.Min(point => point.X) < 0)
        {
            return right;
        }

        var both = new Surface(right.Key);
        both.Join(right);
        both.Join(right.Mirrored(right.Key));
        return both;
    }

    private static TemplateNode Node(BodyKit body, WholeSkin skin, Cloth? cloth, JointObjects joints, BodyShape shape, Table.Row row, Surface surface)
    {
        PartLooks looks = body.Looks.Of(row["part"], row["colour"], 0.25f);
        // Only the normal material is replaced; the highlight stays that of the looks.
        looks = looks with { Normal = new Material("Kelto/renwu") { Name = row["part"], Colour = Colour.Parse(row["colour"]) } };

        // The order of the corners is that of the mesh, so they hang and change their shape there.
        TemplateNode node = PartNode.Make(row["part"], surface, looks);
        Mesh mesh = node.Mesh!;
        // Back from metres around the node's place to millimetres in the body: 0.01 in a node at
        // 1.2 becomes 1210.
        Vector3[] points = [.. mesh.Positions.Select(point => (point + node.Place.Position) * 1000)];
        // Each corner of a garment takes its shares from the skin below it, so that cloth and skin
        // bend together. Bare parts have no cloth and use their own corners. The shares are found
        // before the figure's shape moves the points.
        var hanging = new Hanging(body.Skeleton, [.. points.AsParallel().AsOrdered().Select((point, i) => (Point: point, Normal: mesh.Normals[i]))
                .Select(own => cloth?.Below(own.Point) ?? own).Select(own => skin.SharesAt(own.Point, own.Normal))])
        {
            Straightness = row["straight"].Length == 0 ? 0 : PointLines.Number(row["straight"]),
        };
        Vector3[] moved = [.. points.Select(shape.At)];
        // The middle of the moved points' bounds becomes the node's place, and the corners are
        // stored relative to it in metres. Both must change together, or the part would shift.
        Vector3 centre = (moved.Aggregate(Vector3.Min) + moved.Aggregate(Vector3.Max)) / 2;
        node.Place = node.Place with { Position = centre / 1000 };
        mesh.Positions = [.. moved.Select(point => (point - centre) / 1000)];
        (mesh.BoneNumbers, mesh.BoneWeights) = (hanging.Numbers, hanging.Shares);
        joints.Bend(node, hanging);
        return node;
    }
}
