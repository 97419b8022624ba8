using System.Globalization;
using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>
/// What the finished body tells about acupoints: where each lies, from where it is seen best, and what the needle passes.
/// The database is written from it.
/// </summary>
public sealed class PointSurroundings(BodyKit body)
{
    private const string Header = "ball\tx\ty\tz\tyaw\tpitch\tmuscle\tnerve\tvein\tartery\tbone";

    /// <summary>How deep a needle goes, and how near to it a part counts.</summary>
    private const float Depth = 25;
    private const float FarBone = 30;
    private const float FarVessel = 14;
    private const float FarMuscle = 6;

    /// <summary>Degrees between the needle and the line of sight.</summary>
    private const float Aslant = 32;
    private const float MostAslant = 75;
    private const int TurnStep = 15;

    /// <summary>What is seen lies so high above the skin; farther than an arm nothing of the body is in the way.</summary>
    private const float BallHeight = 4;
    private const float NeedleEnd = 48;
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
    public void Add(IEnumerable<AcuPoint> points) => lines.AddRange(Spots(points).AsParallel().AsOrdered().Select(spot => Line(spot.Ball, spot.Place)));

    /// <summary>Points on something that stands alone and is seen from the front.</summary>
    public void AddPlain(IEnumerable<AcuPoint> points) => lines.AddRange(Spots(points).Select(spot => $"{Start(spot.Ball, spot.Place)}\t0\t0\t\t\t\t\t"));

    public void Write() => File.WriteAllLines(PathIn(body.Root), lines);

    private static IEnumerable<(string Ball, SurfacePoint Place)> Spots(IEnumerable<AcuPoint> points) =>
        points.Where(point => point.Side != 'r').SelectMany(point => point.Spots).DistinctBy(spot => spot.Ball);

    private static string Start(string ball, SurfacePoint place) => string.Create(
        CultureInfo.InvariantCulture, $"{ball}\t{place.Place.X / 1000:0.0000}\t{place.Place.Y / 1000:0.0000}\t{place.Place.Z / 1000:0.0000}");

    private string Line(string ball, SurfacePoint place)
    {
        (int yaw, int pitch) = View(place);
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
               let distance = part.Part.Points.Min(point => ToNeedle(point, place))
               where distance < reach
               orderby distance
               select part.Part.Key;
    }

    private static float ToNeedle(Vector3 point, SurfacePoint place)
    {
        float along = Math.Clamp(Vector3.Dot(place.Place - point, place.Normal), 0, Depth);
        return Vector3.Distance(point, place.Place - (place.Normal * along));
    }

    /// <summary>
    /// Degrees by which the body turns, and tilts towards the viewer, until the point is seen a little aslant, so that its needle shows; as
    /// upright as the way to the eye is free.
    /// </summary>
    private (int Yaw, int Pitch) View(SurfacePoint place)
    {
        var sides = (from pitch in Enumerable.Range(-5, 11).Select(step => step * TurnStep)
                     from yaw in Enumerable.Range(-11, 24).Select(step => step * TurnStep)
                     let aslant = MathF.Acos(Math.Clamp(Vector3.Dot(Away(yaw, pitch), place.Normal), -1, 1)) * 180 / MathF.PI
                     where aslant < MostAslant
                     orderby MathF.Abs(aslant - Aslant) + (MathF.Abs(pitch) / 2f) + (MathF.Abs(yaw) / 20f)
                     select (yaw, pitch)).ToArray();
        return sides.Where(side => IsFree(place, side, Wide))
            .Concat(sides.Where(side => IsFree(place, side, Narrow)))
            .DefaultIfEmpty(sides[0])
            .First();
    }

    /// <summary>From the body towards the viewer.</summary>
    private static Vector3 Away(int yaw, int pitch)
    {
        (float sine, float cosine) = MathF.SinCos(-yaw * MathF.PI / 180);
        (float up, float level) = MathF.SinCos(pitch * MathF.PI / 180);
        return new Vector3(sine * level, up, cosine * level);
    }

    /// <summary>Both the point and the outer end of its needle are seen.</summary>
    /// <param name="wide">How far the skin has to stay away from the line of sight, as a share of the way.</param>
    private bool IsFree(SurfacePoint place, (int Yaw, int Pitch) side, float wide)
    {
        Vector3 away = Away(side.Yaw, side.Pitch);
        return Array.TrueForAll([BallHeight, NeedleEnd], height => IsFree(place.Place + (place.Normal * height), away, wide));
    }

    private bool IsFree(Vector3 from, Vector3 away, float wide)
    {
        const float farthest = 80;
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
