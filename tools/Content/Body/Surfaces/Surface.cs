using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Triangles on their way to become a part. The front is the side that cross(b - a, c - a) points to.</summary>
public sealed class Surface(string key)
{
    public string Key { get; } = key;

    public List<Vector3> Points { get; set; } = [];

    public List<Vector3> Normals { get; set; } = [];

    public List<int> Triangles { get; set; } = [];

    /// <summary>Empty, or along and across the fibres of a muscle.</summary>
    public List<Vector2> Uvs { get; set; } = [];

    /// <summary>Empty, or a colour for each point.</summary>
    public List<uint> Colours { get; set; } = [];

    /// <summary>Where in <see cref="Triangles"/> a second piece begins, and its colour; none for most parts.</summary>
    public (int Start, string Colour)? Patch { get; set; }

    public void Add(int a, int b, int c)
    {
        Triangles.Add(a);
        Triangles.Add(b);
        Triangles.Add(c);
    }

    /// <summary>The same shape on the other side of the body.</summary>
    public Surface Mirrored(string otherKey)
    {
        var other = new Surface(otherKey)
        {
            Points = [.. Points.Select(point => point with { X = -point.X })],
            Normals = [.. Normals.Select(normal => normal with { X = -normal.X })],
            Uvs = [.. Uvs],
            Colours = [.. Colours],
            Patch = Patch,
        };
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            other.Add(Triangles[i], Triangles[i + 2], Triangles[i + 1]);
        }

