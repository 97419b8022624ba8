/*
 * Plays the timeline of each exercise on one skeleton and measures the bones in world space to
 * find poses that a body can't take. A test binds the skeleton to the exercise's player, sets Time
 * and calls Evaluate, after which the places of the bones show that moment. Faults are gathered in
 * a list and asserted at the end, so one run names them all. The test of the muscles plays
 * nothing: it compares the film data in actions.json with the muscles listed there.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The installed skeleton through all exercises and yoga poses.</summary>
public sealed class ExerciseMovementTests : IDisposable
{
    /// <summary>
    /// Every third frame at 24 frames a second means one look each 0.125 seconds.
    /// </summary>
    private const int Step = 3;
    private const float FrameTime = 1 / 24f;
    private readonly ContentCopy content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Nobody_sinks_into_the_floor_floats_or_jumps()
    {
        const float floor = -0.025f; // the bones of soft hands
        const float highest = 0.06f; // skin and shoes below the bones
        const float fastest = 0.1f; // of a foot, in metres a frame
        // One skeleton serves all exercises, each player moving it in turn. Of each rigid bone
        // every twelfth corner is kept as a sample; skinned ones are left out, since their corners
        // don't follow a single place.
        SceneObject bones = content.Load("Am_guge");
        (Place Bone, Vector3[] Points)[] shapes = [.. bones.AllBelow<MeshHolder>().Where(bone => bone.Object.Get<SkinnedRenderer>() is null)
            .Select(bone => (bone.Place, bone.Mesh!.Positions.Where((_, i) => i % 12 == 0).ToArray()))];
        Place chest = Part("Am_XiongZhui_06");
        Place[] ribs = [Part("Am_LeiGu_L_06"), Part("Am_LeiGu_R_06")];
        // The object above the forearm bone stands for the elbow, so its position is the turning
        // point and not the middle of the bone.
        Place[] elbows = [Part("Am_ChiGu_L").Object.Parent!.Place, Part("Am_ChiGu_R").Object.Parent!.Place];
        var faults = new List<string>();
        string[] exercises = Exercises();
        // Without this, an empty or shortened table would let the test pass with little or nothing
        // checked.
        Assert.True(exercises.Length > 80);
        foreach (string exercise in exercises)
        {
            SceneObject template = content.Load(exercise);
            TimelinePlayer player = template.Get<TimelinePlayer>()!;
            player.Bind(0, bones);
            // Things under the exercise's _QX object may hold the body up, so the upper limit for
            // the lowest point doesn't apply then. The lower limit still does.
            bool hasSeat = template.Find(exercise + "_QX") is { } things && things.Children.Count > 0;
            Vector3[]? first = null;
            for (int frame = 0; frame * FrameTime <= player.Duration; frame += Step)
            {
                Vector3[] before = Middles(player, frame * FrameTime);
                float lowest = shapes.Min(shape => shape.Points.Min(point => shape.Bone.ToWorld(point).Y));
                // Gives the largest shift of any rigid bone within one frame; 0.1 metres is 2.4
                // metres a second. Middles moves the skeleton, so lowest has to be taken before
                // this second call, which leaves it one frame further on or at the end.
                float way = before.Zip(Middles(player, MathF.Min((frame + 1) * FrameTime, (float)player.Duration)), Vector3.Distance).Max();
                first ??= before;
                if (elbows.Any(elbow => IsIn(Vector3.Abs(chest.ToLocal(elbow.Position) - chest.ToLocal((ribs[0].Position + ribs[1].Position) / 2)))))
                {
                    faults.Add($"{exercise} at {frame * FrameTime:0.0}: an elbow goes through the trunk");
                }

                if (lowest < floor || (lowest > highest && !hasSeat) || way > fastest)
                {
                    faults.Add($"{exercise} at {frame * FrameTime:0.0}: lowest {lowest * 1000:0} mm, {way * 1000:0} mm in a frame");
                }
            }

            // The pose at the end may differ from that at the start by 2 cm at most, for any rigid
            // bone. The first look is at time 0, so first is set by now.
            if (Middles(player, (float)player.Duration).Zip(first!, Vector3.Distance).Max() > 0.02f)
            {
                faults.Add($"{exercise} doesn't end as it began");
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // The offsets are absolute and in the axes of the chest, so this is a box of 24 by 50 by
        // 16 cm around the middle between the two ribs, and it turns with the trunk.
        static bool IsIn(Vector3 off) => off is { X: < 0.12f, Y: < 0.25f, Z: < 0.08f };

        Place Part(string name) => bones.AllBelow<MeshHolder>().First(bone => bone.Object.Name == name).Place;

        // Leaves the player at the given second. The places come in the order of shapes, which is
        // what lets callers pair two results with Zip.
        Vector3[] Middles(TimelinePlayer player, float second)
        {
            player.Time = second;
            player.Evaluate();
            return [.. shapes.Select(shape => shape.Bone.Position)];
        }
    }

    [Fact]
    public void Hands_and_weights_stay_out_of_the_legs_and_feet_apart()
    {
        SceneObject bones = content.Load("Am_guge");
        MeshHolder[] all = [.. bones.AllBelow<MeshHolder>()];
        MeshHolder[] hands = Parts("^Am_(ZhangGu|ShouZhiGu)_");
        (Place Hip, Place Knee, Place Ankle)[] legs = [.. ((string[])["L", "R"]).Select(side => (Joint("GuGu_" + side), Joint("JingGu_" + side), Joint("JuGu_" + side)))];
        (Place Bone, Vector3[] Points)[][] feet = [.. ((string[])["L", "R"]).Select(side => Parts($"^Am_(GenGu|ZhiGu|ZuZhiGu).*_{side}(_|$)")
            .Select(bone => (bone.Place, bone.Mesh!.Positions.Where((_, i) => i % 20 == 0).ToArray())).ToArray())];
        // Guards the name patterns: if they matched nothing, no hand or foot would be compared and
        // the test would pass.
        Assert.True(hands.Length > 30 && feet.All(foot => foot.Length > 5));
        var faults = new List<string>();
        foreach (string exercise in Exercises())
        {
            SceneObject template = content.Load(exercise);
            TimelinePlayer player = template.Get<TimelinePlayer>()!;
            player.Bind(0, bones);
            SceneObject[] weights = [.. template.Find(exercise + "_gugeQx")?.Children.Where(thing => thing.Name.StartsWith("YaLing", StringComparison.Ordinal)) ?? []];
            for (float second = 0; second <= player.Duration; second += 0.25f)
            {
                player.Time = second;
                player.Evaluate();
                // Each weight counts as two balls of 3.6 cm radius, 8.6 cm to either side of its
                // centre. The query is lazy and runs in the loop below, after Evaluate, so it sees
                // the current pose.
                IEnumerable<(string Name, Vector3 Place, float Radius)> held = weights.SelectMany(weight =>
                    ((float[])[-0.086f, 0.086f]).Select(aside => (weight.Name, weight.Place.ToWorld(new Vector3(aside, 0, 0)), 0.036f)));
                foreach ((string name, Vector3 place, float radius) in hands.Select(hand => (hand.Object.Name, hand.Place.Position, 0f)).Concat(held))
                {
                    // Halfway down the thigh the flesh is 5.35 cm thick. A hand bone 5 cm from the
                    // axis gives -0.35 cm and is a fault; the middle of a ball has to stay 8.95 cm
                    // away.
                    if (legs.Any(leg => Above(place, leg.Hip, leg.Knee, 0.062f, 0.045f) < radius || Above(place, leg.Knee, leg.Ankle, 0.045f, 0.025f) < radius))
                    {
                        faults.Add($"{exercise} at {second:0.0}: {name} is in a leg");
                    }
                }

                Vector3[][] soles = [.. feet.Select(foot => foot.SelectMany(bone => bone.Points.Select(bone.Bone.ToWorld)).ToArray())];
                // Only every twentieth corner is compared, so feet can meet between samples. The
                // 12 mm leave room for that.
                if (soles[0].Min(left => soles[1].Min(right => Vector3.Distance(left, right))) < 0.012f)
                {
                    faults.Add($"{exercise} at {second:0.0}: one foot is in the other");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        MeshHolder[] Parts(string pattern) => [.. all.Where(bone => Regex.IsMatch(bone.Object.Name, pattern))];

        // The object above a bone is its joint, so hip, knee and ankle are taken from the parents
        // of femur, shin and ankle bone.
        Place Joint(string bone) => all.First(part => part.Object.Name == "Am_" + bone).Object.Parent!.Place;

        // How far a point lies from the flesh between two joints, which gets thinner from one to the other.
        static float Above(Vector3 point, Place from, Place to, float thick, float thin)
        {
            Vector3 way = to.Position - from.Position;
            float share = Vector3.Dot(point - from.Position, way) / way.LengthSquared();
            // The share is 0 at the first joint and 1 at the second. Points beyond the second or
            // in the first fifth, where a hand may rest near the hip, count as a whole metre away
            // and can't be faults.
            return share is < 0.2f or > 1 ? 1 : Vector3.Distance(point, from.Position + (way * share)) - float.Lerp(thick, thin, share);
        }
    }

    [Fact]
    public void Muscles_light_up_on_the_side_that_works()
    {
        const float drawnOff = 9; // degrees by which the film parts limbs that do the same
        JsonNode[] exercises = [.. Json.Read(File.ReadAllText(content.World.Folders.InPackage("server/data/actions.json"))).ListOf("actions").Select(exercise => exercise!)];
        Assert.NotEmpty(exercises);
        Assert.All(exercises, exercise =>
        {
            JsonNode film = exercise["film"]!;
            string[] lit = [.. film["lit"]!.AsObject().Select(limb => limb.Key)];
            // Finds a lit near limb whose far twin isn't lit. For a key nearArm the first four
            // letters are cut off and farArm is looked for.
            string? alone = Array.Find(lit, limb => limb.StartsWith("near", StringComparison.Ordinal) && !lit.Contains("far" + limb[4..]));
            // One-sided takes three things: a limb lit alone, a film that doesn't alternate, and a
            // step whose pose holds the two limbs apart. Angles of 40 and 52 degrees are apart, 40
            // and 45 are not.
            bool isOneSided = alone is not null && film["alternate"] is null && film["path"]!.AsArray().Any(step =>
            {
                JsonNode limbs = film["poses"]![(int)step![0]!]![alone.EndsWith("rm", StringComparison.Ordinal) ? "arms" : "legs"]!;
                return limbs[0]!.AsArray().Zip(limbs[1]!.AsArray()).Any(angles => MathF.Abs((float)angles.First! - (float)angles.Second!) > drawnOff);
            });
            // Takes L or R from the muscle's name. A name without a side gives an empty text,
            // which adds nothing when the sides are joined below.
            IEnumerable<string> sides = exercise["muscles"]!.AsArray().Select(muscle => Regex.Match((string)muscle!, "_([LR])(_|$)").Groups[1].Value);
            Assert.Equal(isOneSided ? "R" : "LR", string.Concat(sides.Distinct().Order())); // the film has the right side in front
        });
    }

    /// <summary>
    /// The number of the noun is also the name of the template that the tests load.
    /// </summary>
    private static string[] Exercises() => [.. DBUtils._DBInstance.SelectTableDataByProperty<kevr_noun>("kevr_noun")
        .Where(noun => noun.sceneType is "KF_ANIMATION" or "YOGA_ANIMATION").Select(noun => noun.nounNo)];
}
