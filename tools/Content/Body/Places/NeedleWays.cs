using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// How needles stand in their points: as flat, as deep and towards where the point's text tells. Within that they lean as little as
/// lets them pass bones, organs and arteries, with their handles off the skin.
/// </summary>
public sealed class NeedleWays(BodyKit body)
{
    /// <summary>Millimetres.</summary>
    private const float Cun = 25;

    /// <summary>How far a needle sticks out of the skin.</summary>
    public const float Outside = 48;

    /// <summary>Degrees to the skin, by <see cref="NeedleAngle"/>: the usual ones, and those that are still called so.</summary>
    private static readonly (float Usual, float Least, float Most)[] degrees = [(15, 8, 30), (50, 46, 59), (90, 62, 90)];

    /// <summary>A needle that only goes "a little" somewhere.</summary>
    private const float Nearly = 75;

    private const float MostLean = 28;
    private const float LeanStep = 4;
    private const int LeanSides = 12;

    /// <summary>The angle that a text names first is left only for a reason, worth so many degrees.</summary>
    private const float OtherAngle = 30;

    /// <summary>Millimetres of bone that a degree is worth.</summary>
    private const float LeanCost = 0.05f;

    /// <summary>Millimetres of bone that a needle is worth whose tip goes up where the text says "a little down", and how far down is enough.</summary>
    private const float AgainstCost = 1000;
    private const float Along = 0.08f;

    /// <summary>From here on a handle has to stay so far off the skin.</summary>
    private const float HandleStart = 10;
    private const float HandleRoom = 2;
    private const float Step = 1.5f;
    private const float Reach = 30;

    /// <summary>Wrinkles and edges nearer than this don't turn a needle.</summary>
    private const float Around = 6;

    /// <summary>Nearer to the midline a point has no side.</summary>
    private const float Midline = 0.5f;

    /// <summary>Where head, trunk and limbs part.</summary>
    private const float Chin = 1480;
    private const float Groin = 880;
    private const float Armpit = 185;

    /// <summary>The bowel makes way for a needle.</summary>
    private static readonly string[] soft = ["XiaoChang", "JieChang"];

    /// <summary>Ways over the right side of the body, by the words of the texts; several words add up.</summary>
    private static readonly Dictionary<char, Vector3> compass = new()
    {
        ['上'] = Vector3.UnitY, ['下'] = -Vector3.UnitY, ['外'] = Vector3.UnitX, ['内'] = -Vector3.UnitX, ['前'] = Vector3.UnitZ, ['后'] = -Vector3.UnitZ,
    };

    /// <summary>The same for words that name a part of the body.</summary>
    private static readonly Dictionary<string, string> named = new() { ["内上方"] = "内上", ["脊柱"] = "内", ["尾骨前面"] = "上" };

    /// <summary>What needles are pointed at, on the right side of the body.</summary>
    private static readonly Dictionary<string, Vector3> aims = new()
    {
        ["下颌"] = new(0, 1500, 70), ["鼻尖"] = new(0, 1558, 128), ["舌根"] = new(0, 1500, 30), ["颊车"] = new(60, 1513, 27), ["地仓"] = new(35, 1518, 97), ["掌中"] = new(348, 789, -5),
        ["膝中"] = new(100, 467, 0),
    };

    private readonly SurfaceSearch skin = new(body.SkinOf(BodyShape.Man).Where(part => !IsEye(part)));

    private readonly SurfaceSearch inside = new(
    [
        .. body.System("bone"), .. body.System("organ").Where(part => !soft.Any(part.Key.StartsWith)), .. body.System("artery"), .. body.System("skin").Where(IsEye),
    ]);

    /// <summary>Millimetres of the needle below the skin: the least depth that treats.</summary>
    public static float Depth(Needling needling) => Needling.Cun(needling.Least) * Cun;

    /// <summary>The way out along the needle of a point on the man's skin.</summary>
    public Vector3 Out(Needling needling, SurfacePoint at)
    {
        Vector3 up = Level(at);
        NeedleAngle[] allowed = needling.Angles.Length > 0 ? needling.Angles : [NeedleAngle.Upright];
        IEnumerable<(Vector3 Way, float Lean)> usual = needling.Angles.Except([needling.First ?? NeedleAngle.Upright])
            .Select(angle => (Usual(needling with { First = angle }, at.Place, up), OtherAngle))
            .Prepend((Usual(needling, at.Place, up), 0));
        return usual.SelectMany(start => Leaning(start.Way, Side(at.Place) == 0).Select(way => (way.Out, Lean: way.Lean + start.Lean)))
            .Where(way => way.Lean == 0 || allowed.Any(angle => IsCalled(angle, Slope(way.Out, up))))
            .MinBy(way => Fault(at.Place, way.Out, Depth(needling)) + (way.Lean * LeanCost) + (Against(needling, at.Place, way.Out) * AgainstCost)).Out;
    }

