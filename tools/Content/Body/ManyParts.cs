using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Cuts a body into more parts than it has, with the same triangles, for tests of speed.</summary>
public static class ManyParts
{
    public static List<Surface> Cut(IEnumerable<Surface> surfaces, int count)
    {
        var largest = new PriorityQueue<Surface, int>();
        foreach (Surface surface in surfaces)
        {
            largest.Enqueue(surface, -surface.Triangles.Count);
        }

        while (largest.Count < count)
        {
            Surface whole = largest.Dequeue();
            foreach (Surface half in Halves(whole))
            {
                largest.Enqueue(half, -half.Triangles.Count);
            }
        }

        return [.. largest.UnorderedItems.Select(item => item.Element).OrderBy(surface => surface.Key, StringComparer.Ordinal)];
    }

    /// <summary>Parts the triangles in the middle of the longest side.</summary>
    private static IEnumerable<Surface> Halves(Surface whole)
    {
        Vector3 size = whole.Points.Aggregate(Vector3.Max) - whole.Points.Aggregate(Vector3.Min);
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        float Place(int triangle) => whole.Points[whole.Triangles[triangle * 3]][axis];
        int[] sorted = [.. Enumerable.Range(0, whole.Triangles.Count / 3).OrderBy(Place)];
        yield return Piece(whole, whole.Key + "a", sorted[..(sorted.Length / 2)]);
        yield return Piece(whole, whole.Key + "b", sorted[(sorted.Length / 2)..]);
    }

    private static Surface Piece(Surface whole, string key, int[] triangles)
    {
        var piece = new Surface(key);
        var places = new Dictionary<int, int>();
        foreach (int corner in triangles.Order().SelectMany(triangle => whole.Triangles.GetRange(triangle * 3, 3)))
        {
            if (places.TryAdd(corner, piece.Points.Count))
            {
                piece.Points.Add(whole.Points[corner]);
                piece.Normals.Add(whole.Normals[corner]);
            }

            piece.Triangles.Add(places[corner]);
        }

        return piece;
    }
}
