using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>What decides the size of an object on a panel, when it isn't fixed, and how it stands in its row or column.</summary>
public sealed class CanvasSizing : Component
{
    public UiSizing WidthRule { get; set; }

    public UiSizing HeightRule { get; set; }

    /// <summary>The part of the free room that it takes when several fill it.</summary>
    public float Share { get; set; } = 1;

    /// <summary>Keeps its own place; rows and columns pass it by.</summary>
    public bool IsLoose { get; set; }

    /// <summary>Its place across the row or column, when it differs from the others.</summary>
    public Alignment? AlignSelf { get; set; }

    public Vector2 LeastSize { get; set; }

    /// <summary>The width that an object wants: by its content unless its size is fixed.</summary>
    internal static float WidthOf(CanvasRect rect)
    {
        if (rect.Object.Get<CanvasSizing>() is not { WidthRule: not UiSizing.Fixed } own)
        {
            return rect.Width;
        }

        float wish = rect.Object.Get<CanvasArranger>()?.ContentSize(float.PositiveInfinity).X
            ?? rect.Object.Get<CanvasGraphic>()?.WishedSize(float.PositiveInfinity).X ?? 0;
        return MathF.Max(wish > 0 ? wish : own.WidthRule == UiSizing.Fill ? 0 : rect.Width, own.LeastSize.X);
    }

    /// <summary>The height that an object wants at a width.</summary>
    internal static float HeightOf(CanvasRect rect, float width)
    {
        if (rect.Object.Get<CanvasSizing>() is not { HeightRule: not UiSizing.Fixed } own)
        {
            return rect.Height;
        }

        float wish = rect.Object.Get<CanvasArranger>()?.ContentSize(width).Y
            ?? rect.Object.Get<CanvasGraphic>()?.WishedSize(width).Y ?? 0;
        return MathF.Max(wish > 0 ? wish : own.HeightRule == UiSizing.Fill ? 0 : rect.Height, own.LeastSize.Y);
    }
}
