using System.Globalization;
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// What the finished body tells about acupoints: where each lies, from where it is seen best, and what lies below it.
/// The database is written from it.
/// </summary>
public sealed class PointSurroundings(BodyKit body, NeedleWays needles)
{
    private const string Header = "ball\tx\ty\tz\tyaw\tpitch\tmuscle\tnerve\tvein\tartery\tbone";

    /// <summary>How far below a point is looked, and how near to that line a part counts.</summary>
    private const float Depth = 25;
    private const float FarBone = 30;
    private const float FarVessel = 14;
    private const float FarMuscle = 6;

    /// <summary>Degrees between the needle and the line of sight.</summary>
    private const float Aslant = 32;
    private const float MostAslant = 75;

    /// <summary>Nearer to the line of sight a needle is seen as a dot: the cosine of 25 degrees.</summary>
    private const float EndOn = 0.906f;
    private const int TurnStep = 15;

    /// <summary>Degrees that a view may stand off for a needle that shows.</summary>
    private const float BehindName = 30;

    /// <summary>What is seen lies so high above the skin; farther than an arm nothing of the body is in the way.</summary>
    private const float BallHeight = 4;

    /// <summary>The far end of a point's name, to its right, and how much nearer to the viewer that stands.</summary>
    private const float NameEnd = 40;
    private const float NameLift = 12;

    private const float Arm = 700;

    private const float Wide = 0.15f;
    private const float Narrow = 0.01f;
    private const float MostWide = 25;

    private static readonly (string System, float Reach)[] systems =
        [("muscle", FarMuscle), ("nerve", FarVessel), ("vein", FarVessel), ("artery", FarVessel), ("bone", FarBone)];

    private readonly SurfaceSearch skin = new(body.System("skin").Where(part => !part.Key.StartsWith("PF_PEWA", StringComparison.Ordinal)));

    private readonly (Surface Part, Vector3 Low, Vector3 High)[][] parts =
    [
        .. systems.Select(system => body.System(system.System).Select(part => (
            part, part.Points.Aggregate(Vector3.Min), part.Points.Aggregate(Vector3.Max))).ToArray()),
    ];

    public static string PathIn(string root) => Path.Combine(root, "artifacts/body/acupoints.tsv");

    private readonly List<string> lines = [Header];

    /// <summary>Points on the body.</summary>
    public void Add(IEnumerable<AcuPoint> points) => lines.AddRange(Spots(points).AsParallel().AsOrdered().Select(spot =>
        Line(spot.Ball, spot.Place, spot.Needling.IsNeedled ? needles.Out(spot.Needling, spot.Place) : spot.Place.Normal)));

    /// <summary>Points on something that stands alone and is seen from the front.</summary>
    public void AddPlain(IEnumerable<AcuPoint> points) => lines.AddRange(Spots(points).Select(spot => $"{Start(spot.Ball, spot.Place)}\t0\t0\t\t\t\t\t"));

    public void Write() => File.WriteAllLines(PathIn(body.Root), lines);

    private static IEnumerable<(string Ball, SurfacePoint Place, Needling Needling)> Spots(IEnumerable<AcuPoint> points) => points
        .Where(point => point.Side != 'r')
        .SelectMany(point => point.Spots.Select(spot => (spot.Ball, spot.Place, point.Needling)))
        .DistinctBy(spot => spot.Ball);

    private static string Start(string ball, SurfacePoint place) => string.Create(
        CultureInfo.InvariantCulture, $"{ball}\t{place.Place.X / 1000:0.0000}\t{place.Place.Y / 1000:0.0000}\t{place.Place.Z / 1000:0.0000}");

    private string Line(string ball, SurfacePoint place, Vector3 needle)
    {
        (int yaw, int pitch) = View(place, needle);
        IEnumerable<string> near = systems.Select((system, i) => string.Join(",", Near(parts[i], place, system.Reach)));
        return $"{Start(ball, place)}\t{yaw}\t{pitch}\t{string.Join('\t', near)}";
    }

