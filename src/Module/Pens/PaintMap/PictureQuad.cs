using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A picture that stands in the scene on a square of side 1.</summary>
internal static class PictureQuad
{
    private static readonly Lazy<Mesh> square = new(static () => new Mesh
    {
        Name = "Square",
        Positions = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Uvs = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    });

    public static SceneObject Make(string name, SceneObject parent, Texture? picture)
    {
        var quad = new SceneObject(name, parent) { Layer = parent.Layer };
        quad.Add<MeshHolder>().Mesh = square.Value;
        quad.Add<MeshRenderer>().Material = new Material("Kelto/Line") { MainTexture = picture };
        return quad;
    }
}
