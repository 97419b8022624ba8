/*
 * Opens the first device camera and draws its picture on a four-cornered plate held in front of
 * the main scene camera. Instance finds the component or builds it with its child View, which
 * starts switched off. Show and Hide switch View and own the device, while LateTick refits the
 * plate as long as View is on and a picture exists.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows the picture of the device's camera behind everything that the scene's camera sees.</summary>
public sealed class ARCamera : Component
{
    public const string ObjectName = "ARCamera";

    /// <summary>Behind every model, before the plane that ends the scene.</summary>
    private const float Depth = 100;

    private readonly Mesh plate = new()
    {
        Positions = new Vector3[4], Normals = new Vector3[4],
        Uvs = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)], Triangles = [0, 1, 2, 0, 2, 3],
    };

    private readonly Material look = new("Kelto/Line") { Name = ObjectName };
    private DeviceCamera? device;

    public static ARCamera Instance => World.Current.Objects.FindComponent<ARCamera>(alsoOff: true) ?? Make();

    /// <summary>The part of it that is seen; it has no picture where there is no camera.</summary>
    public SceneObject View => Object.Children[0];

    public void Show()
    {
        if (device is null && DeviceCamera.Names is [var first, ..])
        {
            device = DeviceCamera.Open(first, 1280, 720);
        }

        device?.Play();
        View.IsOn = true;
    }

    /// <summary>
    /// Clearing the field after disposal lets the next Show open the device anew.
    /// </summary>
    public void Hide()
    {
        View.IsOn = false;
        device?.Dispose();
        device = null;
    }

    protected override void LateTick()
    {
        if (!View.IsOn || device?.Picture is not { } picture || Camera.Main is not { } eye)
        {
            return;
        }

        look.MainTexture = picture;
        Vector2 screen = new(World.Screen.Width, World.Screen.Height);
        // The larger ratio makes the picture cover the screen, cropping the rest. For 1280 by 720
        // on a 1080 by 1920 screen, scale is 2.67, the width becomes 3413, and about 1167 pixels
        // stick out on each side.
        float scale = MathF.Max(screen.X / picture.Width, screen.Y / picture.Height);
        Vector2 beyond = ((new Vector2(picture.Width, picture.Height) * scale) - screen) / 2;
        // Same corner order as the plate's Uvs, or the picture would be twisted.
        Vector2[] corners = [-beyond, new(screen.X + beyond.X, -beyond.Y), screen + beyond, new(-beyond.X, screen.Y + beyond.Y)];
        plate.Positions = Array.ConvertAll(corners, corner => eye.ToWorld(corner, Depth));
        plate.Changed();
        World.Frame.MustDraw = true;
    }

    protected override void Destroyed() => device?.Dispose();

    private static ARCamera Make()
    {
        var holder = new SceneObject(ObjectName);
        ARCamera camera = holder.Add<ARCamera>();
        camera.look.SetFloat("_Mode", 0);
        var view = new SceneObject("View", holder) { IsOn = false };
        view.Add(new MeshHolder { Mesh = camera.plate });
        view.Add(new MeshRenderer { Materials = [camera.look] });
        return camera;
    }
}
