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
    private const int Lining = -1;

    private readonly List<int> indices;

    /// <summary>For each triangle the number of the cut that made it; 0 for the part's own skin.</summary>
    private readonly List<int> cuts;
    private readonly Dictionary<int, Vector2[][]> edges = [];
    private readonly Dictionary<int, Mesh?> meshes = [];
    private bool isTendon;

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

    /// <summary>Makes an empty one for a piece of another, with room for so many corners.</summary>
    private FastHull(FastHull whole, int room)
    {
        Corners = new HullCorners(whole.Corners, room);
        indices = new List<int>(whole.indices.Count);
        cuts = new List<int>(whole.cuts.Count);
        edges = new Dictionary<int, Vector2[][]>(whole.edges);
        CutCount = whole.CutCount + 1;
        Thickness = whole.Thickness;
    }

    /// <summary>How often it was cut; the newest face has this number.</summary>
    public int CutCount { get; }

    /// <summary>How thick an open sheet looks where it was cut.</summary>
    public float Thickness { get; init; }

    /// <summary>False for a piece that is too thin to be seen.</summary>
    public bool isValid { get; private set; } = true;

    public bool IsEmpty => !isValid || Corners.Count < 3 || indices.Count < 3;

    internal HullCorners Corners { get; }

    /// <summary>The first piece lies on the side to which the normal points.</summary>
    /// <param name="fillCut">False for open sheets, which end in an edge.</param>
    public void Split(Vector3 point, Vector3 normal, bool fillCut, UvMapper mapper, out FastHull a, out FastHull b)
    {
        normal = normal == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(normal);
        float[] heights = HeightsOver(point, normal);
        int over = heights.Count(height => height >= 0);
        int spare = heights.Length / 8; // for the corners along the cut
        (a, b) = (new FastHull(this, over + spare), new FastHull(this, heights.Length - over + spare));
        var split = new HullSplit(Corners, heights, a, b);
        CutOutline outline = split.Run(CollectionsMarshal.AsSpan(indices), CollectionsMarshal.AsSpan(cuts));
        a.isTendon = b.isTendon = split.IsTendon;
        if (fillCut)
        {
            Fill(outline, normal, mapper, a, b);
        }
        else if (Thickness > 0)
        {
            a.AddEdge(outline, normal, 1, mapper);
            b.AddEdge(outline, normal, -1, mapper);
        }

        Validate(heights, a, b);
    }

    /// <summary>Whether the newest cut goes through the tendon of a muscle.</summary>
    public bool IsTendon(int cut) => isTendon && cut == CutCount;

    /// <summary>The outlines of a cut's face, as places in its picture.</summary>
    public Vector2[][] EdgesOf(int cut) => edges.GetValueOrDefault(cut, []);

    /// <summary>The part's own skin (0) or the face of a cut; none when nothing is left of it.</summary>
    public Mesh? GetMesh(int cut)
    {
        if (!meshes.TryGetValue(cut, out Mesh? mesh))
        {
            meshes[cut] = mesh = MakeMesh(made => made == cut);
        }

        return mesh;
    }

    /// <summary>The inner side of an open sheet, with the edges that cuts have left it.</summary>
    public Mesh? GetLining()
    {
        if (!meshes.TryGetValue(Lining, out Mesh? lining))
        {
            meshes[Lining] = lining = MakeLining();
        }

        return lining;
    }

    /// <summary>Makes all surfaces now, on whatever thread; later calls only hand them over.</summary>
    internal void Prepare()
    {
        for (int cut = Thickness > 0 ? Lining : 0; cut <= CutCount; cut++)
        {
            _ = cut == Lining ? GetLining() : GetMesh(cut);
        }
    }

    private Mesh? MakeLining()
    {
        if (MakeMesh(_ => true) is not { } lining)
        {
            return null;
        }

        int[] triangles = lining.Triangles;
        bool[] isTurned = new bool[lining.Positions.Length];
        for (int i = 0; i < cuts.Count; i++)
        {
            if (cuts[i] == 0)
            {
                (triangles[i * 3], triangles[(i * 3) + 1]) = (triangles[(i * 3) + 1], triangles[i * 3]);
                isTurned[triangles[i * 3]] = isTurned[triangles[(i * 3) + 1]] = isTurned[triangles[(i * 3) + 2]] = true;
            }
        }

        lining.Normals = [.. lining.Normals.Select((normal, corner) => isTurned[corner] ? -normal : normal)];
        return lining;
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
        ReadOnlySpan<Vector3> positions = Corners.Positions;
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

    /// <param name="side">1 for the piece to which the normal points, else -1.</param>
    private void AddEdge(CutOutline outline, Vector3 normal, int side, UvMapper mapper)
    {
        (List<Vector3> points, List<int> triangles) = outline.Edge(normal, Thickness, normal * side);
        Vector2[] uvs = mapper.Map(points, normal, out Vector3 tangent);
        AddFace(points, uvs, triangles, normal * -side, new Vector4(tangent, side), isTurned: side > 0);
    }

    private Mesh? MakeMesh(Predicate<int> isMeant)
    {
        int[] newNumbers = new int[Corners.Count];
        var meant = new List<int>();
        int[] triangles = new int[3 * cuts.Count(cut => isMeant(cut))];
        int next = 0;
        for (int i = 0; next < triangles.Length; i++)
        {
            for (int corner = i * 3; isMeant(cuts[i]) && corner < (i * 3) + 3; corner++)
            {
                ref int number = ref newNumbers[indices[corner]];
                if (number == 0)
                {
                    meant.Add(indices[corner]);
                    number = meant.Count;
                }

                triangles[next++] = number - 1;
            }
        }

        var corners = new HullCorners(Corners, meant.Count);
        meant.ForEach(corner => corners.Add(Corners, corner));
        return triangles.Length == 0 ? null : corners.ToMesh(triangles);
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
