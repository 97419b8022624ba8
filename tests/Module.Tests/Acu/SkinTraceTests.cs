using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class SkinTraceTests
{
    [Fact]
    public void A_plane_meets_a_ball_in_a_circle_as_far_as_it_reaches()
    {
        using var world = new World();
        MeshRenderer skin = RoundShape.AddBall("skin").Get<MeshRenderer>()!;
        MeshRenderer sheet = RoundShape.AddBall("sheet").Get<MeshRenderer>()!;
        sheet.Place.LocalScale = new Vector3(3, 0.001f, 3);
        sheet.Place.Position = new Vector3(1.5f, 0.3f, 0); // begins at the ball's middle
        Vector3[] circle = SkinTrace.Make(sheet, [skin], skin.Place).Positions;
        Assert.NotEmpty(circle);
        Assert.All(circle, point => Assert.Equal((0.3f, 0.4f), (point.Y, new Vector2(point.X, point.Z).Length()), new Near(0.01f)));
        Assert.InRange(circle.Min(point => point.X), -0.02f, 0.02f);
    }

    private sealed class Near(float most) : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < most && MathF.Abs(a.Item2 - b.Item2) < most;

        public int GetHashCode((float, float) pair) => 0;
    }
}
