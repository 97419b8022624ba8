using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Panels lie over all pages, so they make way while a dialog page is open.</summary>
public sealed partial class UIPanelProxy
{
    private const float BehindDistance = 1;
    private const float UsualDistance = 0.35f;

    /// <summary>A dialog covers it.</summary>
    public bool IsBehindPages { get; private set; }

    /// <summary>The panel lies between the model and the pages and takes no touches.</summary>
    public void GoBehindPages() => Put(SurfaceMode.Camera, Camera.Main, BehindDistance, takesTouches: false);

    public void ComeBeforePages() => Put(SurfaceMode.Front, null, UsualDistance, takesTouches: true);

    private void Put(SurfaceMode mode, Camera? camera, float distance, bool takesTouches)
    {
        if (sceneObject?.Get<CanvasSurface>() is not { } surface)
        {
            return;
        }

        IsBehindPages = !takesTouches;
        surface.Camera = camera;
        surface.PlaneDistance = distance;
        surface.Mode = mode;
        surface.Object.Get<CanvasTouches>()?.IsOn = takesTouches;
    }
}
