using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Points of the body sorted into cells, so that those near a place are found quickly. Each carries a number.</summary>
public sealed class NearPoints
{
    private const float Cell = 12;
    private readonly Vector3 low;
    private readonly (int X, int Y, int Z) count;
    private readonly int[] starts;
    private readonly (Vector3 Point, int Number)[] points;

    public NearPoints(IReadOnlyCollection<(Vector3 Point, int Number)> all)
    {
        low = all.Aggregate(new Vector3(float.MaxValue), (least, item) => Vector3.Min(least, item.Point));
        Vector3 high = all.Aggregate(new Vector3(float.MinValue), (most, item) => Vector3.Max(most, item.Point));
        Vector3 cells = (high - low) / Cell;
        count = ((int)cells.X + 1, (int)cells.Y + 1, (int)cells.Z + 1);
        starts = new int[(count.X * count.Y * count.Z) + 1];
        foreach ((Vector3 point, _) in all)
        {
            starts[CellOf(point) + 1]++;
        }

        for (int i = 1; i < starts.Length; i++)
        {
            starts[i] += starts[i - 1];
        }

        int[] next = [.. starts];
        points = new (Vector3, int)[all.Count];
        foreach ((Vector3 Point, int Number) item in all)
        {
            points[next[CellOf(item.Point)]++] = item;
        }
    }

    /// <summary>One point for each grain of space and number.</summary>
    public static IEnumerable<(Vector3 Point, int Number)> Thinned(IEnumerable<(Vector3 Point, int Number)> points, float grain) => points.DistinctBy(item =>
        ((int)MathF.Floor(item.Point.X / grain), (int)MathF.Floor(item.Point.Y / grain), (int)MathF.Floor(item.Point.Z / grain), item.Number));

    /// <summary>How much a point counts: most the nearest, hardly those that lie as much farther as counts at all.</summary>
    public static float Nearness(float distance, float nearest, float farther)
    {
        float share = 1 - ((distance - nearest) / farther);
        return (share * share) + 1e-4f;
    }

    /// <summary>Calls with each point that lies at most that much farther away than the nearest one that counts.</summary>
    /// <param name="visit">Gets the number of a point, its distance, and that of the nearest.</param>
    /// <param name="counts">Says which points count; none for all.</param>
    public void Around(Vector3 place, float farther, Action<int, float, float> visit, Func<Vector3, int, bool>? counts = null) =>
        Around(place, Nearest(place, counts), farther, visit, counts);

    /// <summary>The same for whoever has asked for the nearest already.</summary>
    public void Around(Vector3 place, float nearest, float farther, Action<int, float, float> visit, Func<Vector3, int, bool>? counts = null)
    {
        float most = nearest + farther;
        foreach ((int first, int last) in Rows(place, most))
        {
            for (int i = first; i < last; i++)
            {
                (Vector3 point, int number) = points[i];
                float distance = Vector3.Distance(point, place);
                if (distance <= most && (counts is null || counts(point, number)))
                {
                    visit(number, distance, nearest);
                }
            }
        }
    }

    /// <summary>The distance to the nearest point that counts.</summary>
    public float Nearest(Vector3 place, Func<Vector3, int, bool>? counts = null)
    {
        for (float reach = Cell; ; reach *= 2)
        {
            float nearest = float.MaxValue;
            foreach ((int first, int last) in Rows(place, reach))
            {
                for (int i = first; i < last; i++)
                {
                    float distance = Vector3.DistanceSquared(points[i].Point, place);
                    if (distance < nearest && (counts is null || counts(points[i].Point, points[i].Number)))
                    {
                        nearest = distance;
                    }
                }
            }

            nearest = MathF.Sqrt(nearest);
            if (nearest <= reach)
            {
                return nearest;
            }

            if (reach > 2000)
            {
                return 0; // nothing counts
            }
        }
    }

    /// <summary>Where in the list the points of each row of cells lie that a ball touches.</summary>
    private IEnumerable<(int First, int Last)> Rows(Vector3 place, float reach)
    {
        Vector3 at = (place - low) / Cell;
        float radius = (reach / Cell) + 0.01f;
        for (int z = Math.Max(0, (int)(at.Z - radius)); z <= Math.Min(count.Z - 1, (int)(at.Z + radius)); z++)
        {
            for (int y = Math.Max(0, (int)(at.Y - radius)); y <= Math.Min(count.Y - 1, (int)(at.Y + radius)); y++)
            {
                float square = (radius * radius) - Squared(at.Y - Math.Clamp(at.Y, y, y + 1)) - Squared(at.Z - Math.Clamp(at.Z, z, z + 1));
                if (square >= 0)
                {
                    float half = MathF.Sqrt(square);
                    int row = ((z * count.Y) + y) * count.X;
                    yield return (starts[row + Math.Clamp((int)(at.X - half), 0, count.X - 1)], starts[row + Math.Clamp((int)(at.X + half), 0, count.X - 1) + 1]);
                }
            }
        }
    }

    private static float Squared(float value) => value * value;

    private int CellOf(Vector3 point)
    {
        Vector3 at = (point - low) / Cell;
        return ((((int)at.Z * count.Y) + (int)at.Y) * count.X) + (int)at.X;
    }
}
