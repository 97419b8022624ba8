/*
 * Shows the base class's content, then has a click on "_feedback" call GotoFeedback.
 */
namespace Kelto.Module;

[CustomGComponent("WebView", "HelpWebView")]
public sealed class HelpWebViewFgui : WebViewPageSceneFgui
{
    private protected override void ShowContent()
    {
        base.ShowContent();
        GetChild("_feedback")!.OnClick.Set(BindingFunction.GotoFeedback);
    }
}
