using System.Numerics;

namespace Kelto.Engine;

/// <summary>A half line; its direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + (Direction * distance);
}

/// <summary>Where a ray meets a collider.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject Object => Collider.Object;

    /// <summary>The triangle's number in the mesh; -1 for boxes and balls.</summary>
    public int Triangle { get; init; } = -1;

    /// <summary>The weights of the triangle's corners at the point.</summary>
    public Vector3 Corners { get; init; }

    /// <summary>The mesh's second texture place at the point, or its only one; zero when it has none.</summary>
    public Vector2 SecondUv
    {
        get
        {
            if (Collider is not MeshCollider { Shape: { } mesh } || Triangle < 0)
            {
                return default;
            }

            Vector2[] places = mesh.SecondUvs.Length > 0 ? mesh.SecondUvs : mesh.Uvs;
            if (places.Length == 0)
            {
                return default;
            }

            int at = Triangle * 3;
            return (places[mesh.Triangles[at]] * Corners.X)
                + (places[mesh.Triangles[at + 1]] * Corners.Y)
                + (places[mesh.Triangles[at + 2]] * Corners.Z);
        }
    }
}
