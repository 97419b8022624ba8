using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// What carries the body in a pose: the spots that lie on the floor or on things, found from where the film's joints are, and
/// what hands hold. Hands and feet turn with it, so it also completes the turns of the pose.
/// </summary>
public sealed class Footing
{
    private const float HandReach = 4.4f;
    private const float Through = 2.5f;
    private const float PastEnds = 2;

    /// <summary>A bent knee carries, and the instep behind it.</summary>
    private const float Kneeling = 0.7f;

    /// <summary>Hands stand below the shoulders.</summary>
    private const float Shoulder = 185;
    private const float HandOnTop = 150;
    private const float ForearmInward = 0.15f;
    private readonly FilmPose pose;
    private readonly FreePosture body;
    private readonly TouchSpot[] spots;
    private readonly Face[] faces;
    private readonly List<PostureGoal> goals = [];

    public Footing(FilmPose pose, FreePosture body, TouchSpot[] spots, Face[] faces, bool holdsThings)
    {
        (this.pose, this.body, this.spots, this.faces) = (pose, body, spots, faces);
        Turns = FilmTurns.Of(pose.Pose);
        for (int side = 0; side < FreePosture.Sides.Length; side++)
        {
            AddHand(side, holdsThings);
            AddTiptoe(side);
        }

        foreach ((string name, string on) in pose.Touches.Where(touch => !Face.IsName(touch.On)))
        {
            goals.Add(PostureGoal.Hold(Find(name), Find(on)));
        }

        AddForearms();

        IsEven = Turns.Arms[0] == Turns.Arms[1] && Turns.Legs[0] == Turns.Legs[1] && pose.Touches.All(touch => pose.Touches.Contains((Other(touch.Spot), Other(touch.On))));
    }

    public FilmTurns Turns { get; }

    /// <summary>Spots on a face, with their place on it where they can't choose it.</summary>
    public List<(TouchSpot Spot, Face Face, Vector3? Place)> Contacts { get; } = [];

    public IReadOnlyList<PostureGoal> Goals => goals;

    /// <summary>Both sides do the same.</summary>
    public bool IsEven { get; }

    /// <summary>Adds what else lies on a face, once the body stands about where the film has it.</summary>
    public void AddWhatLies()
    {
        foreach ((string name, string on) in pose.Touches.Where(touch => Face.IsName(touch.On) && !Find(touch.Spot).IsPalm))
        {
            TouchSpot spot = Find(name);
            Contacts.Add((spot, FaceOf(on, spot.In(body)), null));
        }

        foreach (TouchSpot spot in spots.Where(spot => spot.Reach > 0 && !spot.IsPalm && !IsIdle(spot) && !Contacts.Exists(contact => contact.Spot == spot)))
        {
            bool isLeg = spot.Film is "ankle" or "toe" or "knee";
            if (Under(pose[spot.Film, spot.Side], spot.Reach, face => (face.IsLevel || !isLeg) && Vector3.Dot(spot.NormalIn(body), face.Normal) < -0.55f) is { } under)
            {
                Contacts.Add((spot, under, null));
            }
        }

        foreach (TouchSpot elbow in Contacts.Select(contact => contact.Spot).Where(spot => spot.Name == "elbow").ToArray())
        {
            goals.Add(PostureGoal.Beside(elbow.Joint, elbow.Side == 0 ? Shoulder : -Shoulder, 15));
        }

        AddFeet();
    }

    /// <summary>A forearm on the thigh lies along it, with the hand before the knee.</summary>
    private void AddForearms()
    {
        foreach ((string name, _) in pose.Touches.Where(touch => touch.Spot.Contains("forearm", StringComparison.Ordinal)))
        {
            TouchSpot spot = Find(name);
            Vector3 inward = Vector3.UnitX * (spot.Side == 0 ? -ForearmInward : ForearmInward); // from the shoulder, which is broader than the knees
            goals.Add(PostureGoal.Point(
                body.Of("QianBi", FreePosture.Sides[spot.Side]), Hand(spot.Side).Hand, Surface.Direction(Surface.Direction(pose["knee", spot.Side] - pose["hip", spot.Side]) + inward), 3));
        }
    }

    private void AddHand(int side, bool holdsThings)
    {
        ArmTurns arm = Turns.Arms[side] with { Out = pose.OutOf(side) * MathF.PI / 180 };
        string[] held = [.. pose.Touches.Where(touch => touch.Spot == (side == 0 ? "hand" : "far hand")).Select(touch => touch.On)];
        float angle = pose.Pose.Arms[side][2] * MathF.PI / 180;
        var way = new Vector3(0, -MathF.Sin(angle), MathF.Cos(angle));
        Face? under = held.FirstOrDefault(Face.IsName) is { } thing
            ? FaceOf(thing, pose["hand", side])
            : IsBesideProne(arm) ? null : Under(pose["wrist", side], HandReach, face => MathF.Abs(Vector3.Dot(way, face.Normal)) < 0.45f);
        if (under is not null)
        {
            arm = arm with { Palm = arm.Wrist < -0.4f ? 0 : ArmTurns.PalmBehind, Grip = -0.2f }; // fingers may point behind the body
            AddPalm(side, under, held.Contains("top"), arm.Out == 0);
        }
        else if (held.Length > 0)
        {
            arm = arm with { Grip = 0, Palm = held[0].EndsWith("thigh", StringComparison.Ordinal) ? ArmTurns.PalmBehind : arm.Palm };
            AddFingers(side, held[0]);
        }
        else if (MathF.Abs(arm.Wrist) > 0.4f)
        {
            arm = arm with { Palm = ArmTurns.PalmBehind };
        }

        arm = pose.PalmOf(side) is { } palm ? arm with { Palm = palm * MathF.PI / 180 } : arm;
        Turns.Arms[side] = holdsThings && held.Length == 0 ? arm with { Grip = 1.3f } : arm;
    }

