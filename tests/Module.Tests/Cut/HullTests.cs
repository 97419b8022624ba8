/*
 * Cuts a cube, a tube and a ring with FastHull.Split and measures the pieces instead of comparing
 * them with stored meshes. Make builds the shape, and Split hands back first the piece on the side
 * the normal points to, then the other. MeshesOf gathers the skin and cut faces of a piece so that
 * Volume and OpenEdges can judge them as one surface; the skin alone would be open along the cut.
 * xUnit makes a new instance for each case, so no two share a World.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Closed surfaces cut by planes: both pieces are closed again, and together as large as the whole.</summary>
public sealed class HullTests : IDisposable
{
    private readonly World world = new();
    private readonly TargetUvMapper mapper = new();

    public static TheoryData<string, Vector3, Vector3> Cuts => new()
    {
        { "cube", new Vector3(0, 0.02f, 0), Vector3.UnitY },
        { "cube", new Vector3(0.01f, 0.02f, 0), new Vector3(1, 2, 3) },
        { "cube", Vector3.Zero, new Vector3(1, 1, 0) }, // through edges and corners
        { "tube", Vector3.Zero, Vector3.UnitY }, // an outline with a hole, through a row of corners
        { "tube", new Vector3(0, 0.013f, 0), new Vector3(0.2f, 1, 0.1f) },
        { "tube", Vector3.Zero, Vector3.UnitX }, // two outlines
        { "ring", Vector3.Zero, Vector3.UnitY }, // an outline around another
        { "ring", new Vector3(0.001f, 0, 0), Vector3.UnitX },
        { "ring", new Vector3(0.07f, 0, 0), Vector3.UnitX }, // outlines that touch
        { "ring", new Vector3(0.07f, 0, 0), new Vector3(1, 0.001f, 0) },
    };

    public void Dispose() => world.Dispose();

    [Theory]
    [MemberData(nameof(Cuts))]
    public void BothPiecesAreClosedAndAsLargeAsTheWhole(string shape, Vector3 point, Vector3 normal)
    {
        Mesh whole = Make(shape);
        var hull = new FastHull(whole);
        hull.Split(point, normal, true, mapper, out FastHull a, out FastHull b);
        float size = Volume([whole]);
        Assert.Equal((false, false), (a.IsEmpty, b.IsEmpty));
        Assert.Equal(size, Volume(MeshesOf(a)) + Volume(MeshesOf(b)), size * 1e-3f);
        // Volume is signed, so the sum alone could also fit with one piece inside out and the
        // other too large.
        Assert.True(Volume(MeshesOf(a)) > 0 && Volume(MeshesOf(b)) > 0);
        Assert.Equal((0, 0), (OpenEdges(a), OpenEdges(b)));
        // Mesh 0 is the skin. Some normals are longer than 1, which scales the product but not its
        // sign; the small negative bound allows for rounding.
        Assert.All(a.GetMesh(0)!.Positions, corner => Assert.True(Vector3.Dot(corner - point, normal) > -1e-5f));
    }

    [Fact]
    public void APieceCanBeCutAgainThroughTheFaceOfTheFirstCut()
    {
        Mesh whole = Make("tube");
        new FastHull(whole).Split(Vector3.Zero, Vector3.UnitY, true, mapper, out FastHull upper, out _);
        upper.Split(new Vector3(0.003f, 0, 0), new Vector3(1, 0.3f, 0), true, mapper, out FastHull a, out FastHull b);
        Assert.Equal(Volume(MeshesOf(upper)), Volume(MeshesOf(a)) + Volume(MeshesOf(b)), 1e-6f);
        Assert.Equal((0, 0), (OpenEdges(a), OpenEdges(b)));
        // Mesh 1 belongs to the first cut and mesh 2 to the second: a later cut keeps the earlier
        // numbers.
        Assert.NotNull(a.GetMesh(1)); // a part of the first face is still there
        Assert.NotNull(a.GetMesh(2));
    }

    [Fact]
    public void NewCornersTakeTheirValuesFromBothEnds()
    {
        Mesh cube = ModelStage.Cube(0.1f);
        cube.Uvs = Array.ConvertAll(cube.Positions, corner => new Vector2(corner.Y, 0));
        cube.Colours = Array.ConvertAll(cube.Positions, corner => corner.Y > 0 ? 0xFF0000FFu : 0xFF000000u);
        new FastHull(cube).Split(new Vector3(0, 0.05f, 0), Vector3.UnitY, true, mapper, out FastHull upper, out _);
        Mesh skin = upper.GetMesh(0)!;
        // The old corners of this piece lie at 0.1, so one below 0.06 was made by the cut. It is
        // (0.05 + 0.1) / 0.2 = 0.75 of the way up its edge, and 0.75 * 255 gives 191 in the lowest
        // colour byte.
        int corner = Array.FindIndex(skin.Positions, at => at.Y < 0.06f);
        Assert.Equal((0.05f, 191u), (skin.Uvs[corner].X, skin.Colours[corner] & 255));
        Mesh face = upper.GetMesh(1)!;
        Assert.All(face.Normals, normal => Assert.Equal(-Vector3.UnitY, normal));
        Assert.Equal((Vector2.Zero, Vector2.One), (face.Uvs.Aggregate(Vector2.Min), face.Uvs.Aggregate(Vector2.Max)));
    }

    /// <summary>
    /// The cube reaches up to 0.1. At 0.099 a slice 0.001 high lies above the plane, and still the
    /// first piece comes back empty.
    /// </summary>
    [Theory]
    [InlineData(0.2f)] // beside it
    [InlineData(0.099f)] // only grazed
    public void APlaneThatHardlyMeetsItLeavesOnePiece(float height)
    {
        new FastHull(ModelStage.Cube(0.1f)).Split(new Vector3(0, height, 0), Vector3.UnitY, true, mapper, out FastHull a, out FastHull b);
        Assert.Equal((true, false), (a.IsEmpty, b.IsEmpty));
    }

    [Fact]
    public void AnOpenSheetGetsNoLid()
    {
        Mesh sheet = ModelStage.Cube(0.1f);
        sheet.Triangles = sheet.Triangles[12..];
        new FastHull(sheet).Split(Vector3.Zero, Vector3.UnitY, false, mapper, out FastHull a, out _);
        Assert.Equal((true, false), (a.GetMesh(1) is null, a.IsEmpty));
    }

    [Fact]
    public void AThickSheetShowsItsEdgeOnTheInnerSide()
    {
        const float Thickness = 0.01f;
        Mesh sheet = ModelStage.Cube(0.1f);
        new FastHull(sheet) { Thickness = Thickness }.Split(Vector3.Zero, Vector3.UnitY, false, mapper, out FastHull a, out FastHull b);
        foreach ((FastHull piece, int side) in ((FastHull, int)[])[(a, 1), (b, -1)])
        {
            Mesh edge = piece.GetMesh(1)!;
            Assert.All(edge.Normals, normal => Assert.Equal(-side, normal.Y));
            // The band along the cut stays near the wall at 0.1: no corner is deeper than 0.1 - 2
            // * 0.01 = 0.08, and the next check wants one that has left the wall.
            Assert.All(edge.Positions, at => Assert.True(at.Y * side >= 0 && MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Z)) > 0.1f - (2 * Thickness)));
            Assert.Contains(edge.Positions, at => MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Z)) < 0.099f);
            Vector3 across = Vector3.Cross(edge.Positions[edge.Triangles[1]] - edge.Positions[edge.Triangles[0]], edge.Positions[edge.Triangles[2]] - edge.Positions[edge.Triangles[0]]);
            Assert.True(across.Y * side < 0, "it is seen from the cut");
        }
    }

    /// <summary>
    /// The tube has corners at height 0, so a level cut there runs through a row of them. The ring
    /// is a circle of radius 0.03 at distance 0.1 from the axis, so its inner rim lies at 0.07,
    /// where the plane x = 0.07 touches it.
    /// </summary>
    private static Mesh Make(string shape) => shape switch
    {
        "cube" => ModelStage.Cube(0.1f),
        "tube" => Turned(24, [new(0.05f, -0.1f), new(0.1f, -0.1f), new(0.1f, 0), new(0.1f, 0.1f), new(0.05f, 0.1f), new(0.05f, 0)]),
        _ => Turned(32, [.. Enumerable.Range(0, 12).Select(i => new Vector2(0.1f + (0.03f * MathF.Cos(i * MathF.Tau / 12)), 0.03f * MathF.Sin(i * MathF.Tau / 12)))]),
    };

    /// <summary>An outline of distances from the y axis and heights, turned about that axis.</summary>
    private static Mesh Turned(int steps, Vector2[] outline)
    {
        var corners = new List<Vector3>();
        var triangles = new List<int>();
        for (int i = 0; i < steps; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / steps);
            for (int j = 0; j < outline.Length; j++)
            {
                corners.Add(new Vector3(outline[j].X * cos, outline[j].Y, outline[j].X * sin));
                // The last step leads back to the first row: with 24 steps, i = 23 gives 0, so the
                // seam shares its corners.
                int next = (i + 1) % steps * outline.Length;
                int after = (j + 1) % outline.Length;
                (int a, int b, int c, int d) = ((i * outline.Length) + j, (i * outline.Length) + after, next + j, next + after);
                triangles.AddRange([a, b, c, b, d, c]);
            }
        }

        var mesh = new Mesh { Positions = [.. corners], Triangles = [.. triangles] };
        // The direction of the outline decides whether triangles face in or out, and a negative
        // volume means inwards. Reversing the whole index list turns each triangle, as the length
        // is a multiple of three. The normals are worked out only afterwards.
        if (Volume([mesh]) < 0)
        {
            Array.Reverse(mesh.Triangles);
        }

        mesh.RecalculateNormals();
        return mesh;
    }

    /// <summary>
    /// Number 0 is the skin and each cut adds one; where a cut has no face on this piece, GetMesh
    /// gives null and OfType drops it.
    /// </summary>
    private static Mesh[] MeshesOf(FastHull hull) =>
        [.. Enumerable.Range(0, hull.CutCount + 1).Select(hull.GetMesh).OfType<Mesh>()];

    /// <summary>
    /// Adds up signed tetrahedra from the origin to each triangle. The place of the origin does not
    /// matter while the surface is closed.
    /// </summary>
    private static float Volume(Mesh[] meshes) => meshes.Sum(mesh => Enumerable.Range(0, mesh.Triangles.Length / 3).Sum(i =>
        Vector3.Dot(
            mesh.Positions[mesh.Triangles[i * 3]],
            Vector3.Cross(mesh.Positions[mesh.Triangles[(i * 3) + 1]], mesh.Positions[mesh.Triangles[(i * 3) + 2]])) / 6));

    /// <summary>In a closed surface each edge runs once there and once back.</summary>
    private static int OpenEdges(FastHull hull)
    {
        // Edges are keyed by position, not index, because skin and cut faces are separate meshes;
        // their corners must therefore match exactly, without tolerance.
        var edges = new Dictionary<(Vector3, Vector3), int>();
        foreach (Mesh mesh in MeshesOf(hull))
        {
            for (int i = 0; i < mesh.Triangles.Length; i++)
            {
                Vector3 from = mesh.Positions[mesh.Triangles[i]];
                Vector3 to = mesh.Positions[mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1]];
                edges[(from, to)] = edges.GetValueOrDefault((from, to)) + 1;
                edges[(to, from)] = edges.GetValueOrDefault((to, from)) - 1;
            }
        }

        // An unmatched edge leaves +1 one way and -1 the other, so it counts twice.
        return edges.Values.Count(count => count != 0);
    }
}
