using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Furrows in a surface: winding ones, as the brain has them, or leaves round an axis from left to right, as in the cerebellum.</summary>
/// <param name="Depth">Millimetres.</param>
/// <param name="Width">Of the folds between winding furrows.</param>
/// <param name="Leaves">How many stand round the axis; 0 makes winding furrows.</param>
/// <param name="Height">Of the axis.</param>
/// <param name="Front">Of the axis.</param>
public readonly record struct Folds(float Depth, float Width, int Leaves = 0, float Height = 0, float Front = 0)
{
    /// <summary>Half the width of a winding furrow, against that of a fold.</summary>
    private const float Furrow = 0.2f;

    /// <summary>From this far off the axis leaves have their full depth.</summary>
    private const float FullLeaf = 40;

    /// <summary>Directions of waves, spread evenly, each with a start of its own. Where their sum is 0 it winds through space.</summary>
    private static readonly (Vector3 Way, float Start)[] waves =
        [.. Enumerable.Range(0, 14).Select(number => (OnBall(number), number * number * 2.4f))];

    public float At(Vector3 point, float distance) =>
        Depth == 0 || distance is <= -6 or >= 4 ? 0 : Leaves > 0 ? Leaf(point) : Winding(point);

    /// <summary>Near the axis they are as shallow as narrow.</summary>
    private float Leaf(Vector3 point)
    {
        (float up, float ahead) = (point.Y - Height, point.Z - Front);
        float away = MathF.Sqrt((up * up) + (ahead * ahead)) / FullLeaf;
        return Depth * MathF.Min(1, away * away) * MathF.Cos(MathF.Atan2(up, ahead) * Leaves);
    }

    private float Winding(Vector3 point)
    {
        float number = MathF.PI * MathF.Sqrt(3) / Width; // waves of this number cross 0 once a width
        float sum = 0;
        Vector3 slope = Vector3.Zero;
        foreach ((Vector3 way, float start) in waves)
        {
            (float sin, float cos) = MathF.SinCos((Vector3.Dot(way, point) * number) + start);
            sum += cos;
            slope -= way * sin;
        }

        // Half a wave's steepness is always counted, else wide hollows would open where the sum hardly changes.
        float away = MathF.Abs(sum) / (number * MathF.Sqrt(slope.LengthSquared() + 1.5f)) / (Furrow * Width);
        return Depth * MathF.Exp(-away * away);
    }

    private static Vector3 OnBall(int number)
    {
        float height = (number + 0.5f) / 14;
        (float sin, float cos) = MathF.SinCos(number * 2.39996f);
        float wide = MathF.Sqrt(1 - (height * height));
        return new Vector3(wide * cos, height, wide * sin);
    }
}
