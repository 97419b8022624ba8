using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Fits a portrait page to narrow screens and to the device's bars.</summary>
public sealed partial class UIGcomponentAgent
{
    private const float WidthOnNarrowScreen = 550;
    private const float WidthOnWideScreen = 825;
    private const float WideRatio = 0.6f;

    private static bool IsHorizontal => UIManager.IsHorizontal;

    /// <summary>Grows a child, such as the ground of a header, by the status bar.</summary>
    public void SetTopExtend(string targetComName)
    {
        if (FindChild(targetComName, NotFound(targetComName)) is { } target)
        {
            SetTopExtend(target);
        }
    }

    public void SetTopExtend(UiObject? targetObj)
    {
        if (targetObj is null)
        {
            kelto_log.error_log("GObject passed to SetTopExtend is null");
        }
        else if (!IsHorizontal)
        {
            targetObj.Height += TopAdapter.GetHeight();
        }
    }

    /// <summary>Keeps a child below the status bar.</summary>
    public void SetTopAdapter(string relationComName)
    {
        if (FindChild(relationComName, NotFound(relationComName)) is { } target)
        {
            SetTopAdapter(target);
        }
    }

    public void SetTopAdapter(UiObject relationCom)
    {
        if (!IsHorizontal)
        {
            SceneUIManager.AddRoom(TargetPanel, relationCom, "TopAdapter" + relationCom.Name);
        }
    }

    /// <summary>Grows a child by the bottom bar, so that its ground still reaches the screen's edge.</summary>
    public void SetBottomExtend(string targetComName)
    {
        if (FindChild(targetComName, NotFound(targetComName)) is { } target && !IsHorizontal)
        {
            target.Height += UIManager.BottomKeyBoardBarHeight;
        }
    }

    public void SetBottomAdapter(string targetComName)
    {
        SetBottomExtend(targetComName);
        SetBottomAdapter();
    }

    /// <summary>Ends the page above the bottom bar.</summary>
    public void SetBottomAdapter()
    {
        if (!IsHorizontal)
        {
            TargetPanel.Height -= UIManager.BottomKeyBoardBarHeight;
        }
    }

    /// <summary>Scales a portrait page about its anchor, since narrow screens make everything small.</summary>
    public void SetGlobalScale(UiComponent page, AnchorPoint anchor)
    {
        if (anchor == AnchorPoint.Null)
        {
            return;
        }

        Screen screen = World.Current.Screen;
        float scale = PublicTools.GetFguiResScale();
        kelto_log.kelto_write_log($"fit screen res {screen.Height}  ----{screen.Width}");
        switch (anchor)
        {
            case AnchorPoint.Low_Left when scale >= 1:
                break;
            case AnchorPoint.Low_Left:
                page.Scale = new Vector2(scale);
                page.Y = (1 - scale) * page.Height;
                page.Width /= scale;
                break;
            case AnchorPoint.Top:
                ScaleTop(page, scale, (float)screen.Width / screen.Height > WideRatio);
                break;
            default:
                page.Pivot = new SetPivot().AnchorPos(anchor);
                page.Scale = new Vector2(scale);
                Shrink(page, scale);
                break;
        }

        if (anchor is not (AnchorPoint.Center or AnchorPoint.UP_Left))
        {
            kelto_log.kelto_write_log(
                $"当前屏幕分辨率:---with:{screen.Width} heitght:{screen.Height}---,当前分辨率下的缩放倍率:{scale}");
        }
    }

    /// <summary>What stands at the page's edges still ends at the window's.</summary>
    private static void Shrink(UiComponent page, float scale)
    {
        Vector2 whole = page.Size;
        page.SetSize(whole.X / scale, whole.Y / scale);
        page.X += (whole.X - page.Width) * page.Pivot.X;
        page.Y += (whole.Y - page.Height) * page.Pivot.Y;
    }

    private static string NotFound(string name) => "not found GObject " + name;

    /// <summary>A page at the top keeps its width: its second child is fitted to it.</summary>
    private static void ScaleTop(UiComponent page, float scale, bool isWide)
    {
        if (scale == 1 && !isWide)
        {
            return;
        }

        page.Pivot = Vector2.Zero;
        page.Scale = new Vector2(scale);
        if (page.ChildCount > 1)
        {
            page.GetChildAt(1).Width = scale == 1 ? WidthOnWideScreen : WidthOnNarrowScreen;
        }
    }
}
