using System.Collections.Concurrent;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>
/// Finds where muscles hold on the bones that muscle-ends.tsv names. A muscle that ends in a tendon holds where the tendon does.
/// One that is drawn so that it reaches not all of its bones is a fault.
/// </summary>
public sealed class EndFinder
{
    private const float Touching = 5;

    /// <summary>From a muscle to the tendon in which it goes on.</summary>
    private const float Meeting = 8;

    /// <summary>Thick muscles end farther above the bone; beyond that they hold on something else.</summary>
    private const float Farthest = 20;

    /// <summary>How far an area goes beyond the muscle's end.</summary>
    private const float Reach = 3.5f;

    private const float FleshFromStart = 0.03f;
    private const float FirstStretch = 0.3f;
    private const float OnBone = 2;

    /// <summary>A muscle that holds on several bones one after the other lies so near to each.</summary>
    private const float Passing = 10;

    /// <summary>So much of a bone it takes in passing.</summary>
    private const float Slip = 8;

    /// <summary>Half of the thinnest bone, whose other side belongs to other muscles.</summary>
    private const float Depth = 1.5f;

    /// <summary>Muscles that go round a bone lie on no side of it; others do by at least so much.</summary>
    private const float OneSided = 0.5f;
    private const float BesideBone = 12;

    private static readonly string[] columns = ["origin", "insertion"];
    private readonly BodyKit body;
    private readonly Dictionary<string, Table.Row> rows;
    private readonly Surface[] bones;
    private readonly (Surface Whole, SurfaceSearch Search)[] tendons;
    private readonly HashSet<string> fleshy;
    private readonly ConcurrentDictionary<string, Lazy<SurfaceSearch>> searches = [];
    private readonly ConcurrentBag<string> faults = [];

    public EndFinder(BodyKit body)
    {
        this.body = body;
        rows = body.Table("muscle-ends").Rows.ToDictionary(row => body.Parts.Names.First(row["key"]));
        bones = body.System("bone");
        tendons = [.. body.System("tendon").Where(tendon => IsStrand(body.Parts[tendon.Key]["chinese"])).Select(tendon => (tendon, new SurfaceSearch([tendon])))];
        fleshy = [.. body.Table("muscles").Rows.Where(row => PointLines.Number(row["tendon0"]) < FleshFromStart).Select(row => body.Parts.Names.First(row["key"]))];
    }

    /// <summary>None for an end that holds on no bone.</summary>
    /// <param name="muscle">The part.</param>
    /// <param name="end">0 for the origin, 1 for the insertion.</param>
    public Area? Find(string muscle, int end)
    {
        string right = PartNames.IsLeft(muscle) ? PartNames.OtherSide(muscle) : muscle;
        if (!rows.TryGetValue(right, out Table.Row? row))
        {
            faults.Add($"{muscle} has no row");
            return null;
        }

        Surface[] named = BonesOf(muscle, row[columns[end]]);
        if (named.Length == 0)
        {
            return null;
        }

        Surface flesh = body.Surfaces[muscle];
        var ground = new Ground(SearchOf(named), row["reach"].Length > 0 ? row.Number("reach") : Farthest);
        Surface last = EndOf(flesh, end);
        Surface[] strands = Gap(last, ground.Bones) > Touching ? [.. tendons.Where(tendon => Gap(last, tendon.Search) < Meeting).Select(tendon => tendon.Whole)] : [];
        ground.Side = SideOf(flesh, end, ground.Bones);
        foreach (Surface strand in strands)
        {
            Surface far = new[] { EndOf(strand, 0), EndOf(strand, 1) }.MinBy(own => Gap(own, ground.Bones))!;
            ground.Press(Gap(far, ground.Bones) < Touching ? far : new Surface(muscle));
        }

        if (ground.Touched.Count == 0)
        {
            ground.Press(last);
        }

        if (end == 0 && fleshy.Contains(right))
        {
            ground.Press(Lying(flesh, ground.Bones));
        }

        foreach (Surface bone in named.Where(bone => !ground.Touched.Contains(bone.Key)))
        {
            SurfacePoint[] slip = strands.Append(flesh).Select(own => Passed(own, SearchOf([bone]), end)).FirstOrDefault(slip => slip.Length > 0) ?? [];
            Array.ForEach(slip, spot => ground.Add(spot, spot, spot));
            if (slip.Length == 0)
            {
                faults.Add($"the {columns[end]} of {row["key"]} doesn't reach {bone.Key}");
            }
        }

        return ground.Touched.Count == 0 ? null : new Area(new NearSurface(ground.Spot, Reach, Depth), named);
    }

    public void FailIfWrong()
    {
        if (!faults.IsEmpty)
        {
            throw new InvalidDataException("muscle-ends.tsv and muscles.tsv don't fit: " + string.Join("; ", faults.Distinct().Order()));
        }
    }

    /// <summary>A muscle of one side holds on bones of that side and of the middle.</summary>
    private Surface[] BonesOf(string muscle, string patterns)
    {
        bool isOfMiddle = PartNames.OtherSide(muscle) == muscle;
        return
        [
            .. patterns.Split(' ', StringSplitOptions.RemoveEmptyEntries).SelectMany(pattern =>
            {
                Surface[] fitting = [.. bones.Where(bone => Regex.IsMatch(Regex.Replace(bone.Key, "_[LR](?=_|$)", ""), $"^{pattern}$"))];
                if (fitting.Length == 0)
                {
                    faults.Add($"{muscle} names no bone by '{pattern}'");
                }

                return fitting;
            }).Where(bone => isOfMiddle || PartNames.OtherSide(bone.Key) == bone.Key || PartNames.IsLeft(bone.Key) == PartNames.IsLeft(muscle)),
        ];
    }

