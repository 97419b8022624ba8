/*
 * Shows the text of a bar menu in a window that grows with its content up to a limit. initData
 * expects the item's isChoosed to be updated already and opens or closes by it; both ways go
 * through Open, which keeps the window, the cross and active in step and tells activeCallback.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The text behind a menu of the bar. A second click on the menu closes it, and so does the cross.</summary>
public sealed class BarTextContent
{
    private const float HighestV = 540;
    private const float HighestH = 720;

    private readonly SceneObject textContent;
    private readonly SceneObject? CloseBtn;

    public BarTextContent(SceneObject root, SceneObject? closeButton) => (textContent, CloseBtn) = (root, closeButton);

    public bool active { get; private set; }

    /// <summary>Told when it opens and closes.</summary>
    public Action<bool>? activeCallback { get; set; }

    public SceneObject Object => textContent;

    private UiComponent Window => textContent.Shown<UiComponent>()!;

    private UiText Content => (UiText)Window.GetChild("n0")!;

    public void initData(string text, PEWAMenuItem item)
    {
        if (!item.isChoosed)
        {
            close();
            return;
        }

        Content.Text = text.Trim();
        Fit();
        Window.ScrollPane?.ScrollTop();
        Open(true);
    }

    public void close()
    {
        // The object may already have ended with its panel. Otherwise the callback is told false,
        // even if the text was closed before.
        if (!textContent.IsGone)
        {
            Open(false);
        }
    }

    public void SetFontSize(int size, float lineHeight)
    {
        (Content.FontSize, Content.LineHeight) = (size, lineHeight);
        // Another font size changes the height of the text, so the window is measured again.
        Fit();
    }

    private void Open(bool isOpen)
    {
        active = textContent.IsOn = isOpen;
        CloseBtn?.IsOn = isOpen;
        activeCallback?.Invoke(isOpen);
    }

    /// <summary>
    /// With the text 20 from the top, 500 of text gives 520. At 600 it would be 620, which a wide
    /// panel allows, while others stop at 540 and scroll.
    /// </summary>
    private void Fit() =>
        textContent.SetHeight(MathF.Min(Content.Height + Content.Y, textContent.IsWide() ? HighestH : HighestV));
}
