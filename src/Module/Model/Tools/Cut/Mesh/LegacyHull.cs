using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>For surfaces whose neighbouring triangles don't meet exactly: corners that lie together are brought to one point.</summary>
public sealed class LegacyHull(Mesh mesh) : FastHull(Joined(mesh))
{
    private const float Together = 1e-5f;

    private static Mesh Joined(Mesh mesh)
    {
        var known = new Dictionary<(int, int, int), Vector3>();
        return new Mesh
        {
            Positions = Array.ConvertAll(mesh.Positions, point => Near(point, known)),
            Normals = mesh.Normals,
            Tangents = mesh.Tangents,
            Uvs = mesh.Uvs,
            SecondUvs = mesh.SecondUvs,
            Colours = mesh.Colours,
            Triangles = mesh.Triangles,
        };
    }

    /// <summary>Looks into the point's own cell and those around it.</summary>
    private static Vector3 Near(Vector3 point, Dictionary<(int, int, int), Vector3> known)
    {
        (int x, int y, int z) = ((int)MathF.Floor(point.X / Together), (int)MathF.Floor(point.Y / Together), (int)MathF.Floor(point.Z / Together));
        for (int i = 0; i < 27; i++)
        {
            if (known.TryGetValue((x + (i % 3) - 1, y + (i / 3 % 3) - 1, z + (i / 9) - 1), out Vector3 other)
                && Vector3.DistanceSquared(point, other) < Together * Together)
            {
                return other;
            }
        }

        known.TryAdd((x, y, z), point);
        return point;
    }
}
