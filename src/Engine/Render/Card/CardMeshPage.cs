/*
 * Lends ranges of one corner buffer and one index buffer to meshes, within a capacity fixed at
 * construction. A caller asks HasRoom, takes a CardMesh from Lend and fills it with Write. Free
 * only lowers a count, so room returns when the last loan ends. Prepare can pack corners
 * beforehand without touching the card, and Write uses them if the version still matches.
 */
using System.Buffers;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>One pair of large buffers, lent out from the start to the end and reused when all of it has come back.</summary>
internal sealed unsafe class CardMeshPage : IDisposable
{
    private readonly GL gl;
    private readonly uint corners;
    private readonly uint indices;
    private readonly int mostCorners;
    private readonly int mostIndices;
    private int usedCorners;
    private int usedIndices;
    private int lentCount;
    /// <summary>
    /// 0 until ArraysWith first makes it. Later calls return the same arrays, so the index buffer
    /// of the first call stays tied to them.
    /// </summary>
    private uint otherArrays;

    public CardMeshPage(GL gl, int mostCorners, int mostIndices)
    {
        this.gl = gl;
        this.mostCorners = mostCorners;
        this.mostIndices = mostIndices;
        corners = gl.GenBuffer();
        indices = gl.GenBuffer();
        Arrays = MakeArrays(indices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)mostCorners * CardCorner.Size, null, BufferUsageARB.StaticDraw);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)mostIndices * 4, null, BufferUsageARB.StaticDraw);
    }

    public uint Arrays { get; }

    /// <summary>The same corners, with triangles from another buffer.</summary>
    public uint ArraysWith(uint otherIndices) => otherArrays = otherArrays == 0 ? MakeArrays(otherIndices) : otherArrays;

    public bool HasRoom(int moreCorners, int moreIndices) =>
        usedCorners + moreCorners <= mostCorners && usedIndices + moreIndices <= mostIndices;

    /// <summary>
    /// Does not check for room. The coarse forms take up indices too: 300 indices with forms of 150
    /// and 60 move usedIndices by 510, while IndexCount stays 300.
    /// </summary>
    public CardMesh Lend(int cornerCount, int indexCount, CoarseTriangles[] coarse)
    {
        var card = new CardMesh(this, usedCorners, cornerCount, usedIndices, indexCount, coarse);
        usedCorners += cornerCount;
        usedIndices += indexCount + coarse.Sum(level => level.Corners.Length);
        lentCount++;
        return card;
    }

    public void Free()
    {
        if (--lentCount == 0)
        {
            usedCorners = usedIndices = 0;
        }
    }

    /// <summary>Packs a surface that changes all the time; may be called on a worker thread.</summary>
    public static void Prepare(Mesh mesh)
    {
        mesh.Packed = mesh.Packed.Length == mesh.Positions.Length ? mesh.Packed : new CardCorner[mesh.Positions.Length];
        Pack(mesh, mesh.Packed);
        // Set after packing, since Write takes Packed as ready once the versions agree.
        mesh.PackedVersion = mesh.Version;
    }

    public void Write(CardMesh card, Mesh mesh)
    {
        bool isReady = mesh.PackedVersion == mesh.Version;
        // A rented array can be longer than asked for, so the upload below goes by CornerCount and
        // not by its length.
        CardCorner[] packed = isReady ? mesh.Packed : ArrayPool<CardCorner>.Shared.Rent(card.CornerCount);
        if (!isReady)
        {
            Pack(mesh, packed);
        }

        gl.BindVertexArray(Arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        fixed (CardCorner* from = packed)
        {
            gl.BufferSubData(
                BufferTargetARB.ArrayBuffer, card.FirstCorner * CardCorner.Size, (nuint)card.CornerCount * CardCorner.Size, from);
        }

        if (!isReady)
        {
            ArrayPool<CardCorner>.Shared.Return(packed);
        }

        // A mesh with Rest sends its triangles only once; others send them with each write.
        if (!card.HasTriangles || mesh.Rest is null)
        {
            WriteTriangles(card, mesh);
        }
    }

    /// <summary>
    /// Writes into the index buffer tied to the bound vertex array, so Write binds Arrays first.
    /// With FirstIndex 1000 and 300 indices, the first coarse form starts at 1300. Indices go in
    /// unshifted, so drawing has to add FirstCorner.
    /// </summary>
    private void WriteTriangles(CardMesh card, Mesh mesh)
    {
        int at = card.FirstIndex;
        foreach (int[] list in card.Coarse.Select(level => level.Corners).Prepend(mesh.Triangles))
        {
            fixed (int* from = list)
            {
                gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, at * 4, (nuint)list.Length * 4, from);
            }

            at += list.Length;
        }

        card.HasTriangles = true;
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(Arrays);
        gl.DeleteVertexArray(otherArrays);
        gl.DeleteBuffer(corners);
        gl.DeleteBuffer(indices);
    }

    private static void Pack(Mesh mesh, CardCorner[] packed)
    {
        // Colours or uvs whose count differs from the corners are ignored: the corners become
        // white, all four bytes 255, or get uv 0. Normals are read for each corner and must be
        // complete.
        bool hasColours = mesh.Colours.Length == mesh.Positions.Length;
        bool hasUvs = mesh.Uvs.Length == mesh.Positions.Length;
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            packed[i] = new CardCorner(
                mesh.Positions[i],
                CardCorner.Pack(mesh.Normals[i]),
                hasColours ? mesh.Colours[i] : uint.MaxValue,
                hasUvs ? mesh.Uvs[i] : Vector2.Zero);
        }
    }

    private uint MakeArrays(uint triangles)
    {
        uint arrays = gl.GenVertexArray();
        gl.BindVertexArray(arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, triangles);
        // The offsets follow CardCorner: 12 bytes of position, 4 of normal, 4 of colour and 8 of
        // uv make 28. Parts marked true are scaled, so a colour byte of 255 arrives as 1.
        Describe(0, 3, VertexAttribPointerType.Float, false, 0);
        Describe(1, 4, VertexAttribPointerType.Int2101010Rev, true, 12);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        Describe(3, 2, VertexAttribPointerType.Float, false, 20);
        return arrays;
    }

    private void Describe(uint place, int parts, VertexAttribPointerType type, bool isShare, int offset)
    {
        gl.EnableVertexAttribArray(place);
        gl.VertexAttribPointer(place, parts, type, isShare, CardCorner.Size, (void*)offset);
    }
}
