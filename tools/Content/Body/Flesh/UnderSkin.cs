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
    /// <returns>False if all lay under it.</returns>
    public bool PullIn(Surface flesh)
    {
        float[] depths = [.. Enumerable.Repeat(Depth, flesh.Points.Count)];
        bool[] isMoved = new bool[depths.Length];
        for (int round = 0; round < Rounds; round++)
        {
            Parallel.For(0, depths.Length, i =>
            {
                if (round > 0 && !isMoved[i])
                {
                    return;
                }

                Vector3 point = PulledIn(flesh.Points[i], depths[i]);
                isMoved[i] |= point != flesh.Points[i];
                flesh.Points[i] = point;
            });
            Deepen(flesh, depths, isMoved, round == 0);
            if (!isMoved.Contains(true))
            {
                return false;
            }
        }

        flesh.FindNormals();
        return true;
    }

    /// <summary>Where the skin is hollow, triangles between points below it may still come through: their corners have to go deeper.</summary>
    /// <param name="flesh">What lies under the skin.</param>
    /// <param name="depths">How deep each corner has to lie.</param>
    /// <param name="isMoved">Corners that don't lie where they were drawn.</param>
    /// <param name="all">Looks at triangles without such corners too.</param>
    private void Deepen(Surface flesh, float[] depths, bool[] isMoved, bool all)
    {
        float[] lacks = new float[flesh.Triangles.Count / 3];
        Parallel.For(0, lacks.Length, triangle =>
        {
            (int a, int b, int c) = (flesh.Triangles[3 * triangle], flesh.Triangles[(3 * triangle) + 1], flesh.Triangles[(3 * triangle) + 2]);
            if (all || isMoved[a] || isMoved[b] || isMoved[c])
            {
                (Vector3 one, Vector3 two, Vector3 three) = (flesh.Points[a], flesh.Points[b], flesh.Points[c]);
                lacks[triangle] = new[] { (one + two + three) / 3, (one + two) / 2, (two + three) / 2, (three + one) / 2 }
                    .Max(spot => Vector3.Distance(spot, PulledIn(spot, Depth)));
            }
        });
        float[] before = [.. depths];
        for (int i = 0; i < flesh.Triangles.Count; i++)
        {
            int corner = flesh.Triangles[i];
            depths[corner] = MathF.Max(depths[corner], before[corner] + lacks[i / 3]);
            isMoved[corner] |= lacks[i / 3] > 0;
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
