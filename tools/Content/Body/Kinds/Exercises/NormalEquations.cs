namespace Kelto.Content.Modelling;

/// <summary>Which step makes the sum of squared errors smallest, if they went on as their slopes say.</summary>
internal sealed class NormalEquations
{
    private readonly int count;
    private readonly double[,] products;
    private readonly double[] sums;

    /// <param name="slopes">For each unknown: how all errors change with it.</param>
    /// <param name="errors">As they are.</param>
    public NormalEquations(float[][] slopes, float[] errors)
    {
        count = slopes.Length;
        products = new double[count, count];
        sums = [.. slopes.Select(slope => -(double)LeastSquares.Dot(slope, errors))];
        for (int i = 0; i < count; i++)
        {
            for (int j = 0; j <= i; j++)
            {
                products[i, j] = LeastSquares.Dot(slopes[i], slopes[j]);
            }
        }
    }

    /// <param name="damping">Makes the step shorter; 0 for the whole one.</param>
    public float[] Solve(float damping)
    {
        double[,] root = new double[count, count];
        double[] step = [.. sums];
        for (int i = 0; i < count; i++)
        {
            for (int j = 0; j <= i; j++)
            {
                double rest = products[i, j] * (i == j ? 1 + damping : 1);
                for (int k = 0; k < j; k++)
                {
                    rest -= root[i, k] * root[j, k];
                }

                root[i, j] = i == j ? Math.Sqrt(Math.Max(rest, 1e-9)) : rest / root[j, j];
            }

            for (int k = 0; k < i; k++)
            {
                step[i] -= root[i, k] * step[k];
            }

            step[i] /= root[i, i];
        }

        for (int i = count - 1; i >= 0; i--)
        {
            for (int k = i + 1; k < count; k++)
            {
                step[i] -= root[k, i] * step[k];
            }

            step[i] /= root[i, i];
        }

        return [.. step.Select(value => (float)value)];
    }
}
