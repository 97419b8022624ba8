/*
 * Resizes a rectangle to suit what it holds when Fit is called; a side whose flag is off keeps its
 * present size.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Ui.Canvas;

/// <summary>Gives a rectangle the size of its text, picture or children.</summary>
public sealed class CanvasFitToContent : Component
{
    public bool FitsWidth { get; set; }

    public bool FitsHeight { get; set; } = true;

    internal void Fit()
    {
        Vector2 wish = Object.Get<CanvasArranger>()?.ContentSize ?? Object.Get<CanvasGraphic>()?.WishedSize ?? Vector2.Zero;
        // Each side is compared separately: 30 by 50 against 40 by 20 gives 40 by 50.
        wish = Vector2.Max(wish, Object.Get<CanvasWish>()?.LeastSize ?? Vector2.Zero);
        CanvasRect rect = Object.GetOrAdd<CanvasRect>();
        Vector2 size = rect.Size;
        rect.SetSize(new Vector2(FitsWidth ? wish.X : size.X, FitsHeight ? wish.Y : size.Y));
    }
}
