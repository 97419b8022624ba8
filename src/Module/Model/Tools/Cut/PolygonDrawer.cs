using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A thin slab that stands in the scene between a line and the same line further away, and finds what it touches. Its object
/// lies along the line and the way into the scene, since contacts compare boxes.
/// </summary>
public sealed class PolygonDrawer : Component
{
    public const string ObjectName = "SplitPlane";
    private const float Thickness = 0.01f;

    private static readonly int[] sides =
    [
        0, 1, 2, 0, 2, 3, 4, 7, 6, 4, 6, 5, 0, 4, 5, 0, 5, 1, 3, 2, 6, 3, 6, 7, 1, 5, 6, 1, 6, 2, 0, 3, 7, 0, 7, 4,
    ];

    public static PolygonDrawer instance =>
        World.Current.Objects.FindComponent<PolygonDrawer>(alsoOff: true) ?? Make();

    /// <summary>The corners: both ends of the line, then the far ones, back to the start.</summary>
    public Place[] vertices { get; set; } = [];

    /// <summary>Stands the slab on a line of the world.</summary>
    public void Stand(Vector3 start, Vector3 end, Vector3 farEnd, Vector3 farStart)
    {
        Vector3 along = end - start;
        Place.Position = start;
        Place.Rotation = Angles.Looking(Vector3.Cross(along, farStart - start), along);
        Vector3[] corners = [start, end, farEnd, farStart];
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i].Position = corners[i];
        }
    }

    /// <summary>Makes the slab between the corners.</summary>
    /// <param name="offset">Its thickness in hundredths.</param>
    public void Draw(float offset)
    {
        if (vertices.Length < 4)
        {
            Log.Error("Insufficient vertices to form a base rectangle");
            return;
        }

        var up = new Vector3(0, 0, offset * Thickness);
        Vector3[] corners = [.. vertices.Take(4).Select(corner => corner.LocalPosition)];
        var slab = new Mesh { Positions = [.. corners, .. corners.Select(corner => corner + up)], Triangles = sides };
        slab.RecalculateNormals();
        Object.GetOrAdd<MeshHolder>().Mesh = slab;
    }

    /// <summary>Tells <see cref="EventType.AddModel"/> what the slab touches.</summary>
    public void Collect()
    {
        StopCollecting();
        World.Single<Contacts>(); // nobody else may have asked for contacts yet
        Object.Get<GetTriggerPoint>()!.CurrentAllSelectModel.Clear();
        Object.Add(new MeshCollider { IsTrigger = true });
    }

    /// <summary>It hasn't told yet.</summary>
    public bool IsCollecting => Object.Get<MeshCollider>() is { IsOn: true };

    public void StopCollecting() => Object.Get<MeshCollider>()?.DestroyNow();

    private static PolygonDrawer Make()
    {
        var holder = new SceneObject(ObjectName) { Layer = Layers.Number("Ignore Raycast") };
        holder.Add<GetTriggerPoint>();
        return (PolygonDrawer)holder.Add(new PolygonDrawer
        {
            vertices = [.. Enumerable.Range(0, 4).Select(i => new SceneObject("Corner" + i, holder).Place)],
        });
    }
}
