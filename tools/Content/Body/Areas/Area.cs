using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A spot on the surface of one or several parts.</summary>
public sealed class Area
{
    /// <summary>How far pick meshes lie above the part, in millimetres.</summary>
    private const float Lift = 0.4f;

    /// <summary>The same point of a border, found from both sides of a seam, differs by less.</summary>
    private const float Exact = 0.02f;
    private readonly List<Surface> pieces = [];

    /// <param name="shape">The spot is what lies in it.</param>
    /// <param name="parts">Parts on which it may lie.</param>
    public Area(Shape shape, IEnumerable<Surface> parts)
    {
        Shape = shape;
        foreach (Surface part in parts)
        {
            (Surface inside, _) = SurfaceCut.Along(Near(part, shape), shape.At, part.Key);
            if (inside.Triangles.Count > 0)
            {
                pieces.Add(inside);
                Parts.Add(part);
            }
        }
    }

    public Shape Shape { get; }

    /// <summary>The parts on which it does lie.</summary>
    public List<Surface> Parts { get; } = [];

    /// <summary>The same surface a little lifted, for taps.</summary>
    public Surface PickMesh(string key)
    {
        var mesh = new Surface(key);
        pieces.ForEach(mesh.Join);
        mesh.Points = [.. mesh.Points.Zip(mesh.Normals, (point, normal) => point + (normal * Lift))];
        return mesh;
    }

    /// <summary>A thin frame along the border.</summary>
    public Surface Frame(string key)
    {
        Surface mesh = PickMesh(key);
        mesh.Points = [.. mesh.Points.Select(point => Vector3.Round(point / Exact) * Exact)];
        mesh.Sew();
        return AreaFrame.Around(mesh, key);
    }

    /// <summary>The triangles of a part that reach into the shape's ball; most of a large bone lies far away.</summary>
    private static Surface Near(Surface part, Shape shape)
    {
        var near = new Surface(part.Key);
        var places = new Dictionary<int, int>();
        for (int i = 0; i < part.Triangles.Count; i += 3)
        {
            (Vector3 middle, float radius) = TriangleShares.Ball(
                part.Points[part.Triangles[i]], part.Points[part.Triangles[i + 1]], part.Points[part.Triangles[i + 2]]);
            for (int corner = i; corner < i + 3 && Vector3.Distance(middle, shape.Centre) < shape.Reach + radius; corner++)
            {
                int point = part.Triangles[corner];
                if (places.TryAdd(point, near.Points.Count))
                {
                    near.Points.Add(part.Points[point]);
                    near.Normals.Add(part.Normals[point]);
                }

                near.Triangles.Add(places[point]);
            }
        }

        return near;
    }
}
