using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The moves that every gesture is made of. The camera stays; a model's node turns about a point, grows about a
/// point, or follows the finger, and that point keeps its place on the screen.
/// </summary>
internal static class ModelMoves
{
    public const string Ground = "BG";
    public const float FingerFactor = 1.8181818f;
    public const float MouseFactor = 1.4285715f;
    public const float PitchFactor = 1.6666666f;
    private const float PivotPitch = 0.6f;
    private const float AxisLock = 8;

    /// <summary>A point well inside the picture has this share of it to each side.</summary>
    private const float Inside = 0.3f;

    /// <summary>How far a drag turns: across, and up. A nearly straight drag turns about one axis only.</summary>
    public static Vector2 TurnOf(Vector3 drag)
    {
        float x = drag.X * 0.5f;
        float y = drag.Y * 0.33333334f;
        if (MathF.Abs(y) > AxisLock * MathF.Abs(x))
        {
            x = 0;
        }

        return new Vector2(x, MathF.Abs(x) > AxisLock * MathF.Abs(y) ? 0 : y);
    }

    /// <summary>Turns a node about a world point.</summary>
    public static void TurnAbout(Place node, Vector3 point, float offsetX, float offsetY, float speed) =>
        Turn(node, point, -offsetX * speed, -offsetY * speed * PitchFactor * PivotPitch);

    /// <summary>The same for a screen that lies on its side.</summary>
    public static void TurnAbout90(Place node, Vector3 point, float offsetX, float offsetY, float speed) =>
        Turn(node, point, -offsetY * speed, offsetX * speed * PitchFactor);

    public static void TurnInPlace(Place node, float offsetX, float offsetY, float speed) =>
        Turn(node, node.Position, -offsetX * speed, -offsetY * speed / 2);

    /// <summary>Turns a node where it stands, with nothing chosen to turn about.</summary>
    public static void TurnFreely(Place node, Vector2 turn, float speed)
    {
        node.TurnInWorld(-Vector3.UnitX, turn.Y * PitchFactor * speed);
        node.Turn(-Vector3.UnitY, turn.X * speed);
    }

    /// <summary>Scales a node about a world point, within bounds.</summary>
    public static void ScaleAbout(Place node, Vector3 point, float factor, float least, float most)
    {
        float old = node.LocalScale.Z;
        float now = Math.Clamp(old * factor, Math.Min(old, least), Math.Max(old, most));
        Vector3 away = point - node.Position;
        node.LocalScale *= now / old;
        node.Position -= away * ((now / old) - 1);
    }

    /// <summary>The way from one screen point to another at the depth of a world point.</summary>
    public static Vector3 Way(Camera camera, Vector3 from, Vector3 to, Vector3 depthOf)
    {
        float depth = MathF.Abs(Vector3.Dot(depthOf - camera.Place.Position, camera.Place.Forward));
        return camera.ToWorld(Flat(to), depth) - camera.ToWorld(Flat(from), depth);
    }

    /// <summary>The layers in which a user may touch what a camera shows.</summary>
    public static int LayersSeenBy(Camera camera) => camera.LayerMask & ~Layers.Mask("Ignore Raycast");

    /// <summary>All that lies under a screen point, the nearest first.</summary>
    public static List<RayHit> Hits(Camera camera, Vector3 screenPoint, int layers = Layers.All) =>
        RaySpace.All(camera.RayThrough(Flat(screenPoint)), layerMask: LayersSeenBy(camera) & layers);

    /// <summary>The same for a view; one with a camera of its own shares its space with others it must not see.</summary>
    public static List<RayHit> Hits(BaseModelView view, Camera camera, Vector3 screenPoint, int layers = Layers.All)
    {
        if (view.ViewCamera.Alive() is null)
        {
            return Hits(camera, screenPoint, layers);
        }

        int seen = LayersSeenBy(camera) | Layers.Mask("Default"); // where the ground is
        List<RayHit> hits = RaySpace.All(camera.RayThrough(Flat(screenPoint)), layerMask: seen & layers);
        hits.RemoveAll(hit => hit.Object.Layer != view.ModelLayer && hit.Object.Tag != Ground);
        return hits;
    }

    /// <summary>The nearest point of the model; with a single hit there is only the background.</summary>
    public static Vector3? ModelPoint(List<RayHit> hits) => hits.Count > 1 ? hits[0].Point : null;

    /// <summary>The shown parts of a view that a camera sees.</summary>
    public static IEnumerable<Model> InSight(BaseModelView view, Camera camera)
    {
        var sight = new Frustum(camera.View * camera.Projection);
        return view.CurrentModelData.Values.Where(
            part => part is { isActive: true, IsGone: false } && part.WorldBox is { IsEmpty: false } box && sight.Touches(box));
    }

    /// <summary>The mean of the middles of some parts.</summary>
    public static Vector3? MiddleOf(IEnumerable<Model> parts)
    {
        Vector3 sum = default;
        int count = 0;
        foreach (Model part in parts.Where(part => !part.IsGone))
        {
            sum += part.Middle;
            count++;
        }

        return count == 0 ? null : sum / count;
    }

    /// <summary>
    /// The point about which a view turns and grows. The middle of long parts that are seen from near may lie far beside the picture, and
    /// the model would leave the window; then it is a point at the same depth well inside.
    /// </summary>
    public static Vector3? MiddleInSight(BaseModelView view, Camera camera)
    {
        if ((view.Room?.Middle ?? MiddleOf(InSight(view, camera))) is not { } middle)
        {
            return null;
        }

        Vector3 at = camera.ToViewport(middle);
        Vector4 pixels = camera.PixelRectangle;
        Vector2 inside = Vector2.Clamp(new Vector2(at.X, at.Y), new Vector2(Inside), new Vector2(1 - Inside));
        return camera.ToWorld(new Vector2(pixels.X, pixels.Y) + (inside * new Vector2(pixels.Z, pixels.W)), at.Z);
    }

    /// <summary>Where two fingers or the pointer are.</summary>
    public static Vector3 PinchPoint(InputState input)
    {
        Vector2 at = input.Touches is [{ } first, { } second] ? (first.Position + second.Position) / 2 : input.Pointer;
        return new Vector3(at, 0);
    }

    private static Vector2 Flat(Vector3 screenPoint) => new(screenPoint.X, screenPoint.Y);

    private static void Turn(Place node, Vector3 point, float yaw, float pitch)
    {
        Vector3 own = node.ToLocal(point);
        node.Turn(Vector3.UnitY, yaw);
        node.TurnInWorld(Vector3.UnitX, pitch);
        node.Position += point - node.ToWorld(own);
    }
}
