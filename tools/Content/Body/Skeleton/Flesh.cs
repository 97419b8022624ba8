using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Finds how parts hang on the joints. Bones are whole; muscles, tendons and ligaments pass from joint to joint along
/// their course; skin, vessels and nerves go with what lies beneath them.
/// </summary>
public sealed class Flesh
{
    private const float Beneath = 18;
    private const float TrunkReach = 20;
    private const float TrunkSpread = 0.8f;
    private const float Soft = 70;
    private const float LeastSoft = 1 / 8f;
    private const float MostSoft = 1 / 2f;
    /// <summary>A muscle that runs free from end to end, whatever lies between.</summary>
    private const string Strap = "strap";
    private readonly BodyKit body;
    private readonly Skeleton skeleton;
    private readonly Table exceptions;
    private readonly HashSet<string> sheets;
    private readonly NearPoints bones;
    private readonly NearPoints trunk;
    private readonly Lazy<Dictionary<string, float[][]>> muscles;
    private readonly Lazy<(NearPoints Points, float[][] Shares)> beneath;

    public Flesh(BodyKit body)
    {
        this.body = body;
        skeleton = body.Skeleton;
        exceptions = body.Table("hangs");
        sheets = [.. body.Table("muscles").Rows.Where(row => row["part"] != "0-1").Select(row => row["key"][..^3])];
        (Vector3 Point, int Joint)[] all =
        [
            .. PartsOf("bone").Where(bone => !IsCartilage(bone)).SelectMany(bone =>
            {
                int joint = skeleton.Holding(bone).Number;
                return body.Surfaces[bone].Spread(step: 5).Select(point => (point, joint)); // else a rib behind a flat bone may seem nearer
            }),
        ];
        bones = new NearPoints(all);
        trunk = new NearPoints([.. all.Where(item => skeleton.Joints[item.Joint].IsTrunk)]);
        muscles = new Lazy<Dictionary<string, float[][]>>(() => PartsOf("muscle", "tendon", "ligament").AsParallel()
            .Select(part => (part, Shares: AlongCourse(part))).ToDictionary(pair => pair.part, pair => pair.Shares));
        beneath = new Lazy<(NearPoints, float[][])>(CollectFlesh);
    }

    /// <summary>Bends between the ribs and the breastbone.</summary>
    public static bool IsCartilage(string part) => part.StartsWith("LeiRuanGu", StringComparison.Ordinal);

    /// <summary>How the points of a part's mesh hang, in their order.</summary>
    public Hanging Of(string part, Mesh mesh, Vector3 centre)
    {
        Surface surface = body.Surfaces[part];
        Vector3[] points = [.. mesh.Positions.Select(point => (point + centre) * 1000)];
        if (!muscles.Value.TryGetValue(part, out float[][]? shares))
        {
            return new Hanging(skeleton, IsCartilage(part) ? [.. points.AsParallel().AsOrdered().Select(TrunkAt)] : Skin(points, mesh.Normals, mesh.Triangles));
        }

        // Meshes hold the points of their surface in another order.
        Dictionary<(int, int, int), int> places = [];
        for (int i = 0; i < surface.Points.Count; i++)
        {
            places[Rounded(surface.Points[i])] = i;
        }

        bool isStraight = Exception(part, "straight").Length > 0;
        return new Hanging(skeleton, [.. points.Select(point => shares[Nearest(point)])]) { IsStraight = isStraight };

        int Nearest(Vector3 point) => places.TryGetValue(Rounded(point), out int place) ? place
            : Enumerable.Range(0, surface.Points.Count).MinBy(i => Vector3.DistanceSquared(surface.Points[i], point));
    }