    /// <summary>How far the tip goes against a text that leads it a little somewhere: up or down in the body, not only along a steep skin.</summary>
    private static float Against(Needling needling, Vector3 place, Vector3 way) =>
        needling.Slightly.Sum(word => MathF.Max(0, Vector3.Dot(way, compass[word] * Mirror(place)) + Along));

    private static bool IsEye(Surface part) => part.Key.StartsWith("PF_Eyes", StringComparison.Ordinal);

    private static float Side(Vector3 place) => MathF.Abs(place.X) < Midline ? 0 : MathF.Sign(place.X);

    /// <summary>The compass is that of the right side.</summary>
    private static Vector3 Mirror(Vector3 place) => new(Side(place) < 0 ? -1 : 1, 1, 1);

    private static bool IsCalled(NeedleAngle angle, float slope) => degrees[(int)angle] is var (_, least, most) && slope >= least && slope <= most;

    private static float Slope(Vector3 way, Vector3 up) => Angles.Degrees(MathF.Asin(Math.Clamp(Vector3.Dot(way, up), -1, 1)));

    private static Vector3 Usual(Needling needling, Vector3 place, Vector3 up)
    {
        if (needling.First == NeedleAngle.Upright || (needling.First is null && needling.Towards.Length == 0))
        {
            return up;
        }

        Vector3 way = Way(needling.Towards, place, up);
        Vector3 along = Vector3.Normalize(way - (up * Vector3.Dot(way, up)));
        (float sine, float cosine) = MathF.SinCos(Angles.Radians(needling.First is { } angle ? degrees[(int)angle].Usual : Nearly));
        return (up * sine) - (along * cosine);
    }

    /// <summary>Where the tip goes.</summary>
    private static Vector3 Way(string towards, Vector3 place, Vector3 up)
    {
        if (aims.TryGetValue(towards, out Vector3 aim))
        {
            return (aim * Mirror(place)) - place;
        }

        return towards.Length == 0
            ? Unsaid(place, up, Side(place))
            : named.GetValueOrDefault(towards, towards).Aggregate(Vector3.Zero, (sum, word) => sum + compass[word]) * Mirror(place);
    }

    /// <summary>
    /// Where the text leaves it open: over the head from the face to the nape, around the trunk towards the spine as ribs run, and up the limbs.
    /// </summary>
    private static Vector3 Unsaid(Vector3 place, Vector3 up, float side)
    {
        if (place.Y > Chin)
        {
            return Vector3.Cross(up, Vector3.UnitX) - (Vector3.UnitZ * MathF.Abs(up.X));
        }

        bool isOfTrunk = place.Y > Groin && MathF.Abs(place.X) < Armpit;
        return !isOfTrunk ? Vector3.UnitY : side == 0 ? -Vector3.UnitY : Vector3.Cross(Vector3.UnitY, up) * side;
    }

    /// <summary>A way and those around it. On the midline a needle leans to neither side.</summary>
    private static IEnumerable<(Vector3 Out, float Lean)> Leaning(Vector3 way, bool isMiddle)
    {
        Vector3 across = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY));
        yield return (way, 0);
        for (float lean = LeanStep; lean <= MostLean; lean += LeanStep)
        {
            for (int i = 0; i < LeanSides; i++)
            {
                Vector3 axis = Vector3.Transform(across, Quaternion.CreateFromAxisAngle(way, i * MathF.Tau / LeanSides));
                Vector3 leaning = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(axis, Angles.Radians(lean)));
                if (!isMiddle || MathF.Abs(leaning.X) < 0.01f)
                {
                    yield return (leaning, lean);
                }
            }
        }
    }

    /// <summary>The way out of the skin around a point.</summary>
    private Vector3 Level(SurfacePoint at)
    {
        Quaternion turn = Angles.Between(Vector3.UnitY, at.Normal);
        Vector3 sum = at.Normal;
        for (int i = 0; i < LeanSides; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / LeanSides);
            sum += skin.Nearest(at.Place + Vector3.Transform(new Vector3(cosine, 0, sine) * Around, turn))!.Value.Normal;
        }

        return Vector3.Normalize(Side(at.Place) == 0 ? sum with { X = 0 } : sum);
    }

    /// <summary>Millimetres by which the tip is in something hard, and the handle too near to the skin.</summary>
    private float Fault(Vector3 place, Vector3 way, float depth)
    {
        float within = 0;
        for (float deep = Step; deep < depth + Step; deep += Step)
        {
            Vector3 at = place - (way * MathF.Min(deep, depth));
            within = MathF.Max(within, -(inside.Nearest(at, Reach)?.Above(at) ?? 0));
        }

        float near = 0;
        for (float high = HandleStart; high <= Outside; high += 2 * Step)
        {
            Vector3 at = place + (way * high);
            near = MathF.Max(near, HandleRoom - (skin.Nearest(at, Reach)?.Above(at) ?? Reach));
        }

        return within + near;
    }
}
