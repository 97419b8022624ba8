using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Colour on skin and eyes, from tints.tsv. Its shape is drawn flat, as seen from the front, and it grows over "edge"
/// millimetres from the border of that shape.
/// </summary>
public sealed class Tints(string folder)
{
    private readonly ILookup<string, Tint> tints = Table.Read(Path.Combine(folder, "tints.tsv")).Rows.ToLookup(
        row => row["key"],
        row => new Tint(Shape.Read(row["shape"], row["data"]), Colour.Parse(row["colour"]).AsVector, PointLines.Number(row["edge"])));

    /// <summary>Cuts the part where a tint begins and where it is full, so that large triangles don't smear it.</summary>
    public Surface Apply(Surface part)
    {
        Tint[] own = [.. tints[part.Key]];
        if (own.Length == 0)
        {
            return part;
        }

        foreach (Tint tint in own)
        {
            part = Divided(Divided(part, tint.Distance), point => tint.Distance(point) + tint.Edge);
        }

        part.Colours = [.. part.Points.Select(point =>
        {
            Vector4 colour = own.Aggregate(Vector4.One, (mixed, tint) => mixed * tint.At(point));
            return new Colour(colour.X, colour.Y, colour.Z).Packed;
        })];
        return part;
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