    /// <summary>Any surface that lies on the flesh, such as skin or clothes. Points are in millimetres.</summary>
    public float[][] Skin(Vector3[] points, Vector3[] normals, int[] triangles)
    {
        (NearPoints flesh, float[][] shares) = beneath.Value;

        // Corners in one place, as on the seams of texture places, move together.
        Dictionary<(int, int, int), int> known = [];
        int[] first = [.. points.Select((point, i) => known.TryGetValue(Rounded(point), out int same) ? same : known[Rounded(point)] = i)];
        float[][] own = [.. first.Select((at, i) => (at, i)).AsParallel().AsOrdered().Select(pair => pair.at == pair.i ? Below(pair.i) : [])];
        own = Smooth(own, [.. triangles.Select(corner => first[corner])], 12);
        return [.. first.Select(at => own[at])];

        // What lies before the skin belongs to another limb, as the arm that hangs beside the waist.
        float[] Below(int i)
        {
            (Vector3 place, Vector3 normal) = (points[i], normals[i]);
            float[] sum = new float[skeleton.Joints.Count];
            flesh.Around(place, Beneath, (number, distance, nearest) => Add(sum, shares[number], Nearness(distance, nearest, Beneath)), point =>
                Vector3.Dot(point - place, normal) < 0.3f * Vector3.Distance(point, place));
            return Whole(sum);
        }
    }

    private static (int, int, int) Rounded(Vector3 point) => ((int)MathF.Round(point.X * 20), (int)MathF.Round(point.Y * 20), (int)MathF.Round(point.Z * 20));

    private static float Nearness(float distance, float nearest, float reach)
    {
        float share = 1 - ((distance - nearest) / reach);
        return (share * share) + 1e-4f;
    }

    private static void Add(float[] sum, float[] shares, float weight)
    {
        for (int i = 0; i < Math.Min(sum.Length, shares.Length); i++)
        {
            sum[i] += shares[i] * weight;
        }
    }

    private static float[] Whole(float[] shares)
    {
        float sum = shares.Sum();
        return sum > 0 ? [.. shares.Select(share => share / sum)] : shares;
    }

    /// <summary>Lets neighbours move alike, so that no fold appears where the flesh beneath changes.</summary>
    private static float[][] Smooth(float[][] shares, int[] triangles, int rounds)
    {
        for (int round = 0; round < rounds; round++)
        {
            float[][] sums = [.. shares.Select(own => own.Select(share => share * 2).ToArray())];
            for (int i = 0; i < triangles.Length; i++)
            {
                Add(sums[triangles[i]], shares[triangles[i % 3 == 2 ? i - 2 : i + 1]], 1);
            }

            shares = [.. sums.Select(Whole)];
        }

        return shares;
    }

    private static float Ramp(float value, float from, float to)
    {
        float share = Math.Clamp((value - from) / MathF.Max(to - from, 1e-4f), 0, 1);
        return share * share * (3 - (2 * share));
    }

    private IEnumerable<string> PartsOf(params string[] systems) =>
        body.Parts.Parts.Where(row => systems.Contains(row["system"])).Select(row => row["key"]);

    private (NearPoints Points, float[][] Shares) CollectFlesh()
    {
        var points = new List<(Vector3, int)>();
        var shares = new List<float[]>();
        foreach ((string part, float[][] own) in muscles.Value)
        {
            for (int i = 0; i < own.Length; i++)
            {
                points.Add((body.Surfaces[part].Points[i], shares.Count));
                shares.Add(own[i]);
            }
        }

        float[][] whole = [.. skeleton.Joints.Select(Only)];
        foreach (string bone in PartsOf("bone").Where(bone => !IsCartilage(bone)))
        {
            shares.Add(whole[skeleton.Holding(bone).Number]);
            points.AddRange(body.Surfaces[bone].Points.Select(point => (point, shares.Count - 1)));
        }

        return (new NearPoints(points), [.. shares]);
    }

    /// <summary>What hangs.tsv says about a part; empty for most.</summary>
    private string Exception(string part, string column) => PartTable.FirstFor(exceptions, "part", part)?[column] ?? "";

    private float[] Only(Joint joint)
    {
        float[] shares = new float[skeleton.Joints.Count];
        shares[joint.Number] = 1;
        return shares;
    }

