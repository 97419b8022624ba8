using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// What lies between edges that run along a bone. At each level the edges are the corners of a polygon with straight
/// or bent sides, which their radii make thicker: a shaft with its borders.
/// </summary>
public sealed class Loft : Shape
{
    private readonly Facet[] facets;

    /// <param name="edges">Lines of points with radii, in their order around the bone.</param>
    /// <param name="isRound">The sides between the edges are bent, not flat.</param>
    public Loft(Vector4[][] edges, bool isRound)
    {
        int steps = Math.Clamp((int)(edges.Max(PointLines.Length) / 7), 2, 50);
        Vector4[][] lines = [.. edges.Select(edge => Curve.Through(edge, steps))];
        float widest = lines.Zip([.. lines[1..], lines[0]], (a, b) => a.Zip(b, (p, q) => Vector3.Distance(p.Place(), q.Place())).Max()).Max();
        int across = Math.Clamp((int)(widest / 8), 2, 4);
        Vector4[][] rings = [.. Enumerable.Range(0, steps + 1).Select(i => Curve.Around([.. lines.Select(line => line[i])], across, isRound))];
        facets = Wrap(rings);
        (Vector3 low, Vector3 high) = Bounds.Of(rings.SelectMany(ring => ring));
        Centre = (low + high) / 2;
        Reach = (high - low).Length() / 2;
    }

    private Loft(Loft whole, Facet[] facets)
    {
        this.facets = facets;
        Centre = whole.Centre;
        Reach = whole.Reach;
    }

    public override float At(Vector3 point)
    {
        (_, float surface, float inside) = Measure(point);
        return MathF.Min(surface, inside);
    }

    public override Shape Near(Vector3 point, float radius, float most)
    {
        (float middle, float surface, _) = Measure(point);
        middle += 2.2f * radius;
        surface += 2.2f * radius;
        return new Loft(this, NearPieces.Pick(facets, facet =>
            facet.MayMatter(point, middle, surface) && facet.Distance(point, out float thickness, out _) is var distance
            && (distance <= middle || distance - thickness <= surface) ? distance : NearPieces.Never));
    }

    /// <summary>The distances to the nearest facet and to the thick surface, and how deep inside of the facets a point lies.</summary>
    private (float Middle, float Surface, float Inside) Measure(Vector3 point)
    {
        float nearest = float.MaxValue;
        float surface = float.MaxValue;
        float inside = 0;
        foreach (Facet facet in facets)
        {
            if (!facet.MayMatter(point, nearest, surface))
            {
                continue;
            }

            float distance = facet.Distance(point, out float thickness, out bool isInside);
            surface = MathF.Min(surface, distance - thickness);
            if (distance < nearest)
            {
                nearest = distance;
                inside = isInside ? -distance - thickness : float.MaxValue;
            }
        }

        return (nearest, surface, inside);
    }

    private static Facet[] Wrap(Vector4[][] rings)
    {
        int around = rings[0].Length;
        List<Vector4> points = [.. rings.SelectMany(ring => ring)];
        var corners = new List<(int A, int B, int C)>();
        for (int a = 0; a < points.Count - around; a++)
        {
            int b = a % around == around - 1 ? a + 1 - around : a + 1;
            corners.Add((a, b, b + around));
            corners.Add((a, b + around, a + around));
        }

        int last = points.Count - around;
        Close(points, corners, 0, around, isFirst: true);
        Close(points, corners, last, around, isFirst: false);
        return Facets(points, corners);
    }

    /// <summary>Triangles from the middle of an end to its rim.</summary>
    private static void Close(List<Vector4> points, List<(int A, int B, int C)> corners, int rim, int around, bool isFirst)
    {
        int middle = points.Count;
        points.Add(points.Skip(rim).Take(around).Aggregate((a, b) => a + b) / around);
        for (int j = 0; j < around; j++)
        {
            (int a, int b) = (rim + j, rim + ((j + 1) % around));
            corners.Add(isFirst ? (middle, b, a) : (middle, a, b));
        }
    }

    private static Facet[] Facets(List<Vector4> points, List<(int A, int B, int C)> corners)
    {
        Vector3 Front(int a, int b, int c) =>
            Vector3.Cross(points[b].Place() - points[a].Place(), points[c].Place() - points[a].Place());
        float volume = corners.Sum(corner => Vector3.Dot(
            points[corner.A].Place() - points[0].Place(), Front(corner.A, corner.B, corner.C)));
        var normals = new Vector3[points.Count];
        foreach ((int a, int b, int c) in corners)
        {
            Vector3 front = Surface.Direction(Front(a, b, c)) * MathF.Sign(volume);
            normals[a] += front * Angle(points[a], points[b], points[c]);
            normals[b] += front * Angle(points[b], points[c], points[a]);
            normals[c] += front * Angle(points[c], points[a], points[b]);
        }

        return [.. corners.Select(corner => new Facet(
            points[corner.A], points[corner.B], points[corner.C],
            Surface.Direction(normals[corner.A]), Surface.Direction(normals[corner.B]), Surface.Direction(normals[corner.C])))];
    }

    private static float Angle(Vector4 at, Vector4 b, Vector4 c) => MathF.Acos(Math.Clamp(
        Vector3.Dot(Surface.Direction(b.Place() - at.Place()), Surface.Direction(c.Place() - at.Place())), -1, 1));

    /// <summary>A triangle that knows which side is out: its corners' normals tell it at edges too.</summary>
    private sealed class Facet(Vector4 a, Vector4 b, Vector4 c, Vector3 outwardA, Vector3 outwardB, Vector3 outwardC) : ThickTriangle(a, b, c)
    {
        private readonly float thickest = MathF.Max(a.W, MathF.Max(b.W, c.W));

        /// <summary>False when both the triangle and its thick surface are farther away than these distances.</summary>
        public bool MayMatter(Vector3 point, float middle, float surface) => MayBeNearer(point, MathF.Max(middle - thickest, surface));

        public float Distance(Vector3 point, out float thickness, out bool isInside)
        {
            Vector3 away = From(point, out Vector3 weights);
            thickness = ThicknessAt(weights);
            isInside = Vector3.Dot(away, (outwardA * weights.X) + (outwardB * weights.Y) + (outwardC * weights.Z)) < 0;
            return away.Length();
        }
    }
}
