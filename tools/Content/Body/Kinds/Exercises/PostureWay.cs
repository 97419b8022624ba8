using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// The way of the body from one posture to another: what touches something in both stays there or slides evenly. It is found from both
/// ends, since some ways have an obstacle in the middle, and softened where it would jump.
/// </summary>
public sealed class PostureWay
{
    private const int Steps = 24;
    private const int MostRounds = 12;

    /// <summary>Rounds that spread a sudden move over its neighbours.</summary>
    private const int Softening = 8;
    private readonly KeyPosture from;
    private readonly KeyPosture to;
    private readonly float[][] departures;

    /// <param name="solver">Finds the postures in between.</param>
    /// <param name="start">Where the body stands.</param>
    public PostureWay(PostureSolver solver, Vector3 start, KeyPosture from, KeyPosture to)
    {
        (this.from, this.to) = (from, to);
        if (from == to)
        {
            departures = [from.Departures, from.Departures];
            return;
        }

        departures = [.. Follow(solver, start, from, to).Zip(
            Follow(solver, start, to, from).Reverse(), (there, back) => there.Zip(back, (one, other) => (one + other) / 2).ToArray())];
        for (int round = 0; round < Softening; round++)
        {
            Soften();
        }
    }

    /// <param name="part">0 at the one end, 1 at the other.</param>
    public (FilmTurns Film, float[] Departures) At(float part)
    {
        float at = part * (departures.Length - 1);
        int step = Math.Min((int)at, departures.Length - 2);
        return (from.Footing.Turns.Towards(to.Footing.Turns, part), Between(departures[step], departures[step + 1], at - step));
    }

    private static float[] Between(float[] from, float[] to, float part) => [.. from.Zip(to, (one, other) => float.Lerp(one, other, part))];

    /// <summary>Each posture is sought from the one before.</summary>
    private static IEnumerable<float[]> Follow(PostureSolver solver, Vector3 start, KeyPosture from, KeyPosture to)
    {
        PostureGoal[] kept = [.. from.Footing.Goals.Where(goal => to.Footing.Goals.Any(other => other.Name == goal.Name))];
        float[] off = new float[Freedoms.Count];
        for (int step = 0; step <= Steps; step++)
        {
            float part = (float)step / Steps;
            float[] straight = Between(from.Departures, to.Departures, part);
            if (step is 0 or Steps)
            {
                yield return straight;
                continue;
            }

            IEnumerable<PostureGoal> places = from.Places.Where(contact => to.Places.ContainsKey(contact.Key))
                .Select(contact => PostureGoal.At(contact.Key.Spot, Vector3.Lerp(contact.Value, to.Places[contact.Key], part)));
            float[] found = solver.Solve(
                from.Footing.Turns.Towards(to.Footing.Turns, part), start, straight, [.. straight.Zip(off, (way, more) => way + more)], [.. places, .. kept],
                from.Footing.IsEven && to.Footing.IsEven, MostRounds);
            off = [.. found.Zip(straight, (one, other) => one - other)];
            yield return found;
        }
    }

    private void Soften()
    {
        float[][] before = [.. departures];
        for (int i = 1; i < departures.Length - 1; i++)
        {
            departures[i] = [.. before[i].Select((value, freedom) => (before[i - 1][freedom] + (2 * value) + before[i + 1][freedom]) / 4)];
        }
    }
}
