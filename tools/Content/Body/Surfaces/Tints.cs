using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Colour on the front of skin and eyes, from tints.tsv. Its shape is drawn flat, as seen from the front, and it grows over "edge"
/// millimetres from the border of that shape.
/// </summary>
public sealed class Tints(string folder)
{
    private readonly ILookup<string, Tint> tints = Table.Read(Path.Combine(folder, "tints.tsv")).Rows.ToLookup(
        row => row["key"],
        row => new Tint(Shape.Read(row["shape"], row["data"]), Colour.Parse(row["colour"]).AsVector, PointLines.Number(row["edge"])));

    public Surface Apply(Surface part) => Paint(Divide(part));

    /// <summary>Cuts the part where a tint begins and where it is full, so that large triangles don't smear it.</summary>
    public Surface Divide(Surface part) => tints[part.Key].Aggregate(
        part, (whole, tint) => Divided(Divided(whole, tint.Distance), point => tint.Distance(point) + tint.Edge));

    public Surface Paint(Surface part)
    {
        if (tints.Contains(part.Key))
        {
            part.Colours = [.. part.Points.Zip(part.Normals, (point, normal) => normal.Z > 0 ? ColourAt(part.Key, point) : uint.MaxValue)];
        }

        return part;
    }

    private uint ColourAt(string key, Vector3 point)
    {
        Vector4 colour = tints[key].Aggregate(Vector4.One, (mixed, tint) => mixed * tint.At(point));
        return new Colour(colour.X, colour.Y, colour.Z).Packed;
    }

    private static Surface Divided(Surface part, Func<Vector3, float> border)
    {
        (Surface inside, Surface whole) = SurfaceCut.Along(part, border, part.Key);
        whole.Join(inside);
        whole.Sew();
        return whole;
    }

    private sealed record Tint(Shape Shape, Vector4 Colour, float Edge)
    {
        public float Distance(Vector3 point) => Shape.At(point with { Z = 0 });

        public Vector4 At(Vector3 point) => Vector4.Lerp(Vector4.One, Colour, Math.Clamp(-Distance(point) / Edge, 0, 1));
    }
}
