/*
 * Builds a flat, one-coloured strip mesh along points of a surface. Add keeps a point and rebuilds
 * the whole mesh: Build takes the rounded path from SmoothPoints, sets two corners beside each
 * path point and joins neighbouring pairs with two triangles. Add does not look at IsFull, so the
 * length stays bounded only if the caller moves on to another ribbon. ContinueFrom copies two
 * points without building, so nothing shows there before the next accepted point.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A flat strip along points of a surface, smoothed where it turns.</summary>
internal sealed class SurfaceRibbon
{
    private const float Lift = 0.005f;
    private const float ShortestStep = 0.01f;
    /// <summary>
    /// Samples per inner point: n points (n at least 3) give 3 * (n - 2) + 2 path points, so 40
    /// become 116.
    /// </summary>
    private const int Smooth = 3;

    /// <summary>Each new point builds the strip anew, so a long stroke goes on in another one.</summary>
    private const int MostPoints = 40;

    private readonly List<(Vector3 At, Vector3 Normal)> way = [];
    private readonly Mesh mesh = new() { Name = "Ribbon" };
    private readonly Place place;
    private readonly float width;
    private readonly uint colour;

    public SurfaceRibbon(SceneObject part, Colour colour, float width)
    {
        place = part.Place;
        this.width = width;
        this.colour = colour.Packed;
        part.Add(new MeshHolder { Mesh = mesh });
        part.Add(new MeshRenderer { Materials = [new Material("Kelto/Line")] });
    }

    public bool IsFull => way.Count >= MostPoints;

    /// <summary>Begins where a full one ends.</summary>
    public void ContinueFrom(SurfaceRibbon before) => way.AddRange(before.way.TakeLast(2));

    /// <summary>Goes on to a point; one too near to the last is left out.</summary>
    public void Add(Vector3 at, Vector3 normal)
    {
        // Distance is measured from the last kept point, so slow movement adds up until it passes
        // the limit.
        if (way.Count == 0 || Vector3.Distance(way[^1].At, at) > ShortestStep)
        {
            way.Add((at, normal));
            Build();
        }
    }

    private void Build()
    {
        List<(Vector3 At, Vector3 Normal)> smooth = SmoothPoints();
        // A single point has no direction; the mesh then gets empty arrays.
        int count = smooth.Count < 2 ? 0 : smooth.Count;
        var corners = new Vector3[count * 2];
        var triangles = new int[Math.Max(0, count - 1) * 6];
        for (int i = 0; i < count; i++)
        {
            // At either end the missing neighbour is replaced by the point itself, which leaves a
            // one-sided direction.
            Vector3 ahead = smooth[Math.Min(i + 1, count - 1)].At - smooth[Math.Max(i - 1, 0)].At;
            Vector3 side = Vector3.Normalize(Vector3.Cross(ahead, smooth[i].Normal)) * (width / 2);
            Vector3 middle = smooth[i].At + (smooth[i].Normal * Lift);
            (corners[2 * i], corners[(2 * i) + 1]) = (place.ToLocal(middle - side), place.ToLocal(middle + side));
            if (i > 0)
            {
                // Corners 2i and 2i + 1 belong to point i. For i = 1 the triangles are 0, 2, 1 and
                // 1, 2, 3, written from index 0; for i = 2 they start at index 6.
                int a = 2 * i;
                new[] { a - 2, a, a - 1, a - 1, a, a + 1 }.CopyTo(triangles, (i - 1) * 6);
            }
        }

        (mesh.Positions, mesh.Triangles) = (corners, triangles);
        mesh.Normals = new Vector3[corners.Length];
        mesh.Uvs = new Vector2[corners.Length];
        mesh.Colours = [.. Enumerable.Repeat(colour, corners.Length)];
        mesh.Changed();
    }

    /// <summary>Between the middles of two steps the way bends over the point between them.</summary>
    private List<(Vector3 At, Vector3 Normal)> SmoothPoints()
    {
        // Hands out the list itself, not a copy, so the caller must only read it.
        if (way.Count < 3)
        {
            return way;
        }

        List<(Vector3 At, Vector3 Normal)> smooth = [way[0]];
        for (int i = 1; i < way.Count - 1; i++)
        {
            Vector3 from = (way[i - 1].At + way[i].At) / 2;
            Vector3 to = (way[i].At + way[i + 1].At) / 2;
            for (int j = 0; j < Smooth; j++)
            {
                float t = (float)j / Smooth;
                // Quadratic Bézier curve with the point itself as control. t takes 0, 1/3 and 2/3;
                // t = 1 is left out because the next curve starts there.
                Vector3 at = ((1 - t) * (1 - t) * from) + (2 * t * (1 - t) * way[i].At) + (t * t * to);
                // The curve covers the middle half of the two steps, so the weight starts at 0.25
                // and not at 0.
                smooth.Add((at, Vector3.Normalize(Vector3.Lerp(way[i - 1].Normal, way[i + 1].Normal, (t + 0.5f) / 2))));
            }
        }

        smooth.Add(way[^1]);
        return smooth;
    }
}
