using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

public enum SurfaceMode
{
    /// <summary>Over everything, one unit of the world a pixel.</summary>
    Front,

    /// <summary>At a distance before a camera, filling its view.</summary>
    Camera,

    /// <summary>Anywhere in the scene, placed by code.</summary>
    World,
}

/// <summary>
/// The ground on which a panel's widgets are drawn, and its place among the others. A surface below another
/// one belongs to that one and can have an order of its own.
/// </summary>
public sealed class CanvasSurface : Component
{
    private SurfaceMode mode;
    private Camera? camera;
    private float planeDistance = 100;
    private int order;
    private bool ownsOrder;

    public SurfaceMode Mode
    {
        get => Root == this ? mode : Root.mode;
        set
        {
            mode = value;
            Fit();
        }
    }

    /// <summary>Who sees it; in camera mode without one it lies in front like the others.</summary>
    public Camera? Camera
    {
        get => camera.Alive();
        set
        {
            camera = value;
            Fit();
        }
    }

    /// <summary>How far before its camera it lies.</summary>
    public float PlaneDistance
    {
        get => planeDistance;
        set
        {
            planeDistance = value;
            Fit();
        }
    }

    /// <summary>Surfaces with higher ones lie on top.</summary>
    public int Order
    {
        get => order;
        set => order = value;
    }

    /// <summary>A surface below another one with this on is sorted by its own order among all of them.</summary>
    public bool OwnsOrder
    {
        get => ownsOrder || IsRoot;
        set => ownsOrder = value;
    }

    public bool IsRoot => Object.Parent?.GetAbove<CanvasSurface>() is null;

    public CanvasSurface Root => Object.Parent?.GetAbove<CanvasSurface>()?.Root ?? this;

    /// <summary>Pixels for one unit of the widgets.</summary>
    public float UnitPixels { get; private set; } = 1;

    public CanvasRect Rect => Object.GetOrAdd<CanvasRect>();

    /// <summary>The camera through which it is seen; none for a surface in front of all.</summary>
    public Camera? Viewer => Root.mode == SurfaceMode.Front ? null : Root.Camera
        ?? (Root.mode == SurfaceMode.World ? Kelto.Engine.Camera.Main : null);

    /// <summary>What the layout was made from.</summary>
    internal int LaidOut { get; set; }

    /// <summary>True while the screen decides place and size, which is the case for all roots but free ones.</summary>
    internal bool IsDriven => IsRoot && mode != SurfaceMode.World;

    /// <summary>Takes place, size and scale from the screen or the camera.</summary>
    public void Fit()
    {
        if (Object is null || !IsDriven)
        {
            return;
        }

        Vector4 view = Viewer?.PixelRectangle ?? new Vector4(0, 0, World.Screen.Width, World.Screen.Height);
        UnitPixels = Object.Get<CanvasFit>()?.PixelsFor(view.Z, view.W) ?? 1;
        PlaceValues wanted = Viewer is { } viewer ? Before(viewer, view) : OnScreen(view);
        if (Place.WorldValues != wanted)
        {
            Place.WorldValues = wanted;
        }

        Rect.Drive(new Vector2(view.Z, view.W) / UnitPixels);
    }

    protected override void Created()
    {
        _ = Rect;
        World.Single<CanvasWorld>().Add(this);
        Fit();
    }

    protected override void SwitchedOn() => Fit();

    protected override void Destroyed() => World.Single<CanvasWorld>().Remove(this);

    private PlaceValues OnScreen(Vector4 view) =>
        new(new Vector3(view.Z / 2, view.W / 2, 0), Quaternion.Identity, new Vector3(UnitPixels));

    private PlaceValues Before(Camera viewer, Vector4 view)
    {
        float height = 2 * (viewer.IsOrthographic
            ? viewer.HalfHeight
            : MathF.Tan(viewer.FieldOfView * MathF.PI / 360) * planeDistance) / viewer.Framing.Z;
        Vector4 port = viewer.PixelRectangle;
        Vector3 centre = viewer.ToWorld(new Vector2(port.X + (port.Z / 2), port.Y + (port.W / 2)), planeDistance);
        return new PlaceValues(centre, viewer.Place.Rotation, new Vector3(height / view.W * UnitPixels));
    }
}
