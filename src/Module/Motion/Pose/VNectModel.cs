using System.Numerics;
using Kelto.Engine;
using static Kelto.Module.PositionIndex;

namespace Kelto.Module;

/// <summary>
/// Turns the bones of a figure so that it stands like a recorded person. Each bone points along the person's limb, and lies about it as
/// the joints around it tell. All turns are those within the figure, which itself can be turned meanwhile.
/// </summary>
[InTemplates]
public sealed class VNectModel : Component
{
    /// <summary>A foot that is raised so far, as a share of the leg, carries nothing.</summary>
    private const float StepHeight = 0.1f;

    /// <summary>Ears and eyes of the figure, in metres from the joint on which the head nods.</summary>
    private static readonly (PositionIndex Left, PositionIndex Right, Vector3 Place)[] face =
        [(lEar, rEar, new Vector3(0.075f, 0.04f, 0)), (lEye, rEye, new Vector3(0.032f, 0.065f, 0.085f))];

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
        foreach ((PositionIndex joint, Quaternion turn) in Turns())
        {
            if (JointPoints[(int)joint] is { Bone: { } bone } point)
            {
                bone.Place.Rotation = frame * turn * point.InitRotation;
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

    /// <summary>Head and trunk are found as in a record, else the figure would lean by the difference.</summary>
    private void Measure()
    {
        Place frame = ModelObject!.Place;
        Quaternion back = Quaternion.Inverse(frame.Rotation);
        atRest = [.. JointPoints.Select(joint => joint.Bone is { } bone ? frame.ToLocal(bone.Place.Position) : Vector3.Zero)];
        hipsAtRest = Rest(hips);
        foreach ((PositionIndex left, PositionIndex right, Vector3 place) in face)
        {
            float side = MathF.Sign(Rest(lShoulder).X);
            atRest[(int)left] = Rest(head) + (place * new Vector3(side, 1, 1));
            atRest[(int)right] = Rest(head) + (place * new Vector3(-side, 1, 1));
        }

        foreach ((PositionIndex joint, Vector3 place) in TrunkJoints.Of(Rest))
        {
            atRest[(int)joint] = place;
        }

        foreach (JointPoint joint in JointPoints.Where(joint => joint.Bone is not null))
        {
            joint.InitRotation = back * joint.Bone!.Place.Rotation;
        }

        foreach ((PositionIndex joint, _, _) in FigureLinks.Chains)
        {
            JointPoints[(int)joint].Inverse = Quaternion.Inverse(Aim(joint, Rest) ?? Quaternion.Identity);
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
            // The lower foot stands; nothing jumps when the weight goes over to the other one.
            float higher = (At(rAnkle).Y - At(lAnkle).Y) / size;
            float onLeft = Math.Clamp(0.5f + (higher / (2 * StepHeight)), 0, 1);
            Vector3 way = (At(hips) - Standing(At, onLeft)) * (Leg(Rest) / size);
            bone.Place.Position = figure.Place.ToWorld(Standing(Rest, onLeft) + way + hipsAtRest - Rest(hips));
        }
    }

    private Vector3 Rest(PositionIndex joint) => atRest[(int)joint];

    private Vector3 At(PositionIndex joint) => Vector3.Transform(JointPoints[(int)joint].Pos3D, towardsUs);

    private Vector3 Drawn(JointPoint joint) => ModelObject!.Place.ToWorld(
        (Vector3.Transform(joint.Pos3D, towardsUs) * SkeletonScale) + new Vector3(SkeletonX, SkeletonY, SkeletonZ));

    /// <summary>How far each bone has turned from its rest, from the hips outwards.</summary>
    private IEnumerable<(PositionIndex Joint, Quaternion Turn)> Turns()
    {
        var turns = new Dictionary<PositionIndex, Quaternion>();
        foreach ((PositionIndex joint, PositionIndex child, PositionIndex parent) in FigureLinks.Chains)
        {
            Quaternion turn = Aim(joint, At) is { } aim
                ? aim * JointPoints[(int)joint].Inverse
                : Follow(joint, turns[parent], Rest(child) - Rest(joint), At(child) - At(joint));
            turns[joint] = turn;
            yield return (joint, turn);
        }
    }

    private Quaternion Follow(PositionIndex joint, Quaternion above, Vector3 atRest, Vector3 way) => joint switch
    {
        lShoulder => LimbTurns.Roll(LimbTurns.SwingArm(above, atRest, way), way, At(lWrist) - At(lElbow), Vector3.UnitZ),
        rShoulder => LimbTurns.Roll(LimbTurns.SwingArm(above, atRest, way), way, At(rWrist) - At(rElbow), Vector3.UnitZ),
        lHip => LimbTurns.Roll(LimbTurns.Swing(above, atRest, way), way, At(lAnkle) - At(lKnee), -Vector3.UnitZ),
        rHip => LimbTurns.Roll(LimbTurns.Swing(above, atRest, way), way, At(rAnkle) - At(rKnee), -Vector3.UnitZ),
        _ => LimbTurns.Swing(above, atRest, way),
    };

    /// <summary>How a joint lies in space where the person tells it by more than one direction.</summary>
    private static Quaternion? Aim(PositionIndex joint, Func<PositionIndex, Vector3> at) => joint switch
    {
        hips => Angles.Looking(TriangleNormal(at(hips), at(lHip), at(rHip)), at(head) - at(hips)),
        chest => Angles.Looking(TriangleNormal(at(chest), at(rShoulder), at(lShoulder)), at(neck) - at(chest)),
        head => Head(at(PositionIndex.Nose) - ((at(lEar) + at(rEar)) / 2), at(lEar) - at(rEar)),
        lWrist => Hand(at, lWrist, lThumb, lPinky),
        rWrist => Hand(at, rWrist, rThumb, rPinky),
        _ => null,
    };

    private static Quaternion Head(Vector3 face, Vector3 ears) => Angles.Looking(face, Vector3.Cross(face, ears));

    private static Quaternion Hand(Func<PositionIndex, Vector3> at, PositionIndex wrist, PositionIndex thumb, PositionIndex little) =>
        Angles.Looking(at(wrist) - ((at(thumb) + at(little)) / 2), at(thumb) - at(little));

    private static Vector3 Standing(Func<PositionIndex, Vector3> at, float onLeft) => Vector3.Lerp(at(rAnkle), at(lAnkle), onLeft);

    private static float Leg(Func<PositionIndex, Vector3> at) =>
        Vector3.Distance(at(lHip), at(lKnee)) + Vector3.Distance(at(lKnee), at(lAnkle));
}
