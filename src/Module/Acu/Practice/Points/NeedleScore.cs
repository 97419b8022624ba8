using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>How a needle stands on the skin. The number is what questions name it by.</summary>
public enum NeedleType
{
    Flat = 0,
    Oblique = 1,
    Direct = 2,
}

/// <summary>What a question on needling asks for, apart from the point itself.</summary>
internal static partial class NeedleScore
{
    public const float Upright = 90;

    /// <summary>Each of the four things that are judged: the point, the needle, its depth and its angle.</summary>
    public const int Part = 25;

    /// <summary>A right answer has more.</summary>
    public const int Fail = 59;

    private const float Tolerance = 0.05f;
    private const float LeastDirect = 60;
    private const float MostFlat = 45;

    /// <summary>On the left side of the body.</summary>
    private static readonly Dictionary<char, Vector3> compass = new()
    {
        ['上'] = Vector3.UnitY, ['下'] = -Vector3.UnitY, ['外'] = -Vector3.UnitX, ['内'] = Vector3.UnitX, ['前'] = Vector3.UnitZ, ['后'] = -Vector3.UnitZ,
    };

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

    /// <summary>Where a point's text lets the tip go, in the space of the body; empty where it leaves that open.</summary>
    /// <param name="method">How the point is needled; further sentences warn.</param>
    /// <param name="isRight">The point lies on the right side.</param>
    public static Vector3[] Directions(string method, bool isRight) =>
    [
        .. Direction().Matches(method.Split('。')[0]).Select(found => found.Groups[2].Value.Replace("脊柱", "内")
            .Aggregate(Vector3.Zero, (sum, word) => sum + compass[word]) * new Vector3(isRight ? -1 : 1, 1, 1) * (found.Groups[1].Success ? -1 : 1)),
    ];

    /// <summary>An eye that is pushed aside must not be followed.</summary>
    [GeneratedRegex("(眼球)?向([上下内外前后]+|脊柱)")]
    private static partial Regex Direction();

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