    /// <summary>How flesh of the trunk moves: with the vertebrae, ribs and other bones around it.</summary>
    private float[] TrunkAt(Vector3 point)
    {
        float[] sum = new float[skeleton.Joints.Count];
        float apart = trunk.Nearest(point);
        float reach = TrunkReach + (apart * TrunkSpread); // what lies farther off follows more bones
        trunk.Around(point, reach, (joint, distance, nearest) => sum[joint] += Nearness(distance, nearest, reach));
        return Whole(sum);
    }

    private float[][] AlongCourse(string part)
    {
        Surface surface = body.Surfaces[part];
        if (surface.Uvs.Count == 0)
        {
            return [.. surface.Points.Select(TrunkAt)];
        }

        (End first, End last) = (new End(this, part, surface, 0), new End(this, part, surface, 1));
        Vector3[] course = Course(WithSiblings(part, surface));
        float length = course.Zip(course.Skip(1), Vector3.Distance).Sum();
        float soft = Exception(part, "soft") is { Length: > 0 } given
            ? MathF.Min(PointLines.Number(given) / MathF.Max(length, 1), MostSoft)
            : Math.Clamp(Soft / MathF.Max(length, 1), LeastSoft, MostSoft);
        bool isStrap = Exception(part, "straight") == Strap;
        (Joint Joint, float At)[] passed = Passed(first.Main, last.Main, course);
        return [.. surface.Points.Select((point, i) => At(point, surface.Uvs[i]))];

        float[] At(Vector3 point, Vector2 place)
        {
            float[] sum = new float[skeleton.Joints.Count];
            if (passed.Length == 0 && !first.Main.IsTrunk)
            {
                float half = Ramp(place.X, 0.2f, 0.8f);
                Add(sum, first.At(place.Y), 1 - half);
                Add(sum, last.At(place.Y), half);
                return Whole(sum);
            }

            if (isStrap)
            {
                Add(sum, first.At(place.Y), 1 - place.X);
                Add(sum, last.At(place.Y), place.X);
                return Whole(sum);
            }

            float before = 1;
            for (int at = 0; at <= passed.Length; at++)
            {
                float beyond = at == passed.Length ? 0 : Ramp(place.X, MathF.Max(0, passed[at].At - soft), MathF.Min(1, passed[at].At + soft));
                Joint joint = at == 0 ? first.Main : at == passed.Length ? last.Main : passed[at - 1].Joint;
                float[] held = joint.IsTrunk ? TrunkAt(point) : at == 0 ? first.At(place.Y) : at == passed.Length ? last.At(place.Y) : Only(joint);
                Add(sum, held, MathF.Max(0, before - beyond));
                before = MathF.Min(before, beyond);
            }

            return Whole(sum);
        }
    }

    /// <summary>Pieces of one sheet have one course, so that no gap opens between them.</summary>
    private Surface WithSiblings(string part, Surface surface)
    {
        string side = Skeleton.SideOf(part);
        string sheet = side.Length > 0 ? part[..part.IndexOf("_" + side, StringComparison.Ordinal)] : part;
        if (!sheets.Contains(sheet))
        {
            return surface;
        }

        var whole = new Surface(sheet);
        foreach (string piece in PartsOf("muscle").Where(other => other.StartsWith($"{sheet}_{side}_", StringComparison.Ordinal)))
        {
            whole.Join(body.Surfaces[piece]);
        }

        return whole;
    }

    /// <summary>The middle of the part from its first end to its last.</summary>
    private static Vector3[] Course(Surface surface)
    {
        const int steps = 16;
        var sums = new Vector4[steps + 1];
        for (int i = 0; i < surface.Points.Count; i++)
        {
            sums[(int)MathF.Round(Math.Clamp(surface.Uvs[i].X, 0, 1) * steps)] += new Vector4(surface.Points[i], 1);
        }

        int[] filled = [.. Enumerable.Range(0, sums.Length).Where(step => sums[step].W > 0)];
        return [.. Enumerable.Range(0, sums.Length).Select(step => sums[filled.MinBy(other => Math.Abs(other - step))]).Select(sum => sum.Place() / sum.W)];
    }

