using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Colour on skin and eyes, from tints.tsv. Its shape is drawn flat on the front, as seen from there, or stands in space where "solid"
/// says so. The colour grows over "edge" millimetres from the border of that shape.
/// </summary>
/// <param name="folder">That of the tables.</param>
/// <param name="solids">Shapes that the table may name.</param>
public sealed class Tints(string folder, SolidTable solids)
{
    private readonly ILookup<string, Tint> tints = Table.Read(Path.Combine(folder, "tints.tsv")).Rows.ToLookup(
        row => row["key"],
        row => new Tint(
            row["shape"] == "solid" ? solids[row["data"]] : Shape.Read(row["shape"], row["data"]),
            Colour.Parse(row["colour"]).AsVector, PointLines.Number(row["edge"]), row["solid"] == "yes"));

    /// <param name="part">Gets the tints of its name.</param>
    /// <param name="figure">Comes before the name where a figure has tints of its own.</param>
    public Surface Apply(Surface part, string figure = "") =>
        tints.Contains(figure + part.Key) ? Paint(Divide(part.Renamed(figure + part.Key))).Renamed(part.Key) : Paint(Divide(part));

    /// <summary>Cuts the part where a tint begins and where it is full, so that large triangles don't smear it.</summary>
    public Surface Divide(Surface part) => tints[part.Key].Aggregate(
        part, (whole, tint) => Divided(Divided(whole, tint.Distance), point => tint.Distance(point) + tint.Edge));

    public Surface Paint(Surface part)
    {
        if (tints.Contains(part.Key))
        {
            part.Colours = [.. part.Points.Zip(part.Normals, (point, normal) => ColourAt(part.Key, point, normal.Z > 0))];
        }

        return part;
    }

    private uint ColourAt(string key, Vector3 point, bool isFront)
    {
        Vector4 colour = tints[key].Where(tint => isFront || tint.IsSolid).Aggregate(Vector4.One, (mixed, tint) => mixed * tint.At(point));
        return new Colour(colour.X, colour.Y, colour.Z).Packed;
    }

    private static Surface Divided(Surface part, Func<Vector3, float> border)
    {
        (Surface inside, Surface whole) = SurfaceCut.Along(part, border, part.Key);
        whole.Join(inside);
        whole.Sew();
        return whole;
    }

    private sealed record Tint(Shape Shape, Vector4 Colour, float Edge, bool IsSolid)
    {
        public float Distance(Vector3 point) => Shape.At(IsSolid ? point : point with { Z = 0 });

        public Vector4 At(Vector3 point) => Vector4.Lerp(Vector4.One, Colour, Math.Clamp(-Distance(point) / Edge, 0, 1));
    }
}
