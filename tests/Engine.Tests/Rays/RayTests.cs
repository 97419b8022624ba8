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
        foreach (float side in new[] { -1f, 1f })
        {
            Vector3[] points = [new(0, 0, 0), new(side, 0, 0), new(side, 1, 0), new(0, 1, 0)];
            int[] triangles = side > 0 ? [0, 1, 2, 0, 2, 3] : [0, 2, 1, 0, 3, 2];
            new SceneObject("half").Add<MeshCollider>().Mesh = new Mesh { Positions = points, Triangles = triangles };
        }

        Assert.True(RaySpace.Nearest(new Ray(new Vector3(x, y, 5), -Vector3.UnitZ), out RayHit hit));
        Assert.Equal(5, hit.Distance, 4);
        Assert.False(RaySpace.Nearest(new Ray(new Vector3(x, 1.01f, 5), -Vector3.UnitZ), out _));
    }
}
