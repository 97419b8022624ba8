using System.Globalization;
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Reads points "x y z r", parted by ";", in lines parted by "|".</summary>
public static class PointLines
{
    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    public static float[] Numbers(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <param name="text">The cell of a table.</param>
    /// <param name="otherwise">The fourth number of points that have three.</param>
    public static Vector4[][] Read(string text, float otherwise = 0) =>
    [
        .. text.Split('|').Select(line => line.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(point => Point(Numbers(point), otherwise)).ToArray()),
    ];

    public static Vector3 Place(this Vector4 point) => new(point.X, point.Y, point.Z);

    public static float Length(Vector4[] line) =>
        line.Zip(line.Skip(1), (a, b) => Vector3.Distance(a.Place(), b.Place())).Sum();

    private static Vector4 Point(float[] numbers, float otherwise) =>
        new(numbers[0], numbers[1], numbers[2], numbers.Length > 3 ? numbers[3] : otherwise);
}
