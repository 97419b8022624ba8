using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>How the points of a surface follow joints: for each point up to four of them, the strongest first.</summary>
public sealed class Hanging
{
    private const float LeastShare = 0.001f;

    /// <param name="shares">For each point a share for every joint of the skeleton.</param>
    public Hanging(Skeleton skeleton, float[][] shares)
    {
        Numbers = new int[shares.Length * 4];
        Shares = new Vector4[shares.Length];
        var places = new Dictionary<int, int>();
        for (int i = 0; i < shares.Length; i++)
        {
            float[] own = shares[i];
            int[] strongest = Strongest(own, out float next);
            float least = next + (LeastShare * strongest.Sum(joint => own[joint]));
            strongest = [.. strongest.Where((joint, place) => place == 0 || own[joint] >= least)];
            next = strongest.Length > 1 ? next : 0;
            float sum = strongest.Sum(joint => own[joint] - next);
            for (int at = 0; at < strongest.Length; at++)
            {
                if (!places.TryGetValue(strongest[at], out int place))
                {
                    places[strongest[at]] = place = places.Count;
                }

                Numbers[(i * 4) + at] = place;
                Shares[i][at] = (own[strongest[at]] - next) / sum;
            }
        }

        Joints = [.. places.OrderBy(pair => pair.Value).Select(pair => skeleton.Joints[pair.Key])];
    }

    /// <summary>Up to four joints that have a share, the strongest first.</summary>
    /// <param name="shares">One for each joint.</param>
    /// <param name="next">The share of the fifth; taken from all, it lets joints come and go without a step from point to point.</param>
    private static int[] Strongest(float[] shares, out float next)
    {
        Span<int> found = stackalloc int[6];
        int count = 0;
        for (int joint = 0; joint < shares.Length; joint++)
        {
            if (shares[joint] <= 0)
            {
                continue;
            }

            int at = count;
            for (; at > 0 && shares[found[at - 1]] < shares[joint]; at--)
            {
                found[at] = found[at - 1];
            }

            found[at] = joint;
            count = Math.Min(count + 1, 5);
        }

        next = count == 5 ? shares[found[4]] : 0;
        return found[..Math.Min(count, 4)].ToArray();
    }

    /// <summary>Those that the surface follows at all.</summary>
    public Joint[] Joints { get; }

    /// <summary>Four places in <see cref="Joints"/> for each point.</summary>
    public int[] Numbers { get; }

    public Vector4[] Shares { get; }

    /// <summary>From 0, keeping round the joint in the middle, to 1, running straight between two joints.</summary>
    public float Straightness { get; init; }
}
