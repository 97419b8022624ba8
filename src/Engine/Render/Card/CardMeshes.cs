using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>One corner as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct CardCorner(Vector3 Position, uint Normal, uint Colour, Vector2 Uv)
{
    public const int Size = 28;

    /// <summary>Three signed parts of ten bits.</summary>
    public static uint Pack(Vector3 normal) =>
        ((uint)(int)(normal.X * 511) & 1023) | (((uint)(int)(normal.Y * 511) & 1023) << 10) | (((uint)(int)(normal.Z * 511) & 1023) << 20);
}

/// <summary>Where a mesh lies in the shared buffers.</summary>
internal sealed class CardMesh(
    CardMeshPage page, int firstCorner, int cornerCount, int firstIndex, int indexCount, CoarseTriangles[] coarse)
{
    /// <summary>Ever coarser forms, which lie behind the triangles of the mesh itself.</summary>
    public CoarseTriangles[] Coarse { get; } = coarse;

    public CardMeshPage Page { get; } = page;

    public int FirstCorner { get; } = firstCorner;

    public int CornerCount { get; } = cornerCount;

    public int FirstIndex { get; } = firstIndex;

    public int IndexCount { get; } = indexCount;

    public int Version { get; set; }

    /// <summary>Bones move the corners only.</summary>
    public bool HasTriangles { get; set; }
}

/// <summary>
/// Keeps the meshes of a whole body in a few large buffers, so that thousands of parts draw without
/// changing buffers. What nobody holds any more makes room again.
/// </summary>
internal sealed class CardMeshes(GL gl) : IDisposable
{
    private const int PageCorners = 300_000;
    private const int PageIndices = 1_500_000;
    private static readonly TimeSpan mostOfFrame = TimeSpan.FromMilliseconds(30);
    private readonly List<CardMeshPage> pages = [];
    private readonly ConditionalWeakTable<Mesh, CardMesh> known = [];
    private readonly List<(WeakReference<Mesh> Mesh, CardMesh Card)> lent = [];
    private long firstOfFrame;
    private bool mayWait;

    /// <summary>A body that has just been loaded comes over several frames, so that the program goes on meanwhile.</summary>
    public void BeginFrame(bool mayWaitForNext) => (firstOfFrame, mayWait) = (0, mayWaitForNext);

    /// <summary>None for an empty mesh, and for a new one that has to wait for the next frame.</summary>
    public CardMesh? Get(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out CardMesh? card) && card.Version == mesh.Version)
        {
            return card;
        }

        if (mesh.Triangles.Length == 0 || (card is null && mayWait && IsFrameFull()))
        {
            return null;
        }

        if (mesh.Normals.Length != mesh.Positions.Length)
        {
            mesh.RecalculateNormals();
        }

        if (card is null || card.CornerCount != mesh.Positions.Length || card.IndexCount != mesh.Triangles.Length)
        {
            card = Lend(mesh, card);
        }

        card.Page.Write(card, mesh);
        card.Version = mesh.Version;
        return card;
    }

    /// <summary>Takes back the room of meshes that have been collected.</summary>
    public void Sweep()
    {
        for (int i = lent.Count - 1; i >= 0; i--)
        {
            if (!lent[i].Mesh.TryGetTarget(out _))
            {
                lent[i].Card.Page.Free();
                lent[i] = lent[^1];
                lent.RemoveAt(lent.Count - 1);
            }
        }
    }

    public void Dispose() => pages.ForEach(page => page.Dispose());

    private bool IsFrameFull()
    {
        firstOfFrame = firstOfFrame == 0 ? Stopwatch.GetTimestamp() : firstOfFrame;
        return Stopwatch.GetElapsedTime(firstOfFrame) > mostOfFrame;
    }

    /// <summary>A mesh that has changed is likely to change again, and is better drawn as it is.</summary>
    private static bool MayChangeAgain(Mesh mesh) => mesh.Rest is null && mesh.Version > 2;

    private CardMesh Lend(Mesh mesh, CardMesh? old)
    {
        if (old is not null)
        {
            old.Page.Free();
            lent.RemoveAll(entry => entry.Card == old);
            known.Remove(mesh);
        }

        Mesh shape = mesh.Rest ?? mesh;
        CoarseTriangles[] coarse = MayChangeAgain(mesh) ? [] : shape.Coarse ?? shape.PrepareForDrawing();
        int corners = mesh.Positions.Length;
        int indices = mesh.Triangles.Length + coarse.Sum(level => level.Corners.Length);
        CardMeshPage? page = pages.Find(page => page.HasRoom(corners, indices));
        if (page is null)
        {
            Sweep();
            page = pages.Find(candidate => candidate.HasRoom(corners, indices));
        }

        if (page is null)
        {
            page = new CardMeshPage(gl, Math.Max(corners, PageCorners), Math.Max(indices, PageIndices));
            pages.Add(page);
        }

        CardMesh card = page.Lend(corners, mesh.Triangles.Length, coarse);
        known.Add(mesh, card);
        lent.Add((new WeakReference<Mesh>(mesh), card));
        return card;
    }
}
