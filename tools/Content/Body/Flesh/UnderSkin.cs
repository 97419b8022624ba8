using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Keeps flesh, vessels and nerves below the finished skin. All that it encloses is inside, hollows too.</summary>
/// <param name="right">The right half of the skin.</param>
/// <param name="shape">The skin as a shape, quick to ask; the hollows of the trunk may count as outside there.</param>
public sealed class UnderSkin(IEnumerable<Surface> right, Shape shape)
{
    /// <summary>What everything keeps from the skin.</summary>
    private const float Depth = 0.8f;
    private const float Reach = 30;
    private const int Rounds = 3;
    private readonly SurfaceSearch skin = new(right);

    /// <summary>Moves points that would show through the skin in under it.</summary>
    public void PullIn(Surface flesh)
    {
        int moved = 0;
        Parallel.For(0, flesh.Points.Count, i =>
        {
            Vector3 point = PulledIn(flesh.Points[i], Depth);
            if (point != flesh.Points[i])
            {
                flesh.Points[i] = point;
                moved = 1;
            }
        });
        if (moved > 0)
        {
            flesh.FindNormals();
        }
    }

    /// <summary>The course of a tube whose rings all lie under the skin. They move as a whole, so that the tube stays round.</summary>
    public Vector4[] PullIn(Vector4[] course)
    {
        Vector3[] moves = new Vector3[course.Length];
        for (int round = 0; round < Rounds; round++)
        {
            for (int i = 0; i < course.Length; i++)
            {
                Vector3 place = course[i].Place() + moves[i];
                moves[i] += PulledIn(place, course[i].W + Depth) - place;
            }

            moves = [.. moves.Select((move, i) => ((2 * move) + moves[Math.Max(0, i - 1)] + moves[Math.Min(moves.Length - 1, i + 1)]) / 4)];
        }

        return [.. course.Zip(moves, (point, move) => point + new Vector4(move, 0))];
    }

    private Vector3 PulledIn(Vector3 point, float depth)
    {
        if (shape.At(point) < -depth)
        {
            return point;
        }

        Vector3 folded = point with { X = MathF.Abs(point.X) };
        if (skin.Nearest(folded, Reach) is not { } nearest || nearest.Above(folded) <= -depth)
        {
            return point;
        }

        Vector3 below = nearest.Place - (nearest.Normal * depth);
        return point.X < 0 ? below with { X = -below.X } : below;
    }
}
