using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The frame that an isolated model fills where the scene brings none: the screen without its bars.</summary>
internal static class ScreenFrame
{
    private const float Share = 0.8f;
    private const float Thickness = 0.02f;

    /// <summary>Stands about the origin; its edges, left, right, upper and lower, cross the picture at depth 4.5.</summary>
    public static SceneObject Make()
    {
        var frame = new SceneObject("BoxTemplate");
        float half = MathF.Tan(Angles.Radians((Camera.Main?.FieldOfView ?? 27) / 2)) * 4.5f * Share;
        float wide = half * (Camera.Main?.Aspect ?? 1);
        AddEdge(frame, "left", new Vector3(wide, 0, 0), new Vector3(Thickness, half * 2, 4));
        AddEdge(frame, "right", new Vector3(-wide, 0, 0), new Vector3(Thickness, half * 2, 4));
        AddEdge(frame, "up", new Vector3(0, half, 0), new Vector3(wide * 2, Thickness, 4));
        AddEdge(frame, "down", new Vector3(0, -half, 0), new Vector3(wide * 2, Thickness, 4));
        return frame;
    }

    private static void AddEdge(SceneObject frame, string name, Vector3 at, Vector3 size)
    {
        var edge = new SceneObject(name, frame) { Tag = boxTrigger.EdgeTag, Layer = Layers.Number("Ignore Raycast") };
        edge.Place.LocalPosition = at;
        edge.Add(new BoxCollider { Size = size, IsTrigger = true });
        edge.Add<boxTrigger>();
    }
}
