/*
 * Checks the needles in a template against the Chinese texts that describe them. Each ball tagged
 * acuqiu is matched by name with its text and with the sibling whose name adds _Zhen. Fault then
 * compares depth, angle, direction and distance from the lungs, and returns an empty string or the
 * first thing wrong. Positions are sums of a point's place and its child's place, so balls,
 * needles and skin corners share one space. The second test takes the points between ribs and
 * looks which skin part is nearest.
 */
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Needles on the body against the texts that stand beside them.</summary>
public sealed class NeedleTests : IDisposable
{
    /// <summary>Metres.</summary>
    private const float Cun = 0.025f;
    /// <summary>
    /// Slack for the depth: "0.5～1寸" accepts from 0.0125 - 0.002 to 0.025 + 0.004 metres.
    /// </summary>
    private const float BallHeight = 0.002f;
    private readonly World world = new();

    /// <summary>
    /// Outward is -X and inward +X, which can hold for one half of the body only; balls ending in
    /// _R are left out of the test.
    /// </summary>
    private static readonly Dictionary<string, Vector3> directions = new()
    {
        ["向上"] = Vector3.UnitY, ["向下"] = -Vector3.UnitY, ["向外"] = -Vector3.UnitX, ["向内"] = Vector3.UnitX, ["向脊柱"] = Vector3.UnitX, ["向后"] = -Vector3.UnitZ,
    };

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("PEWA_ZhengJiu", 400)]
    [InlineData("DongShiQiXue", 10)]
    public void Each_needle_stands_as_its_text_says(string template, int count)
    {
        using var content = new ContentCopy();
        // A ball may have several rows; the first one counts, as a repeated key would make
        // ToDictionary throw.
        Dictionary<string, string> texts = ContentRows.Read(static row => (row.Text(0), row.Text(1)), "select qiu, caozuo from acu_submodel")
            .DistinctBy(static row => row.Item1).ToDictionary();
        (Vector3 Place, Vector3 Normal)[] skin = [.. Read("integumentary_3").Children.Where(static part => part.Name.StartsWith("PF_") && !part.Name.Contains("PEWA")).SelectMany(Corners)];
        Vector3[] lungs = [.. Read("NeiZang").Children.Where(static part => part.Name is "Fei_L" or "Fei_R").SelectMany(Corners).Select(static corner => corner.Place)];
        // Without lung corners the last check in Fault would pass for every needle.
        Assert.NotEmpty(lungs);
        (TemplateNode Point, TemplateNode Ball)[] points =
        [
            .. from point in Read(template).Children
               from ball in point.Children
               where ball.Tag == "acuqiu" && !ball.Name.EndsWith("_R", StringComparison.Ordinal)
               select (point, ball),
        ];
        Assert.True(points.Length > count);
        // Fault only reads what it is given, so the balls can be judged in parallel. All faults
        // are gathered to show them in one message.
        string[] faults = [.. points.AsParallel().Select(at =>
        {
            string text = texts[at.Ball.Name];
            TemplateNode? needle = at.Point.Children.Find(part => part.Name == at.Ball.Name + "_Zhen");
            // A missing needle is a fault only if the text gives a depth in 寸.
            string fault = needle is null ? (text.Contains('寸') ? "has no needle" : "") : Fault(text, at.Point.Place.Position, at.Ball, needle, skin, lungs);
            return fault.Length > 0 ? $"{at.Ball.Name} {fault}: {text}" : "";
        }).Where(static fault => fault.Length > 0)];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    /// <summary>The arms hang before the armpits, and what should lie on the side of the chest easily ends up on them.</summary>
    [Fact]
    public void Points_between_ribs_lie_on_the_trunk()
    {
        using var content = new ContentCopy();
        HashSet<string> between = [.. ContentRows.Read(static row => row.Text(0), "select qiu from acu_submodel where dingwei like '%肋间隙%'")];
        TemplateNode[] skin = [.. Read("integumentary_3").Children.Where(static part => part.Name.StartsWith("PF_") && !part.Name.Contains("PEWA"))];
        // Compares the ball with the corners of each part, not with its faces, and keeps the name
        // of the part with the nearest corner.
        string[] found =
        [
            .. from point in Read("PEWA_ZhengJiu").Children
               from ball in point.Children
               where between.Contains(ball.Name)
               let at = point.Place.Position + ball.Place.Position
               select skin.MinBy(part => Corners(part).Min(corner => Vector3.Distance(corner.Place, at)))!.Name,
        ];
        Assert.True(found.Length > 20);
        Assert.All(found, static part => Assert.Matches("PF_(Xiong|Fu)Bu", part));
    }

    private static string Fault(string text, Vector3 parent, TemplateNode ball, TemplateNode needle, (Vector3 Place, Vector3 Normal)[] skin, Vector3[] lungs)
    {
        // "0.5～1寸" fills groups 1 and 3; "0.5寸" leaves group 3 empty, and the one number is then
        // both the lower and the upper bound.
        Match depth = Regex.Match(text, @"([\d.]+)(～([\d.]+))?寸");
        if (!depth.Success)
        {
            return "is needled";
        }

        Vector3 at = parent + ball.Place.Position;
        // The shaft runs along the needle's own -Y, so this is the unit direction in which it goes
        // in.
        Vector3 way = Vector3.Transform(-Vector3.UnitY, needle.Place.Rotation);
        // The lowest mesh point is the tip: with a smallest Y of -0.03 it lies 0.03 m along the
        // way from the needle's place.
        Vector3 tip = parent + needle.Place.Position - (way * needle.Mesh!.Positions.Min(static point => point.Y));
        float deep = Vector3.Distance(at, tip);
        float Number(int group) => float.Parse(depth.Groups[group].Value, CultureInfo.InvariantCulture) * Cun;
        if (deep < Number(1) - BallHeight || deep > Number(depth.Groups[3].Success ? 3 : 1) + (2 * BallHeight))
        {
            return $"goes in {deep} m";
        }

        (Vector3 Place, Vector3 Normal) nearest = skin.MinBy(corner => Vector3.Distance(corner.Place, at));
        // The nearest normal comes first, so the mean has something to work on even where no
        // corner lies within 9 mm.
        Vector3[] around = [nearest.Normal, .. skin.Where(corner => Vector3.Distance(corner.Place, at) < 0.009f).Select(static corner => corner.Normal)];
        Vector3 mean = around.Aggregate(static (sum, normal) => sum + normal) / around.Length;
        // Normals that point apart shorten their mean: two unit normals at a right angle give
        // about 0.71.
        if (mean.Length() < 0.8f)
        {
            return ""; // in a fold or on the tip of a toe no angle can be told
        }

        Vector3 level = Vector3.Normalize(mean);
        // Measured from the skin's surface: straight in gives 90 degrees, along the skin 0. The
        // clamp keeps rounding from turning Asin into NaN.
        float angle = Angles.Degrees(MathF.Asin(Math.Clamp(-Vector3.Dot(way, level), -1, 1)));
        // The ranges overlap, so 60 degrees passes as 直刺 and as 斜刺. A text that names several ways
        // is content with any of them.
        bool isRight = !Regex.IsMatch(text, "[直斜平]刺")
            || (text.Contains("直刺") && angle > 55) || (text.Contains("斜刺") && angle is > 35 and < 67) || (text.Contains("平刺") && angle < 38);
        if (!isRight)
        {
            return $"stands at {angle} degrees";
        }

        string? said = Regex.Match(text, "^[^直，]*?(向上|向下|向外|向脊柱|向后)[^，]*?[斜平]刺").Groups[1].Value;
        // Takes the part along the normal out of the way and compares what runs along the skin;
        // 0.3 allows about 72 degrees to either side.
        if (said.Length > 0 && Vector3.Dot(Vector3.Normalize(way + (level * Vector3.Dot(-way, level))), directions[said]) < 0.3f)
        {
            return $"goes {way}";
        }

        // Several characters may follow, as in 略向上外; each is looked up by itself and needs only a
        // positive share of the way.
        string slightly = Regex.Match(text, "(?:针尖微|略)向([上下内外后]+)").Groups[1].Value;
        if (slightly.Any(word => Vector3.Dot(way, directions[$"向{word}"]) <= 0))
        {
            return $"goes {way}";
        }

        if ((NeedleScore.TypeOf(angle) != NeedleType.Direct && NeedleScore.LeansAgainst(text, false, -way, level)) || NeedleScore.HurtsEye(text, false, -way, level))
        {
            return $"would be judged wrong in the practice: {way}";
        }

        // The projection is clamped to the stretch from the ball to the tip, so a lung corner
        // beyond the tip is measured from the tip.
        return lungs.Any(point => Vector3.Distance(point, at + (way * Math.Clamp(Vector3.Dot(point - at, way), 0, deep))) < 0.002f) ? "meets the lung" : "";
    }

    private static IEnumerable<(Vector3 Place, Vector3 Normal)> Corners(TemplateNode part) =>
        part.Mesh!.Positions.Zip(part.Mesh.Normals, (point, normal) => (point + part.Place.Position, normal));

    private TemplateNode Read(string key) =>
        TemplateReader.Read(key, File.ReadAllBytes(world.Folders.InPackage($"templates/{key}.glb"))).Root;
}
