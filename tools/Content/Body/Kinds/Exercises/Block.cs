using System.Numerics;
using System.Text.Json.Nodes;

namespace Kelto.Content.Modelling;

/// <summary>A seat, a step, a wall or a post beside the figure, in millimetres.</summary>
public sealed record Block(Vector3 Low, Vector3 High)
{
    private const float Wall = 1000;
    private const float Seat = 450;
    private const float Post = 60;
    private const float WallHeight = 100;
    private const float PostWidth = 4;
    private const float Edge = 22;

    /// <summary>Where a rounded edge is divided, along a side of a cube; the middle is a flat face.</summary>
    private static readonly float[] steps = [-1, -0.6f, -0.25f, -1e-4f, 1e-4f, 0.25f, 0.6f, 1];

    /// <summary>The film shows them from the side: how wide they are follows from what they are.</summary>
    public static Block[] ReadAll(JsonNode film) => [.. ((film["body"]?["boxes"] ?? film["boxes"])?.AsArray() ?? []).Select(box =>
    {
        float[] side = [.. box!.AsArray().Select(edge => (float)edge!)];
        float width = side.Length > 4 ? side[4] * ExerciseFigure.Unit : side[3] > WallHeight && side[2] > PostWidth ? Wall : film["cords"] is not null && side[2] <= PostWidth ? Post : Seat;
        return new Block(
            new Vector3(-width / 2, side[1], side[0]) * Scale, new Vector3(width / 2, side[1] + side[3], side[0] + side[2]) * Scale);
    })];

    private static Vector3 Scale => new(1, ExerciseFigure.Unit, ExerciseFigure.Unit);

    /// <summary>How deep a point lies in it, measured towards the side where the figure is; 0 outside.</summary>
    public float Depth(Vector3 point, float figure)
    {
        if (point.X <= Low.X || point.X >= High.X || point.Y <= Low.Y || point.Y >= High.Y || point.Z <= Low.Z || point.Z >= High.Z)
        {
            return 0;
        }

        float fromFigure = Low.Z + High.Z > 2 * figure ? point.Z - Low.Z : High.Z - point.Z;
        return MathF.Min(fromFigure, MathF.Min(High.Y - point.Y, High.X - MathF.Abs(point.X)));
    }

    public Surface ToSurface(string name)
    {
        var surface = new Surface(name);
        Vector3 half = (High - Low) / 2;
        float edge = MathF.Min(Edge, 0.9f * MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        foreach (Vector3 axis in (Vector3[])[Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitY, -Vector3.UnitZ])
        {
            AddSide(surface, axis, half, edge);
        }

        return surface;
    }

    private void AddSide(Surface surface, Vector3 axis, Vector3 half, float edge)
    {
        Vector3 along = Vector3.Abs(new Vector3(axis.Z, axis.X, axis.Y));
        Vector3 across = Vector3.Cross(axis, along);
        int first = surface.Points.Count;
        foreach (float up in steps)
        {
            foreach (float aside in steps)
            {
                Vector3 way = axis + (along * up) + (across * aside);
                Vector3 normal = Vector3.Normalize(way);
                surface.Points.Add(((Low + High) / 2) + Vector3.CopySign(half - new Vector3(edge), way) + (normal * edge));
                surface.Normals.Add(normal);
            }
        }

        for (int i = 0; i < (steps.Length - 1) * steps.Length; i++)
        {
            if (i % steps.Length < steps.Length - 1)
            {
                int corner = first + i;
                surface.Add(corner, corner + steps.Length, corner + 1);
                surface.Add(corner + 1, corner + steps.Length, corner + steps.Length + 1);
            }
        }
    }
}
