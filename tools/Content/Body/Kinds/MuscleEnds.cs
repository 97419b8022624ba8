using System.Collections.Concurrent;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// Where muscles begin and end on the bones: a pick mesh and a frame for each end, and one mask a muscle, red where it
/// begins and blue where it ends. A muscle that ends in a tendon ends where the tendon does; what ends in skin has no area.
/// </summary>
public sealed class MuscleEnds : BodyContent
{
    private const float Touching = 5;

    /// <summary>Thick muscles end farther above the bone; beyond that they hold on something else.</summary>
    private const float Farthest = 20;

    /// <summary>How far an area goes beyond the muscle's end.</summary>
    private const float Reach = 3.5f;

    private const float FleshFromStart = 0.03f;
    private const float FirstStretch = 0.3f;
    private const float OnBone = 2;

    /// <summary>Half of the thinnest bone, whose other side belongs to other muscles.</summary>
    private const float Depth = 1.5f;

    /// <summary>Muscles that go round a bone lie on no side of it; others do by at least so much.</summary>
    private const float OneSided = 0.5f;
    private const float BesideBone = 12;

    private static readonly EndKind[] ends =
    [
        new(0, "Q_", "#E5352B", "起点", "origin of the"), new(1, "H_", "#1769E0", "止点", "insertion of the"),
    ];

    public override string[] Tables => ["muscles"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        string[] muscles = [.. body.System("muscle").Select(muscle => muscle.Key)];
        ConcurrentDictionary<(string Muscle, EndKind End), Area> areas = Find(body, muscles);
        var template = new BodyTemplate("JiRouQiZhiDian");
        foreach ((string muscle, EndKind end) in muscles.SelectMany(muscle => ends.Select(end => (muscle, end))).Where(areas.ContainsKey))
        {
            Area area = areas[(muscle, end)];
            string chinese = body.Parts[muscle]["chinese"] + end.Chinese;
            string english = $"{end.English} {body.Parts[muscle]["english"]}";
            PartLooks looks = body.Looks.Of("end_" + end.Prefix, end.Colour, 0.2f);
            string name = end.Prefix + muscle;
            TemplateNode spot = template.AddArea(body.Part(name, area.PickMesh(name), looks), chinese, english, area, MaskOf(muscle));
            spot.Tag = "ALL_START_STOP";
            TemplateNode frame = body.Part("KuangXian_" + name, area.Frame(name), body.Looks.Of("frame", "#F5B82E", 0.2f));
            frame.Components.RemoveAll(component => component.Key == "MeshCollider"); // a tap goes to the spot inside
            template.AddArea(frame, "", "", area, MaskOf(muscle));
        }

        Parallel.ForEach(muscles.Where(muscle => MaskOf(muscle) == "QZD_" + muscle), () => new Mask(body.Bones), (muscle, _, mask) =>
        {
            mask.Clear();
            foreach (EndKind end in ends.Where(end => areas.ContainsKey((muscle, end))))
            {
                mask.Paint(areas[(muscle, end)], Colour.Parse(end.Colour));
            }

            template.AddMask("QZD_" + muscle, mask);
            return mask;
        }, _ => { });
        yield return template;

        // The left half has the texture places of the right one, so its masks serve both, unless a bone of the middle is painted.
        string MaskOf(string muscle) => "QZD_" + (ends.Any(end => areas.TryGetValue((muscle, end), out Area? area)
            && area.Parts.Exists(part => PartNames.OtherSide(part.Key) == part.Key)) || !PartNames.IsLeft(muscle) ? muscle : PartNames.OtherSide(muscle));
    }

