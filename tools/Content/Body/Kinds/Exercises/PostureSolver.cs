using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Finds the posture that meets all goals with the least departures from the film.
/// </summary>
/// <param name="posture">Tries the postures, and holds the found one.</param>
/// <param name="spots">None of them may sink into the floor or into a thing.</param>
/// <param name="things">Beside the figure.</param>
/// <param name="room">Keeps arms out of the legs, and feet apart.</param>
public sealed class PostureSolver(FreePosture posture, TouchSpot[] spots, Block[] things, LimbRoom room)
{
    private const float Sunken = 3;
    private const int Limits = 22;

    /// <summary>Radians beyond a joint's end that weigh 1.</summary>
    private const float Beyond = 0.03f;

    /// <param name="film">The pose to come close to.</param>
    /// <param name="start">Where the body stands then.</param>
    /// <param name="usual">Departures that cost nothing.</param>
    /// <param name="from">Departures with which to begin.</param>
    /// <param name="goals">What must be so.</param>
    /// <param name="isEven">Both sides do the same.</param>
    /// <param name="most">Steps.</param>
    /// <returns>The departures of the best posture.</returns>
    public float[] Solve(FilmTurns film, Vector3 start, float[] usual, float[] from, PostureGoal[] goals, bool isEven, int most)
    {
        int errors = Freedoms.Count + (4 * goals.Length) + spots.Length + room.Count + Limits;
        var squares = new LeastSquares(errors, Measure, isEven ? Freedoms.Even : static _ => { });
        float[] best = squares.Solve(from, most);
        posture.Take(film, best, start);
        return best;

        void Measure(float[] departures, float[] found)
        {
            posture.Take(film, departures, start);
            AddDepartures(departures, usual, found);
            int at = AddGoals(goals, found, Freedoms.Count);
            at = AddDepths(found, at);
            AddLimits(film, departures, found.AsSpan(at));
        }
    }

    private static void AddDepartures(float[] departures, float[] usual, float[] errors)
    {
        for (int i = 0; i < Freedoms.Count; i++)
        {
            errors[i] = (departures[i] - usual[i]) / Freedoms.Usual[i];
        }
    }

    private int AddGoals(PostureGoal[] goals, float[] errors, int at)
    {
        foreach (PostureGoal goal in goals)
        {
            goal.Error(posture).CopyTo(errors, at);
            at += 4;
        }

        return at;
    }

    private int AddDepths(float[] errors, int at)
    {
        foreach (TouchSpot spot in spots)
        {
            errors[at++] = Depth(spot.In(posture)) / Sunken;
        }

        room.Measure(errors.AsSpan(at, room.Count));
        for (int end = at + room.Count; at < end; at++)
        {
            errors[at] /= Sunken;
        }

        return at;
    }

    private float Depth(Vector3 point)
    {
        float depth = MathF.Max(0, -point.Y);
        foreach (Block thing in things)
        {
            depth = MathF.Max(depth, thing.Depth(point, posture[0].Z));
        }

        return depth;
    }

    /// <summary>How far joints go: of each side those of the arm, then those of the leg, then how deep the arm is in the trunk.</summary>
    private void AddLimits(FilmTurns film, float[] departures, Span<float> errors)
    {
        for (int side = 0; side < FreePosture.Sides.Length; side++)
        {
            Span<float> own = errors[(side * Limits / 2)..];
            AddArmLimits(film.Arms[side], departures.AsSpan(Freedoms.Arms + (side * Freedoms.Limb)), posture.ArmWay(side), own);
            AddLegLimits(film.Legs[side], departures.AsSpan(Freedoms.Legs + (side * Freedoms.Limb)), own[4..]);
            (float elbow, float upperArm, float forearm) = posture.ArmInTrunk(side);
            (own[8], own[9], own[10]) = (elbow / Sunken, upperArm / Sunken, forearm / Sunken);
        }
    }

    /// <summary>The higher an arm is raised, the less far it goes back.</summary>
    private static void AddArmLimits(ArmTurns arm, Span<float> free, Vector3 way, Span<float> errors)
    {
        errors[0] = MathF.Max(0, -way.Z - 0.5f + (0.3f * way.Y)) / Beyond;
        errors[1] = Outside(arm.Elbow + free[3], 0, 2.55f);
        errors[2] = Outside(arm.Palm + free[4], -0.1f, 2.8f);
        errors[3] = Outside(arm.Hand + free[5], -1.65f, 1.4f);
    }

    private static void AddLegLimits(LegTurns leg, Span<float> free, Span<float> errors)
    {
        errors[0] = Outside(leg.Hip + free[0], -2.35f, 0.5f);
        errors[1] = Outside(leg.Knee + free[3], 0, 2.6f);
        errors[2] = Outside(leg.Ankle + free[4], -0.6f, 1.4f);
        errors[3] = Outside(leg.Toes + free[6], -1.3f, 0.5f);
    }

    private static float Outside(float turn, float least, float most) => (turn - Math.Clamp(turn, least, most)) / Beyond;
}
