using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sees nothing but strokes. Their world has a fixed size on what they are drawn on, so they keep their place on it in every window.</summary>
internal sealed class PenCamera
{
    private const float Distance = 15;
    private const float PaperUnits = 1080;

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

    /// <summary>The height, in pixels, of what is drawn on.</summary>
    public Func<float> Paper { get; set; } = static () => World.Current.Screen.Height;

    /// <summary>A pixel in the world of the strokes.</summary>
    public float Pixel => PaperUnits / Paper();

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

    public void Fit() => camera.HalfHeight = camera.World.Screen.Height * Pixel / 2;
}
