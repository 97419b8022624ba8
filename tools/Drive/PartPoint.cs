using System.Numerics;
using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui;

namespace Kelto.Drive;

/// <summary>Finds where a finger would touch a part of the model: where it shows, and no page lies over it.</summary>
internal sealed class PartPoint(string name)
{
    private const float Still = 1.5f;

    /// <summary>The model makes room for a new panel a few frames later.</summary>
    private const int StillFrames = 12;

    private Vector2 last = new(float.MinValue);
    private int frames;

    /// <summary>None while the part is covered or still moves.</summary>
    public Vector2? Find()
    {
        Vector2? now = Camera.Main is { } camera ? MiddleOfSeen(camera) : null;
        frames = now is { } point && Vector2.Distance(point, last) < Still ? frames + 1 : 0;
        last = now ?? new Vector2(float.MinValue);
        return frames >= StillFrames ? now : null;
    }

    private Vector2? MiddleOfSeen(Camera camera)
    {
        Box box = World.Current.Single<RaySpace>().Colliders.Where(shape => shape.Object.Name == name && shape.Object.IsOnInTree)
            .Aggregate(Box.Empty, (all, shape) => all.With(shape.WorldBox));
        if (box.IsEmpty)
        {
            return null;
        }

        var on = Box.Empty;
        for (int corner = 0; corner < 8; corner++)
        {
            on = on.With(camera.ToScreen(new Vector3(
                (corner & 1) == 0 ? box.Min.X : box.Max.X,
                (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
                (corner & 4) == 0 ? box.Min.Z : box.Max.Z)));
        }

        return SeenPoint.Find(
            share => new Vector2(float.Lerp(on.Min.X, on.Max.X, share.X), float.Lerp(on.Min.Y, on.Max.Y, share.Y)),
            point => Shows(camera, point));
    }

    private bool Shows(Camera camera, Vector2 point)
    {
        float height = World.Current.Screen.Height;
        return point.X >= 0 && point.Y >= 0 && point.X < World.Current.Screen.Width && point.Y < height
            && Pointers.Current.TakerAt(new Vector2(point.X, height - point.Y)) is null
            && RaySpace.Nearest(camera.RayThrough(point), out RayHit hit, float.MaxValue, ModelMoves.LayersSeenBy(camera))
            && hit.Object.Name == name;
    }
}
