/*
 * Centres a model's root on its renderers, and tests whether a point falls within a triangle.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Moves the pivot of a model into its middle.</summary>
public static class EngineSpaceTools
{
    public static Vector3 GetWorldPosition(Vector3 position, Vector3 eulerDegrees) =>
        PublicTools.GetWorldPosition(position, eulerDegrees);

    /// <summary>The children keep their places, the root moves to the centre of all renderers.</summary>
    public static void AutoUpdateCenterOfModels(SceneObject root)
    {
        Box box = root.AllBelow<MeshRenderer>(alsoOff: true).Aggregate(Box.Empty, (all, part) => all.With(part.WorldBox));
        if (box.IsEmpty)
        {
            return;
        }

        Vector3 move = box.Centre - root.Place.Position;
        // World places are noted before the root moves, because the children move with it, and are
        // written back afterwards.
        Vector3[] places = [.. root.Children.Select(child => child.Place.Position)];
        root.Place.Position += move;
        for (int i = 0; i < places.Length; i++)
        {
            root.Children[i].Place.Position = places[i];
        }
    }
}

public static class Tools
{
    public static bool IsPointInsideTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c) =>
        IsPointInsideTriangle(point, a, b, c, Vector3.Cross(b - a, c - a));

    /// <summary>
    /// The point must lie on the inner side of all three edges; a point on an edge counts as
    /// inside, and a triangle without area never matches. The normal must point the way of Cross(b
    /// - a, c - a), or inner points fail. Distance from the plane is not tested.
    /// </summary>
    public static bool IsPointInsideTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c, Vector3 normal) =>
        Vector3.Cross(b - a, c - a) != Vector3.Zero
        && Vector3.Dot(Vector3.Cross(a - point, b - point), normal) >= 0
        && Vector3.Dot(Vector3.Cross(b - point, c - point), normal) >= 0
        && Vector3.Dot(Vector3.Cross(c - point, a - point), normal) >= 0;
}
