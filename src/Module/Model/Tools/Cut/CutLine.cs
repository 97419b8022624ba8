using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The line that the user draws over the screen, in pixels.</summary>
internal readonly record struct CutLine(Camera Camera, Vector2 Start, Vector2 End)
{
    private const int raycastCount = 100;

    public Vector2 Way => End - Start;

    /// <summary>Its ends just before the camera, which never moves: in another window they have other pixels.</summary>
    public (Vector3 Start, Vector3 End) InWorld => (Camera.ToWorld(Start, 1), Camera.ToWorld(End, 1));

    public CutLine Through((Vector3 Start, Vector3 End) ends) =>
        this with { Start = Camera.ToScreen(ends.Start).AsVector2(), End = Camera.ToScreen(ends.End).AsVector2() };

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

    /// <summary>Whether the line cuts the part between its two ends.</summary>
    public bool Crosses(Model part)
    {
        if (part.Object.Get<MeshCollider>()?.Shape is not { } surface)
        {
            return false;
        }

        Matrix4x4 toPart = part.Object.Place.ToLocalMatrix;
        float[] heights = HeightsOver(Plane.Transform(Plane, toPart), surface.Positions);
        (Plane first, Plane last) = (Plane.Transform(SideAt(Start, End), toPart), Plane.Transform(SideAt(End, Start), toPart));
        for (int i = 0; i < surface.Triangles.Length; i++)
        {
            int from = surface.Triangles[i];
            int to = surface.Triangles[i % 3 == 2 ? i - 2 : i + 1];
            if (heights[from] >= 0 && heights[to] < 0)
            {
                float share = heights[from] / (heights[from] - heights[to]);
                var at = Vector3.Lerp(surface.Positions[from], surface.Positions[to], share);
                if (Plane.DotCoordinate(first, at) >= 0 && Plane.DotCoordinate(last, at) >= 0)
                {
                    return true;
                }
            }
        }

        return false;
    }

    /// <summary>Rays into the scene, spread over the line.</summary>
    public IEnumerable<Ray> Rays()
    {
        for (int i = 0; i < raycastCount; i++)
        {
            yield return Camera.RayThrough(Vector2.Lerp(Start, End, (float)i / raycastCount));
        }
    }

    private static float[] HeightsOver(Plane plane, Vector3[] points) => Array.ConvertAll(points, point => Plane.DotCoordinate(plane, point));

    /// <summary>The plane across one end of the line, which looks to the other end.</summary>
    private Plane SideAt(Vector2 end, Vector2 other)
    {
        Vector3 at = Camera.ToWorld(end, 1);
        var side = Vector3.Normalize(Vector3.Cross(Plane.Normal, Camera.RayThrough(end).Direction));
        side *= MathF.Sign(Vector3.Dot(side, Camera.ToWorld(other, 1) - at));
        return new Plane(side, -Vector3.Dot(side, at));
    }
}