    /// <summary>
    /// The joints that a part passes on its way, each with the share of the length where the course comes nearest to it. The
    /// named joint is the one beyond.
    /// </summary>
    private static (Joint Joint, float At)[] Passed(Joint from, Joint to, Vector3[] course)
    {
        Joint[] up = [.. Above(from)];
        Joint[] down = [.. Above(to)];
        bool isShared(Joint joint) => up.Contains(joint) && down.Contains(joint);
        var passed = new List<(Joint, float)>();
        float last = 0;
        foreach (Joint joint in up.TakeWhile(joint => !isShared(joint)))
        {
            Add(joint.Parent!, joint.Place);
        }

        foreach (Joint joint in down.TakeWhile(joint => !isShared(joint)).Reverse())
        {
            Add(joint, joint.Place);
        }

        return [.. passed];

        void Add(Joint beyond, Vector3 pivot)
        {
            int nearest = Enumerable.Range(0, course.Length).MinBy(i => Vector3.DistanceSquared(course[i], pivot));
            last = MathF.Max(last, nearest / (float)(course.Length - 1));
            passed.Add((beyond, last));
        }
    }

    /// <summary>The joint and those above it up to the trunk, which counts as one.</summary>
    private static IEnumerable<Joint> Above(Joint joint)
    {
        for (Joint at = joint; ; at = at.Parent!)
        {
            if (at.IsTrunk)
            {
                while (at.Parent is { } parent)
                {
                    at = parent;
                }

                yield return at;
                yield break;
            }

            yield return at;
        }
    }

    /// <summary>Where a part begins or ends: its fibres may hold on to several bones.</summary>
    private sealed class End
    {
        private const float EndShare = 0.03f;
        private readonly List<(float Across, float[] Shares)> fibres = [];
        private readonly float width;

        public End(Flesh flesh, string part, Surface surface, int end)
        {
            int[] points = [.. Enumerable.Range(0, surface.Points.Count).Where(i => MathF.Abs(surface.Uvs[i].X - end) <= EndShare)];
            if (flesh.Exception(part, end == 0 ? "first" : "last") is { Length: > 0 } named)
            {
                Main = flesh.skeleton[flesh.skeleton.Sided(named, Skeleton.SideOf(part))];
                fibres.Add((0, flesh.Only(Main)));
                return;
            }

            float[] sum = new float[flesh.skeleton.Joints.Count];
            foreach (int i in points)
            {
                float[] own = new float[sum.Length];
                flesh.bones.Around(surface.Points[i], 2, (joint, distance, nearest) => own[joint] += Nearness(distance, nearest, 2));
                own = Whole(own);
                fibres.Add((surface.Uvs[i].Y, own));
                Flesh.Add(sum, own, 1);
            }

            width = MathF.Max(0.01f, surface.Uvs.Max(uv => uv.Y) / 8);
            int[] strongest = [.. Enumerable.Range(0, sum.Length).OrderByDescending(joint => sum[joint])];
            float ofTrunk = strongest.Where(joint => flesh.skeleton.Joints[joint].IsTrunk).Sum(joint => sum[joint]);
            Main = ofTrunk > sum.Sum() / 2
                ? flesh.skeleton.Joints[strongest.First(joint => flesh.skeleton.Joints[joint].IsTrunk)]
                : flesh.skeleton.Joints[strongest.First(joint => !flesh.skeleton.Joints[joint].IsTrunk)];
        }

        /// <summary>The joint of the bone that holds most of it.</summary>
        public Joint Main { get; }

        /// <summary>The joints of the bones where a fibre is held.</summary>
        public float[] At(float across)
        {
            float[] sum = new float[fibres[0].Shares.Length];
            foreach ((float own, float[] shares) in fibres)
            {
                float apart = (own - across) / MathF.Max(width, 0.01f);
                Flesh.Add(sum, shares, MathF.Exp(-apart * apart) + 1e-6f);
            }

            return Whole(sum);
        }
    }
}
