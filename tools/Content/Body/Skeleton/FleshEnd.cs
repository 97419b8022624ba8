namespace Kelto.Content.Modelling;

/// <summary>Where a muscle begins or ends: its fibres may hold on to several bones.</summary>
internal sealed class FleshEnd
{
    private const float EndShare = 0.03f;

    /// <summary>Bones count that lie at most that much farther than the nearest, in millimetres.</summary>
    private const float Farther = 2;
    private readonly List<(float Across, float[] Shares)> fibres = [];
    private readonly float width = 0.01f;

    /// <summary>An end that one joint holds.</summary>
    public FleshEnd(Skeleton skeleton, Joint joint)
    {
        Main = joint;
        fibres.Add((0, Shares.Only(skeleton, joint)));
    }

    /// <param name="skeleton">Whose joints hold the bones.</param>
    /// <param name="surface">The muscle.</param>
    /// <param name="end">0 for the first, 1 for the last.</param>
    /// <param name="bones">Points of all bones, with the numbers of their joints.</param>
    public FleshEnd(Skeleton skeleton, Surface surface, int end, NearPoints bones)
    {
        float[] sum = Shares.None(skeleton);
        for (int i = 0; i < surface.Points.Count; i++)
        {
            if (MathF.Abs(surface.Uvs[i].X - end) <= EndShare)
            {
                float[] own = Shares.None(skeleton);
                bones.Around(surface.Points[i], Farther, (joint, distance, nearest) => own[joint] += NearPoints.Nearness(distance, nearest, Farther));
                fibres.Add((surface.Uvs[i].Y, Shares.Whole(own)));
                Shares.Add(sum, own, 1);
            }
        }

        width = MathF.Max(width, surface.Uvs.Max(uv => uv.Y) / 8);
        float ofTrunk = skeleton.Joints.Where(joint => joint.IsTrunk).Sum(joint => sum[joint.Number]);
        bool isTrunk = ofTrunk > sum.Sum() / 2;
        Main = skeleton.Joints.Where(joint => joint.IsTrunk == isTrunk).MaxBy(joint => sum[joint.Number])!;
    }

    /// <summary>The joint of the bone that holds most of it.</summary>
    public Joint Main { get; }

    /// <summary>The joints of the bones where a fibre is held.</summary>
    public float[] At(float across)
    {
        float[] sum = new float[fibres[0].Shares.Length];
        foreach ((float own, float[] shares) in fibres)
        {
            float apart = (own - across) / width;
            Shares.Add(sum, shares, MathF.Exp(-apart * apart) + 1e-6f);
        }

        return Shares.Whole(sum);
    }
}
