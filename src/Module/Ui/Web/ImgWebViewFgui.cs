/*
 * Loads one picture from the web into a button's icon and picks the "picture" or "failed" page
 * when the loader reports back. The button on the failed part starts the load again.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("WebView", "ImgWebView")]
public sealed class ImgWebViewFgui : WebViewPageSceneFgui
{
    private const float PageWidth = 1080;

    [BindingPath]
    private readonly UiComponent _imgPart = null!;

    [BindingPath]
    private readonly UiComponent failed = null!;

    [BindingPath]
    private readonly UiController state = null!;

    private protected override void ShowContent()
    {
        var button = (UiButton)_imgPart.GetChild("_content")!;
        var icon = (UiLoader)button.GetChild("icon")!;
        icon.OnLoaded.Set(() => Fit(button, icon));
        button.Icon = BindingFunction.WebURL;
        failed.On("button", () =>
        {
            // Emptied first, so that setting the same address again counts as a change.
            button.Icon = "";
            button.Icon = BindingFunction.WebURL;
        });
    }

    /// <summary>Called for a failure too; a picture that came has a size.</summary>
    private void Fit(UiButton button, UiLoader icon)
    {
        bool hasCome = icon.SourceWidth > 0;
        state.SelectedPage = hasCome ? "picture" : "failed";
        if (hasCome)
        {
            // Keeps the proportions: a 540 x 800 picture becomes 1080 x 1600.
            button.SetSize(PageWidth, PageWidth / icon.SourceWidth * icon.SourceHeight);
        }
    }
}
