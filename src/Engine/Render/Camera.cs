using System.Numerics;

namespace Kelto.Engine;

/// <summary>
/// Looks along its object's forward axis. Screen points are pixels from the lower left; distances run
/// along the view axis, and a negative one gives the point mirrored through the camera.
/// </summary>
[InTemplates]
public sealed class Camera : Component
{
    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 27;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 10000;

    public bool IsOrthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float HalfHeight { get; set; } = 5;

    /// <summary>Fractions of the target: left, bottom, width, height.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>
    /// Moves and scales the whole picture within the viewport: across and up in halves of it, and the size. What is
    /// seen stays as it is, only its place on the screen changes.
    /// </summary>
    public Vector3 Framing { get; set; } = Vector3.UnitZ;

    /// <summary>The layers that it draws, one bit each.</summary>
    public int LayerMask { get; set; } = Layers.All;

    /// <summary>Cameras draw in rising order.</summary>
    public float Order { get; set; }

    /// <summary>None keeps what was drawn before and only clears the depth.</summary>
    public Colour? Ground { get; set; } = Colour.Black;

    /// <summary>None draws into the window.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Draws the finished picture through a material of "PPTAnimation/" or "Transition/"; none shows it as it is.</summary>
    public Material? Through { get; set; }

    /// <summary>Goes through the material in the place of the live picture.</summary>
    public Texture? ThroughPicture { get; set; }

    /// <summary>Shows the outlines of parts that have one.</summary>
    public bool ShowsOutlines { get; set; }

    /// <summary>False for cameras that only hold a place in the order of drawing.</summary>
    internal bool ShowsAnything => LayerMask != 0 || Ground is not null || Through is not null;

    /// <summary>The camera whose object is tagged "MainCamera", else the lowest.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? best = null;
            foreach (Camera camera in World.Current.Single<ShownThings>().Cameras)
            {
                if (camera.Object.Tag == "MainCamera")
                {
                    return camera;
                }

                best = best is null || camera.Order < best.Order ? camera : best;
            }

            return best;
        }
    }

    /// <summary>The viewport in pixels of the target: left, bottom, width, height.</summary>
    public Vector4 PixelRectangle
    {
        get
        {
            float width = Target?.Width ?? World.Screen.Width;
            float height = Target?.Height ?? World.Screen.Height;
            return Viewport * new Vector4(width, height, width, height);
        }
    }

    public float Aspect
    {
        get
        {
            Vector4 pixels = PixelRectangle;
            return pixels.W > 0 ? pixels.Z / pixels.W : 1;
        }
    }

    /// <summary>From the world into the camera's frame, z to the front.</summary>
    public Matrix4x4 View
    {
        get
        {
            Matrix4x4 pose = Matrix4x4.CreateFromQuaternion(Place.Rotation) * Matrix4x4.CreateTranslation(Place.Position);
            return Matrix4x4.Invert(pose, out Matrix4x4 view) ? view : Matrix4x4.Identity;
        }
    }

    /// <summary>Depth runs from 0 at the near to 1 at the far plane.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            Matrix4x4 whole = IsOrthographic
                ? Matrix4x4.CreateOrthographicLeftHanded(2 * HalfHeight * Aspect, 2 * HalfHeight, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Angles.Radians(FieldOfView), Aspect, Near, Far);
            return Framing == Vector3.UnitZ
                ? whole
                : whole * new Matrix4x4(Framing.Z, 0, 0, 0, 0, Framing.Z, 0, 0, 0, 0, 1, 0, Framing.X, Framing.Y, 0, 1);
        }
    }

    public Ray RayThrough(Vector2 screenPoint)
    {
        if (IsOrthographic)
        {
            return new Ray(ToWorld(screenPoint, Near), Place.Forward);
        }

        return new Ray(Place.Position, Vector3.Normalize(ToWorld(screenPoint, 1) - Place.Position));
    }

    /// <summary>The point that lies under a pixel at a signed distance along the view axis.</summary>
    public Vector3 ToWorld(Vector2 screenPoint, float distance)
    {
        Vector4 pixels = PixelRectangle;
        float x = ((2 * (screenPoint.X - pixels.X) / pixels.Z) - 1 - Framing.X) / Framing.Z;
        float y = ((2 * (screenPoint.Y - pixels.Y) / pixels.W) - 1 - Framing.Y) / Framing.Z;
        float half = IsOrthographic ? HalfHeight : MathF.Tan(Angles.Radians(FieldOfView) / 2) * distance;
        var local = new Vector3(x * half * Aspect, y * half, distance);
        return Place.Position + Vector3.Transform(local, Place.Rotation);
    }

    /// <summary>The pixel over a world point, with its distance along the view axis as z.</summary>
    public Vector3 ToScreen(Vector3 worldPoint)
    {
        Vector3 at = ToViewport(worldPoint);
        Vector4 pixels = PixelRectangle;
        return new Vector3(pixels.X + (at.X * pixels.Z), pixels.Y + (at.Y * pixels.W), at.Z);
    }

    /// <summary>Fractions of the viewport over a world point, with the distance as z.</summary>
    public Vector3 ToViewport(Vector3 worldPoint)
    {
        Vector3 local = Vector3.Transform(worldPoint - Place.Position, Quaternion.Inverse(Place.Rotation));
        float half = IsOrthographic ? HalfHeight : MathF.Tan(Angles.Radians(FieldOfView) / 2) * local.Z;
        half = half == 0 ? 1e-6f : half;
        half /= Framing.Z;
        return new Vector3(((local.X / (half * Aspect)) + Framing.X + 1) / 2, ((local.Y / half) + Framing.Y + 1) / 2, local.Z);
    }

    /// <summary>Draws into the target now, outside the usual order; nothing happens without a window.</summary>
    public void DrawNow(RenderTexture into) => Renderer.Of(World)?.DrawNow(this, into);

    protected internal override void SwitchedOn() => World.Single<ShownThings>().Cameras.Add(this);

    protected internal override void SwitchedOff() => World.Single<ShownThings>().Cameras.Remove(this);
}
