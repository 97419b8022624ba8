using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The body in a pose of the film, with departures from it. Quick to change, since thousands of postures are tried for a movement.</summary>
public sealed class FreePosture
{
    private const float ArmFromBody = 0.2f;

    /// <summary>The trunk at rest, wider by a thin arm: heights, the middle from back to front, half the width and half the depth.</summary>
    private const float TrunkFrom = 960;
    private const float Waist = 1150;
    private const float TrunkTo = 1330;
    private const float TrunkMiddle = -8;
    private static readonly Vector2 trunk = new(172, 135);
    private static readonly Vector3 upperArm = Vector3.Normalize(new(70, -296, 10));

    /// <summary>Shoulder girdle, elbow, forearm, wrist, fingers and thumb bend about these, as in directions.tsv.</summary>
    private static readonly Vector3 collarbone = new(-0.71f, 0.18f, 0.68f);
    private static readonly Vector3 shoulderBlade = new(-0.71f, -0.65f, -0.28f);
    private static readonly Vector3 elbow = new(-0.97f, -0.23f, 0);
    private static readonly Vector3 forearm = new(0.18f, -0.98f, 0);
    private static readonly Vector3 wrist = new(-0.93f, -0.36f, 0);
    private static readonly Vector3 fingers = new(-0.95f, -0.3f, 0);
    private static readonly Vector3 thumb = new(-0.7f, -0.3f, -0.6f);

    private readonly Skeleton skeleton;
    private readonly Quaternion[] own;
    private readonly Quaternion[] whole;
    private readonly Vector3[] places;
    private readonly int[][] spine;
    private readonly int chest;
    private readonly int loins;
    private readonly (int Collarbone, int Blade, int Arm, int Forearm, int Radius, int Hand, int[] Fingers, int Thumb)[] arms;
    private readonly (int Thigh, int Kneecap, int KneecapTip, int Shin, int Foot, int Toes)[] legs;
    private readonly (int Joint, Vector3 Place, float Share)[] weights;
    private Vector3 shift;

    public FreePosture(Skeleton skeleton)
    {
        this.skeleton = skeleton;
        own = [.. skeleton.Joints.Select(_ => Quaternion.Identity)];
        (whole, places) = (new Quaternion[own.Length], new Vector3[own.Length]);
        int[] Pieces(params string[] names) => [.. names.SelectMany(name => skeleton.Joints.Where(joint => joint.Name.StartsWith(name, StringComparison.Ordinal))).Select(joint => joint.Number)];
        spine = [Pieces("YaoZhui"), Pieces("XiongZhui"), Pieces("JingZhui_07", "JingZhui_06", "JingZhui_05", "JingZhui_04", "JingZhui_03"), Pieces("JingZhui_02", "JingZhui_01", "TouLu")];
        arms = [.. Sides.Select(side => (
            Of("JianDai", side), Of("JianJia", side), Of("ShangBi", side), Of("QianBi", side), Of("RaoGu", side), Of("Shou", side),
            (int[])[Of("ShouZhi", side), Of("XiaoZhi", side)], Of("MuZhi", side)))];
        legs = [.. Sides.Select(side => (Of("DaTui", side), Of("BinGu", side), Of("BinJian", side), Of("XiaoTui", side), Of("Zu", side), Of("ZuZhi", side)))];
        chest = skeleton["XiongZhui_04"].Number;
        loins = skeleton["YaoZhui_02"].Number;
        weights =
        [
            (skeleton["XiongZhui_10"].Number, new Vector3(0, 1180, -5), 0.52f), (skeleton["TouLu"].Number, new Vector3(0, 1600, 10), 0.08f),
            .. arms.Select(arm => (arm.Forearm, skeleton.Joints[arm.Forearm].Place, 0.05f)),
            .. legs.SelectMany(leg => new[] { (leg.Shin, 0.1f), (leg.Foot, 0.05f) }).Select(part => (part.Item1, skeleton.Joints[part.Item1].Place, part.Item2)),
        ];
    }

