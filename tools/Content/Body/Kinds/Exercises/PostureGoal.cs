using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Something that a posture should come close to.</summary>
/// <param name="Name">Goals of the same name in two poses hold on the way between them too.</param>
/// <param name="Error">What is missing; 1 weighs as much as a joint at the border of what is usual.</param>
public sealed record PostureGoal(string Name, Func<FreePosture, Vector4> Error)
{
    /// <summary>Millimetres that weigh 1.</summary>
    private const float Touching = 2;
    private const float Holding = 4;

    /// <summary>A spot keeps its place on a floor, a seat or a wall.</summary>
    public static PostureGoal At(TouchSpot spot, Vector3 place) =>
        new($"{spot.Name} {spot.Side}", posture => new Vector4((spot.In(posture) - place) * spot.Firmness / Touching, 0));

    /// <summary>A spot lies on a face, wherever.</summary>
    public static PostureGoal On(TouchSpot spot, Face face) =>
        new($"{spot.Name} {spot.Side}", posture => new Vector4(face.Above(spot.In(posture)) * spot.Firmness / Touching, 0, 0, 0));

    /// <summary>A hand lies on another part of the body.</summary>
    public static PostureGoal Hold(TouchSpot spot, TouchSpot other) => new($"{spot.Name} {spot.Side} on {other.Name} {other.Side}", posture =>
    {
        Vector3 normal = other.NormalIn(posture);
        return new Vector4((spot.In(posture) - other.In(posture)) / Holding, (1 + Vector3.Dot(normal, spot.NormalIn(posture))) * 5);
    });

    /// <summary>A joint lies so far to the right.</summary>
    public static PostureGoal Beside(int joint, float right, float softness) =>
        new($"{joint} at {right}", posture => new Vector4((posture[joint].X - right) / softness, 0, 0, 0));

    /// <summary>The fingers point somewhere.</summary>
    public static PostureGoal Point(int hand, int fingers, Vector3 way, float weight) =>
        new($"{hand} points {way}", posture => new Vector4((Surface.Direction(posture[fingers] - posture[hand]) - way) * weight, 0));

    /// <summary>Who only stands has the weight above the feet.</summary>
    public static PostureGoal Balance(TouchSpot[] soles) => new("balance on " + string.Join(", ", soles.Select(sole => $"{sole.Name} {sole.Side}")), posture =>
    {
        (Vector3 low, Vector3 high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (TouchSpot sole in soles)
        {
            Vector3 place = sole.In(posture);
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        }

        Vector3 off = (posture.Weight - Vector3.Clamp(posture.Weight, low, high)) / 15;
        return new Vector4(off.X, off.Z, 0, 0);
    });
}
