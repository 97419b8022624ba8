using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Panels lie over all pages. This one lies between the model and a page that is opened over it.</summary>
public sealed class BehindPages : Component
{
    private const float Distance = 1;

    private bool isCovered;

    protected override void FrameTick()
    {
        SceneManagement stack = SceneManagement.instance;
        bool now = !stack.isNullScene(stack.getCurrentScene());
        if (now == isCovered || Object.Get<CanvasSurface>() is not { } surface)
        {
            return;
        }

        isCovered = now;
        surface.Camera = now ? Camera.Main : null;
        surface.PlaneDistance = Distance;
        surface.Mode = now ? SurfaceMode.Camera : SurfaceMode.Front;
        Object.Get<CanvasTouches>()?.IsOn = !now;
    }
}