    private static ConcurrentDictionary<(string, EndKind), Area> Find(BodyKit body, string[] muscles)
    {
        var bones = new SurfaceSearch(body.System("bone"));
        var skin = new SurfaceSearch(body.System("skin"));
        Tendon[] tendons =
        [
            .. body.System("tendon").Where(tendon => IsStrand(body.Parts[tendon.Key]["chinese"])).Select(tendon => new Tendon(
                new SurfaceSearch([tendon]), ends.Select(end => EndOf(tendon, end.Number)).MinBy(end => Gap(end, bones))!)),
        ];
        HashSet<string> fleshy = [.. body.Table("muscles").Rows.Where(row => PointLines.Number(row["tendon0"]) < FleshFromStart).Select(row => body.Parts.Names.First(row["key"]))];
        var areas = new ConcurrentDictionary<(string, EndKind), Area>();
        Parallel.ForEach(muscles.SelectMany(muscle => ends.Select(end => (muscle, end))), pair =>
        {
            Surface last = EndOf(body.Surfaces[pair.muscle], pair.end.Number);
            if (Gap(last, bones) > Touching)
            {
                Tendon nearest = tendons.MinBy(tendon => Gap(last, tendon.Search))!;
                last = Gap(last, nearest.Search) < Touching ? nearest.End : last;
            }

            float gap = Gap(last, bones);
            if (gap < Touching || (gap < Farthest && gap < Gap(last, skin)))
            {
                Vector3 side = SideOf(body.Surfaces[pair.muscle], pair.end.Number, bones);
                Surface spot = Pressed(last, bones, side);
                if (pair.end.Number == 0 && (fleshy.Contains(pair.muscle) || fleshy.Contains(PartNames.OtherSide(pair.muscle))))
                {
                    spot.Join(Pressed(Lying(body.Surfaces[pair.muscle], bones), bones, side));
                }

                areas[pair] = body.Bones.Find(new NearSurface(spot, Reach, Depth));
            }
        });
        return areas;
    }

    /// <summary>A muscle that begins without a tendon holds on all the bone that its first stretch lies on.</summary>
    private static Surface Lying(Surface muscle, SurfaceSearch bones)
    {
        var lying = new Surface(muscle.Key) { Points = muscle.Points, Normals = muscle.Normals };
        for (int i = 0; i < muscle.Triangles.Count; i += 3)
        {
            int[] corners = [.. muscle.Triangles[i..(i + 3)]];
            if (corners.All(corner => muscle.Uvs[corner].X < FirstStretch && bones.Nearest(muscle.Points[corner], OnBone) is not null))
            {
                lying.Triangles.AddRange(corners);
            }
        }

        return lying;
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

    /// <summary>The end laid flat on the bone, on the muscle's side of it.</summary>
    private static Surface Pressed(Surface end, SurfaceSearch bones, Vector3 side)
    {
        SurfacePoint Below(Vector3 point)
        {
            SurfacePoint nearest = bones.Nearest(point)!.Value;
            return Vector3.Dot(nearest.Normal, side) < 0 ? bones.Nearest(point + (side * BesideBone))!.Value : nearest;
        }

        SurfacePoint[] below = [.. end.Triangles.Select(corner => Below(end.Points[corner]))];
        return new Surface(end.Key)
        {
            Points = [.. below.Select(spot => spot.Place)],
            Normals = [.. below.Select(spot => spot.Normal)],
            Triangles = [.. Enumerable.Range(0, below.Length)],
        };
    }

    /// <summary>The triangles that close a muscle's first or last ring.</summary>
    private static Surface EndOf(Surface muscle, int end)
    {
        var closing = new Surface(muscle.Key) { Points = muscle.Points, Normals = muscle.Normals };
        for (int i = 0; i < muscle.Triangles.Count; i += 3)
        {
            int[] corners = [.. muscle.Triangles[i..(i + 3)]];
            if (corners.All(corner => MathF.Abs(muscle.Uvs[corner].X - end) < 1e-4f))
            {
                closing.Triangles.AddRange(corners);
            }
        }

        return closing;
    }

    private static float Gap(Surface end, SurfaceSearch others) =>
        end.Triangles.Distinct().Select(corner => others.Nearest(end.Points[corner], 2 * Farthest) is { } nearest
            ? Vector3.Distance(nearest.Place, end.Points[corner])
            : float.MaxValue).DefaultIfEmpty(float.MaxValue).Min();

    /// <param name="End">The one that holds on a bone.</param>
    private sealed record Tendon(SurfaceSearch Search, Surface End);

    private sealed record EndKind(int Number, string Prefix, string Colour, string Chinese, string English);
}
