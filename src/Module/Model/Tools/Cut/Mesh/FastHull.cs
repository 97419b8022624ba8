using System.Numerics;
using System.Runtime.InteropServices;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The closed surface of a part: its own skin and the flat faces that cuts have left. Splitting it gives two new ones and
/// leaves it as it is.
/// </summary>
public class FastHull
{
    private const float smallestValidLength = 0.01f;
    private const float smallestValidRatio = 0.05f;

    private readonly List<int> indices;

    /// <summary>For each triangle the number of the cut that made it; 0 for the part's own skin.</summary>
    private readonly List<int> cuts;
    private readonly Dictionary<int, Vector2[][]> edges = [];

    public FastHull(Mesh mesh)
    {
        Corners = new HullCorners(mesh);
        indices = [.. mesh.Triangles];
        cuts = [.. new int[indices.Count / 3]];
    }

    /// <summary>A piece whose faces are surfaces of their own, by the number of their cut.</summary>
    public FastHull(Mesh skin, IReadOnlyList<(int Cut, Mesh Surface)> faces)
        : this(skin)
    {
        foreach ((int cut, Mesh surface) in faces)
        {
            int first = Corners.Count;
            var corners = new HullCorners(surface);
            for (int i = 0; i < corners.Count; i++)
            {
                Corners.Add(corners, i);
            }

            indices.AddRange(surface.Triangles.Select(corner => corner + first));
            cuts.AddRange(Enumerable.Repeat(cut, surface.Triangles.Length / 3));
            CutCount = Math.Max(CutCount, cut);
        }
    }

    /// <summary>Makes an empty one for a piece of another.</summary>
    private FastHull(FastHull whole)
    {
        Corners = new HullCorners(whole.Corners);
        indices = new List<int>(whole.indices.Count);
        cuts = new List<int>(whole.cuts.Count);
        edges = new Dictionary<int, Vector2[][]>(whole.edges);
        CutCount = whole.CutCount + 1;
    }

    /// <summary>How often it was cut; the newest face has this number.</summary>
    public int CutCount { get; }

    /// <summary>False for a piece that is too thin to be seen.</summary>
    public bool isValid { get; private set; } = true;

    public bool IsEmpty => !isValid || Corners.Count < 3 || indices.Count < 3;

    internal HullCorners Corners { get; }

    /// <summary>The first piece lies on the side to which the normal points.</summary>
    /// <param name="fillCut">False for open sheets, which end in an edge.</param>
    public void Split(Vector3 point, Vector3 normal, bool fillCut, UvMapper mapper, out FastHull a, out FastHull b)
    {
        normal = normal == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(normal);
        (a, b) = (new FastHull(this), new FastHull(this));
        float[] heights = HeightsOver(point, normal);
        CutOutline outline = new HullSplit(Corners, heights, a, b).Run(
            CollectionsMarshal.AsSpan(indices), CollectionsMarshal.AsSpan(cuts));
        if (fillCut)
        {
            Fill(outline, normal, mapper, a, b);
        }

        Validate(heights, a, b);
    }

    /// <summary>The outlines of a cut's face, as places in its picture.</summary>
    public Vector2[][] EdgesOf(int cut) => edges.GetValueOrDefault(cut, []);

    /// <summary>The part's own skin (0) or the face of a cut; none when nothing is left of it.</summary>
    public Mesh? GetMesh(int cut)
    {
        int[] newNumbers = new int[Corners.Count];
        var corners = new HullCorners(Corners);
        var triangles = new List<int>(indices.Count);
        for (int i = 0; i < cuts.Count; i++)
        {
            for (int corner = i * 3; cuts[i] == cut && corner < (i * 3) + 3; corner++)
            {
                ref int number = ref newNumbers[indices[corner]];
                number = number > 0 ? number : corners.Add(Corners, indices[corner]) + 1;
                triangles.Add(number - 1);
            }
        }

        return triangles.Count == 0 ? null : corners.ToMesh([.. triangles]);
    }

    internal void AddTriangle(int first, int second, int third, int cut)
    {
        indices.Add(first);
        indices.Add(second);
        indices.Add(third);
        cuts.Add(cut);
    }

    /// <summary>What is as good as on the plane is on it; else slivers would appear along it.</summary>
    private float[] HeightsOver(Vector3 point, Vector3 normal)
    {
        ReadOnlySpan<Vector3> positions = CollectionsMarshal.AsSpan(Corners.Positions);
        float[] heights = new float[positions.Length];
        float offset = Vector3.Dot(point, normal);
        float most = 0;
        for (int i = 0; i < heights.Length; i++)
        {
            heights[i] = Vector3.Dot(positions[i], normal) - offset;
            most = MathF.Max(most, MathF.Abs(heights[i]));
        }

        float near = most * 1e-6f;
        for (int i = 0; i < heights.Length; i++)
        {
            heights[i] = MathF.Abs(heights[i]) <= near ? 0 : heights[i];
        }

        return heights;
    }

    /// <summary>Closes both pieces with the same flat face, seen from either side.</summary>
    private static void Fill(CutOutline outline, Vector3 normal, UvMapper mapper, FastHull a, FastHull b)
    {
        List<int[]> loops = outline.Loops();
        if (loops.Count == 0)
        {
            return;
        }

        List<Vector3> points = outline.Points;
        Vector2[] uvs = mapper.Map(points, normal, out Vector3 tangent);
        List<int> triangles = new Triangulator(points, normal).Fill(loops);
        a.edges[a.CutCount] = b.edges[b.CutCount] = [.. loops.Select(loop => Array.ConvertAll(loop, corner => uvs[corner]))];
        a.AddFace(points, uvs, triangles, -normal, new Vector4(tangent, 1), isTurned: true);
        b.AddFace(points, uvs, triangles, normal, new Vector4(tangent, -1), isTurned: false);
    }

    private void AddFace(
        List<Vector3> points, Vector2[] uvs, List<int> triangles, Vector3 normal, Vector4 tangent, bool isTurned)
    {
        int first = Corners.Count;
        for (int i = 0; i < points.Count; i++)
        {
            Corners.AddFlat(points[i], normal, tangent, uvs[i]);
        }

        for (int i = 0; i < triangles.Count; i += 3)
        {
            (int second, int third) = isTurned ? (i + 2, i + 1) : (i + 1, i + 2);
            AddTriangle(first + triangles[i], first + triangles[second], first + triangles[third], CutCount);
        }
    }

    private static void Validate(float[] heights, FastHull a, FastHull b)
    {
        float above = MathF.Max(0, heights.DefaultIfEmpty().Max());
        float below = MathF.Max(0, -heights.DefaultIfEmpty().Min());
        float whole = above + below;
        a.isValid = whole >= smallestValidLength && above >= whole * smallestValidRatio;
        b.isValid = whole >= smallestValidLength && below >= whole * smallestValidRatio;
    }
}
