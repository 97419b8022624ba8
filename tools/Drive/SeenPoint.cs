using System.Numerics;

namespace Kelto.Drive;

/// <summary>Where a finger would touch something of which only a part may show.</summary>
internal static class SeenPoint
{
    private const int Across = 25;

    /// <summary>The place nearest to the middle of all that shows. Places and sizes are pixels of the same kind.</summary>
    /// <param name="at">Tells the pixel for a share of the thing's width and height.</param>
    public static Vector2? Find(Func<Vector2, Vector2> at, Func<Vector2, bool> shows)
    {
        List<Vector2> seen = [.. Enumerable.Range(0, Across * Across)
            .Select(place => at(new Vector2(((place % Across) + 0.5f) / Across, ((place / Across) + 0.5f) / Across)))
            .Where(shows)];
        if (seen.Count == 0)
        {
            return null;
        }

        Vector2 middle = seen.Aggregate((sum, point) => sum + point) / seen.Count;
        return seen.MinBy(point => Vector2.DistanceSquared(point, middle));
    }
}
