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
        int row = around + 1;
        var mesh = new Mesh
        {
            Name = "Spindle",
            Positions = new Vector3[row * (along + 1)],
            Uvs = new Vector2[row * (along + 1)],
            Colours = new uint[row * (along + 1)],
            Triangles = Grid(around, along),
        };
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            float t = i / row / (float)along;
            float angle = i % row * MathF.Tau / around;
            float radius = 0.12f + (0.88f * MathF.Pow(MathF.Sin(MathF.PI * t), 0.7f));
            radius = t is 0 or 1 ? 0 : radius;
            mesh.Positions[i] = new Vector3(MathF.Cos(angle) * radius, t, MathF.Sin(angle) * radius);
            mesh.Uvs[i] = new Vector2(t, i % row * 12f / around);
            float flesh = Math.Clamp(0.5f + (5 * (MathF.Min(t, 1 - t) - tendon)), 0, 1);
            mesh.Colours[i] = new Colour(1, 1, 1, flesh).Packed;
        }

        mesh.RecalculateNormals();
        return mesh;
    }

    public static Mesh Ball(int around = 48, int along = 24)
    {
        int row = around + 1;
        var mesh = new Mesh
        {
            Name = "Ball",
            Positions = new Vector3[row * (along + 1)],
            Uvs = new Vector2[row * (along + 1)],
            Triangles = Grid(around, along),
        };
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            (float u, float v) = (i % row / (float)around, i / row / (float)along);
            (float angle, float height) = (u * MathF.Tau, (v - 1) * MathF.PI);
            mesh.Positions[i] = new Vector3(
                MathF.Cos(angle) * -MathF.Sin(height), MathF.Cos(height), MathF.Sin(angle) * -MathF.Sin(height)) / 2;
            mesh.Uvs[i] = new Vector2(u, v);
        }

        mesh.Normals = [.. mesh.Positions.Select(Vector3.Normalize)];
        return mesh;
    }

    /// <summary>Two triangles for each cell, the front outside.</summary>
    private static int[] Grid(int around, int along)
    {
        int row = around + 1;
        var triangles = new List<int>(around * along * 6);
        for (int y = 0; y < along; y++)
        {
            for (int x = 0; x < around; x++)
            {
                int a = (y * row) + x;
                triangles.AddRange([a, a + row, a + 1, a + 1, a + row, a + row + 1]);
            }
        }

        return [.. triangles];
    }
}
