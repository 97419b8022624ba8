/*
 * Makes one PNG for each row of the trigger table, showing muscles and bones, the painful area and
 * the crosses. Build reads the surfaces once and shares them between the parallel drawings, which
 * only read them. Draw splits a point's template node into crosses and pain and chooses the frame;
 * ModelPictures does the painting. The templates must have been built before.
 */
using System.Globalization;
using System.Numerics;
using Kelto.Content.Modelling;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>Draws for each trigger point its cross and the area where it hurts, for the list in which they are chosen.</summary>
public static class TriggerPictures
{
    /// <summary>So much of the picture its subject takes.</summary>
    private const float Share = 0.72f;

    /// <summary>Metres from the cross: what lies nearer is always seen, pain far away never.</summary>
    private const float Near = 0.075f;
    private const float Far = 0.21f;
    private const float Radius = 0.014f;
    private static readonly Vector3 dark = new(0.13f, 0.19f, 0.23f);

    public static void Build(string root, string target)
    {
        string folder = Path.Combine(target, "served/trigger");
        Directory.CreateDirectory(folder);
        Dictionary<string, PartSurface> surfaces = BodySurfaces.Read(target);
        // Parts without a surface in the templates are left out.
        PartSurface[] body =
        [
            .. new Body(root).Parts.Where(part => part.IsMuscle || part.System == "bone").Select(part => surfaces.GetValueOrDefault(part.Name)).OfType<PartSurface>(),
        ];
        byte[] file = File.ReadAllBytes(Path.Combine(target, $"templates/{TriggerPoints.Points}.glb"));
        Dictionary<string, TemplateNode> points = TemplateReader.Read(TriggerPoints.Points, file).Root.Children.ToDictionary(point => point.Name);
        Parallel.ForEach(Table.Read(Path.Combine(root, "content/rows/tables/trigger_submodel.tsv")).Rows, row =>
        {
            // The degrees are the piece after the first @ and must be a whole number, else the
            // build stops.
            int degrees = int.Parse(row["camera_params"].Split('@')[1], CultureInfo.InvariantCulture);
            File.WriteAllBytes(Path.Combine(folder, row["trigger_no"] + ".png"), Draw(body, points[row["trigger_no"]], degrees));
        });
    }

    private static byte[] Draw(PartSurface[] body, TemplateNode point, int degrees)
    {
        // The order of the children matters: the last is the painful area, those before it are
        // crosses, and the first is the centre of the frame.
        TemplateNode pain = point.Children[^1];
        PartSurface area = BodySurfaces.Surface(pain.Mesh!, pain.Materials[0]!, Matrix4x4.CreateTranslation(pain.Place.Position));
        PartSurface[] crosses = [.. point.Children.SkipLast(1).SelectMany(cross => Cross(cross.Place))];
        Vector3 middle = point.Children[0].Place.Position;
        // Serves only for framing, which reads nothing but Points, so normals and triangles
        // needn't match. The two added corners keep the frame at least 15 cm high, however the
        // body is turned.
        PartSurface about = area with
        {
            Points = [middle - new Vector3(Near), middle + new Vector3(Near), .. area.Points.Where(dot => Vector3.Distance(dot, middle) < Far)],
        };
        return ModelPictures.Draw([.. body, area, .. crosses], [about], degrees, Share);
    }

    /// <summary>
    /// A white disc, a smaller dark one that leaves a white rim, and two crossed white bars.
    /// </summary>
    private static PartSurface[] Cross(PlaceValues place)
    {
        Vector2[] round = [.. Enumerable.Range(0, 20).Select(i => MathF.SinCos(i * MathF.Tau / 20)).Select(at => new Vector2(at.Cos, at.Sin))];
        return
        [
            Flat(round, Vector3.One, 0), Flat([.. round.Select(at => at * 0.82f)], dark, 1),
            Flat(Bar(1), Vector3.One, 2), Flat(Bar(-1), Vector3.One, 2),
        ];

        // Layers lie 4, 6 and 8 mm along the node's own upright, so the nearest-point test shows
        // the higher ones. The fan needs a convex outline; its reversed order makes the upper side
        // the one that Easel paints.
        PartSurface Flat(Vector2[] outline, Vector3 colour, int step) => new(
            [.. outline.Select(at => place.Position + Vector3.Transform(new Vector3(at.X * Radius, 0.004f + (step * 0.002f), at.Y * Radius), place.Rotation))],
            [.. outline.Select(_ => Vector3.Transform(Vector3.UnitY, place.Rotation))],
            [.. Enumerable.Range(1, outline.Length - 2).SelectMany(i => new[] { 0, i + 1, i })],
            colour, default, []);
    }

    /// <summary>
    /// Both slopes list their corners in the same turning sense as the disc; otherwise Easel would
    /// drop one bar as seen from inside.
    /// </summary>
    private static Vector2[] Bar(int slope)
    {
        Vector2 along = new Vector2(1, slope) * 0.36f;
        Vector2 across = new Vector2(-slope, 1) * 0.09f * slope;
        return slope > 0 ? [-along - across, along - across, along + across, -along + across] : [-along + across, along + across, along - across, -along - across];
    }
}