    /// <summary>Who lies on the belly has the arms loosely at the sides.</summary>
    private bool IsBesideProne(ArmTurns arm) => MathF.Sin(Turns.Pelvis) > 0.8f && MathF.Abs(arm.Shoulder) < 0.5f && arm.Elbow < 0.5f;

    private void AddPalm(int side, Face under, bool isOnTop, bool isBelowShoulder)
    {
        if (isOnTop)
        {
            var place = new Vector3(side == 0 ? HandOnTop : -HandOnTop, under.Height, (under.From + under.To) / 2);
            Contacts.Add((spots.First(spot => spot.Side == side && spot.Name == "hand edge"), under, place));
            return;
        }

        Contacts.AddRange(spots.Where(spot => spot.Side == side && spot.IsPalm).Select(spot => (spot, under, (Vector3?)null)));
        if (isBelowShoulder)
        {
            (int hand, int fingers) = Hand(side);
            goals.Add(PostureGoal.Beside(hand, side == 0 ? Shoulder : -Shoulder, 20));
            goals.Add(PostureGoal.Beside(fingers, side == 0 ? Shoulder : -Shoulder, 20));
        }
    }

    /// <summary>On a thigh fingers point to the knee, behind the head to the other hand.</summary>
    private void AddFingers(int side, string on)
    {
        (int hand, int fingers) = Hand(side);
        if (on.EndsWith("thigh", StringComparison.Ordinal))
        {
            int thigh = on.StartsWith(TouchSpot.Far, StringComparison.Ordinal) ? 1 : 0;
            goals.Add(PostureGoal.Point(hand, fingers, Surface.Direction(pose["knee", thigh] - pose["hip", thigh]), 4));
        }
        else if (on.EndsWith("nape", StringComparison.Ordinal))
        {
            goals.Add(PostureGoal.Point(hand, fingers, Vector3.UnitX * (side == 0 ? -1 : 1), 4));
        }
    }

    /// <summary>On tiptoe the toes lie flat and the ball of the foot rolls over them.</summary>
    private void AddTiptoe(int side)
    {
        float angle = pose.Pose.Legs[side][2];
        if (angle is > 15 and < 115 && Under(pose["toe", side], HandReach, face => face.IsLevel) is { } under)
        {
            Turns.Legs[side] = Turns.Legs[side] with { Toes = -MathF.Min(angle, 70) * MathF.PI / 180 };
            Contacts.AddRange(spots.Where(spot => spot.Side == side && (spot.Name == "toes" || (spot.Name == "ball" && angle < 70))).Select(spot => (spot, under, (Vector3?)null)));
        }
    }

    private void AddFeet()
    {
        if (Contacts.Count > 0 && Contacts.TrueForAll(contact => contact.Spot.Film is "ankle" or "toe" && contact.Face.IsLevel))
        {
            goals.Add(PostureGoal.Balance([.. Contacts.Select(contact => contact.Spot)]));
        }

        if (pose.Feet is { } off)
        {
            foreach (string joint in (string[])["Zu", "ZuZhi"])
            {
                goals.Add(PostureGoal.Beside(body.Of(joint, "R"), off * ExerciseFigure.Unit, 4));
                goals.Add(PostureGoal.Beside(body.Of(joint, "L"), -off * ExerciseFigure.Unit, 4));
            }
        }
    }

    /// <summary>Shins of straight legs lie no harder than the thighs, and toes that are bent carry by themselves.</summary>
    private bool IsIdle(TouchSpot spot) =>
        (spot.Name is "knee" or "instep" && Turns.Legs[spot.Side].Knee < Kneeling) || (spot.Film == "toe" && Turns.Legs[spot.Side].Toes < 0);

    private Face? Under(Vector3 joint, float reach, Func<Face, bool> fits) => Array.Find(
        faces, face => face.IsNear(joint, reach * ExerciseFigure.Unit, Through * ExerciseFigure.Unit, PastEnds * ExerciseFigure.Unit) && fits(face));

    /// <summary>"floor", the nearest "top" of a thing, or the nearest "wall" that faces the figure.</summary>
    private Face FaceOf(string name, Vector3 near) => name == "floor" ? Face.Floor
        : faces.Where(face => face != Face.Floor && face.IsLevel == (name == "top") && face.Above(pose["chest", 0]) > 0).MinBy(face => MathF.Abs(face.Above(near)) + MathF.Abs(face.IsLevel ? near.Z - face.From : 0))!;

    private (int Hand, int Fingers) Hand(int side) => (body.Of("Shou", FreePosture.Sides[side]), body.Of("ShouZhi", FreePosture.Sides[side]));

    private TouchSpot Find(string name) => Array.Find(spots, spot => spot.Is(name)) ?? throw new InvalidDataException($"touches.tsv has no '{name}'");

    private static string Other(string name) => Face.IsName(name) ? name : name.StartsWith(TouchSpot.Far, StringComparison.Ordinal) ? name[TouchSpot.Far.Length..] : TouchSpot.Far + name;
}
