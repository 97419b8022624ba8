using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// Finds the posture that meets all goals with the least departures from the film: damped steps towards the smallest sum of squares.
/// </summary>
/// <param name="posture">Tries the postures, and holds the found one.</param>
/// <param name="spots">None of them may sink into the floor or into a thing.</param>
/// <param name="things">Beside the figure.</param>
/// <param name="room">Keeps arms out of the legs, and feet apart.</param>
public sealed class PostureSolver(FreePosture posture, TouchSpot[] spots, Block[] things, LimbRoom room)
{
    private const float Step = 0.002f;
    private const float LongestStep = 0.4f;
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
        float[] best = [.. from];
        float[] errors = new float[Freedoms.Count + (4 * goals.Length) + spots.Length + room.Count + Limits];
        float[] other = new float[errors.Length];
        float[][] slopes = [.. Enumerable.Range(0, Freedoms.Count).Select(_ => new float[errors.Length])];
        float damping = 0.01f;
        float cost = Try(best, errors);
        for (int round = 0; round < most; round++)
        {
            for (int i = 0; i < Freedoms.Count; i++)
            {
                float kept = best[i];
                best[i] += Step;
                Try(best, slopes[i]);
                best[i] = kept;
                for (int k = 0; k < errors.Length; k++)
                {
                    slopes[i][k] = (slopes[i][k] - errors[k]) / Step;
                }
            }

            float before = cost;
            var equations = new NormalEquations(slopes, errors);
            for (int attempt = 0; attempt < 6 && cost == before; attempt++)
            {
                float[] next = [.. best.Zip(equations.Solve(damping), (now, step) => now + Math.Clamp(step, -LongestStep, LongestStep))];
                if (isEven)
                {
                    Freedoms.Even(next);
                }

                float found = Try(next, other);
                damping = found < cost ? MathF.Max(damping * 0.3f, 1e-5f) : damping * 8;
                if (found < cost)
                {
                    (best, cost, errors, other) = (next, found, other, errors);
                }
            }

            if (before - cost <= 1e-4f * before)
            {
                break;
            }
        }

        posture.Take(film, best, start);
        return best;

        float Try(float[] departures, float[] found)
        {
            posture.Take(film, departures, start);
            int at = 0;
            for (; at < Freedoms.Count; at++)
            {
                found[at] = (departures[at] - usual[at]) / Freedoms.Usual[at];
            }

            foreach (PostureGoal goal in goals)
            {
                goal.Error(posture).CopyTo(found, at);
                at += 4;
            }

            foreach (TouchSpot spot in spots)
            {
                found[at++] = Depth(spot.In(posture)) / Sunken;
            }

            room.Measure(found.AsSpan(at, room.Count));
            for (int end = at + room.Count; at < end; at++)
            {
                found[at] /= Sunken;
            }

            AddLimits(film, departures, found.AsSpan(at));
            return Dot(found, found);
        }
    }

    internal static float Dot(float[] one, float[] other)
    {
        Vector<float> sum = default;
        int i = 0;
        for (; i <= one.Length - Vector<float>.Count; i += Vector<float>.Count)
        {
            sum += new Vector<float>(one, i) * new Vector<float>(other, i);
        }

        float rest = Vector.Sum(sum);
        for (; i < one.Length; i++)
        {
            rest += one[i] * other[i];
        }

        return rest;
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

    /// <summary>How far joints go.</summary>
    private void AddLimits(FilmTurns film, float[] departures, Span<float> errors)
    {
        for (int side = 0; side < FreePosture.Sides.Length; side++)
        {
            (ArmTurns arm, LegTurns leg) = (film.Arms[side], film.Legs[side]);
            Span<float> free = departures.AsSpan(Freedoms.Arms + (side * Freedoms.Limb));
            Span<float> own = errors[(side * Limits / 2)..];

            // The higher an arm is raised, the less far it goes back.
            Vector3 way = posture.ArmWay(side);
            own[0] = MathF.Max(0, -way.Z - 0.5f + (0.3f * way.Y)) / Beyond;
            own[1] = Outside(arm.Elbow + free[3], 0, 2.55f);
            own[2] = Outside(arm.Palm + free[4], -0.1f, 2.8f);
            own[3] = Outside(arm.Hand + free[5], -1.65f, 1.4f);
            (float elbow, float upperArm, float forearm) = posture.ArmInTrunk(side);
            (own[8], own[9], own[10]) = (elbow / Sunken, upperArm / Sunken, forearm / Sunken);
            free = departures.AsSpan(Freedoms.Legs + (side * Freedoms.Limb));
            own[4] = Outside(leg.Hip + free[0], -2.35f, 0.5f);
            own[5] = Outside(leg.Knee + free[3], 0, 2.6f);
            own[6] = Outside(leg.Ankle + free[4], -0.6f, 1.4f);
            own[7] = Outside(leg.Toes + free[6], -1.3f, 0.5f);
        }
    }

    private static float Outside(float turn, float least, float most) => (turn - Math.Clamp(turn, least, most)) / Beyond;
}
