/*
 * Keeps one canvas with a line of text and switches it on or off by a flag. Loading and
 * LoadingWithSetCanvasCamera both let CreateLoading build or reuse that canvas, then set how it is
 * drawn and its reference size. Because they share the canvas, each must set these again on every
 * call.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

public enum LoadingBgStyle
{
    Default,

    /// <summary>Only a card behind the text; the page around it stays visible.</summary>
    LocalBg,
}

/// <summary>A one-line text over the whole program while something runs. It takes all touches.</summary>
public sealed class LoadingManager : Component
{
    private CanvasSurface? loadingwin;
    /// <summary>
    /// Starts as Default; a first call with LocalBg therefore enters the style change with no
    /// canvas to destroy.
    /// </summary>
    private LoadingBgStyle curLoadingBgStyle;

    /// <summary>
    /// The search includes switched-off objects, so that one of those is reused and no second
    /// manager is made.
    /// </summary>
    public static LoadingManager Instance =>
        World.Current.Objects.FindComponent<LoadingManager>(alsoOff: true)
        ?? new SceneObject(nameof(LoadingManager)).Add<LoadingManager>();

    private static Vector2 DesignSize => UIManager.IsHorizontal ? new Vector2(2048, 1536) : new Vector2(1080, 1920);

    public static LoadingManager GetInstance() => Instance;

    public void Loading(bool flag, string str, LoadingBgStyle loadingBgStyle)
    {
        CreateLoading(flag, str, loadingBgStyle);
        // Needed on reuse: an earlier call may have left the canvas in camera mode.
        loadingwin!.Mode = SurfaceMode.Front;
        loadingwin.Object.Get<CanvasFit>()!.ReferenceSize = DesignSize;
    }

    /// <summary>The same, drawn by a camera of its own.</summary>
    public void LoadingWithSetCanvasCamera(bool flag, Camera canvasCam, string str, LoadingBgStyle loadingBgStyle)
    {
        CreateLoading(flag, str, loadingBgStyle);
        loadingwin!.Camera = canvasCam;
        loadingwin.Mode = SurfaceMode.Camera;
        // With a Viewport Z of 0.5 and W of 1, the portrait size 1080 x 1920 becomes 540 x 1920.
        loadingwin.Object.Get<CanvasFit>()!.ReferenceSize = DesignSize * new Vector2(canvasCam.Viewport.Z, canvasCam.Viewport.W); // as large as elsewhere
    }

    public void CreateLoading(bool flag, string str, LoadingBgStyle loadingBgStyle)
    {
        // The style is fixed in Build, so a change of style needs a new canvas.
        if (loadingBgStyle != curLoadingBgStyle)
        {
            loadingwin.Alive()?.Object.Destroy();
            loadingwin = null;
        }

        curLoadingBgStyle = loadingBgStyle;
        loadingwin = loadingwin.Alive() ?? Build(loadingBgStyle);
        // The canvas may still be off from an earlier call, hence alsoOff.
        loadingwin.Object.GetBelow<CanvasText>(alsoOff: true)!.Text = str;
        PanelGround.Suit(loadingwin.Object);
        // With a false flag the canvas is still built and given its text, but stays off.
        loadingwin.Object.IsOn = flag;
    }

    private CanvasSurface Build(LoadingBgStyle style)
    {
        var holder = new SceneObject("Loading", Object);
        CanvasSurface surface = holder.Add<CanvasSurface>();
        surface.Order = short.MaxValue - 1;
        holder.Add<CanvasFit>().ReferenceSize = DesignSize;
        CanvasBox veil = new SceneObject("Veil", holder).Add<CanvasBox>();
        veil.Rect.Fill();
        // The veil fills the canvas in both styles; only its tone differs.
        CanvasTone.Set(veil, style == LoadingBgStyle.Default ? "ground" : "none", ToneUse.Fill);
        CanvasBox card = new SceneObject("Card", holder).Add<CanvasBox>();
        card.Rect.SetSize(new Vector2(560, 160));
        Palette.Current.TryFindShadow("drop", out Shadow shadow);
        card.Look = new BoxLook { Shape = BoxShape.RoundedRectangle, Corners = new Corners(48), Fill = Colour.White, Shadow = shadow };
        CanvasTone.Set(card, "panel", ToneUse.Fill);
        CanvasText text = new SceneObject("Text", card.Object).Add<CanvasText>();
        text.Rect.Fill();
        text.Align = text.VerticalAlign = Alignment.Middle;
        CanvasTone.Set(text, "text", ToneUse.Colour);
        return surface;
    }
}
