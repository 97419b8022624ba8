using System.Numerics;

namespace Kelto.Engine;

/// <summary>Round surfaces made in code.</summary>
public static class RoundShape
{
    /// <summary>A ball of diameter 1, shared by all that are made here.</summary>
    private static readonly Lazy<Mesh> ball = new(static () => Ball());

    /// <summary>An object that shows a ball of diameter 1 and that rays meet as one.</summary>
    public static SceneObject AddBall(string name, SceneObject? parent = null)
    {
        var thing = new SceneObject(name, parent);
        thing.Add<MeshHolder>().Mesh = ball.Value;
        thing.Add<MeshRenderer>().Material = new Material("Standard");
        thing.Add<BallCollider>();
        return thing;
    }

    public static Mesh Ball(int around = 48, int along = 24)
    {
        Mesh mesh = Wrap(around, along, static (u, v) =>
        {
            (float side, float height) = MathF.SinCos(v * MathF.PI);
            (float z, float x) = MathF.SinCos(u * MathF.Tau);
            return new Vector3(x * side, -height, z * side) / 2;
        });
        mesh.Name = "Ball";
        mesh.Normals = [.. mesh.Positions.Select(Vector3.Normalize)];
        return mesh;
    }

    /// <summary>A surface around the y axis: <paramref name="at"/> gives the point for the share of the way around and upward.</summary>
    public static Mesh Wrap(int around, int along, Func<float, float, Vector3> at)
    {
        int row = around + 1;
        var mesh = new Mesh { Positions = new Vector3[row * (along + 1)], Uvs = new Vector2[row * (along + 1)] };
        var triangles = new List<int>(around * along * 6);
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            mesh.Uvs[i] = new Vector2(i % row / (float)around, i / row / (float)along);
            mesh.Positions[i] = at(mesh.Uvs[i].X % 1, mesh.Uvs[i].Y); // where it closes, both edges lie at the same points
            if (i % row < around && i / row < along)
            {
                triangles.AddRange([i, i + row, i + 1, i + 1, i + row, i + row + 1]);
            }
        }

        mesh.Triangles = [.. triangles];
        return mesh;
    }
}
