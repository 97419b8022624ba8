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

    /// <summary>The sine of eight degrees, by which a hand errs.</summary>
    private const float Slight = 0.14f;

    /// <summary>On the left side of the body.</summary>
    private static readonly Dictionary<char, Vector3> compass = new()
    {
        ['上'] = Vector3.UnitY, ['下'] = -Vector3.UnitY, ['外'] = -Vector3.UnitX, ['内'] = Vector3.UnitX, ['前'] = Vector3.UnitZ, ['后'] = -Vector3.UnitZ,
    };

    /// <summary>The same for words that name a part of the body.</summary>
    private static readonly Dictionary<string, string> named = new() { ["脊柱"] = "内", ["舌根"] = "上", ["鼻尖"] = "前", ["膝中"] = "外", ["尾骨前面"] = "上" };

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

    /// <summary>
    /// Whether a needle leans the other way than its point's text names, at the chest towards the lung. "向下或向外" leaves the choice,
    /// "针尖微向下，向鼻尖方向" asks for both.
    /// </summary>
    /// <param name="method">How the point is needled; further sentences warn.</param>
    /// <param name="isRight">The point lies on the right side.</param>
    /// <param name="needle">The way out along the needle, in the space of the body.</param>
    /// <param name="skin">The way out of the skin there.</param>
    public static bool LeansAgainst(string method, bool isRight, Vector3 needle, Vector3 skin)
    {
        Vector3 along = needle - (skin * Vector3.Dot(needle, skin));
        return method.Split('。')[0].Split('，').Select(clause => Ways(Direction(), clause, isRight))
            .Any(ways => ways.Length > 0 && Array.TrueForAll(ways, way => Vector3.Dot(along, way) > 0));
    }

    /// <summary>
    /// Whether a needle goes into the eye that its text has pushed aside. Upright on the skin, or straight back, it keeps to the orbit's
    /// edge; from there hardly any lean towards the eye is safe, also one that still counts as upright.
    /// </summary>
    public static bool HurtsEye(string method, bool isRight, Vector3 needle, Vector3 skin) =>
        Ways(Eye(), method, isRight).Any(eye => -Vector3.Dot(needle, eye) > MathF.Max(-Vector3.Dot(skin, eye), 0) + Slight);

    private static Vector3[] Ways(Regex words, string method, bool isRight) =>
    [
        .. words.Matches(method.Split('。')[0]).Select(found => found.Groups[1].Value)
            .Select(way => named.GetValueOrDefault(way, way).Aggregate(Vector3.Zero, (sum, word) => sum + compass[word]) * new Vector3(isRight ? -1 : 1, 1, 1)),
    ];

    /// <summary>Where the tip goes, not the eye.</summary>
    [GeneratedRegex("(?:(?<!眼球)向|紧靠)([上下内外前后]+|脊柱|舌根|鼻尖|膝中|尾骨前面)")]
    private static partial Regex Direction();

    [GeneratedRegex("眼球向([上下内外]+)")]
    private static partial Regex Eye();

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
