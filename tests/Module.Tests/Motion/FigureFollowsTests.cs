/*
 * Loads the same figure twice, bends one by hand and lets VNectModel move the other from joint
 * points alone. Turn changes the person; Follow then writes its joints as points, adds the derived
 * trunk joints and runs one PoseUpdate. Put mirrors x and z, scales and shifts each point, so the
 * driver cannot rely on the place, size or direction of the person. xUnit builds the class anew
 * for each case, so every pose starts from freshly loaded figures.
 */
using System.Numerics;
using Kelto.Engine;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module.Tests;

/// <summary>One figure is the person before the camera, another one copies it from the points that a pose finder would give.</summary>
public sealed class FigureFollowsTests : IDisposable
{
    /// <summary>
    /// Point units for one metre of the person.
    /// </summary>
    private const float PerMetre = 3.5f;
    /// <summary>
    /// Greatest distance in metres at which a joint still counts as matched, thus 30 mm.
    /// </summary>
    private const float Near = 0.03f;
    private readonly ContentCopy content = new();
    private readonly SceneObject person;
    private readonly SceneObject figure;
    private readonly VNectModel driver;

    public FigureFollowsTests()
    {
        (person, figure) = (content.Load("ZiTaiRenOu"), content.Load("ZiTaiRenOu"));
        driver = figure.Get<VNectModel>()!;
        // Must come before Follow, which writes into the joint points of the driver.
        driver.Initialize();
    }

    public void Dispose() => content.Dispose();

    /// <summary>"joint x y z": degrees about the axes of the room.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("ShangBi_L 0 0 -100", "ShangBi_R 0 0 100")]
    [InlineData("ShangBi_L -80 0 0", "QianBi_L -80 0 0", "ShangBi_R 0 0 60", "QianBi_R 0 -90 0")]
    [InlineData("DaTui_L -80 0 0", "XiaoTui_L 90 0 0")]
    [InlineData("DaTui_L -60 0 -20", "DaTui_R -60 0 20", "XiaoTui_L 80 0 0", "XiaoTui_R 80 0 0")]
    [InlineData("TouLu 0 30 0")]
    [InlineData("TouLu 0 0 20")]
    [InlineData("TouLu 20 0 0")]
    [InlineData("ShangBi_R 0 0 90", "PenGu 0 40 0")]
    public void A_figure_stands_as_the_person(params string[] turns)
    {
        Turn(turns);
        Follow();
        Assert.All(FigureLinks.Bones.Where(pair => figure.Get<Animator>()!.Bone(pair.Bone) is not null), pair =>
        {
            (Place wanted, Place found) = (BoneOf(person, pair.Bone), BoneOf(figure, pair.Bone));
            // Places are taken relative to the hips, so only the stance is compared and not where
            // either figure stands.
            Vector3 wish = wanted.Position - BoneOf(person, BodyBone.Hips).Position;
            Vector3 away = found.Position - BoneOf(figure, BodyBone.Hips).Position - wish;
            Assert.True(away.Length() < Near, $"{pair.Bone} is {away * 1000:0} mm off");
            Assert.True(Degrees(wanted.Rotation, found.Rotation) < 20, $"{pair.Bone} is turned by {Degrees(wanted.Rotation, found.Rotation):0}°");
        });
    }

    /// <summary>An arm that swings to the front and up, or a fist that goes to the shoulder, is never wrung.</summary>
    [Theory]
    [InlineData("ShangBi_L -2 0 0", 85)]
    [InlineData("ShangBi_L 0 0 -2", 75)]
    [InlineData("QianBi_L -2 0 0", 65)]
    [InlineData("DaTui_L -2 0 0", 55)]
    public void No_limb_jumps(string step, int steps)
    {
        // Brings the figure into the starting pose; otherwise the first step would also contain
        // the way there.
        Follow();
        // With 2 degrees a step, 85 steps swing the arm through 170. A bone may turn by up to 14
        // degrees a step, so it may hurry but not flip.
        for (int i = 0; i < steps; i++)
        {
            // The rotations are copied into an array now; a lazy query would read them only after
            // the turn.
            Quaternion[] before = [.. FigureLinks.Bones.Select(pair => BoneOf(figure, pair.Bone).Rotation)];
            Turn(step);
            Follow();
            Assert.All(FigureLinks.Bones.Zip(before), pair =>
                Assert.True(Degrees(BoneOf(figure, pair.First.Bone).Rotation, pair.Second) < 14, $"{pair.First.Bone} jumps at step {i}"));
        }
    }

