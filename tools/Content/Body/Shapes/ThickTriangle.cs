/*
 * Gives the signed distance from a point to a triangle padded by a thickness that varies between
 * its corners. At lets From find the nearest spot of the flat triangle as three corner weights,
 * then subtracts the thickness blended by the same weights. MayBeNearer is a cheap test against an
 * enclosing ball, to be asked before At. Nothing changes after construction.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A triangle with a thickness at each corner. Simplified shapes share those of the whole.</summary>
public class ThickTriangle
{
    private readonly Vector3 a;
    private readonly Vector3 toB;
    private readonly Vector3 toC;
    private readonly Vector3 thickness;
    private readonly Vector3 middle;
    private readonly float reach;

    public ThickTriangle(Vector4 a, Vector4 b, Vector4 c)
    {
        this.a = a.Place();
        toB = b.Place() - this.a;
        toC = c.Place() - this.a;
        thickness = new Vector3(a.W, b.W, c.W);
        middle = (a + b + c).Place() / 3;
        // Farthest corner plus greatest thickness, so At is never less than the distance to the
        // middle minus this.
        reach = MathF.Max(Vector3.Distance(middle, this.a), MathF.Max(Vector3.Distance(middle, b.Place()), Vector3.Distance(middle, c.Place())))
            + MathF.Max(a.W, MathF.Max(b.W, c.W));
    }

    public bool MayBeNearer(Vector3 point, float than)
    {
        float most = than + reach;
        // Squaring would hide a negative sum: than -5 and reach 3 give -2, whose square 4 would
        // let near points pass. True only means that At is worth asking.
        return most >= 0 && Vector3.DistanceSquared(point, middle) <= most * most;
    }

    public float At(Vector3 point)
    {
        Vector3 away = From(point, out Vector3 weights);
        return away.Length() - ThicknessAt(weights);
    }

    public float ThicknessAt(Vector3 weights) => Vector3.Dot(thickness, weights);

    /// <summary>The way to a point from the nearest spot of the triangle, and the weights of the corners there.</summary>
    public Vector3 From(Vector3 point, out Vector3 weights)
    {
        Vector3 here = point - a;
        (float b, float c) = Nearest(here);
        weights = new Vector3(1 - b - c, b, c);
        return here - (toB * b) - (toC * c);
    }

    /// <summary>The weights of b and c at the nearest point: a corner, an edge, or the face.</summary>
    private (float B, float C) Nearest(Vector3 fromA)
    {
        float d1 = Vector3.Dot(toB, fromA);
        float d2 = Vector3.Dot(toC, fromA);
        // The order of these tests matters, as each relies on the earlier ones having returned.
        if (d1 <= 0 && d2 <= 0)
        {
            return (0, 0);
        }

        Vector3 fromB = fromA - toB;
        float d3 = Vector3.Dot(toB, fromB);
        float d4 = Vector3.Dot(toC, fromB);
        if (d3 >= 0 && d4 <= d3)
        {
            return (1, 0);
        }

        float c = (d1 * d4) - (d3 * d2);
        if (c <= 0 && d1 >= 0 && d3 <= 0)
        {
            // With b at (4, 0, 0), c at (0, 4, 0) from a and the point at (1, -2, 0), d1 is 4 and
            // d3 is -12, so the share is 4 / 16 = 0.25.
            return (d1 / (d1 - d3), 0);
        }

        Vector3 fromC = fromA - toC;
        float d5 = Vector3.Dot(toB, fromC);
        float d6 = Vector3.Dot(toC, fromC);
        if (d6 >= 0 && d5 <= d6)
        {
            return (0, 1);
        }

        float b = (d5 * d2) - (d1 * d6);
        if (b <= 0 && d2 >= 0 && d6 <= 0)
        {
            return (0, d2 / (d2 - d6));
        }

        float face = (d3 * d6) - (d5 * d4);
        if (face <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0)
        {
            float share = (d4 - d3) / (d4 - d3 + d5 - d6);
            return (1 - share, share);
        }

        float sum = face + b + c;
        // Over the face, the three products are the corners' weights times one common sum; without
        // area that sum vanishes and a is taken.
        return MathF.Abs(sum) < 1e-12f ? (0, 0) : (b / sum, c / sum);
    }
}
