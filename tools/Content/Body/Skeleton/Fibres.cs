using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The fibres of a muscle, tendon or ligament: lines through the middle of its flesh, from the first end to the last.</summary>
internal sealed class Fibres
{
    private const float Fine = 1000;
    private readonly int[] lineOf;
    private readonly int[] stepOf;

    public Fibres(Surface surface)
    {
        int[] across = [.. surface.Uvs.Select(uv => (int)MathF.Round(uv.Y * Fine))];
        int[] along = [.. surface.Uvs.Select(uv => (int)MathF.Round(uv.X * Fine))];
        int[] columns = [.. across.Distinct().Order()];
        int[] steps = [.. along.Distinct().Order()];
        lineOf = [.. across.Select(value => Array.BinarySearch(columns, value))];
        stepOf = [.. along.Select(value => Array.BinarySearch(steps, value))];
        Across = [.. columns.Select(value => value / Fine)];
        var sums = new Vector4[columns.Length, steps.Length];
        for (int i = 0; i < lineOf.Length; i++)
        {
            sums[lineOf[i], stepOf[i]] += new Vector4(surface.Points[i], 1);
        }

        Lines = [.. Enumerable.Range(0, columns.Length).Select(line => Filled([.. Enumerable.Range(0, steps.Length).Select(step => sums[line, step])]))];
    }

    /// <summary>Points at the same steps on every line.</summary>
    public Vector3[][] Lines { get; }

    /// <summary>Where each line lies across the sheet.</summary>
    public float[] Across { get; }

    /// <summary>The line on which a point of the surface lies.</summary>
    public int LineOf(int point) => lineOf[point];

    public int StepOf(int point) => stepOf[point];

    /// <summary>A step without points of its own, as at the closed ends, takes those of its neighbour.</summary>
    private static Vector3[] Filled(Vector4[] sums)
    {
        int[] known = [.. Enumerable.Range(0, sums.Length).Where(step => sums[step].W > 0)];
        return [.. Enumerable.Range(0, sums.Length).Select(step => sums[known.MinBy(other => Math.Abs(other - step))]).Select(sum => sum.Place() / sum.W)];
    }
}
