/*
 * Checks that rays don't slip through the line where two separate meshes meet. AddHalves builds a
 * sheet from a left and a right half, each with its own collider, under one parent. One test aims
 * exactly at edges and corners, the other at random points of the seam while the sheet is turned,
 * scaled and moved.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class RayTests
{
    /// <summary>A left and a right half of a sheet meet in the plane x = 0, as those of the body's skin do.</summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(0, 1)]
    [InlineData(0, 0)]
    [InlineData(1, 0.5f)]
    [InlineData(-1, 1)]
    public void ARayInThePlaneOfASideMeetsWhatLiesThere(float x, float y)
    {
        using var world = new World();
        AddHalves(new SceneObject("sheet"));
        Assert.True(RaySpace.Nearest(new Ray(new Vector3(x, y, 5), -Vector3.UnitZ), out RayHit hit));
        Assert.Equal(5, hit.Distance, 4);
        // Just above the top edge, at 1, the ray must miss, so hits on the rim don't come from a
        // generous margin.
        Assert.False(RaySpace.Nearest(new Ray(new Vector3(x, 1.01f, 5), -Vector3.UnitZ), out _));
    }
    /// <summary>However the sheet stands: numbers are never exact.</summary>
    [Fact]
    public void NoRaySlipsThroughWhereTwoHalvesMeet()
    {
        using var world = new World();
        var sheet = new SceneObject("sheet");
        AddHalves(sheet);
        // The fixed seed gives the same 1000 sheets in each run.
        var random = new Random(1);
        float Some(float most) => (random.NextSingle() - 0.5f) * 2 * most;
        for (int i = 0; i < 1000; i++)
        {
            // Yaw and pitch stay within 0.8 radians, about 46 degrees, so the front keeps facing
            // the origin, where the rays start.
            sheet.Place.LocalRotation = Quaternion.CreateFromYawPitchRoll(Some(0.8f), Some(0.8f), Some(3));
            sheet.Place.LocalScale = new Vector3(0.1f + random.NextSingle());
            sheet.Place.Position = new Vector3(Some(3), Some(3), -20);
            Vector3 seam = sheet.Place.ToWorld(new Vector3(0, 0.05f + (0.9f * random.NextSingle()), 0));
            Assert.True(RaySpace.Nearest(new Ray(Vector3.Zero, Vector3.Normalize(seam)), out _));
        }
    }

    private static void AddHalves(SceneObject sheet)
    {
        foreach (float side in new[] { -1f, 1f })
        {
            Vector3[] points = [new(0, 0, 0), new(side, 0, 0), new(side, 1, 0), new(0, 1, 0)];
            // The left half mirrors the x of its points, so its corners go round the other way to
            // face +z like the right half.
            int[] triangles = side > 0 ? [0, 1, 2, 0, 2, 3] : [0, 2, 1, 0, 3, 2];
            SceneObject half = new("half");
            half.SetParent(sheet, keepWorldPlace: false);
            half.Add<MeshCollider>().Mesh = new Mesh { Positions = points, Triangles = triangles };
        }
    }
}