        return other;
    }

    /// <summary>Adds another surface, which stays a closed one of its own.</summary>
    public void Join(Surface other)
    {
        int before = Points.Count;
        Points.AddRange(other.Points);
        Normals.AddRange(other.Normals);
        Uvs.AddRange(other.Uvs);
        Colours.AddRange(other.Colours);
        Triangles.AddRange(other.Triangles.Select(corner => corner + before));
    }

    /// <summary>Uses one point wherever several lie in exactly the same place.</summary>
    public void Sew()
    {
        var first = new Dictionary<Vector3, int>();
        Triangles = [.. Triangles.Select(corner => first.TryGetValue(Points[corner], out int known) ? known : first[Points[corner]] = corner)];
    }

    /// <summary>Brings the border of a half surface exactly to x = 0.</summary>
    public void SnapToMidline()
    {
        for (int i = 0; i < Points.Count; i++)
        {
            Points[i] = MathF.Abs(Points[i].X) < 0.05f ? Points[i] with { X = 0 } : Points[i];
        }
    }

    /// <summary>A half surface and its mirror image as one, sewn together where they meet.</summary>
    public Surface WithMirrorImage()
    {
        Surface whole = Renamed(Key);
        Surface other = Mirrored(Key);
        whole.Points = [.. Points];
        whole.Normals = [.. Normals.Select((normal, i) => Points[i].X == 0 ? Direction(normal with { X = 0 }) : normal)];
        int[] places = new int[Points.Count];
        for (int i = 0; i < places.Length; i++)
        {
            places[i] = Points[i].X == 0 ? i : whole.Points.Count;
            if (places[i] != i)
            {
                whole.Points.Add(other.Points[i]);
                whole.Normals.Add(other.Normals[i]);
            }
        }

        whole.Triangles = [.. Triangles, .. other.Triangles.Select(corner => places[corner])];
        return whole;
    }

    /// <summary>The surface itself, or a right and a left one if its key stands for a pair.</summary>
    public Surface[] Sides(PartNames names)
    {
        string right = PartNames.Side(Key, "R");
        return names.IsPair(Key) ? [Renamed(right), Mirrored(PartNames.Side(Key, "L"))] : [this];
    }

    public Surface Renamed(string otherKey) => new(otherKey)
    {
        Points = Points,
        Normals = Normals,
        Triangles = Triangles,
        Uvs = Uvs,
        Colours = Colours,
        Patch = Patch,
    };

    /// <summary>Drops everything that does not hang together with most of the surface.</summary>
    public void KeepLargestPiece()
    {
        int[] pieces = PieceOfTriangles();
        int largest = pieces.CountBy(piece => piece).MaxBy(piece => piece.Value).Key;
        Triangles = [.. Triangles.Where((_, i) => pieces[i / 3] == largest)];
    }

    /// <summary>Drops loose pieces that are much smaller than the largest.</summary>
    /// <param name="share">The least volume that stays, against that of the largest piece.</param>
    public void DropCrumbs(float share)
    {
        int[] pieces = PieceOfTriangles();
        var volumes = new Dictionary<int, float>();
        for (int i = 0; i < pieces.Length; i++)
        {
            volumes[pieces[i]] = volumes.GetValueOrDefault(pieces[i])
                + Vector3.Dot(Points[Triangles[3 * i]], Vector3.Cross(Points[Triangles[(3 * i) + 1]], Points[Triangles[(3 * i) + 2]]));
        }

        float least = volumes.Values.Max() * share;
        if (volumes.Values.Min() < least)
        {
            Triangles = [.. Triangles.Where((_, i) => volumes[pieces[i / 3]] >= least)];
        }
    }

    public void FindNormals()
    {
        var normals = new Vector3[Points.Count];
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            (int a, int b, int c) = (Triangles[i], Triangles[i + 1], Triangles[i + 2]);
            Vector3 normal = Vector3.Cross(Points[b] - Points[a], Points[c] - Points[a]);
            normals[a] += normal;
            normals[b] += normal;
            normals[c] += normal;
        }

        Normals = [.. normals.Select(Direction)];
    }

    /// <summary>The corners, and points between them where triangles are large.</summary>
    /// <param name="step">About the distance from point to point.</param>
    public IEnumerable<Vector3> Spread(float step)
    {
        foreach (Vector3 point in Points)
        {
            yield return point;
        }

        for (int i = 0; i < Triangles.Count; i += 3)
        {
            (Vector3 a, Vector3 b, Vector3 c) = (Points[Triangles[i]], Points[Triangles[i + 1]], Points[Triangles[i + 2]]);
            int parts = (int)(MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(c, a))) / step);
            for (int j = 0; j < parts; j++)
            {
                for (int k = 0; k + j < parts; k++)
                {
                    yield return a + ((b - a) * ((j + 0.33f) / parts)) + ((c - a) * ((k + 0.33f) / parts));
                }
            }
        }
    }

    /// <summary>The middle of the box around it.</summary>
    public Vector3 Centre() => (Points.Aggregate(Vector3.Min) + Points.Aggregate(Vector3.Max)) / 2;

    /// <summary>Of the box around it.</summary>
    public Vector3 Size() => Points.Aggregate(Vector3.Max) - Points.Aggregate(Vector3.Min);

    public float Volume()
    {
        float volume = 0;
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            volume += Vector3.Dot(Points[Triangles[i]], Vector3.Cross(Points[Triangles[i + 1]], Points[Triangles[i + 2]]));
        }

        return volume / 6;
    }

    public void TurnInsideOut()
    {
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            (Triangles[i + 1], Triangles[i + 2]) = (Triangles[i + 2], Triangles[i + 1]);
        }
    }

    public static Vector3 Direction(Vector3 way) => way.LengthSquared() > 1e-18f ? Vector3.Normalize(way) : Vector3.UnitY;

    /// <summary>For each triangle a number that it shares with all that hang together with it.</summary>
    private int[] PieceOfTriangles()
    {
        int[] leaders = [.. Enumerable.Range(0, Points.Count)];
        for (int i = 0; i < Triangles.Count; i += 3)
        {
            leaders[Leader(Triangles[i])] = Leader(Triangles[i + 1]);
            leaders[Leader(Triangles[i + 1])] = Leader(Triangles[i + 2]);
        }

        return [.. Enumerable.Range(0, Triangles.Count / 3).Select(triangle => Leader(Triangles[3 * triangle]))];

        int Leader(int point)
        {
            while (leaders[point] != point)
            {
                point = leaders[point] = leaders[leaders[point]];
            }

            return point;
        }
    }
}
