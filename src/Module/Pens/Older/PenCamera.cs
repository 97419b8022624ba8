using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sees nothing but strokes: one unit of their world is a pixel of the screen.</summary>
internal sealed class PenCamera
{
    private const float Distance = 15;

    private readonly Camera camera;

    public PenCamera(SceneObject holder)
    {
        holder.Layer = Layers.Number("UI");
        camera = holder.Add<Camera>();
        (camera.IsOrthographic, camera.Ground, camera.LayerMask, camera.Far) = (true, null, Layers.Mask("UI"), 2 * Distance);
        camera.IsOn = false;
    }

    public bool IsOn
    {
        get => camera.IsOn;
        set
        {
            Fit();
            camera.IsOn = value;
        }
    }

    /// <summary>Cameras with higher ones draw over it.</summary>
    public float Order
    {
        set => camera.Order = value;
    }

    /// <summary>The world point of a point on the screen.</summary>
    public Vector3 At(Vector3 position)
    {
        Fit();
        return camera.ToWorld(new Vector2(position.X, position.Y), Distance);
    }

    private void Fit() => camera.HalfHeight = camera.World.Screen.Height / 2f;
}
