using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Says how a picture lies on a cut face.</summary>
public abstract class UvMapper : Component
{
    /// <summary>One place in the picture for each point, and the direction in which the picture runs to the right.</summary>
    public Vector2[] Map(IReadOnlyList<Vector3> points, Vector3 normal, out Vector3 tangent)
    {
        Vector3 across = Vector3.Cross(normal, Vector3.UnitY);
        across = across.LengthSquared() > 1e-12f ? across : Vector3.Cross(normal, Vector3.UnitZ);
        Vector3 right = tangent = Vector3.Normalize(across);
        var up = Vector3.Normalize(Vector3.Cross(right, normal));
        Vector2[] flat = [.. points.Select(point => new Vector2(Vector3.Dot(point, right), Vector3.Dot(point, up)))];
        Vector2 min = flat.Aggregate(new Vector2(float.MaxValue), Vector2.Min);
        Vector2 max = flat.Aggregate(new Vector2(float.MinValue), Vector2.Max);
        Fit(flat, min, max);
        return flat;
    }

    /// <summary>Turns the points of the face's plane into places in the picture.</summary>
    protected abstract void Fit(Vector2[] flat, Vector2 min, Vector2 max);
}

/// <summary>Stretches an area of the picture over the whole face.</summary>
public sealed class TargetUvMapper : UvMapper
{
    public Vector2 targetStart { get; set; }

    public Vector2 targetSize { get; set; } = Vector2.One;

    /// <summary>Keeps the picture's proportions.</summary>
    public bool square { get; set; }

    /// <summary>The picture's middle lies over the part's own middle.</summary>
    public bool centerMeshOrigo { get; set; }

    protected override void Fit(Vector2[] flat, Vector2 min, Vector2 max)
    {
        if (square)
        {
            Vector2 middle = (min + max) / 2;
            var half = new Vector2(MathF.Max(max.X - min.X, max.Y - min.Y) / 2);
            (min, max) = (middle - half, middle + half);
        }

        if (centerMeshOrigo)
        {
            max = Vector2.Max(Vector2.Abs(min), Vector2.Abs(max));
            min = -max;
        }

        Vector2 size = Vector2.Max(max - min, new Vector2(1e-6f));
        for (int i = 0; i < flat.Length; i++)
        {
            flat[i] = targetStart + ((flat[i] - min) / size * targetSize);
        }
    }
}

/// <summary>Repeats the picture at one size, however large the face is.</summary>
public sealed class WorldUvMapper : UvMapper
{
    public Vector2 scale { get; set; } = Vector2.One;

    protected override void Fit(Vector2[] flat, Vector2 min, Vector2 max)
    {
        for (int i = 0; i < flat.Length; i++)
        {
            flat[i] = (flat[i] - min) * scale;
        }
    }
}