    /// <summary>The film has the right side in front.</summary>
    public static string[] Sides { get; } = ["R", "L"];

    public int Of(string joint, string side) => skeleton[skeleton.Sided(joint, side)].Number;

    public Vector3 this[int joint] => places[joint];

    /// <summary>Where a point lies that moves with a joint.</summary>
    public Vector3 Carry(int joint, Vector3 point) => places[joint] + Turned(joint, point - skeleton.Joints[joint].Place);

    public Vector3 Turned(int joint, Vector3 way) => Vector3.Transform(way, whole[joint]);

    /// <summary>How a joint is turned against another one.</summary>
    public Quaternion Between(int joint, int other) => Quaternion.Inverse(whole[joint]) * whole[other];

    /// <summary>Where an upper arm points, as the chest sees it.</summary>
    public Vector3 ArmWay(int side) => Vector3.Transform(side == 0 ? upperArm : upperArm with { X = -upperArm.X }, Between(chest, arms[side].Arm));

    /// <summary>How deep elbow, upper arm and forearm of a side lie in the trunk, in millimetres; none goes through it.</summary>
    public (float Elbow, float UpperArm, float Forearm) ArmInTrunk(int side)
    {
        Vector3 elbow = places[arms[side].Forearm];
        return (InTrunk(elbow), InTrunk((elbow + places[arms[side].Arm]) / 2), InTrunk((elbow + places[arms[side].Hand]) / 2));
    }

    /// <summary>The middle of the body's weight, which lies above what it stands on.</summary>
    public Vector3 Weight
    {
        get
        {
            Vector3 sum = default;
            foreach ((int joint, Vector3 place, float share) in weights)
            {
                sum += Carry(joint, place) * share;
            }

            return sum;
        }
    }

    /// <param name="film">The pose of the film.</param>
    /// <param name="departures">See <see cref="Freedoms"/>.</param>
    /// <param name="start">Where the body stands, in millimetres from its place at rest.</param>
    public void Take(FilmTurns film, float[] departures, Vector3 start)
    {
        Span<float> free = departures;
        own[0] = Turn(Three(free)) * About(Vector3.UnitX, film.Pelvis);
        shift = start + (Three(free[3..]) * 1000);
        for (int piece = 0; piece < spine.Length; piece++)
        {
            Vector3 bend = Three(free[(Freedoms.Spine + (3 * piece))..]) + (Vector3.UnitX * film.Spine[piece]);
            Quaternion share = Turn(bend / spine[piece].Length);
            Array.ForEach(spine[piece], joint => own[joint] = share);
        }

        for (int side = 0; side < Sides.Length; side++)
        {
            TakeArm(side, film.Arms[side], free.Slice(Freedoms.Arms + (side * Freedoms.Limb), Freedoms.Limb));
            TakeLeg(side, film.Legs[side], free.Slice(Freedoms.Legs + (side * Freedoms.Limb), Freedoms.Limb));
        }

        Lay();
    }

    /// <param name="isMirrored">Left and right exchanged.</param>
    public Pose ToPose(bool isMirrored)
    {
        var pose = new Pose(skeleton);
        foreach (Joint joint in skeleton.Joints)
        {
            Joint at = !isMirrored || joint.IsTrunk ? joint : skeleton[joint.Name[..^1] + (joint.Side == "L" ? "R" : "L")];
            pose.Turn(at, isMirrored ? Mirrored(own[joint.Number]) : own[joint.Number]);
        }

        pose.Shifts[0] = isMirrored ? shift with { X = -shift.X } : shift;
        return pose;
    }

