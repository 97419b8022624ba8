using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>A line of text at the top of a view; in portrait below the page's bar.</summary>
public sealed class TitlePanel : BasePanel
{
    /// <summary>From the view's upper edge to the text in a wide window, in the panel's units.</summary>
    private const float FromTop = 24;

    /// <summary>Between the model, which fades out below the title, and the pages.</summary>
    private const int BehindPages = -5;
    private const float CameraDistance = 0.35f;

    private CanvasText titleTxt = null!;

    public string Title => titleTxt.Text;

    public override void BaseAwake()
    {
        base.BaseAwake();
        titleTxt = Object.Find("Text")!.Get<CanvasText>()!;
        titleTxt.Text = "";
        SetDepth();
        if (!UIManager.IsHorizontal)
        {
            titleTxt.Rect.AnchoredPosition -= new Vector2(0, UIManager.StatusBarHeight);
            Object.Get<CanvasFit>()?.ReferenceSize /= PublicTools.GetFguiResScale(); // as the row of choices above it
        }
    }

    public override void SetDepth() => SetCanvasCameraMode(SurfaceMode.Camera, BehindPages, CameraDistance);

    public void SetTitleTxt(string content) => titleTxt.Text = content;

    /// <summary>Draws the title with the view's parts; in landscape, where views lie side by side, over the view's middle.</summary>
    public void PlaceOver(BaseModelView view)
    {
        PublicTools.ChangeLayerRecursively(Object, view.ModelLayer);
        if (UIManager.IsHorizontal && (view.ViewCamera.Alive() ?? Camera.Main) is { } camera)
        {
            SetTitlePos(camera.Viewport);
        }
    }

    /// <summary>The part of the window counts from its lower left corner.</summary>
    private void SetTitlePos(Vector4 viewport)
    {
        Vector2 panel = Object.GetOrAdd<CanvasRect>().Size;
        float top = 1 - viewport.Y - viewport.W;
        titleTxt.Rect.AnchoredPosition = new Vector2(
            (viewport.X + (viewport.Z / 2) - 0.5f) * panel.X, -((top * panel.Y) + FromTop));
    }
}
