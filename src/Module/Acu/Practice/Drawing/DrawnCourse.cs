using System.Numerics;

namespace Kelto.Module;

/// <summary>
/// Strokes that were drawn along a meridian, judged by the balls that mark its course. Places are those of the model's own
/// space, so that turning the body changes nothing. Both sides of the body are one: what is drawn on the right counts by its
/// mirror image.
/// </summary>
internal sealed class DrawnCourse
{
    /// <summary>So many radii away from a ball still count.</summary>
    private const float Tolerance = 1.5f;

    private readonly List<(Vector3 Place, float Reach)> balls = [];
    private readonly List<(int Number, Vector3[] Samples)> strokes = [];

    /// <summary>What is left of all strokes: the nearest sample of each ball.</summary>
    private Vector3[] points = [];

    /// <summary>The share of balls, from 0 to 100, whose sample is near enough; none while nothing is drawn.</summary>
    public int? Score { get; private set; }

    /// <param name="radius">Half the diagonal of the box around the ball.</param>
    public void AddBall(Vector3 place, float radius) => balls.Add((OneSide(place), radius * Tolerance));

    /// <param name="stroke">Its number, by which it can be taken back.</param>
    public void Draw(int stroke, IEnumerable<Vector3> samples)
    {
        if (balls.Count > 0)
        {
            strokes.Add((stroke, [.. samples.Select(OneSide)]));
            Judge(strokes[^1].Samples);
        }
    }

    /// <summary>Takes all other strokes back: what is left counts as if they had never been drawn.</summary>
    public void KeepOnly(IReadOnlyCollection<int> numbers)
    {
        if (strokes.RemoveAll(stroke => !numbers.Contains(stroke.Number)) > 0)
        {
            (points, Score) = ([], null);
            strokes.ForEach(stroke => Judge(stroke.Samples));
        }
    }

    private static Vector3 OneSide(Vector3 place) => place with { X = MathF.Abs(place.X) };

    private void Judge(Vector3[] samples)
    {
        Vector3[] candidates = [.. points.Concat(samples).Distinct()];
        List<(int Ball, Vector3 Point)> pairs = FindClosestPairs(candidates);
        if (pairs.Count > 0)
        {
            int near = pairs.Count(pair => Vector3.Distance(balls[pair.Ball].Place, pair.Point) <= balls[pair.Ball].Reach);
            Score = (int)((float)near / pairs.Count * 100);
        }

        points = [.. pairs.Select(pair => pair.Point)];
    }

    /// <summary>In the order of the balls each takes the nearest sample that is still free; of two as near the earlier one.</summary>
    private List<(int Ball, Vector3 Point)> FindClosestPairs(Vector3[] candidates)
    {
        var pairs = new List<(int, Vector3)>(balls.Count);
        bool[] isTaken = new bool[candidates.Length];
        for (int ball = 0; ball < balls.Count && pairs.Count < candidates.Length; ball++)
        {
            Vector3 place = balls[ball].Place;
            (int nearest, float least) = (-1, float.MaxValue);
            for (int i = 0; i < candidates.Length; i++)
            {
                float distance = Vector3.DistanceSquared(candidates[i], place);
                if (distance < least && !isTaken[i])
                {
                    (nearest, least) = (i, distance);
                }
            }

            isTaken[nearest] = true;
            pairs.Add((ball, candidates[nearest]));
        }

        return pairs;
    }
}