    /// <summary>The nearest first.</summary>
    private static IEnumerable<string> Near((Surface Part, Vector3 Low, Vector3 High)[] parts, SurfacePoint place, float reach)
    {
        Vector3 tip = place.Place - (place.Normal * Depth);
        Vector3 low = Vector3.Min(place.Place, tip) - new Vector3(reach);
        Vector3 high = Vector3.Max(place.Place, tip) + new Vector3(reach);
        return from part in parts
               where part.Low.X < high.X && part.Low.Y < high.Y && part.Low.Z < high.Z && part.High.X > low.X && part.High.Y > low.Y && part.High.Z > low.Z
               let distance = part.Part.Points.Min(point => Below(point, place))
               where distance < reach
               orderby distance
               select part.Part.Key;
    }

    private static float Below(Vector3 point, SurfacePoint place)
    {
        float along = Math.Clamp(Vector3.Dot(place.Place - point, place.Normal), 0, Depth);
        return Vector3.Distance(point, place.Place - (place.Normal * along));
    }

    /// <summary>
    /// Degrees by which the body turns, and tilts towards the viewer, until the point is seen a little aslant, so that its needle shows; as
    /// upright as the way to the eye is free.
    /// </summary>
    /// <param name="needle">The way out along it.</param>
    private (int Yaw, int Pitch) View(SurfacePoint place, Vector3 needle)
    {
        var sides = (from pitch in Enumerable.Range(-6, 13).Select(step => step * TurnStep)
                     from yaw in Enumerable.Range(-11, 24).Select(step => step * TurnStep)
                     let aslant = MathF.Acos(Math.Clamp(Vector3.Dot(Away(yaw, pitch), place.Normal), -1, 1)) * 180 / MathF.PI
                     where aslant < MostAslant
                     orderby MathF.Abs(aslant - Aslant) + (MathF.Abs(pitch) / 2f) + (MathF.Abs(yaw) / 20f) + (IsUnderName(yaw, needle) ? BehindName : 0)
                     select (Side: (yaw, pitch), IsEndOn: Vector3.Dot(Away(yaw, pitch), needle) > EndOn)).ToArray();
        (int, int)[] clear = [.. sides.Where(view => !view.IsEndOn).Select(view => view.Side)];
        (Vector3 ball, Vector3 end) = (place.Place + (place.Normal * BallHeight), place.Place + (needle * NeedleWays.Outside));
        return clear.Where(side => IsFree(ball, side, Wide) && IsFree(end, side, Wide) && IsNameFree(ball, side))
            .Concat(clear.Where(side => IsFree(ball, side, Narrow) && IsFree(end, side, Narrow) && IsNameFree(ball, side)))
            .Concat(clear.Where(side => IsFree(ball, side, Narrow) && IsFree(end, side, Narrow)))
            .Concat(sides.Select(view => view.Side).Where(side => IsFree(ball, side, Narrow))) // the other leg may stand where the needle ends
            .DefaultIfEmpty(sides[0].Side)
            .First();
    }

    /// <summary>The name stands to the right of its point, and would hide a needle that sticks out there.</summary>
    private static bool IsUnderName(int yaw, Vector3 needle) => Vector3.Dot(needle, RightOf(yaw)) > 0.1f;

    private static Vector3 RightOf(int yaw) => Vector3.Cross(Away(yaw, 0), Vector3.UnitY);

    /// <summary>From the body towards the viewer.</summary>
    private static Vector3 Away(int yaw, int pitch)
    {
        (float sine, float cosine) = MathF.SinCos(-yaw * MathF.PI / 180);
        (float up, float level) = MathF.SinCos(pitch * MathF.PI / 180);
        return new Vector3(sine * level, up, cosine * level);
    }

    private bool IsNameFree(Vector3 ball, (int Yaw, int Pitch) side) =>
        IsFree(ball + (RightOf(side.Yaw) * NameEnd) + (Away(side.Yaw, side.Pitch) * NameLift), side, Narrow);

    /// <param name="wide">How far the skin has to stay away from the line of sight, as a share of the way.</param>
    private bool IsFree(Vector3 from, (int Yaw, int Pitch) side, float wide)
    {
        const float farthest = 80;
        Vector3 away = Away(side.Yaw, side.Pitch);
        for (float far = 0; far < Arm;)
        {
            Vector3 at = from + (away * far);
            float distance = skin.Nearest(at, farthest)?.Above(at) ?? farthest;
            if (distance < MathF.Min(wide * far, MostWide))
            {
                return false;
            }

            far += MathF.Max(distance / 2, 3);
        }

        return true;
    }
}
