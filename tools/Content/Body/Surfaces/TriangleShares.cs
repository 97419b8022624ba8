/*
 * Describes a point of a triangle by three weights, for a, b and c in that order, which add up to
 * one. Nearest tests the corners and edges in turn and returns at the first that fits; only a
 * point over the inside reaches the end. The caller gets the place by weighting the corners.
 */
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Points of a triangle, told by how much each corner counts.</summary>
public static class TriangleShares
{
    /// <summary>A ball that holds the whole triangle.</summary>
    public static (Vector3 Middle, float Radius) Ball(Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 middle = (a + b + c) / 3;
        // Measured from the mean of the corners, so the ball reaches the farthest one but needn't
        // be the smallest possible.
        return (middle, MathF.Max(Vector3.Distance(middle, a), MathF.Max(Vector3.Distance(middle, b), Vector3.Distance(middle, c))));
    }

    /// <summary>The triangle's point that lies nearest.</summary>
    public static Vector3 Nearest(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        (Vector3 ab, Vector3 ac) = (b - a, c - a);
        (float toB, float toC) = (Vector3.Dot(ab, point - a), Vector3.Dot(ac, point - a));
        if (toB <= 0 && toC <= 0)
        {
            return new Vector3(1, 0, 0);
        }

        (float bToB, float bToC) = (Vector3.Dot(ab, point - b), Vector3.Dot(ac, point - b));
        if (bToB >= 0 && bToC <= bToB)
        {
            return new Vector3(0, 1, 0);
        }

        // Grows with the area opposite c; zero or less means the point lies on or beyond the edge
        // ab.
        float overC = (toB * bToC) - (bToB * toC);
        if (overC <= 0 && toB >= 0 && bToB <= 0)
        {
            // The divisor is the squared length of ab: toB 3 and bToB -1 give 0.75 of the way to
            // b.
            float share = toB / (toB - bToB);
            return new Vector3(1 - share, share, 0);
        }

        (float cToB, float cToC) = (Vector3.Dot(ab, point - c), Vector3.Dot(ac, point - c));
        if (cToC >= 0 && cToB <= cToC)
        {
            return new Vector3(0, 0, 1);
        }

        float overB = (cToB * toC) - (toB * cToC);
        if (overB <= 0 && toC >= 0 && cToC <= 0)
        {
            float share = toC / (toC - cToC);
            return new Vector3(1 - share, 0, share);
        }

        float overA = (bToB * cToC) - (cToB * bToC);
        if (overA <= 0 && bToC - bToB >= 0 && cToB - cToC >= 0)
        {
            float share = (bToC - bToB) / (bToC - bToB + (cToB - cToC));
            return new Vector3(0, 1 - share, share);
        }

        float sum = overA + overB + overC;
        return sum > 0 ? new Vector3(overA, overB, overC) / sum : new Vector3(1, 0, 0);
    }
}
