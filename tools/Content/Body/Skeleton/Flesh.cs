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
    private const float TrunkSpread = 1.2f;

    /// <summary>Flesh as near as this goes with the bones beside it alone.</summary>
    private const float TrunkNear = 12;
    private const int TrunkRounds = 10;

    /// <summary>Where flesh looks for bones, as shares of its distance from them, and how much each place counts.</summary>
    private static readonly (float Up, float Weight)[] aside = [(0, 3), (0.6f, 2), (-0.6f, 2), (1.2f, 1), (-1.2f, 1)];

    /// <summary>Skin this far from all bones stretches over a wide area; that of a finger only beside the joint.</summary>
    private const float Deep = 45;
    private const float LeastPace = 0.15f;
    private const int SkinRounds = 24;

    /// <summary>Bones have far more points than what lies on them needs to know.</summary>
    private const float BoneGrain = 6;

    /// <summary>A muscle that runs free from end to end, whatever lies between.</summary>
    private const string Strap = "strap";

    /// <summary>A part of several pieces that lies close on its bones and goes with those beside it, such as the plate of the sole.</summary>
    private const string Beside = "bones";
    private const float BesideReach = 16;
    private readonly BodyKit body;
    private readonly Skeleton skeleton;
    private readonly Table exceptions;
    private readonly HashSet<string> sheets;
    private readonly Lazy<(NearPoints All, NearPoints Coarse, NearPoints Trunk)> bones;
    private readonly Lazy<ILookup<Joint, Quaternion>> turns;
    private readonly Lazy<Dictionary<string, float[][]>> muscles;
    private readonly Lazy<(NearPoints Points, float[][] Shares)> beneath;

    public Flesh(BodyKit body)
    {
        this.body = body;
        skeleton = body.Skeleton;
        exceptions = body.Table("hangs");
        sheets = [.. body.Table("muscles").Rows.Where(row => row["part"] != "0-1").Select(row => row["key"][..^3])];
        bones = new Lazy<(NearPoints, NearPoints, NearPoints)>(CollectBones);
        turns = new Lazy<ILookup<Joint, Quaternion>>(() => Turns(body.Directions));
        muscles = new Lazy<Dictionary<string, float[][]>>(() => SharesFile.Read(PathIn(body.Root), skeleton));
        beneath = new Lazy<(NearPoints, float[][])>(CollectFlesh);
    }

    /// <summary>Stands for how all muscles hang in the sources of other steps.</summary>
    public const string Stamp = "artifacts/stamps/flesh";

    /// <summary>All that decides how parts hang; movements may change without it.</summary>
    public static string[] Code { get; } =
    [
        .. ((string[])["Skeleton", "Joint", "JointObjects", "BodyShape", "Hanging", "NearPoints", "Flesh", "FleshEnd", "Fibres", "Passage", "Direction", "Pose", "Shares", "SharesFile", "WholeSkin", "Armpit", "Cloth"])
            .Select(file => $"tools/Content/Body/Skeleton/{file}.cs"),
    ];

    /// <summary>Finds how all muscles hang and keeps it, since that takes long and a new movement changes nothing in it.</summary>
    public static Step Step { get; } = new(
        "flesh",
        [SurfaceStep.Stamp, .. ((string[])["joints", "hangs", "directions", "muscles", "parts"]).Select(table => $"content/body/{table}.tsv"), .. Code],
        (root, _) => BodyKit.Of(root).Flesh.Keep(PathIn(root)));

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

        string straight = Exception(part, "straight");
        float straightness = straight switch { "" or Beside => 0, Strap => 1, _ => PointLines.Number(straight) };
        return new Hanging(skeleton, [.. points.Select(point => shares[Nearest(point)])]) { Straightness = straightness };

        int Nearest(Vector3 point) => places.TryGetValue(Rounded(point), out int place) ? place
            : Enumerable.Range(0, surface.Points.Count).MinBy(i => Vector3.DistanceSquared(surface.Points[i], point));
    }

    /// <summary>Any surface that lies on the flesh, such as skin or clothes. Points are in millimetres.</summary>
    public float[][] Skin(Vector3[] points, Vector3[] normals, int[] triangles)
    {
        (NearPoints flesh, float[][] sharesBelow) = beneath.Value;

        // Corners in one place, as on the seams of texture places, move together.
        Dictionary<(int, int, int), int> known = [];
        int[] first = [.. points.Select((point, i) => known.TryGetValue(Rounded(point), out int same) ? same : known[Rounded(point)] = i)];
        float[][] own = [.. first.Select((at, i) => (at, i)).AsParallel().AsOrdered().Select(pair => pair.at == pair.i ? Below(pair.i) : [])];
        float[] paces = [.. points.AsParallel().AsOrdered().Select(point => Math.Clamp(bones.Value.Coarse.Nearest(point) / Deep, LeastPace, 1))];
        Shares.Smooth(own, [.. triangles.Select(corner => first[corner])], SkinRounds, paces);
        Parallel.ForEach(own.Where(shares => shares.Length > 0), shares => Shares.Gathered(skeleton, shares));
        return [.. first.Select(at => own[at])];

        // What lies before the skin belongs to another limb, as the arm that hangs beside the waist.
        float[] Below(int i)
        {
            (Vector3 place, Vector3 normal) = (points[i], normals[i]);
            float[] sum = Shares.None(skeleton);
            flesh.Around(place, Beneath, (number, distance, nearest) => Shares.Add(sum, sharesBelow[number], NearPoints.Nearness(distance, nearest, Beneath)), (point, _) =>
                Vector3.Dot(point - place, normal) < 0.3f * Vector3.Distance(point, place));
            return Shares.Whole(sum);
        }
    }

    private static (int, int, int) Rounded(Vector3 point) => ((int)MathF.Round(point.X * 20), (int)MathF.Round(point.Y * 20), (int)MathF.Round(point.Z * 20));

    private static float Ramp(float value, float from, float to)
    {
        float share = Math.Clamp((value - from) / MathF.Max(to - from, 1e-4f), 0, 1);
        return share * share * (3 - (2 * share));
    }

    private static string PathIn(string root) => Path.Combine(root, "artifacts/body/flesh");

    private void Keep(string path) => SharesFile.Write(
        path, PartsOf("muscle", "tendon", "ligament").AsParallel().AsOrdered().Select(part => (part, AlongCourse(part))));

    private (NearPoints All, NearPoints Coarse, NearPoints Trunk) CollectBones()
    {
        (Vector3 Point, int Joint)[] all =
        [
            .. PartsOf("bone").Where(bone => !IsCartilage(bone)).SelectMany(bone =>
            {
                int joint = skeleton.Holding(bone).Number;
                return body.Surfaces[bone].Spread(step: 5).Select(point => (point, joint)); // else a rib behind a flat bone may seem nearer
            }),
        ];
        (Vector3 Point, int Joint)[] thinned = [.. NearPoints.Thinned(all, BoneGrain)];
        return (new NearPoints(all), new NearPoints(thinned), new NearPoints([.. thinned.Where(item => skeleton.Joints[item.Joint].IsTrunk)]));
    }

    private IEnumerable<string> PartsOf(params string[] systems) =>
        body.Parts.Parts.Where(row => systems.Contains(row["system"])).Select(row => row["key"]);

    /// <summary>How far each joint can turn, every way by itself; what others take over is left out.</summary>
    private ILookup<Joint, Quaternion> Turns(Direction[] directions)
    {
        var found = new List<(Joint Joint, Quaternion Turn)>();
        foreach (Direction direction in directions.Where(direction => direction.Unit == "°"))
        {
            foreach (string side in (string[])["L", "R"])
            {
                var pose = new Pose(skeleton);
                direction.Apply(pose, side, direction.Most);
                found.AddRange(skeleton.Joints.Where(joint => !joint.IsTrunk && !pose[joint].IsIdentity).Select(joint => (joint, pose[joint])));
            }
        }

        return found.ToLookup(item => item.Joint, item => item.Turn);
    }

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

        foreach (string bone in PartsOf("bone").Where(bone => !IsCartilage(bone)))
        {
            shares.Add(Shares.Only(skeleton, skeleton.Holding(bone)));
            points.AddRange(NearPoints.Thinned(body.Surfaces[bone].Points.Select(point => (point, shares.Count - 1)), BoneGrain));
        }

        return (new NearPoints(points), [.. shares]);
    }

    /// <summary>What hangs.tsv says about a part; empty for most.</summary>
    private string Exception(string part, string column) => PartTable.FirstFor(exceptions, "part", part)?[column] ?? "";

    /// <summary>How flesh of the trunk moves: with the vertebrae, ribs and other bones around it. What lies far from all follows those above and below, too.</summary>
    private float[] TrunkAt(Vector3 point)
    {
        float[] sum = Shares.None(skeleton);
        NearPoints trunk = bones.Value.Trunk;
        float apart = trunk.Nearest(point);
        foreach ((float up, float weight) in apart < TrunkNear ? aside[..1] : aside)
        {
            Vector3 place = point + new Vector3(0, up * (apart - TrunkNear), 0);
            float beside = up == 0 ? apart : trunk.Nearest(place);
            float reach = TrunkReach + (beside * TrunkSpread);
            float[] own = Shares.None(skeleton);
            trunk.Around(place, beside, reach, (joint, distance, nearest) => own[joint] += NearPoints.Nearness(distance, nearest, reach));
            Shares.Add(sum, Shares.Whole(own), weight);
        }

        return Shares.Gathered(skeleton, Shares.Whole(sum));
    }

    private float[] BesideBones(Vector3 point)
    {
        float[] sum = Shares.None(skeleton);
        bones.Value.Coarse.Around(point, BesideReach, (joint, distance, nearest) => sum[joint] += NearPoints.Nearness(distance, nearest, BesideReach));
        return Shares.Whole(sum);
    }

    private FleshEnd EndOf(string part, Surface surface, int end) => Exception(part, end == 0 ? "first" : "last") is { Length: > 0 } named
        ? new FleshEnd(skeleton, skeleton[skeleton.Sided(named, Skeleton.SideOf(part))])
        : new FleshEnd(skeleton, surface, end, bones.Value.All);

    /// <summary>How every point of a muscle, tendon or ligament hangs.</summary>
    private float[][] AlongCourse(string part)
    {
        Surface surface = body.Surfaces[part];
        if (surface.Uvs.Count == 0)
        {
            return [.. surface.Points.Select(TrunkAt)];
        }

        if (Exception(part, "straight") == Beside)
        {
            return [.. surface.Points.Select(BesideBones)];
        }

        (FleshEnd first, FleshEnd last) = (EndOf(part, surface, 0), EndOf(part, surface, 1));
        var fibres = new Fibres(surface);
        (float[] First, float[] Last)[] held = [.. fibres.Across.Select(across => (first.At(across), last.At(across)))];
        (Joint Hinge, Joint Beyond)[] passed = [.. Skeleton.Between(first.Main, last.Main)];
        bool isStrap = Exception(part, "straight") == Strap;
        if (isStrap || (passed.Length == 0 && !first.Main.IsTrunk))
        {
            return [.. surface.Uvs.Select((uv, i) => FromEndToEnd(held[fibres.LineOf(i)], isStrap ? uv.X : Ramp(uv.X, 0.2f, 0.8f)))];
        }

        if (passed.Length == 0)
        {
            // The wall of the belly spans far from all bones: it folds less when neighbours go alike.
            float[][] shares = [.. surface.Points.Select(TrunkAt)];
            Shares.Smooth(shares, [.. surface.Triangles], TrunkRounds, [.. surface.Points.Select(point => Ramp(bones.Value.Trunk.Nearest(point), TrunkNear, 3 * TrunkNear))]);
            return [.. shares.Select(own => Shares.Gathered(skeleton, own))];
        }

        Vector3[][] all = AllFibres(part, fibres);
        float[][][] beyond = [.. passed.Select(way => new Passage(way.Hinge, [.. turns.Value[way.Hinge]], all)).Select(way => fibres.Lines.Select(way.Beyond).ToArray())];
        return [.. surface.Points.Select((point, i) => At(point, fibres.LineOf(i), fibres.StepOf(i)))];

        float[] At(Vector3 point, int line, int step)
        {
            float[] sum = Shares.None(skeleton);
            float before = 1;
            for (int at = 0; at <= passed.Length; at++)
            {
                float next = at == passed.Length ? 0 : MathF.Min(before, beyond[at][line][step]);
                if (before > next)
                {
                    Joint joint = at == 0 ? first.Main : at == passed.Length ? last.Main : passed[at - 1].Beyond;
                    Shares.Add(sum, joint.IsTrunk ? TrunkAt(point) : at == 0 ? held[line].First : at == passed.Length ? held[line].Last : Shares.Only(skeleton, joint), before - next);
                }

                before = next;
            }

            return Shares.Whole(sum);
        }
    }

    private float[] FromEndToEnd((float[] First, float[] Last) held, float share)
    {
        float[] sum = Shares.None(skeleton);
        Shares.Add(sum, held.First, 1 - share);
        Shares.Add(sum, held.Last, share);
        return Shares.Whole(sum);
    }

    /// <summary>Pieces of one sheet pass joints alike, so that no gap opens between them.</summary>
    private Vector3[][] AllFibres(string part, Fibres own)
    {
        string side = Skeleton.SideOf(part);
        string sheet = side.Length > 0 ? part[..part.IndexOf("_" + side, StringComparison.Ordinal)] : part;
        return sheets.Contains(sheet)
            ? [.. PartsOf("muscle").Where(other => other.StartsWith($"{sheet}_{side}_", StringComparison.Ordinal)).SelectMany(piece => new Fibres(body.Surfaces[piece]).Lines)]
            : own.Lines;
    }
}
