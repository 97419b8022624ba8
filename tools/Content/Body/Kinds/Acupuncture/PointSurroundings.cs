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
    private const float LastPitch = 65;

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

    /// <summary>Degrees by which the body turns until the point looks at the viewer; if the body is in the way, from the side.</summary>
    private (int Yaw, int Pitch) View(SurfacePoint place)
    {
        int yaw = (int)MathF.Round(-MathF.Atan2(place.Normal.X, place.Normal.Z) * 180 / MathF.PI);
        int pitch = (int)Math.Clamp(MathF.Asin(Math.Clamp(place.Normal.Y, -1, 1)) * 180 / MathF.PI, -LastPitch, LastPitch);
        int[] turns = [0, 15, -15, 30, -30, 45, -45, 60, -60, 75, -75];
        var free = from up in new[] { 0, -25, 25 }
                   from turn in turns
                   where Math.Abs(pitch + up) <= LastPitch && IsFree(place, yaw + turn, pitch + up)
                   orderby Math.Abs(turn) + Math.Abs(up)
                   select (yaw + turn, pitch + up);
        return free.DefaultIfEmpty((yaw, pitch)).First();
    }

    private bool IsFree(SurfacePoint place, int yaw, int pitch)
    {
        (float sine, float cosine) = MathF.SinCos(-yaw * MathF.PI / 180);
        (float up, float level) = MathF.SinCos(pitch * MathF.PI / 180);
        var away = new Vector3(sine * level, up, cosine * level);
        for (float far = 12; far < 600; far += far < 100 ? 8 : 20)
        {
            Vector3 at = place.Place + (place.Normal * 4) + (away * far);
            if (skin.Nearest(at, 30) is { } near && near.Above(at) < 0)
            {
                return false;
            }
        }

        return true;
    }
}
