/*
 * Plays the movements listed in motions.tsv on one skeleton and one set of muscles, and checks
 * that muscles stay attached, feet stay put and the angle shown agrees with the joint.
 * ForEachMoment binds both figures to a movement's player, steps through its moments and calls
 * back with the figures in that pose. The figures keep the last pose they were given, so whatever
 * is to be known of the rest pose must be read before the first such call.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The installed figures through all installed movements.</summary>
public sealed class MovementTests : IDisposable
{
    private const int Moments = 8;
    private readonly ContentCopy content = new();
    private readonly SceneObject bones;
    private readonly SceneObject muscles;

    /// <summary>
    /// The test framework makes a new instance for each test, so each one begins with freshly
    /// loaded figures at rest.
    /// </summary>
    public MovementTests()
    {
        bones = content.Load("Am_guge");
        muscles = content.Load("Am_JR");
    }

    /// <summary>Movement, joint, side, direction, and more.</summary>
    private static readonly string[][] rows =
        [.. File.ReadLines(Path.Combine(AppContext.BaseDirectory, "../../../../../content/body/motions.tsv")).Skip(1).Where(line => line.Length > 0).Select(line => line.Split('\t'))];

    /// <summary>Between which joints one sees how far a movement has come.</summary>
    private static readonly Dictionary<string, (string From, string To)> turning = new()
    {
        ["PenGu"] = ("GuJia", "PenGu"),
        ["YaoZhui"] = ("PenGu", "YaoZhui_01"),
        ["JiZhu"] = ("PenGu", "XiongZhui_07"),
        ["JingZhui"] = ("XiongZhui_01", "TouLu"),
        ["ShangBi"] = ("XiongZhui_04", "ShangBi"),
        ["QianBi"] = ("ShangBi", "QianBi"),
        ["DaTui"] = ("PenGu", "DaTui"),
        ["XiaoTui"] = ("DaTui", "XiaoTui"),
        ["Zu"] = ("XiaoTui", "Zu"),
    };

    /// <summary>
    /// A movement has one row for each joint it turns, hence Distinct. Static fields are set in the
    /// order they are written, so this has to stay below rows.
    /// </summary>
    private static string[] Movements { get; } = [.. rows.Select(row => row[0]).Distinct()];

    public void Dispose() => content.Dispose();

    [Fact]
    public void Muscles_stay_on_their_bones()
    {
        // An end of a muscle counts as attached when it lies within 4 mm of a bone at rest. While
        // moving, the middle distance of its corners may grow to 12 mm.
        const float near = 0.004f;
        const float most = 0.012f;

        // Over the head of the humerus, over the ribs, and from meniscus to meniscus, below the femur.
        string[] sliding = ["Am_GongErTouJiChangTou", "Am_JianJiaXiaJi", "Am_QianJuJi", "Am_XiHengRenDai"];
        (Place Bone, Vector3 Point)[] points =
        [
            .. bones.AllBelow<MeshHolder>().Where(bone => bone.Object.Get<SkinnedRenderer>() is null)
                .SelectMany(bone => bone.Mesh!.Positions.Where((_, i) => i % 3 == 0).Concat(MiddlesOfLarge(bone.Mesh)).Select(point => (bone.Place, point))),
        ];
        // Taken before anything moves. The entries stand in the order of points, so the index of
        // the nearest place also finds the bone that carries it.
        Vector3[] atRest = [.. points.Select(point => point.Bone.ToWorld(point.Point))];
        (SkinnedRenderer Muscle, int Corner, int Bone)[] ends =
        [
            .. muscles.AllBelow<SkinnedRenderer>().AsParallel().SelectMany(muscle => Ends(muscle.Surface!).Select(corner =>
            {
                Vector3 place = muscle.Surface!.Positions[corner] + muscle.Place.LocalPosition;
                return (muscle, corner, Enumerable.Range(0, atRest.Length).MinBy(i => Vector3.DistanceSquared(atRest[i], place)));
            })).Where(end => Vector3.Distance(end.muscle.Surface!.Positions[end.corner] + end.muscle.Place.LocalPosition, atRest[end.Item3]) < near),
        ];
        // Makes sure that enough corners were found near a bone, as the loop below would pass with
        // none.
        Assert.True(ends.Length > 1000);
        var torn = new SortedDictionary<string, float>();
        // Each muscle gives up to two groups, one for each end, told apart by the first texture
        // coordinate. The sliding ones are matched by the beginning of the name, which covers both
        // sides of the body.
        var groups = ends.Where(end => !sliding.Any(end.Muscle.Object.Name.StartsWith)).GroupBy(end => (end.Muscle, IsLast: end.Muscle.Surface!.Uvs[end.Corner].X > 0.5f)).ToArray();
        ForEachMoment(Movements, (movement, _) =>
        {
            foreach (var group in groups)
            {
                // Some corners lie between two bones.
                float[] away = [.. group.Select(end =>
                    Vector3.Distance(end.Muscle.Place.ToWorld(end.Muscle.Mesh!.Positions[end.Corner]), points[end.Bone].Bone.ToWorld(points[end.Bone].Point))).Order()];
                // The distances are sorted, so this is the median: 2, 3, 4, 20 and 30 mm give 4
                // and pass. A few stray corners don't count as torn, half of an end does.
                if (away[away.Length / 2] > most)
                {
                    string name = $"{movement} {group.Key.Muscle.Object.Name} {(group.Key.IsLast ? "insertion" : "origin")}";
                    // Keeps the worst moment, so each end of a muscle is reported once for a
                    // movement.
                    torn[name] = MathF.Max(torn.GetValueOrDefault(name), away[away.Length / 2]);
                }
            }
        });
        Assert.True(torn.Count == 0, string.Join('\n', torn.Select(pair => $"{pair.Key}: {pair.Value * 1000:0} mm")));
    }

    /// <summary>Flat bones have corners so far apart that one of a rib behind them may be nearer.</summary>
    private static IEnumerable<Vector3> MiddlesOfLarge(Mesh mesh) => mesh.Triangles.Chunk(3)
        .Select(corners => corners.Select(corner => mesh.Positions[corner]).ToArray())
        .Where(corners => Vector3.Distance(corners[0], corners[1]) + Vector3.Distance(corners[1], corners[2]) > 0.012f)
        .Select(corners => (corners[0] + corners[1] + corners[2]) / 3);

    [Fact]
    public void Feet_stay_on_the_floor()
    {
        SceneObject[] feet = [.. bones.AllBelow<MeshHolder>().Select(bone => bone.Object).Where(bone => bone.Name is "Am_GenGu_L" or "Am_GenGu_R")];
        // Read before the first movement, since these places are what the feet are compared with.
        Vector3[] rest = [.. feet.Select(foot => foot.Place.Position)];
        ForEachMoment([.. rows.Where(row => row[3] == "stand").Select(row => row[0])], (movement, second) => Assert.All(
            feet.Zip(rest), pair => Assert.True(Vector3.Distance(pair.First.Place.Position, pair.Second) < 0.012f, $"{movement} at {second}: {pair.First.Place.Position - pair.Second}")));
        // The reference is the lowest corner of the foot bones in the pose that the loop above
        // left. In this movement the lowest point may change by 1 cm either way, whichever bone it
        // belongs to.
        float floor = Lowest();
        ForEachMoment(["DZFX0001"], (movement, second) => Assert.InRange(Lowest(), floor - 0.01f, floor + 0.01f));

        float Lowest() => bones.AllBelow<MeshHolder>().Where(bone => bone.Object.Name.Contains("ZuZhiGu") || bone.Object.Name.Contains("GenGu") || bone.Object.Name.Contains("ZhiGu_"))
            .Min(bone => bone.Mesh!.Positions.Min(point => bone.Place.ToWorld(point).Y));
    }

    [Fact]
    public void The_value_that_is_shown_is_the_angle_of_the_joint()
    {
        // Names may occur more than once, which ToDictionary wouldn't accept. The first is kept,
        // and Below yields parents before their children.
        Dictionary<string, SceneObject> joints = Below(bones).DistinctBy(thing => thing.Name).ToDictionary(thing => thing.Name);
        int compared = 0;
        foreach (string[][] own in rows.GroupBy(row => row[0]).Select(group => group.ToArray()))
        {
            string joint = own[0][1];
            // With two rows for the same joint, a single angle between two bones would be that of
            // the combined turn and fit neither value.
            if (own.Count(row => row[1] == joint && row[3] != "stand") > 1 || !turning.TryGetValue(joint, out (string From, string To) ends))
            {
                continue; // turns that add up, and what slides
            }

            string movement = own[0][0];
            string side = "_" + own[0][2][0];
            float rest = (joint, own[0][3]) == ("ShangBi", "spread") ? 13 : 0; // at rest the arms hang a little aside
            List<KeltoAnimDyRangeDefinition> ranges = KeltoAnimDyRangeDefined.GetInstance().GetDyRangeInfosByAmNo(movement);
            ForEachMoment([movement], (_, second) =>
            {
                // The turn of the second joint as seen from the first, so movement of the whole
                // body cancels out.
                Quaternion turn = Quaternion.Inverse(Joint(ends.From).Rotation) * Joint(ends.To).Rotation;
                // W is the cosine of half the angle, so 0.7071 gives 90 degrees. A rotation and
                // its negative are the same, hence Abs, and Clamp keeps a W rounded to just above
                // 1 from making Acos return NaN.
                float angle = 2 * MathF.Acos(Math.Clamp(MathF.Abs(turn.W), 0, 1)) * 180 / MathF.PI;
                float frame = second * 24;
                KeltoAnimDyRangeDefinition range = ranges.First(range => range.StartFrame <= frame && frame <= range.EndFrame);
                // The value runs evenly through its range: from 0 to 90 over frames 0 to 24, frame
                // 12 shows 45. Where two ranges share a frame, the earlier in the list is taken.
                float shown = float.Lerp(range.StartVaule, range.EndVaule, (frame - range.StartFrame) / (range.EndFrame - range.StartFrame));
                // The value shown includes the angle at rest, the measured one doesn't. For an arm
                // spread to 90 the joint has to stand at 77, give or take 1.5.
                Assert.True(MathF.Abs(angle - MathF.Abs(shown - rest)) < 1.5f, $"{movement} at {second}: {shown} is shown, the joint stands at {angle}");
            });
            compared++;

            // Tries the plain name first and then the one with the side, so ShangBi becomes
            // ShangBi_L if there is no plain ShangBi.
            Place Joint(string name) => (joints.GetValueOrDefault(name) ?? joints[name + side]).Place;
        }

        // Many movements are skipped above, so this makes sure that enough of them were really
        // compared.
        Assert.True(compared > 20);
    }

    /// <summary>Some corners of both ends, where the first texture coordinate begins and ends.</summary>
    private static IEnumerable<int> Ends(Mesh mesh) => Enumerable.Range(0, mesh.Uvs.Length).Where(i => mesh.Uvs[i].X is < 0.001f or > 0.999f && i % 2 == 0);

    private static IEnumerable<SceneObject> Below(SceneObject thing) => thing.Children.SelectMany(Below).Prepend(thing);

    private void ForEachMoment(string[] movements, Action<string, float> look)
    {
        foreach (string movement in movements)
        {
            TimelinePlayer player = content.Load(movement).Get<TimelinePlayer>()!;
            player.Bind(0, bones);
            player.Bind(1, muscles);
            for (int i = 0; i < Moments; i++)
            {
                // Divides the duration into eight parts and takes the start of each: 4 seconds
                // give 0, 0.5 and so on to 3.5. The very end isn't looked at.
                player.Time = player.Duration * i / Moments;
                player.Evaluate();
                look(movement, (float)player.Time);
            }
        }
    }
}