    private SurfaceSearch SearchOf(Surface[] some) =>
        searches.GetOrAdd(string.Join(' ', some.Select(bone => bone.Key)), _ => new Lazy<SurfaceSearch>(() => new SurfaceSearch(some))).Value;

    /// <summary>A muscle that begins without a tendon holds on all the bone that its first stretch lies on.</summary>
    private static Surface Lying(Surface muscle, SurfaceSearch bones) =>
        Part(muscle, corner => muscle.Uvs[corner].X < FirstStretch && bones.Nearest(muscle.Points[corner], OnBone) is not null);

    /// <summary>Where a muscle or tendon comes nearest to a bone on its way, in the half of its end.</summary>
    private static SurfacePoint[] Passed(Surface flesh, SurfaceSearch bone, int end)
    {
        (Vector3 Point, SurfacePoint On)[] near =
        [
            .. flesh.Points.Where((_, i) => MathF.Abs(flesh.Uvs[i].X - end) <= 0.5f)
                .Select(point => (point, bone.Nearest(point, Passing))).Where(pair => pair.Item2 is not null).Select(pair => (pair.point, pair.Item2!.Value)),
        ];
        if (near.Length == 0)
        {
            return [];
        }

        static float GapOf((Vector3 Point, SurfacePoint On) pair) => Vector3.Distance(pair.Point, pair.On.Place);
        (Vector3 Point, SurfacePoint On) nearest = near.MinBy(GapOf);
        return [.. near.Where(pair => GapOf(pair) < GapOf(nearest) + OnBone && Vector3.Distance(pair.On.Place, nearest.On.Place) < Slip).Select(pair => pair.On)];
    }

    /// <summary>Sheets of tendon hold muscles everywhere, strands only at their end.</summary>
    private static bool IsStrand(string chinese) => (chinese.Contains('腱') && !chinese.Contains("腱膜")) || chinese.EndsWith('束');

    /// <summary>The way from the bones to the muscle near its end, 0 where it has no one side.</summary>
    private static Vector3 SideOf(Surface muscle, int end, SurfaceSearch bones)
    {
        Vector3[] ways =
        [
            .. Enumerable.Range(0, muscle.Points.Count).Where(i => MathF.Abs(muscle.Uvs[i].X - end) < FirstStretch)
                .Select(i => bones.Nearest(muscle.Points[i], Farthest) is { } nearest ? muscle.Points[i] - nearest.Place : Vector3.Zero)
                .Where(way => way.Length() > OnBone).Select(Vector3.Normalize),
        ];
        Vector3 mean = ways.Aggregate(Vector3.Zero, Vector3.Add) / Math.Max(1, ways.Length);
        return mean.Length() > OneSided ? Vector3.Normalize(mean) : Vector3.Zero;
    }

    /// <summary>The triangles that close a muscle's first or last ring.</summary>
    private static Surface EndOf(Surface muscle, int end) => Part(muscle, corner => MathF.Abs(muscle.Uvs[corner].X - end) < 1e-4f);

    /// <summary>The triangles all of whose corners fit.</summary>
    private static Surface Part(Surface whole, Func<int, bool> fits)
    {
        var part = new Surface(whole.Key) { Points = whole.Points, Normals = whole.Normals };
        for (int i = 0; i < whole.Triangles.Count; i += 3)
        {
            if (fits(whole.Triangles[i]) && fits(whole.Triangles[i + 1]) && fits(whole.Triangles[i + 2]))
            {
                part.Triangles.AddRange(whole.Triangles.GetRange(i, 3));
            }
        }

        return part;
    }

    private static float Gap(Surface end, SurfaceSearch others) =>
        end.Triangles.Distinct().Select(corner => others.Nearest(end.Points[corner], 2 * Farthest) is { } nearest
            ? Vector3.Distance(nearest.Place, end.Points[corner])
            : float.MaxValue).DefaultIfEmpty(float.MaxValue).Min();

    /// <summary>The bones of one end, and what has been found on them.</summary>
    /// <param name="bones">Those that the end holds on.</param>
    /// <param name="reach">What lies farther from them holds on something else.</param>
    private sealed class Ground(SurfaceSearch bones, float reach)
    {
        public SurfaceSearch Bones => bones;

        /// <summary>On which side of thin bones the muscle lies.</summary>
        public Vector3 Side { get; set; }

        public Surface Spot { get; } = new("spot");

        public HashSet<string> Touched { get; } = [];

        /// <summary>Lays an end flat on the bone.</summary>
        public void Press(Surface end)
        {
            for (int i = 0; i < end.Triangles.Count; i += 3)
            {
                SurfacePoint?[] below = [.. end.Triangles.GetRange(i, 3).Select(corner => Below(end.Points[corner]))];
                if (below is [{ } a, { } b, { } c])
                {
                    Add(a, b, c);
                }
            }
        }

        /// <summary>Adds a triangle on the bone, or a point told three times.</summary>
        public void Add(params SurfacePoint[] corners)
        {
            foreach (SurfacePoint corner in corners)
            {
                Touched.Add(corner.Surface.Key);
                Spot.Triangles.Add(Spot.Points.Count);
                Spot.Points.Add(corner.Place);
                Spot.Normals.Add(corner.Normal);
            }
        }

        private SurfacePoint? Below(Vector3 point) => bones.Nearest(point, reach) is { } nearest
            ? Vector3.Dot(nearest.Normal, Side) < 0 ? bones.Nearest(point + (Side * BesideBone)) : nearest
            : null;
    }
}
