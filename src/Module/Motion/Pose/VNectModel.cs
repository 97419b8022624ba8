using System.Numerics;
using Kelto.Engine;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module;

/// <summary>
/// Turns the bones of a figure so that it stands like a recorded person. Each bone is aimed along the person's limb; how it lay on its
/// aim at rest is kept. All turns are those within the figure, which itself can be turned meanwhile.
/// </summary>
[InTemplates]
public sealed class VNectModel : Component
{
    /// <summary>A limb that points where its second direction does has to take another one.</summary>
    private const float LeastAngle = 0.15f;

    /// <summary>A recorded person looks into the camera, against the third axis; figures look along it.</summary>
    private static readonly Quaternion towardsUs = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);

    private Vector3[] atRest = [];
    private Vector3 hipsAtRest;

    /// <summary>The figure; its animator knows the bones.</summary>
    public SceneObject? ModelObject { get; set; }

    public SceneObject? Nose { get; set; }

    /// <summary>Draws the person beside the figure.</summary>
    public bool ShowSkeleton { get; set; }

    public Material? SkeletonMaterial { get; set; }

    public float SkeletonX { get; set; }

    public float SkeletonY { get; set; }

    public float SkeletonZ { get; set; }

    /// <summary>Metres of the figure for one unit of the record.</summary>
    public float SkeletonScale { get; set; } = 0.286f;

    public List<(Line Line, JointPoint Start, JointPoint End)> Skeletons { get; } = [];

    /// <summary>The bones follow only while its film plays.</summary>
    public PlayerVideoController? playerVideoController { get; set; }

    public JointPoint[] JointPoints { get; private set; } = [];

    public JointPoint[] Initialize()
    {
        JointPoints = [.. Enumerable.Range(0, (int)Count).Select(_ => new JointPoint())];
        if (ModelObject?.Get<Animator>() is not { } figure)
        {
            return JointPoints;
        }

        foreach ((PositionIndex joint, BodyBone bone) in FigureLinks.Bones)
        {
            JointPoints[(int)joint].Bone = figure.Bone(bone);
        }

        JointPoints[(int)PositionIndex.Nose].Bone = Nose;
        foreach ((PositionIndex joint, PositionIndex child, PositionIndex parent) in FigureLinks.Chains)
        {
            JointPoints[(int)joint].Child = JointPoints[(int)child];
            JointPoints[(int)joint].Parent = parent == None ? null : JointPoints[(int)parent];
        }

        Measure();
        if (ShowSkeleton)
        {
            Array.ForEach(FigureLinks.Lines, line => AddSkeleton(line.From, line.To));
        }

        return JointPoints;
    }

    public void PoseUpdate()
    {
        if (ModelObject.Alive() is not { } figure || atRest.Length == 0)
        {
            return;
        }

        Quaternion frame = figure.Place.Rotation;
        MoveHips(figure);
        foreach ((PositionIndex joint, Quaternion aim) in Aims(At))
        {
            if (JointPoints[(int)joint] is { Bone: { } bone } point)
            {
                bone.Place.Rotation = frame * aim * point.InverseRotation;
            }
        }

        foreach ((Line line, JointPoint start, JointPoint end) in Skeletons)
        {
            line.SetPoint(0, Drawn(start));
            line.SetPoint(1, Drawn(end));
        }
    }

    public static Vector3 TriangleNormal(Vector3 a, Vector3 b, Vector3 c) => TrunkJoints.Unit(Vector3.Cross(a - b, a - c));

    public void AddSkeleton(PositionIndex s, PositionIndex e)
    {
        Line line = new SceneObject("Line", ModelObject).Add<Line>();
        (line.StartWidth, line.EndWidth) = (0.025f, 0.005f);
        line.Material = SkeletonMaterial ?? line.Material;
        Skeletons.Add((line, JointPoints[(int)s], JointPoints[(int)e]));
    }

    protected override void FrameTick()
    {
        if (playerVideoController.Alive() is { videoPlayer.IsPlaying: true })
        {
            PoseUpdate();
        }
    }

    /// <summary>The middle of the trunk is found as in a record, else the figure would lean by the difference.</summary>
    private void Measure()
    {
        Place frame = ModelObject!.Place;
        Quaternion back = Quaternion.Inverse(frame.Rotation);
        atRest = [.. JointPoints.Select(joint => joint.Bone is { } bone ? frame.ToLocal(bone.Place.Position) : Vector3.Zero)];
        hipsAtRest = atRest[(int)hips];
        foreach ((PositionIndex joint, Vector3 place) in TrunkJoints.BetweenHipsAndShoulders(Rest).ToArray())
        {
            atRest[(int)joint] = place;
        }

        foreach (JointPoint joint in JointPoints.Where(joint => joint.Bone is not null))
        {
            joint.InitRotation = back * joint.Bone!.Place.Rotation;
        }

        foreach ((PositionIndex joint, Quaternion aim) in Aims(Rest))
        {
            JointPoint point = JointPoints[(int)joint];
            point.Inverse = Quaternion.Inverse(aim);
            point.InverseRotation = point.Inverse * point.InitRotation;
        }
    }

    /// <summary>
    /// The person may be of any size and stand anywhere in the picture, so the figure's feet stay where they are and its hips are above
    /// them as the person's are.
    /// </summary>
    private void MoveHips(SceneObject figure)
    {
        float size = Leg(At);
        if (JointPoints[(int)hips].Bone is { } bone && size > 0)
        {
            Vector3 way = (At(hips) - Feet(At)) * (Leg(Rest) / size);
            bone.Place.Position = figure.Place.ToWorld(Feet(Rest) + way + hipsAtRest - Rest(hips));
        }
    }

    private Vector3 Rest(PositionIndex joint) => atRest[(int)joint];

    private Vector3 At(PositionIndex joint) => Vector3.Transform(JointPoints[(int)joint].Pos3D, towardsUs);

    private Vector3 Drawn(JointPoint joint) => ModelObject!.Place.ToWorld(
        (Vector3.Transform(joint.Pos3D, towardsUs) * SkeletonScale) + new Vector3(SkeletonX, SkeletonY, SkeletonZ));

    /// <summary>Where each bone points, from the trunk outwards.</summary>
    private static IEnumerable<(PositionIndex Joint, Quaternion Aim)> Aims(Func<PositionIndex, Vector3> at)
    {
        Vector3 upright = at(head) - at(hips);
        Vector3 forward = TriangleNormal(at(hips), at(lHip), at(rHip));
        yield return (hips, Angles.Looking(forward, upright));
        foreach ((PositionIndex joint, PositionIndex child, PositionIndex parent) in FigureLinks.Chains)
        {
            // A straight arm has no direction across; it takes that of the body.
            bool isArm = joint is lElbow or rElbow;
            Vector3 way = at(joint) - at(child);
            Vector3 across = parent == None || isArm ? forward : at(parent) - at(joint);
            yield return (joint, Angles.Looking(way, IsAcross(way, across) ? across : upright));
        }

        yield return (head, Angles.Looking(at(PositionIndex.Nose) - at(head), upright));
        yield return (lWrist, Hand(at, lWrist, lThumb, lPinky));
        yield return (rWrist, Hand(at, rWrist, rThumb, rPinky));
    }

    private static Vector3 Feet(Func<PositionIndex, Vector3> at) => (at(lAnkle) + at(rAnkle)) / 2;

    private static float Leg(Func<PositionIndex, Vector3> at) =>
        Vector3.Distance(at(lHip), at(lKnee)) + Vector3.Distance(at(lKnee), at(lAnkle));

    private static Quaternion Hand(Func<PositionIndex, Vector3> at, PositionIndex wrist, PositionIndex thumb, PositionIndex little) =>
        Angles.Looking(at(wrist) - ((at(thumb) + at(little)) / 2), at(thumb) - at(little));

    private static bool IsAcross(Vector3 way, Vector3 other) =>
        Vector3.Cross(TrunkJoints.Unit(way), TrunkJoints.Unit(other)).Length() > LeastAngle;
}
