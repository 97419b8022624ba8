using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>How a needle stands on the skin. The number is what questions name it by.</summary>
public enum NeedleType
{
    Flat = 0,
    Oblique = 1,
    Direct = 2,
}

/// <summary>What a question on needling asks for, apart from the point itself.</summary>
internal static class NeedleScore
{
    public const float Upright = 90;

    /// <summary>Each of the four things that are judged: the point, the needle, its depth and its angle.</summary>
    public const int Part = 25;

    /// <summary>A right answer has more.</summary>
    public const int Fail = 59;

    private const float Tolerance = 0.05f;
    private const float LeastDirect = 60;
    private const float MostFlat = 45;

    /// <summary>The sine of 30 degrees to the upright.</summary>
    private const float LeastLean = 0.5f;

    /// <summary>Square to the right way is not yet the other way: the cosine of 100 degrees.</summary>
    private const float Aside = -0.17f;

    public static bool IsSize(int needle, string? asked) => Needles.Sizes.ElementAtOrDefault(needle) is { } size && size == asked;

    /// <summary>
    /// 0 for a depth in the asked range, its ends included, or close to the only number; below 0 for less, above for more. No needle
    /// may go in up to its handle: if it broke there, nothing would be left to draw it out by.
    /// </summary>
    /// <param name="needle">The needle's number.</param>
    /// <param name="asked">"1" or "0.5-1"; raises a <see cref="FormatException"/> for what is neither.</param>
    public static int CompareDepth(float depth, int needle, string asked)
    {
        string[] ends = asked.Split('-');
        (float least, float most) = ends.Length switch
        {
            1 => (Number(asked) - Tolerance, Number(asked) + Tolerance),
            2 => (Number(ends[0]), Number(ends[1])),
            _ => throw new FormatException(RangeFault),
        };
        return depth > most || depth >= Needles.Lengths[needle] ? 1 : depth < least ? -1 : 0;
    }

    public const string RangeFault = "深度范围格式错误";

    /// <summary>None for an angle beyond a right one.</summary>
    public static NeedleType? TypeOf(float angle) => angle switch
    {
        < 0 or > Upright => null,
        <= MostFlat => NeedleType.Flat,
        < LeastDirect => NeedleType.Oblique,
        _ => NeedleType.Direct,
    };

    /// <param name="asked">Numbers of types, parted by commas.</param>
    public static bool IsType(NeedleType type, string? asked) => (asked ?? "").Split(',').Contains($"{(int)type}");

    /// <param name="method">How a point is needled; further sentences warn.</param>
    public static bool NamesDirection(string method) => method.Split('。')[0].Contains('向');

    /// <summary>Whether a needle leans to another side than the right one, which must lean itself.</summary>
    /// <param name="needle">The way out along it.</param>
    /// <param name="right">The same of the point's own needle.</param>
    /// <param name="skin">The way out of the skin.</param>
    public static bool IsOpposite(Vector3 needle, Vector3 right, Vector3 skin)
    {
        (Vector3 side, Vector3 rightSide) = (needle - (skin * Vector3.Dot(needle, skin)), right - (skin * Vector3.Dot(right, skin)));
        return rightSide.Length() > LeastLean && Vector3.Dot(Vector3.Normalize(side), Vector3.Normalize(rightSide)) < Aside;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
