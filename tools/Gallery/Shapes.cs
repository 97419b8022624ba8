using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>Meshes made in code.</summary>
public static class Shapes
{
    /// <summary>A muscle-like spindle along y, from 0 to 1, with fibres and tendons at both ends.</summary>
    public static Mesh Spindle(int around, int along)
    {
        const float tendon = 0.12f;
        Mesh mesh = RoundShape.Wrap(around, along, static (u, v) =>
        {
            float radius = v is 0 or 1 ? 0 : 0.12f + (0.88f * MathF.Pow(MathF.Sin(MathF.PI * v), 0.7f));
            return new Vector3(MathF.Cos(u * MathF.Tau) * radius, v, MathF.Sin(u * MathF.Tau) * radius);
        });
        mesh.Name = "Spindle";
        mesh.Colours = [.. mesh.Positions.Select(point => new Colour(1, 1, 1, Math.Clamp(0.5f + (5 * (MathF.Min(point.Y, 1 - point.Y) - tendon)), 0, 1)).Packed)];
        mesh.Uvs = [.. mesh.Uvs.Select(uv => new Vector2(uv.Y, uv.X * 12))]; // fibres run along
        mesh.RecalculateNormals();
        return mesh;
    }
}