    /// <summary>
    /// A quaternion and its negative are the same rotation, hence Abs, and Clamp keeps a rounding
    /// error above 1 from giving NaN. A dot product of 0.5 means 2 * 60 = 120 degrees.
    /// </summary>
    private static float Degrees(Quaternion a, Quaternion b) =>
        Angles.Degrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0, 1)));

    /// <summary>
    /// A bone that the figure lacks is replaced by the figure itself.
    /// </summary>
    private static Place BoneOf(SceneObject body, BodyBone bone) => (body.Get<Animator>()!.Bone(bone) ?? body).Place;

    private void Turn(params string[] turns)
    {
        foreach (string[] turn in turns.Where(turn => turn.Length > 0).Select(turn => turn.Split(' ')))
        {
            Place joint = person.AllBelow<Component>().Select(part => part.Object).Concat(Bones(person)).First(part => part.Name == turn[0]).Place;
            // The new turn stands on the left, so it goes about the axes of the room and adds to
            // what the joint has already turned. Repeated calls with one step thus add up.
            joint.Rotation = Angles.FromEuler(float.Parse(turn[1]), float.Parse(turn[2]), float.Parse(turn[3])) * joint.Rotation;
        }
    }

    private static IEnumerable<SceneObject> Bones(SceneObject body) => FigureLinks.Bones.Select(pair => body.Get<Animator>()!.Bone(pair.Bone)).OfType<SceneObject>();

    private void Follow()
    {
        Place skull = BoneOf(person, BodyBone.Head);
        // The side on which the left leg lies, 1 or -1, tells where the left ear and eye belong.
        float left = MathF.Sign(BoneOf(person, BodyBone.LeftUpperLeg).Position.X);
        foreach ((PositionIndex joint, BodyBone bone) in FigureLinks.Bones.Where(pair => pair.Joint < humanVisible))
        {
            // A joint at (0.2, 1, 0.1) arrives as (5.3, 4.5, -0.35).
            Put(joint, BoneOf(person, bone).Position);
        }

        // Nose, ears and eyes are fixed offsets in the space of the skull, so they turn and tilt
        // with the head.
        Put(Nose, skull.ToWorld(new Vector3(0, 0.02f, 0.11f)));
        foreach ((PositionIndex joint, float side) in new[] { (lEar, left), (rEar, -left) })
        {
            Put(joint, skull.ToWorld(new Vector3(0.075f * side, 0.04f, 0)));
        }

        foreach ((PositionIndex joint, float side) in new[] { (lEye, left), (rEye, -left) })
        {
            Put(joint, skull.ToWorld(new Vector3(0.032f * side, 0.065f, 0.085f)));
        }

        // Comes after the measured joints, because the trunk joints are worked out from the points
        // just written.
        foreach ((PositionIndex joint, Vector3 place) in TrunkJoints.Of(joint => driver.JointPoints[(int)joint].Pos3D))
        {
            driver.JointPoints[(int)joint].Pos3D = place;
        }

        driver.PoseUpdate();
    }

    /// <summary>The camera sees the person from the front, somewhere in its picture.</summary>
    private void Put(PositionIndex joint, Vector3 place) =>
        driver.JointPoints[(int)joint].Pos3D = (new Vector3(-place.X, place.Y, -place.Z) * PerMetre) + new Vector3(6, 1, 0);
}
