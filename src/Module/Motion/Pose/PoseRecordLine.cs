using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>One moment of a recorded person: 33 points as 99 numbers, parted by commas. What stands behind them is ignored.</summary>
public static class PoseRecordLine
{
    public const int Points = 33;
    private static readonly Vector3 scale = new(100, 100, 300);

    /// <summary>None for a record that is too short, or holds something that is no number.</summary>
    public static Vector3[]? Read(string? text)
    {
        string[] fields = (text ?? "").Split(',');
        if (fields.Length < Points * 3)
        {
            return null;
        }

        float[] values = new float[Points * 3];
        for (int i = 0; i < values.Length; i++)
        {
            if (!float.TryParse(fields[i], CultureInfo.InvariantCulture, out values[i]) || !float.IsFinite(values[i]))
            {
                return null;
            }
        }

        return [.. Enumerable.Range(0, Points).Select(i => new Vector3(values[3 * i], values[(3 * i) + 1], values[(3 * i) + 2]) / scale)];
    }
}
