/*
 * Once its parts are bound, the panel takes title, button actions and content from its
 * WebViewPageSceneFunction. ShowContent runs last and can be overridden to fill the page
 * differently.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A bar with back button and title over web content.</summary>
[CustomGComponent("WebView", "WebView")]
public class WebViewPageSceneFgui : GPanel<WebViewPageSceneFunction>
{
    [BindingPath]
    private protected readonly ComponentNavigationBar _navbar = null!;

    [BindingPath]
    private protected readonly UiObject _btnShare = null!;

    public override void DoTopAdapter(float height) => _navbar.DoTopAdapter(height);

    /// <summary>The share button stays hidden on every page.</summary>
    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _navbar.Title = BindingFunction.Title;
        _navbar.OnBackClick.Set(BindingFunction.GotoBack);
        _btnShare.OnClick.Set(BindingFunction.GotoShare);
        _btnShare.IsVisible = false;
        ShowContent();
    }

    private protected virtual void ShowContent()
    {
        // The layout must have a child "content" of type WebContent: another type fails at the
        // cast, a missing one at the next line.
        var content = (WebContent)GetChild("content")!;
        content.Title = BindingFunction.Title;
        if (BindingFunction.LoadType == WebLoadType.Url)
        {
            Guard.Follow(this, content.LoadUrl(BindingFunction.WebURL));
        }
        else
        {
            // Data and HTMLString both end here, where WebURL holds the HTML itself.
            content.LoadHtml(BindingFunction.WebURL);
        }
    }
}
