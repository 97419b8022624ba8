using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The line that the user draws over the screen, in pixels.</summary>
internal readonly record struct CutLine(Camera Camera, Vector2 Start, Vector2 End)
{
    private const int raycastCount = 100;

    public Vector2 Way => End - Start;

    /// <summary>The plane through the line and the eye; its normal points to what lies below the line on the screen.</summary>
    public Plane Plane
    {
        get
        {
            Vector3 from = Camera.ToWorld(Start, 1);
            Vector3 along = (Camera.ToWorld(End, 1) - from) * (Way.X >= 0 ? 1 : -1);
            var normal = Vector3.Normalize(Vector3.Cross(along, Camera.RayThrough((Start + End) / 2).Direction));
            return new Plane(normal, -Vector3.Dot(normal, from));
        }
    }

    /// <summary>Rays into the scene, spread over the line.</summary>
    public IEnumerable<Ray> Rays()
    {
        for (int i = 0; i < raycastCount; i++)
        {
            yield return Camera.RayThrough(Vector2.Lerp(Start, End, (float)i / raycastCount));
        }
    }
}
