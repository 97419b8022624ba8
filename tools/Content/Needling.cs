using System.Globalization;
using System.Text.RegularExpressions;

namespace Kelto.Content;

/// <summary>How a needle stands on the skin. The numbers are those of the practice's questions.</summary>
public enum NeedleAngle
{
    Flat = 0,
    Aslant = 1,
    Upright = 2,
}

/// <summary>How a point is needled, as the "method" of its table tells. Whoever needs angle, depth or direction of a needle reads it here.</summary>
/// <param name="Angles">All that are allowed, the flattest first; none where only a depth is told.</param>
/// <param name="First">The angle that the text begins with.</param>
/// <param name="Least">The depth in cun, as written; empty for points that are never needled, only warmed or bled.</param>
/// <param name="Most">The same for a single depth.</param>
/// <param name="Towards">Where the tip goes; empty where the text leaves it open.</param>
/// <param name="Slightly">Where it goes at least a little, as in "针尖微向下，向鼻尖方向斜刺" and "沿眶缘略向内上缓慢刺入".</param>
public sealed partial record Needling(NeedleAngle[] Angles, NeedleAngle? First, string Least, string Most, string Towards, string Slightly)
{
    private static readonly (string Word, NeedleAngle Angle)[] words =
        [("平刺", NeedleAngle.Flat), ("斜刺", NeedleAngle.Aslant), ("直刺", NeedleAngle.Upright)];

    /// <summary>As deep as a needle goes whose text tells no depth.</summary>
    private const string Shallow = "0.1";

    public bool IsNeedled => Least.Length > 0;

    public static Needling Read(string method)
    {
        var found = words.Select(word => (word.Angle, At: method.IndexOf(word.Word, StringComparison.Ordinal))).Where(word => word.At >= 0).ToArray();
        Match depth = DepthText().Match(method);
        string least = depth.Success ? depth.Groups[1].Value : method.Contains("毫针", StringComparison.Ordinal) ? Shallow : "";
        return new Needling(
            [.. found.Select(word => word.Angle)],
            found.Length == 0 ? null : found.MinBy(word => word.At).Angle,
            least,
            depth.Groups[2].Success ? depth.Groups[2].Value : least,
            DirectionText().Match(method).Groups[1].Value,
            SlightText().Match(method).Groups[1].Value);
    }

    /// <summary>The text with another depth.</summary>
    public static string WithDepth(string method, string least, string most) => DepthText().Replace(method, $"{least}～{most}寸", 1);

    /// <summary>Whether one depth holds for all that the text tells; else each angle or step has its own.</summary>
    public static bool HasOneDepth(string method) => DepthText().Count(method) == 1;

    public static float Cun(string depth) => float.Parse(depth, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"([\d.]+)(?:～([\d.]+))?寸")]
    private static partial Regex DepthText();

    [GeneratedRegex("(?:针尖微|略)向([上下内外前后]+)")]
    private static partial Regex SlightText();

    /// <summary>"向外斜刺", "向下颌方向缓慢刺入", "向下或向外斜刺": the last words before the needle, not those on an eye that is pushed away.</summary>
    [GeneratedRegex("(?:[向沿]|紧靠)(?:眶缘略向)?([^，向或]+?)(?:方向)?(?:或向[^，]+?)?(?:缓慢)?[直斜平透]?刺")]
    private static partial Regex DirectionText();
}
