using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Which arrangement of the object is scaled as well.</summary>
public enum LayoutGroupType
{
    None,
    GridLayoutGroup,
    HorizontalLayoutGroup,
    VerticalLayoutGroup,
}

/// <summary>Scales a part of the right menu once from its design size to the screen.</summary>
public sealed class RightMenuAdapter : Component
{
    private bool isAdapter;

    public LayoutGroupType curLayoutType { get; set; }

    /// <summary>The rectangle (left, top, width, height) as it comes to lie on the screen. A text on the object grows too.</summary>
    public Vector4 getNewRectforExpand(Vector4 old)
    {
        (float factor, Vector2 offset) = Measure(World.Screen.Width, World.Screen.Height, UIManager.IsHorizontal);
        if (Object.Get<CanvasText>() is { } text)
        {
            text.FontSize = (int)MathF.Ceiling((factor * text.FontSize) - 1e-3f);
        }

        return (old * factor) + new Vector4(offset, 0, 0);
    }

    /// <summary>How much larger things get, and where they begin.</summary>
    internal static (float Factor, Vector2 Offset) Measure(float width, float height, bool isHorizontal)
    {
        width = width > 0 ? width : UIManager.DesignWidth_V;
        height = height > 0 ? height : UIManager.DesignHeight_V;
        if (!isHorizontal)
        {
            float scale = height / width > 1.7777778f ? width / UIManager.DesignWidth_V : height / UIManager.DesignHeight_V;
            return (height / UIManager.DesignHeight_V / scale, Vector2.Zero);
        }

        if (height / width > 0.75f)
        {
            float scale = width / UIManager.DesignWidth_H;
            return (1, new Vector2(0, (int)((height - (UIManager.DesignHeight_H * scale)) / 2)));
        }

        float low = height / UIManager.DesignHeight_H;
        return (width / UIManager.DesignWidth_H / low, new Vector2((int)((width - (UIManager.DesignWidth_H * low)) / 2), 0));
    }

    protected override void SwitchedOn()
    {
        if (isAdapter)
        {
            return;
        }

        isAdapter = true;
        CanvasRect rect = Object.GetOrAdd<CanvasRect>();
        Vector4 fitted = getNewRectforExpand(new Vector4(rect.AnchoredPosition, rect.SizeDelta.X, rect.SizeDelta.Y));
        rect.SizeDelta = new Vector2(fitted.Z, fitted.W);
        rect.AnchoredPosition = new Vector2(fitted.X, fitted.Y);
        if (curLayoutType == LayoutGroupType.GridLayoutGroup && Object.Get<CanvasGrid>() is { } grid)
        {
            Vector4 cell = getNewRectforExpand(new Vector4(0, 0, grid.CellSize.X, grid.CellSize.Y));
            grid.CellSize = new Vector2(cell.Z, cell.W);
        }
    }
}
