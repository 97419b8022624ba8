using System.Numerics;

namespace Kelto.Engine;

/// <summary>What the graphics card needs of one renderer, refreshed only where something has changed.</summary>
internal sealed class DrawnPart(MeshRenderer renderer)
{
    private int objectsVersion = -1;
    private int placeVersion = -1;
    private int materialsVersion = -1;
    private int picturesVersion;
    private Mesh? mesh;
    private Outline? outline;
    private float scale = 1;

    public Box Box { get; private set; }

    /// <summary>Where the corners lie in the part's own frame.</summary>
    public Vector3[] Positions => mesh!.Positions;

    public Matrix4x4 ToWorld { get; private set; }

    public int Layer { get; private set; }

    /// <summary>Turned inside out by a negative scale.</summary>
    public bool IsMirrored { get; private set; }

    public float Yields => renderer.Yields;

    public float Behind => renderer.Behind;

    /// <summary>The colour of the outline; clear without one.</summary>
    public Colour Rim { get; private set; }

    public CardMesh? Card { get; private set; }

    /// <summary>False when the last picture left it out, since it lay behind others or beside the view.</summary>
    public bool WasSeen { get; set; } = true;

    /// <summary>One for each sub-mesh, then those that draw the whole mesh again.</summary>
    public Surface?[] Surfaces { get; private set; } = [];

    /// <summary>The first rows of the placement, as the shader takes them.</summary>
    public Rows Placement { get; private set; }

    /// <summary>The triangles to draw for a surface, as coarse as the world distance that they may miss allows.</summary>
    public (int Start, int Count) Piece(int surface, float mayMiss)
    {
        if (mesh!.SubMeshCount > 1 && surface < mesh.SubMeshCount)
        {
            return mesh.SubMesh(surface);
        }

        (int start, int count) = (0, Card!.IndexCount);
        int next = count;
        foreach (CoarseTriangles level in Card.Coarse)
        {
            if (level.Cell * scale > mayMiss)
            {
                break;
            }

            (start, count) = (next, level.Corners.Length);
            next += count;
        }

        return (start, count);
    }

    /// <summary>The corners of the same triangles, as the mesh numbers them.</summary>
    public ArraySegment<int> Corners(int surface, float mayMiss)
    {
        (int start, int count) = Piece(surface, mayMiss);
        int[] list = mesh!.Triangles;
        foreach (CoarseTriangles level in Card!.Coarse)
        {
            if (start < list.Length)
            {
                break;
            }

            start -= list.Length;
            list = level.Corners;
        }

        return new ArraySegment<int>(list, start, count);
    }

    /// <summary>True when the part looks different from before.</summary>
    public bool Refresh(int newObjectsVersion, CardMeshes meshes, Surfaces surfaces)
    {
        bool changed = false;
        if (objectsVersion != newObjectsVersion)
        {
            objectsVersion = newObjectsVersion;
            changed = FollowObject();
        }

        if (mesh is not null && (Card is null || Card.Version != mesh.Version))
        {
            Card = meshes.Get(mesh);
            placeVersion = -1;
        }

        if (placeVersion != renderer.Place.Version)
        {
            FollowPlace();
            changed = true;
        }

        Colour rim = outline is { IsWorking: true } ? outline.Now : Colour.Clear;
        changed |= rim != Rim;
        Rim = rim;
        return FollowMaterials(surfaces) || changed;
    }

    /// <summary>True when a picture on the part was drawn anew since the last call.</summary>
    public bool FollowPictures()
    {
        int now = 0;
        foreach (Surface? surface in Surfaces)
        {
            now += surface?.PicturesVersion ?? 0;
        }

        bool isNew = now != picturesVersion;
        picturesVersion = now;
        return isNew;
    }

    private bool FollowObject()
    {
        Mesh? newMesh = renderer.Mesh;
        bool changed = newMesh != mesh || Layer != renderer.Object.Layer;
        if (newMesh != mesh)
        {
            mesh = newMesh;
            Card = null;
        }

        Layer = renderer.Object.Layer;
        outline = renderer.Object.Get<Outline>();
        return changed;
    }

    private void FollowPlace()
    {
        Matrix4x4 m = renderer.Place.ToWorldMatrix;
        placeVersion = renderer.Place.Version;
        ToWorld = m;
        Placement = new Rows(
            new Vector4(m.M11, m.M21, m.M31, m.M41), new Vector4(m.M12, m.M22, m.M32, m.M42), new Vector4(m.M13, m.M23, m.M33, m.M43));
        float size = m.GetDeterminant();
        IsMirrored = size < 0;
        scale = MathF.Cbrt(MathF.Abs(size));
        Box = renderer.WorldBox;
    }

    private bool FollowMaterials(Surfaces surfaces)
    {
        Material?[] materials = renderer.Materials;
        bool changed = false;
        if (materialsVersion != renderer.MaterialsVersion)
        {
            materialsVersion = renderer.MaterialsVersion;
            Surfaces = new Surface?[materials.Length];
            changed = true;
        }

        for (int i = 0; i < materials.Length; i++)
        {
            if (materials[i] is { } material && (Surfaces[i] is not { } surface || surface.Version != material.Version))
            {
                Surfaces[i] = surfaces.Get(material);
                changed = true;
            }
        }

        return changed;
    }
}

internal readonly record struct Rows(Vector4 X, Vector4 Y, Vector4 Z);
