using System.Collections.Concurrent;
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// The skin under which muscles lie: whoever goes straight in meets them before a bone. Each muscle is looked for once, from spots
/// that lie evenly on the skin; whatever shows it then only asks the spots around.
/// </summary>
public sealed class AboveMuscles
{
    private const float Deepest = 35;

    /// <summary>For muscles that lie nowhere nearer, such as those before the neck's spine.</summary>
    private const float Farthest = 70;

    /// <summary>Where the way in passes a muscle by so much, nothing of it shows.</summary>
    private const float Beside = 6;
    private const float Touching = 0.5f;

    /// <summary>Millimetres between the spots.</summary>
    private const float Step = 5;

    /// <summary>Smoothing reaches so far: smaller holes and splinters go.</summary>
    private const float Reach = 20;
    private const int Rounds = 3;
    private const float Least = 1e-4f;

    /// <summary>Splinters have less spots than this and a small share of the largest shape.</summary>
    private const int Splinter = 160;
    private const float SplinterShare = 0.3f;

    /// <summary>Half the width of a strip that may hang on a broad shape, and the share of broad spots in such a shape.</summary>
    private const float Narrow = 20;
    private const float LeastBroad = 0.15f;

    private const float Outline = 0.45f;

    /// <summary>The least share of a muscle that is seen.</summary>
    public const float Faint = 0.27f;

    private readonly Vector3[] spots;
    private readonly Vector3[] normals;
    private readonly SurfaceSearch bones;
    private readonly float[] depths;

    /// <summary>Spots in a crowd count less.</summary>
    private readonly float[] rooms;
    private readonly NearPoints points;
    private readonly (int Spot, float Share)[][] around;
    private readonly ConcurrentDictionary<string, Lazy<float[]>> known = [];

    /// <param name="skin">All skin in one piece.</param>
    /// <param name="bones">What lies behind them doesn't show.</param>
    public AboveMuscles(Surface skin, SurfaceSearch bones)
    {
        this.bones = bones;
        var search = new SurfaceSearch([skin]);
        spots = [.. NearPoints.Thinned(skin.Spread(Step / 2).Select(point => (point, 0)), Step).Select(spot => spot.Point)];
        normals = [.. spots.AsParallel().AsOrdered().Select(spot => search.Nearest(spot)!.Value.Normal)];
        points = new NearPoints([.. spots.Select((spot, i) => (spot, i))]);
        rooms = [.. Enumerable.Repeat(1f, spots.Length)];
        rooms = [.. spots.AsParallel().AsOrdered().Select((spot, i) => Around(spot, normals[i], Reach).Max(near => near.Share))];
        around = [.. spots.AsParallel().AsOrdered().Select((spot, i) => Around(spot, normals[i], Reach))];
        normals = [.. around.AsParallel().AsOrdered().Select(near => Surface.Direction(near.Aggregate(Vector3.Zero, (sum, other) => sum + (normals[other.Spot] * other.Share))))];
        depths = [.. Enumerable.Range(0, spots.Length).AsParallel().AsOrdered().Select(i => WayTo(bones, i, Deepest).Length)];
    }

    /// <summary>For each spot how much of the muscle lies below it, from 0 to 1. About a half is the muscle's outline.</summary>
    public float[] Shares(Surface muscle) => known.GetOrAdd(muscle.Key, _ => new Lazy<float[]>(() => Find(muscle))).Value;

    /// <summary>Takes away small shapes that lie alone, where only a bit of a deep muscle comes near the skin.</summary>
    /// <param name="shares">Of all muscles together, for each spot.</param>
    public void DropSplinters(float[] shares)
    {
        var shapes = new List<List<int>>();
        var isSeen = new bool[shares.Length];
        for (int start = 0; start < shares.Length; start++)
        {
            if (isSeen[start] || shares[start] <= Faint)
            {
                continue;
            }

            isSeen[start] = true;
            var shape = new List<int> { start };
            for (int i = 0; i < shape.Count; i++)
            {
                points.Around(spots[shape[i]], 1.5f * Step, (spot, _, _) =>
                {
                    if (!isSeen[spot] && shares[spot] > Faint)
                    {
                        isSeen[spot] = true;
                        shape.Add(spot);
                    }
                });
            }

            shapes.Add(shape);
        }

        int largest = shapes.Max(shape => (int?)shape.Count) ?? 0;
        foreach (int spot in shapes.SelectMany(shape => shape.Count < MathF.Min(Splinter, SplinterShare * largest) ? shape : Tails(shape, shares)).ToArray())
        {
            shares[spot] = 0;
        }
    }

