using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The arrow beside the body that shows which way a movement goes. It is switched off until somebody wants it.</summary>
public static class MotionArrow
{
    /// <summary>Rows of motions name the arrow by this.</summary>
    public const string Name = "JianTou";
    private const int ShaftSteps = 24;
    private const int HeadSteps = 4;

    /// <summary>Half thickness of tail and shaft, and the head's length and half width; a short arrow has a smaller head.</summary>
    private const float Tail = 2.5f;
    private const float Shaft = 7;
    private const float HeadLength = 62;
    private const float HeadWidth = 21;
    private const float LongestHead = 0.4f;
    private const float LeastRadius = 90;

    /// <summary>A small movement has an arrow longer than its way, which could hardly be seen otherwise.</summary>
    private const float LeastLength = 190;
    private const float AroundHead = 190;

    /// <summary>The arc leaves out a share at both ends, so that it stands clear of the limb.</summary>
    private const float Gap = 0.12f;
    private const float SlideLength = 120;
    private static readonly Vector3 frontOfPelvis = new(0, 130, 150);
    private static readonly Vector3 besideHip = new(330, 60, 0);
    private static readonly Vector3 inFront = new(45, 0, 90);
    private static readonly Vector3 beside = new(150, 40, 190);

    public static TemplateNode Make(BodyKit body, Movement movement)
    {
        Direction direction = movement.Main;
        string side = movement.MainSide;
        Joint joint = direction.JointOf(side);
        Vector3 axis = direction.AxisOf(side);
        Func<float, Vector3> way = movement.Sinks && !joint.IsTrunk ? Down(body.Skeleton, movement) : direction.Unit == "mm" ? Straight(joint, axis, side) : Arc(body.Skeleton, movement, joint, axis, side);
        var shape = new Surface(Name);
        Tubes.Add(shape, Outline(way));
        shape.FindNormals();
        TemplateNode node = PartNode.Make(Name, shape, body.Looks.Of("arrow", "#0094E5", 0.3f));
        node.Components.Clear();
        node.IsOn = false;
        return node;
    }

    /// <summary>A shaft that grows from the tail on, and a head with an edge behind it.</summary>
    private static Vector4[] Outline(Func<float, Vector3> way)
    {
        float length = Enumerable.Range(0, ShaftSteps).Sum(i => Vector3.Distance(way((float)i / ShaftSteps), way((i + 1f) / ShaftSteps)));
        float head = MathF.Min(LongestHead, HeadLength / length);
        float size = head * length / HeadLength;
        return
        [
            .. Enumerable.Range(0, ShaftSteps + 1).Select(i => (float)i / ShaftSteps)
                .Select(share => new Vector4(way(share * (1 - head)), float.Lerp(Tail, Shaft, share) * size)),
            .. Enumerable.Range(0, HeadSteps + 1).Select(i => (float)i / HeadSteps)
                .Select(share => new Vector4(way(1 - (head * (1 - share))), float.Lerp(HeadWidth, 0.6f, share) * size)),
        ];
    }

    /// <summary>Where the feet stay, it is the body that moves: the arrow runs beside the hip.</summary>
    private static Func<float, Vector3> Down(Skeleton skeleton, Movement movement)
    {
        Vector3 start = skeleton.Joints[0].Place + besideHip;
        Vector3 way = movement.PoseAt(EndOfStroke(movement)).Shifts[0] - movement.PoseAt(0).Shifts[0];
        return share => start + (way * share);
    }

    /// <summary>What slides has its arrow in front of it.</summary>
    private static Func<float, Vector3> Straight(Joint joint, Vector3 axis, string side)
    {
        Vector3 start = joint.Place + (inFront * (side == "L" ? new Vector3(-1, 1, 1) : Vector3.One)) - (axis * SlideLength / 2);
        return share => start + (axis * SlideLength * share);
    }

    /// <summary>Goes with the joint's first stroke, from where it begins.</summary>
    private static Func<float, Vector3> Arc(Skeleton skeleton, Movement movement, Joint joint, Vector3 axis, string side)
    {
        Pose pose = movement.PoseAt(0);
        Vector3 centre = pose.Carry(joint, joint.Place);
        Vector3 reach = pose.Carry(joint, Tip(skeleton, joint)) - centre;
        if (joint.Parent is { } carrier)
        {
            axis = pose.Carry(carrier, joint.Place + axis) - pose.Carry(carrier, joint.Place);
        }

        reach -= axis * Vector3.Dot(reach, axis);
        reach = reach.Length() < LeastRadius ? Surface.Direction(reach) * LeastRadius : reach;
        Vector3 start = centre + (Vector3.Abs(axis) * beside * (side == "L" ? new Vector3(-1, 1, 1) : Vector3.One));
        if (joint.IsTrunk && MathF.Abs(axis.Y) > 0.9f)
        {
            // The head turns in place: the arrow runs around it.
            (reach, start) = (Surface.Direction(reach) * AroundHead, start with { Y = Tip(skeleton, joint).Y, X = joint.Place.X, Z = joint.Place.Z });
        }

        float stroke = movement.ValueAt(EndOfStroke(movement)) - movement.ValueAt(0);
        float turn = MathF.Max(MathF.Abs(stroke) * MathF.PI / 180, LeastLength / reach.Length()) * MathF.Sign(stroke) * (side == "L" ? -1 : 1);
        return share => start + Vector3.Transform(reach, Quaternion.CreateFromAxisAngle(axis, turn * (Gap + ((1 - (2 * Gap)) * share))));
    }

    /// <summary>When the value is farthest from its first one.</summary>
    private static float EndOfStroke(Movement movement) => Enumerable.Range(0, (int)(movement.Length * Movement.FramesPerSecond))
        .Select(frame => frame / Movement.FramesPerSecond).MaxBy(time => MathF.Abs(movement.ValueAt(time) - movement.ValueAt(0)));

    /// <summary>The end of what the joint moves: the next joint of the limb, the front of the pelvis, or the face.</summary>
    private static Vector3 Tip(Skeleton skeleton, Joint joint) => joint.Parent is null ? joint.Place + frontOfPelvis
        : joint.IsTrunk
        ? skeleton["TouLu"].Place + new Vector3(0, 40, 90)
        : skeleton.Joints.Where(other => other.Parent == joint).Select(other => other.Place).DefaultIfEmpty(joint.Place - new Vector3(0, 90, 0))
            .MaxBy(place => Vector3.Distance(place, joint.Place));
}
