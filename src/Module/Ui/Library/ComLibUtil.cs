/*
 * Holds small static helpers for size, theme colour, font and ties that views built in code call
 * on their parts. A theme colour is kept as a tag in an object's Data, and the colour manager of
 * the current scene applies it. Sizes are worked out once per call from the window, so a later
 * change of the window needs another call.
 */
using System.Globalization;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

public enum LayoutLocation
{
    Top_Left,
    Top_Middle,
    Top_Right,
    Middle_Left,
    Middle_Middle,
    Middle_Right,
    Bottom_Left,
    Bottom_Middle,
    Bottom_Right,
}

/// <summary>What the views of the component library share.</summary>
public static class ComLibUtil
{
    public static void SetWidthFully(UiComponent component) => component.Width = UiRoot.Current.Width;

    /// <summary>
    /// Reads Y, so place the component first: with a window 1000 high, Y at 100 and a bottom bar of
    /// 50, the height becomes 850.
    /// </summary>
    public static void ExtendHeightToBottom(UiComponent component) =>
        component.Height = UiRoot.Current.Height - component.Y - UIManager.BottomKeyBoardBarHeight;

    /// <summary>Gives an object the colours of the current scene's theme.</summary>
    public static void RefreshColor(UiObject target)
    {
        if (SceneManagement.instance.getCurrentScene()?.ccManager is not { } colours)
        {
            return;
        }

        // The overload is chosen by the declared type, so a component has to be cast to reach its
        // own one.
        if (target is UiComponent component)
        {
            colours.ChangeColor(component);
        }
        else
        {
            colours.ChangeColor(target);
        }
    }

    /// <summary>Ties an object to a colour of the theme.</summary>
    public static void SetColor(UiObject? obj, int colorIndex, bool isRefreshImmediately)
    {
        if (obj is not null)
        {
            // Replaces whatever Data held; colour 9 gives "T1:9". The tag is written even when no
            // scene is there to apply it.
            obj.Data = "T1:" + colorIndex.ToString(CultureInfo.InvariantCulture);
            SceneManagement.instance.getCurrentScene()?.ccManager.ChangeColor(obj);
        }
    }

    public static void SetFontSize(UiButton button, int fontSize)
    {
        // A negative size keeps the template's fonts; only direct children are changed, not nested
        // texts.
        foreach (UiText text in fontSize < 0 ? [] : button.Children.OfType<UiText>())
        {
            text.FontSize = fontSize;
        }
    }

    public static void AddRelation(UiObject obj, UiObject target, List<UiTie> relations, bool usePercent)
    {
        foreach (UiTie relation in relations)
        {
            obj.TieTo(target, relation, usePercent);
        }
    }

    public static void ConvertLibLayoutToAlignType(UiList list, LayoutLocation location)
    {
        if (location == LayoutLocation.Top_Middle)
        {
            list.ItemAlign = Alignment.Middle;
        }
    }
}