    /// <summary>Narrow strips that hang on a broad shape, where a muscle behind the ribs shows between them. A muscle that is narrow itself has none.</summary>
    private IEnumerable<int> Tails(List<int> shape, float[] shares)
    {
        HashSet<int> broad = [.. shape.Where(spot => Array.TrueForAll(Around(spots[spot], normals[spot], Narrow), near => shares[near.Spot] > Outline))];
        return broad.Count < shape.Count * LeastBroad
            ? []
            : shape.Where(spot => !Array.Exists(Around(spots[spot], normals[spot], 1.5f * Narrow), near => broad.Contains(near.Spot)));
    }

    /// <summary>The spots by which a point on or above the skin is told, and how much each counts; they sum up to 1.</summary>
    public (int Spot, float Share)[] SpotsNear(Vector3 point, Vector3 normal) => Around(point, normal, 2 * Step);

    private float[] Find(Surface muscle)
    {
        float[] shares = Below(muscle, Deepest, i => depths[i]);
        return shares.Max() > Faint ? shares : Below(muscle, Farthest, i => WayTo(bones, i, Farthest).Length);
    }

    /// <param name="muscle">What to look for.</param>
    /// <param name="deepest">How far from the skin.</param>
    /// <param name="toBone">For each spot how far one can go.</param>
    private float[] Below(Surface muscle, float deepest, Func<int, float> toBone)
    {
        var inside = new SurfaceSearch([muscle]);
        Vector3 low = muscle.Points.Aggregate(Vector3.Min) - new Vector3(deepest);
        Vector3 high = muscle.Points.Aggregate(Vector3.Max) + new Vector3(deepest);
        int[] near = [.. Enumerable.Range(0, spots.Length).Where(i => Vector3.Clamp(spots[i], low, high) == spots[i])];
        var shares = new float[spots.Length];
        Parallel.ForEach(near, i => shares[i] = 1 - MathF.Min(1, WayTo(inside, i, toBone(i)).Beside / Beside));
        for (int round = 0; round < Rounds; round++)
        {
            float[] before = shares;
            shares = new float[before.Length];
            foreach (int i in near)
            {
                shares[i] = around[i].Sum(other => before[other.Spot] * other.Share);
            }
        }

        return shares;
    }

    /// <summary>Goes straight in until something is met.</summary>
    /// <returns>How far it is to there, and how near the way came.</returns>
    private (float Length, float Beside) WayTo(SurfaceSearch what, int from, float most)
    {
        float beside = float.MaxValue;
        float at = 0;
        while (at < most && beside > Touching)
        {
            Vector3 point = spots[from] - (normals[from] * at);
            float distance = what.Nearest(point, most) is { } nearest ? Vector3.Distance(nearest.Place, point) : most;
            beside = MathF.Min(beside, distance);
            at += MathF.Max(distance, Touching);
        }

        return (MathF.Min(at, most), beside > Touching ? beside : 0);
    }

    /// <summary>Skin that looks the other way belongs to another limb.</summary>
    private (int Spot, float Share)[] Around(Vector3 point, Vector3 normal, float farther)
    {
        var near = new List<(int Spot, float Share)>();
        void Add(int spot, float distance, float nearest)
        {
            float beyond = (distance - nearest) / farther;
            float share = 1 - (beyond * beyond);
            near.Add((spot, ((share * share) + Least) * rooms[spot]));
        }

        points.Around(point, farther, Add, (_, spot) => Vector3.Dot(normals[spot], normal) > 0);
        float sum = near.Sum(item => item.Share);
        return [.. near.Select(item => (item.Spot, item.Share / sum))];
    }
}
