using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Where and how softly the fibres of a muscle pass from one side of a joint to the other. They turn with the joint as their direction
/// turns about it: a muscle that the joint stretches close beside it, one that is folded all along, whatever keeps it shortest
/// through all that the joint can do.
/// </summary>
internal sealed class Passage
{
    /// <summary>How far from the joint fibres still follow its turn, against where they come nearest to it.</summary>
    private static readonly float[] reaches = [1.15f, 1.4f, 1.8f, 2.5f, 4];

    /// <summary>Below 1 they turn early on their way, above 1 late.</summary>
    private static readonly float[] delays = [0.6f, 0.8f, 1, 1.3f, 1.8f];
    private const float LeastNear = 14;
    private const int Tried = 5;
    private readonly Vector3 pivot;
    private readonly (float Reach, float Delay) way;

    /// <param name="hinge">The joint that is passed.</param>
    /// <param name="turns">The ends of its ways.</param>
    /// <param name="lines">All fibres that have to pass alike.</param>
    public Passage(Joint hinge, Quaternion[] turns, Vector3[][] lines)
    {
        pivot = hinge.Place;
        Vector3[][] some = [.. lines.Where((_, i) => i % ((lines.Length / Tried) + 1) == 0)];
        way = turns.Length == 0 ? (reaches[2], 1)
            : reaches.SelectMany(reach => delays.Select(delay => (reach, delay))).MinBy(tried => some.Sum(line => Length(line, Beyond(line, tried), turns)));
    }

    /// <summary>For each step of a fibre how much of it moves with what lies beyond the joint.</summary>
    public float[] Beyond(Vector3[] line) => Beyond(line, way);

    private float[] Beyond(Vector3[] line, (float Reach, float Delay) tried)
    {
        float most = tried.Reach * MathF.Max(LeastNear, line.Min(point => Vector3.Distance(point, pivot)));
        float[] sums = new float[line.Length];
        for (int i = 1; i < line.Length; i++)
        {
            (Vector3 from, Vector3 to) = (line[i - 1] - pivot, line[i] - pivot);
            float away = (from + to).Length() / 2 / most;
            float turned = MathF.Atan2(Vector3.Cross(from, to).Length(), Vector3.Dot(from, to)) + (0.05f * Vector3.Distance(from, to) / most);
            sums[i] = sums[i - 1] + (turned / (1 + MathF.Pow(away, 6)));
        }

        return [.. sums.Select(sum => MathF.Pow(sum / MathF.Max(sums[^1], 1e-6f), tried.Delay))];
    }

    private float Length(Vector3[] line, float[] beyond, Quaternion[] turns)
    {
        float length = 0;
        foreach (Quaternion turn in turns)
        {
            Vector3 last = default;
            for (int i = 0; i < line.Length; i++)
            {
                Vector3 moved = Vector3.Transform(line[i] - pivot, Quaternion.Slerp(Quaternion.Identity, turn, beyond[i]));
                length += i == 0 ? 0 : Vector3.Distance(last, moved);
                last = moved;
            }
        }

        return length;
    }
}
