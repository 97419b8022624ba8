using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// A surface of triangles with shared corners. The front is the side that cross(b - a, c - a) points to.
/// Call <see cref="Changed"/> after writing into the arrays.
/// </summary>
public sealed class Mesh
{
    private Box? bounds;
    private TriangleTree? tree;
    private Vector3[] positions = [];
    private Vector3[] normals = [];
    private Action<Mesh>? makeCorners;

    public string Name { get; set; } = "";

    public Vector3[] Positions
    {
        get
        {
            MakeCorners();
            return positions;
        }

        set => positions = value;
    }

    public Vector3[] Normals
    {
        get
        {
            MakeCorners();
            return normals;
        }

        set => normals = value;
    }

    /// <summary>Empty, or one for each corner; v runs upward.</summary>
    public Vector2[] Uvs { get; set; } = [];

    public Vector2[] SecondUvs { get; set; } = [];

    public Vector4[] Tangents { get; set; } = [];

    /// <summary>Empty, or one for each corner, as bytes R, G, B, A from the lowest.</summary>
    public uint[] Colours { get; set; } = [];

    /// <summary>Empty, or four numbers of bones for each corner.</summary>
    public int[] BoneNumbers { get; set; } = [];

    /// <summary>Empty, or how much each of the four bones counts, the strongest first; their sum is 1.</summary>
    public Vector4[] BoneWeights { get; set; } = [];

    /// <summary>Three corners a triangle, all sub-meshes one after the other.</summary>
    public int[] Triangles { get; set; } = [];

    /// <summary>Empty for a single piece; else the index of the first corner of each, in <see cref="Triangles"/>.</summary>
    public int[] SubMeshStarts { get; set; } = [];

    public int SubMeshCount => Math.Max(1, SubMeshStarts.Length);

    /// <summary>Grows with each change; the renderer compares it.</summary>
    public int Version { get; private set; }

    public Box Bounds => bounds ??= Measure();

    /// <summary>The triangles sorted for rays; made at the first ray or beforehand by <see cref="PrepareForRays"/>.</summary>
    internal TriangleTree Tree => tree ?? PrepareForRays();

    /// <summary>Coarser forms for when the mesh is small on the screen; none until they have been made.</summary>
    internal CoarseTriangles[]? Coarse { get; private set; }

    /// <summary>The surface at rest, where this one is what bones make of it: triangles and coarser forms are the same.</summary>
    internal Mesh? Rest { get; init; }

    /// <summary>The corners as the card reads them, where a worker thread has packed them already; valid for <see cref="PackedVersion"/>.</summary>
    internal CardCorner[] Packed { get; set; } = [];

    internal int PackedVersion { get; set; } = -1;

    /// <summary>The same surface, which bones bend; all but their weights is shared.</summary>
    public Mesh WithBones(int[] numbers, Vector4[] weights) => new()
    {
        Name = Name,
        Positions = Positions,
        Normals = Normals,
        Uvs = Uvs,
        SecondUvs = SecondUvs,
        Tangents = Tangents,
        Colours = Colours,
        Triangles = Triangles,
        SubMeshStarts = SubMeshStarts,
        Coarse = Coarse,
        BoneNumbers = numbers,
        BoneWeights = weights,
    };

    public (int Start, int Count) SubMesh(int index)
    {
        if (SubMeshStarts.Length == 0)
        {
            return (0, Triangles.Length);
        }

        int end = index + 1 < SubMeshStarts.Length ? SubMeshStarts[index + 1] : Triangles.Length;
        return (SubMeshStarts[index], end - SubMeshStarts[index]);
    }

    public void Changed()
    {
        Version++;
        bounds = null;
        tree = null;
        Coarse = null;
    }

    public void RecalculateNormals()
    {
        var normals = new Vector3[Positions.Length];
        for (int i = 0; i < Triangles.Length; i += 3)
        {
            Vector3 a = Positions[Triangles[i]];
            Vector3 normal = Vector3.Cross(Positions[Triangles[i + 1]] - a, Positions[Triangles[i + 2]] - a);
            normals[Triangles[i]] += normal;
            normals[Triangles[i + 1]] += normal;
            normals[Triangles[i + 2]] += normal;
        }

        for (int i = 0; i < normals.Length; i++)
        {
            normals[i] = normals[i].LengthSquared() > 0 ? Vector3.Normalize(normals[i]) : Vector3.UnitY;
        }

        Normals = normals;
        Changed();
    }

    /// <summary>Does now, best on a worker thread, what the first ray and the first distant look would else wait for.</summary>
    public void Prepare()
    {
        PrepareForRays();
        PrepareForDrawing();
    }

    /// <summary>Lets somebody fill in positions and normals when they are first asked for; until then a box must do.</summary>
    internal void FillLater(Box around, Action<Mesh> fill) => (bounds, makeCorners) = (around, fill);

    /// <summary>Makes the coarser forms now; may be called on a worker thread.</summary>
    internal CoarseTriangles[] PrepareForDrawing() => Coarse = CoarseTriangles.Make(this);

    /// <summary>Sorts the triangles now; may be called on a worker thread.</summary>
    internal TriangleTree PrepareForRays() => tree = new TriangleTree(Positions, Triangles);

    private void MakeCorners()
    {
        if (makeCorners is { } fill)
        {
            makeCorners = null;
            fill(this);
        }
    }

    private Box Measure()
    {
        Box box = Box.Empty;
        foreach (Vector3 point in Positions)
        {
            box = box.With(point);
        }

        return box;
    }
}
