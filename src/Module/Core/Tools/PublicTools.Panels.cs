using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Parts of panels: clear of the system's bars, and buttons made of three pictures.</summary>
public static partial class PublicTools
{
    private const byte GroundOff = 128;
    private const byte IconOff = 77;

    public static void SetTopAdapter(Place transform)
    {
        if (!UIManager.IsHorizontal)
        {
            transform.LocalPosition -= new Vector3(0, UIManager.StatusBarHeight, 0);
        }
    }

    public static void SetBottomAdapter(Place transform)
    {
        if (!UIManager.IsHorizontal)
        {
            transform.Position += new Vector3(0, UIManager.BottomKeyBoardBarHeight, 0);
        }
    }

    public static void SetUiRectTopAdapter(CanvasRect rect)
    {
        if (!UIManager.IsHorizontal)
        {
            rect.SizeDelta += new Vector2(0, UIManager.StatusBarHeight);
        }
    }

    public static void SetUiRectBottomAdapter(CanvasRect rect, float bottomHeight) => rect.SizeDelta = rect.SizeDelta with
    {
        Y = bottomHeight - (UIManager.IsHorizontal ? 0 : UIManager.BottomKeyBoardBarHeight),
    };

    /// <summary>Arranges the parts again at the end of the frame.</summary>
    public static void UpdateTransformLayout(CanvasRect rect) => UIManager.RefreshLayout(rect);

    /// <summary>Greys a button and tells its themed parts that it is off.</summary>
    public static void DisableBtnColor(CanvasGraphic background, CanvasGraphic icon, CanvasGraphic border)
    {
        Switch(background, GroundOff, isOff: true);
        Switch(icon, IconOff, isOff: true);
        Switch(border, IconOff, isOff: true);
    }

    public static void EnableBtnColor(CanvasGraphic background, CanvasGraphic icon, CanvasGraphic border)
    {
        foreach (CanvasGraphic part in (CanvasGraphic[])[background, icon, border])
        {
            Switch(part, byte.MaxValue, isOff: false);
        }
    }

    /// <summary>Takes the picture's proportions; its longer side keeps the length that it had.</summary>
    public static void SetNativeSize(CanvasImage image)
    {
        Vector2 before = image.Rect.Size;
        image.SetNativeSize();
        Vector2 own = image.Rect.Size;
        image.Place.LocalScale = new Vector3(own.X > own.Y ? before.X / own.X : before.Y / own.Y);
    }

    private static void Switch(CanvasGraphic part, byte alpha, bool isOff)
    {
        part.Colour = part.Colour with { A = alpha / 255f };
        part.Object.Get<ThemeInitSprite>()?.SetDisableStateOnBtn(isOff);
    }
}
