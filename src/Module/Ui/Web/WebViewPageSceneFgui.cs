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
        var content = (WebContent)GetChild("content")!;
        content.Title = BindingFunction.Title;
        if (BindingFunction.LoadType == WebLoadType.Url)
        {
            _ = content.LoadUrl(BindingFunction.WebURL);
        }
        else
        {
            content.LoadHtml(BindingFunction.WebURL);
        }
    }
}

[CustomGComponent("WebView", "HelpWebView")]
public sealed class HelpWebViewFgui : WebViewPageSceneFgui
{
    private protected override void ShowContent()
    {
        base.ShowContent();
        GetChild("_feedback")!.OnClick.Set(BindingFunction.GotoFeedback);
    }
}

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
        failed.GetChild("button")?.OnClick.Set(() =>
        {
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
            button.SetSize(PageWidth, PageWidth / icon.SourceWidth * icon.SourceHeight);
        }
    }
}
