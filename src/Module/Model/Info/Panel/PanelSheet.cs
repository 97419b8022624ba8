using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The information panel as a sheet at the lower edge: the names lie on a text, the text on a bar of menus.</summary>
internal static class PanelSheet
{
    public const float Highest = 640;

    /// <summary>The sheet grows with its text up to a limit.</summary>
    public static void PlaceText(UiComponent page, float textHeight)
    {
        float margins = page.GetChild("n27")!.Height - page.GetChild("ScrowText")!.Height;
        PlaceGround(page, Math.Min(textHeight + margins, Highest));
    }

    /// <summary>Gives the text's ground a height. Its lower edge stays, the names move with the upper one.</summary>
    public static void PlaceGround(UiComponent page, float height)
    {
        UiObject ground = page.GetChild("n27")!;
        ground.SetSize(page.GetChild("ScrowText")!.Width, height);
        ground.Y = page.GetChild("n50")!.Y - height;
        PlaceNames(page, ground);
    }

    /// <summary>The names rest on the bar of menus while no text is open.</summary>
    public static void PlaceNames(UiComponent page) => PlaceNames(page, page.GetChild("n50"));

    /// <summary>The strip over the text makes way for the button that closes the panel.</summary>
    public static void ShowStrip(UiComponent page, bool isShown)
    {
        if (page.GetChild("DetailInfoClose") is { } strip && strip.IsVisible != isShown)
        {
            UiObject text = page.GetChild("ScrowText")!;
            strip.IsVisible = isShown;
            float move = isShown ? strip.Height : -strip.Height;
            text.SetPosition(text.X, text.Y + move);
            text.SetSize(text.Width, text.Height - move);
        }
    }

    private static void PlaceNames(UiComponent page, UiObject? below)
    {
        if (page.GetChild("MessageInfo1") is { } names && below is not null)
        {
            names.Y = below.Y - names.Height;
        }
    }
}
