using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Finds what a finger means. It is thick, so a few pixels beside the touched point also count.</summary>
internal static class FingerPick
{
    /// <summary>Nearest first.</summary>
    private static readonly Vector2[] fingerTip =
    [
        new(0, 0), new(0, 3), new(0, -3), new(3, 0), new(-3, 0), new(6, 0), new(-6, 0),
    ];

    /// <summary>The first object under the finger that is not the background.</summary>
    public static SceneObject? Under(Camera camera, Vector3 point, int layers, float reach = float.MaxValue)
    {
        foreach (Vector2 offset in fingerTip)
        {
            Ray ray = camera.RayThrough(new Vector2(point.X, point.Y) + offset);
            if (RaySpace.Nearest(ray, out RayHit hit, reach, layers) && hit.Object.Tag != ModelMoves.Ground)
            {
                return hit.Object;
            }
        }

        return null;
    }
}
