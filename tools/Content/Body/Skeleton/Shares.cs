using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>How much each joint of the skeleton moves a point: a number for every joint, filled up to whole vectors so that sums are quick.</summary>
internal static class Shares
{
    private const int Filled = 16;

    public static float[] None(Skeleton skeleton) => new float[(skeleton.Joints.Count + Filled - 1) / Filled * Filled];

    public static float[] Only(Skeleton skeleton, Joint joint)
    {
        float[] shares = None(skeleton);
        shares[joint.Number] = 1;
        return shares;
    }

    public static void Add(float[] sum, float[] shares, float weight)
    {
        var weights = new Vector<float>(weight);
        for (int i = 0; i < sum.Length; i += Vector<float>.Count)
        {
            (new Vector<float>(sum, i) + (new Vector<float>(shares, i) * weights)).CopyTo(sum, i);
        }
    }

    /// <summary>Brings the sum of all shares to 1, in place.</summary>
    public static float[] Whole(float[] shares)
    {
        float sum = 0;
        foreach (float share in shares)
        {
            sum += share;
        }

        for (int i = 0; i < shares.Length && sum > 0; i++)
        {
            shares[i] /= sum;
        }

        return shares;
    }

    /// <summary>
    /// Lets what follows many vertebrae follow the two in their middle. A point can hang on four joints only, and each one that
    /// falls away would leave a step.
    /// </summary>
    public static float[] Gathered(Skeleton skeleton, float[] shares)
    {
        (float sum, float place) = (0, 0);
        IReadOnlyList<Joint> trunk = skeleton.Trunk;
        for (int at = 0; at < trunk.Count; at++)
        {
            float share = shares[trunk[at].Number];
            (sum, place) = (sum + share, place + (share * at));
            shares[trunk[at].Number] = 0;
        }

        if (sum > 0)
        {
            place /= sum;
            int lower = Math.Min((int)place, trunk.Count - 2);
            shares[trunk[lower].Number] = sum * (lower + 1 - place);
            shares[trunk[lower + 1].Number] = sum * (place - lower);
        }

        return shares;
    }

    /// <summary>Lets neighbours move alike, so that no fold appears where the flesh beneath changes.</summary>
    public static float[][] Smooth(float[][] shares, int[] triangles, int rounds)
    {
        int[][] neighbours = Neighbours(shares.Length, triangles);
        for (int round = 0; round < rounds; round++)
        {
            float[][] before = shares;
            shares = new float[before.Length][];
            Parallel.For(0, before.Length, i =>
            {
                float[] sum = new float[before[i].Length];
                Add(sum, before[i], 2);
                Array.ForEach(neighbours[i], other => Add(sum, before[other], 1));
                shares[i] = Whole(sum);
            });
        }

        return shares;
    }

    private static int[][] Neighbours(int count, int[] triangles)
    {
        var found = new List<int>[count];
        for (int i = 0; i < triangles.Length; i++)
        {
            (found[triangles[i]] ??= []).Add(triangles[i % 3 == 2 ? i - 2 : i + 1]);
        }

        return [.. found.Select(list => list?.ToArray() ?? [])];
    }
}