    /// <summary>The shoulder girdle takes a share of what the arm is raised, as it does in directions.tsv.</summary>
    private void TakeArm(int side, ArmTurns film, Span<float> free)
    {
        float raised = MathF.Max(0, -film.Shoulder);
        Quaternion girdle = About(collarbone, raised * 0.208f);
        Quaternion blade = About(shoulderBlade, raised * 0.223f);

        // Raised arms are parallel, hanging ones stand off the hips.
        float hanging = MathF.Max(0, MathF.Cos(film.Shoulder));
        Quaternion arm = About(Vector3.UnitY, film.Out) * About(Vector3.UnitX, film.Shoulder) * About(Vector3.UnitZ, ArmFromBody * ((0.75f * hanging) - 1))
            * Turn((upperArm * free[0]) + (Vector3.UnitX * free[1]) + (Vector3.UnitZ * free[2]));
        var joints = arms[side];
        Set(side, joints.Collarbone, girdle);
        Set(side, joints.Blade, blade);
        Set(side, joints.Arm, Quaternion.Inverse(girdle * blade) * arm);
        Set(side, joints.Forearm, About(elbow, film.Elbow + free[3]));
        Set(side, joints.Radius, About(forearm, film.Palm + free[4]));
        Set(side, joints.Hand, About(wrist, film.Hand + free[5]) * About(Vector3.UnitZ, free[6]));
        Array.ForEach(joints.Fingers, finger => Set(side, finger, About(fingers, film.Grip)));
        Set(side, joints.Thumb, About(thumb, film.Grip * (film.Grip < 0 ? 2 : 0.4f)));
    }

    private void TakeLeg(int side, LegTurns film, Span<float> free)
    {
        var joints = legs[side];
        float knee = film.Knee + free[3];
        Set(side, joints.Thigh, About(Vector3.UnitX, film.Hip) * Turn(Three(free)));
        Set(side, joints.Shin, About(Vector3.UnitX, knee));
        Set(side, joints.Kneecap, About(Vector3.UnitX, knee * 0.667f));
        Set(side, joints.KneecapTip, About(Vector3.UnitX, knee * 0.21f));
        Set(side, joints.Foot, About(Vector3.UnitX, film.Ankle + free[4]) * About(Vector3.UnitZ, free[5]));
        Set(side, joints.Toes, About(Vector3.UnitX, film.Toes + free[6]));
    }

    private void Lay()
    {
        (whole[0], places[0]) = (own[0], skeleton.Joints[0].Place + shift);
        for (int i = 1; i < own.Length; i++)
        {
            Joint above = skeleton.Joints[i].Parent!;
            whole[i] = whole[above.Number] * own[i];
            places[i] = places[above.Number] + Turned(above.Number, skeleton.Joints[i].Place - above.Place);
        }
    }

    private float InTrunk(Vector3 point)
    {
        Vector3 place = AtRest(chest, point);
        place = place.Y > Waist ? place : AtRest(loins, point);
        if (place.Y < TrunkFrom || place.Y > TrunkTo)
        {
            return 0;
        }

        float away = new Vector2(place.X / trunk.X, (place.Z - TrunkMiddle) / trunk.Y).Length();
        return MathF.Max(0, 1 - away) * trunk.Y;
    }

    /// <summary>Where a point lies on the resting body that a joint carries.</summary>
    public Vector3 AtRest(int joint, Vector3 point) =>
        skeleton.Joints[joint].Place + Vector3.Transform(point - places[joint], Quaternion.Conjugate(whole[joint]));

    /// <summary>Turns are given for the right side.</summary>
    private void Set(int side, int joint, Quaternion turn) => own[joint] = side == 0 ? turn : Mirrored(turn);

    private static Quaternion Mirrored(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    private static Vector3 Three(Span<float> numbers) => new(numbers[0], numbers[1], numbers[2]);

    private static Quaternion About(Vector3 axis, float angle) => Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle);

    private static Quaternion Turn(Vector3 axisTimesAngle) =>
        axisTimesAngle.Length() is > 1e-7f and var angle ? Quaternion.CreateFromAxisAngle(axisTimesAngle / angle, angle) : Quaternion.Identity;
}
