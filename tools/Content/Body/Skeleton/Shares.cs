using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>How much each joint of the skeleton moves a point: a number for every joint, filled up to whole vectors so that sums are quick.</summary>
internal static class Shares
{
    private const int Filled = 16;

    /// <summary>What a point takes from its neighbours in one round.</summary>
    private const float Most = 0.75f;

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
    /// <param name="shares">One for each point; changed in place. Empty ones stay.</param>
    /// <param name="triangles">They tell which points are neighbours.</param>
    /// <param name="paces">How readily each point follows its neighbours, up to 1.</param>
    public static void Smooth(float[][] shares, int[] triangles, int rounds, float[] paces)
    {
        int[][] neighbours = Neighbours(shares.Length, triangles);
        float[][] next = [.. shares.Select(own => new float[own.Length])];
        for (int round = 0; round < rounds; round++)
        {
            Parallel.For(0, shares.Length, i =>
            {
                Array.Clear(next[i]);
                float pace = neighbours[i].Length == 0 ? 0 : Most * paces[i];
                Add(next[i], shares[i], 1 - pace);
                foreach (int other in neighbours[i])
                {
                    Add(next[i], shares[other], pace / neighbours[i].Length);
                }
            });
            for (int i = 0; i < shares.Length; i++)
            {
                (shares[i], next[i]) = (next[i], shares[i]);
            }
        }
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
