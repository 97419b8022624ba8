/*
 * Checks the scale, root size, narrow-screen factor and status bar spacer that follow from a
 * screen size, for toolkit pages and canvas panels side by side. Each case resizes the World's
 * screen, sets the orientation and then reads all values at once.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The numbers that pages and panels take from the screen, for the sizes that matter.</summary>
public sealed class ScreenSizeTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// For 1920 by 1080 the scale is 1080 / 1536 = 0.703125, so the root is 1920 / 0.703125 =
    /// 2730.667 wide. The spacer is 30 times the narrow factor in portrait, 36 for 1.2, and 0 in
    /// landscape.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1, 1080, 1920, 1, 30)]
    [InlineData(1080, 2340, 1, 1080, 2340, 1.2, 36)]
    [InlineData(1200, 1920, 1, 1200, 1920, 1, 30)]
    [InlineData(1920, 1080, 0.703125, 2730.667, 1536, 1, 0)]
    [InlineData(2048, 1536, 1, 2048, 1536, 1, 0)]
    public void PagesAndPanelsFitTheScreen(
        int width, int height, float scale, float rootWidth, float rootHeight, float narrow, float spacer)
    {
        world.Screen.Resize(width, height);
        UIManager.InitScreenOrientation(width > height);
        var panel = new SceneObject("panel");
        CanvasSurface surface = panel.Add<CanvasSurface>();
        panel.Add<CanvasFit>().ReferenceSize = UIManager.DesignSize;
        (float, float, float, float, float, float, float) told = (
            UiRoot.Current.ContentScale, UiRoot.Current.Width, UiRoot.Current.Height,
            surface.UnitPixels, surface.Rect.Width, PublicTools.GetFguiResScale(), TopAdapter.GetHeight());
        // The scale and width are expected twice, from the toolkit root and from the canvas
        // surface.
        Assert.Equal((scale, Round(rootWidth), rootHeight, scale, Round(rootWidth), narrow, spacer), told with
        {
            Item2 = Round(told.Item2),
            Item5 = Round(told.Item5),
        });
    }

    private static float Round(float size) => MathF.Round(size, 1);
}
