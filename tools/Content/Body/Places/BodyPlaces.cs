using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Sets points and lines, which tables give only roughly, exactly on skin or bone of a figure.</summary>
/// <param name="surfaces">What they lie on, for the man.</param>
/// <param name="shape">The figure.</param>
public sealed class BodyPlaces(IEnumerable<Surface> surfaces, BodyShape shape)
{
    /// <summary>A point farther from the surface than this was written down wrongly.</summary>
    private const float Farthest = 50;

    /// <summary>What lies so close to the midline belongs on it, also where the skin has a furrow there.</summary>
    private const float Midline = 0.3f;
    private const int MidlineSteps = 4;
    private const float BesideMidline = 4;

    private readonly SurfaceSearch search = new(surfaces.Select(surface => Moved(surface, shape)));

    /// <param name="near">A point close to the surface, in the man's measures.</param>
    public SurfacePoint At(Vector3 near) => On(shape.At(near));

    /// <summary>A line through points that keeps to the surface between them.</summary>
    /// <param name="course">Points close to it, in the man's measures.</param>
    /// <param name="step">Millimetres between the points of the answer.</param>
    public SurfacePoint[] Line(Vector3[] course, float step)
    {
        var line = new List<SurfacePoint>();
        foreach ((Vector3 from, Vector3 to) in course.Select(shape.At).Zip(course.Skip(1).Select(shape.At)))
        {
            int count = Math.Max(1, (int)MathF.Ceiling(Vector3.Distance(from, to) / step));
            line.AddRange(Enumerable.Range(0, count).Select(i => On(Vector3.Lerp(from, to, (float)i / count))));
        }

        line.Add(At(course[^1]));
        return [.. line];
    }

    /// <summary>Stands an object on a place: its y points away from the surface, its origin lies at a height above it.</summary>
    /// <param name="height">Millimetres.</param>
    public static PlaceValues Standing(SurfacePoint place, float height) => new(
        (place.Place + (place.Normal * height)) / 1000, Angles.Between(Vector3.UnitY, place.Normal), Vector3.One);

    private static Surface Moved(Surface surface, BodyShape shape)
    {
        Surface moved = surface.Renamed(surface.Key);
        moved.Points = [.. surface.Points.Select(shape.At)];
        moved.FindNormals();
        return moved;
    }

    private SurfacePoint On(Vector3 point)
    {
        SurfacePoint found = Nearest(point);
        if (MathF.Abs(point.X) >= Midline)
        {
            return found;
        }

        for (int i = 0; i < MidlineSteps; i++)
        {
            found = Nearest(found.Place with { X = 0 });
        }

        Vector3 beside = Nearest(found.Place with { X = BesideMidline }).Normal; // where both halves meet, each has an edge that looks at the other
        return found with { Normal = Vector3.Normalize(beside with { X = 0 }) };
    }

    private SurfacePoint Nearest(Vector3 point) => search.Nearest(point, Farthest)
        ?? throw new InvalidDataException($"no surface lies near {point.X:0} {point.Y:0} {point.Z:0}");
}
