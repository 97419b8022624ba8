using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The names and the reading text of an information panel, and where they stand: in portrait the names lie on the
/// text and the text on the bar of menus, in landscape all hang from the panel's upper edge.
/// </summary>
internal sealed class PanelSheet(UiComponent page, bool isHorizontal)
{
    public const float Highest = 640;

    /// <summary>Of the head with both names.</summary>
    private readonly float headHeight = page.GetChild("MessageInfo1")?.Height ?? 0;

    public MessageInfo? Head => page.GetChild("MessageInfo1") as MessageInfo;

    public FontChooseBtnCom? FontButton => (isHorizontal ? page : Head)?.GetChild("fontChoose") as FontChooseBtnCom;

    private UiComponent TextArea => (UiComponent)page.GetChild("ScrowText")!;

    private UiText Text => (UiText)TextArea.GetChild("n0")!;

    public void ShowNames(string chinese, string english)
    {
        Head?.ShowNames(chinese, english, isHorizontal);
        if (!isHorizontal && Head is { } head && head.GetChild("English") is { } second)
        {
            head.Height = english.Length > 0 ? headHeight : second.Y;
            bool isTextOpen = page.GetController("SetActive")?.SelectedIndex == (int)ShowPanelCtrlType.show1;
            PlaceNames(page.GetChild(isTextOpen ? "n27" : "n50"));
        }
    }

    public void ShowText(string text)
    {
        Text.Text = text.Trim();
        if (!isHorizontal)
        {
            TextArea.ScrollPane?.ScrollTop();
            PlaceText();
        }
    }

    public void SetFontSize(int size)
    {
        Text.FontSize = size;
        (page.GetChild("PlainTextContent") as UiText)?.FontSize = size;
    }

    /// <summary>The sheet grows with its text up to a limit; its lower edge stays.</summary>
    public void PlaceText()
    {
        UiObject ground = page.GetChild("n27")!;
        float margins = ground.Height - TextArea.Height;
        float height = Math.Min(Text.Height + margins, Highest);
        ground.SetSize(TextArea.Width, height);
        ground.Y = page.GetChild("n50")!.Y - height;
        PlaceNames(ground);
    }

    /// <summary>The names rest on the bar of menus while no text is open.</summary>
    public void PlaceNames() => PlaceNames(page.GetChild("n50"));

    /// <summary>The strip over the text makes way for the button that closes the panel.</summary>
    public void ShowCloseButton(bool isShown)
    {
        Head?.SetActiveCloseBtn(isShown);
        if (page.GetChild("DetailInfoClose") is { } strip && strip.IsVisible == isShown)
        {
            strip.IsVisible = !isShown;
            float move = isShown ? -strip.Height : strip.Height;
            TextArea.SetPosition(TextArea.X, TextArea.Y + move);
            TextArea.SetSize(TextArea.Width, TextArea.Height - move);
        }
    }

    private void PlaceNames(UiObject? below)
    {
        if (Head is { } head && below is not null)
        {
            head.Y = below.Y - head.Height;
        }
    }
}
