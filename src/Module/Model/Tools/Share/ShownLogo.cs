using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Lays the program's logo before a camera for as long as pictures are taken for others. It is laid out all the time but
/// shows on the pictures alone, not between the tools in the window.
/// </summary>
internal sealed class ShownLogo : IDisposable
{
    private const float Distance = 0.35f;

    private readonly Camera? camera;
    private readonly SceneObject? logo = UIFunction.instance?.shareLogo.Alive();

    public ShownLogo(Camera? camera)
    {
        this.camera = camera;
        Fade(0);
        Show(SurfaceMode.Camera, camera, true);
    }

    /// <summary>What the camera sees, with the logo and without tools and pages.</summary>
    public Texture Take(int width, int height)
    {
        Fade(1);
        Texture picture = CameraPicture.Take(camera!, width, height);
        Fade(0);
        return picture;
    }

    public void Dispose()
    {
        Show(SurfaceMode.Front, null, false);
        Fade(1);
    }

    private void Fade(float alpha) => logo?.GetOrAdd<CanvasFade>().Alpha = alpha;

    private void Show(SurfaceMode mode, Camera? viewer, bool isShown)
    {
        if (logo?.Get<CanvasSurface>() is { } surface)
        {
            (surface.Camera, surface.PlaneDistance, surface.Mode) = (viewer, Distance, mode);
            logo.IsOn = isShown;
        }
    }
}
