using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Splits an object later. The planes follow it if it moves until then; an object that has gone is left out.
/// In the program <see cref="ShatterTool"/> splits in the background.
/// </summary>
public sealed class SplitTask : IShatterTask
{
    private readonly SceneObject sceneObject;
    private readonly Vector3[] localPoints;
    private readonly Vector3[] localNormals;

    public SplitTask(SceneObject thing, params Plane[] planes)
    {
        sceneObject = thing;
        localPoints = Array.ConvertAll(planes, plane => thing.Place.ToLocal(plane.Normal * -plane.D));
        localNormals = Array.ConvertAll(planes, plane => thing.Place.DirectionToLocal(plane.Normal));
    }

    public void Run()
    {
        if (!sceneObject.IsGone)
        {
            sceneObject.Send("Split", localPoints.Zip(localNormals, PlaneNow).ToArray());
        }
    }

    private Plane PlaneNow(Vector3 point, Vector3 normal)
    {
        Vector3 now = sceneObject.Place.DirectionToWorld(normal);
        return new Plane(now, -Vector3.Dot(now, sceneObject.Place.ToWorld(point)));
    }
}

/// <summary>Breaks an object later, at a point that goes with it.</summary>
public sealed class ShatterTask(SceneObject thing, Vector3 point) : IShatterTask
{
    private readonly Vector3 localPoint = thing.Place.ToLocal(point);

    public void Run()
    {
        if (!thing.IsGone)
        {
            thing.Send("Shatter", thing.Place.ToWorld(localPoint));
        }
    }
}
