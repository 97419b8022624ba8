using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Looks for the values with the smallest sum of squared errors, by damped steps.</summary>
/// <param name="count">How many errors there are.</param>
/// <param name="measure">Writes the errors that some values have.</param>
/// <param name="correct">Makes each step's values fit before they are tried.</param>
internal sealed class LeastSquares(int count, Action<float[], float[]> measure, Action<float[]> correct)
{
    private const float Step = 0.002f;
    private const float LongestStep = 0.4f;

    /// <summary>A smaller gain isn't worth another round.</summary>
    private const float Gain = 1e-4f;

    private float[] best = [];
    private float[] errors = new float[count];
    private float[] other = new float[count];
    private float[][] slopes = [];
    private float cost;
    private float damping;

    /// <param name="from">Where to begin.</param>
    /// <param name="most">Rounds.</param>
    public float[] Solve(float[] from, int most)
    {
        (best, damping) = ([.. from], 0.01f);
        slopes = [.. from.Select(_ => new float[count])];
        cost = Try(best, errors);
        for (int round = 0; round < most; round++)
        {
            float before = cost;
            MeasureSlopes();
            GoOn();
            if (before - cost <= Gain * before)
            {
                break;
            }
        }

        return best;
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

    /// <summary>How the errors change with each value.</summary>
    private void MeasureSlopes()
    {
        for (int i = 0; i < best.Length; i++)
        {
            float kept = best[i];
            best[i] += Step;
            measure(best, slopes[i]);
            best[i] = kept;
            for (int k = 0; k < count; k++)
            {
                slopes[i][k] = (slopes[i][k] - errors[k]) / Step;
            }
        }
    }

    /// <summary>Takes the longest step that makes it better.</summary>
    private void GoOn()
    {
        float before = cost;
        var equations = new NormalEquations(slopes, errors);
        for (int attempt = 0; attempt < 6 && cost == before; attempt++)
        {
            float[] next = [.. best.Zip(equations.Solve(damping), (now, step) => now + Math.Clamp(step, -LongestStep, LongestStep))];
            correct(next);
            float found = Try(next, other);
            damping = found < cost ? MathF.Max(damping * 0.3f, 1e-5f) : damping * 8;
            if (found < cost)
            {
                (best, cost, errors, other) = (next, found, other, errors);
            }
        }
    }

    private float Try(float[] values, float[] found)
    {
        measure(values, found);
        return Dot(found, found);
    }
}
