/*
 * Opens web addresses, HTML texts and single pictures as overlay scenes from the "WebView"
 * package. The static helpers all end in WebViewPageScene.Open, which stores the title and the
 * content in a JSON object handed to the scene. ImgWebPanel, registered for "ImgWebView", takes
 * its title and address from the data of its binding function.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Opens web content on a page of its own, by address or as a text in HTML.</summary>
public static class WebViewPageScene
{
    public static BaseKeltoScene WebViewPageLoadUrl(string title, string url, bool isNeedShare) =>
        Open("WebViewPanel", title, "url", url);

    public static BaseKeltoScene WebViewPageLoadData(string title, string content, bool isNeedShare) =>
        Open("WebViewPanel", title, "html", content);

    public static BaseKeltoScene WebViewPageLoadHtmlString(string title, string content, bool isNeedShare) =>
        WebViewPageLoadData(title, content, isNeedShare);

    /// <summary>
    /// The kind becomes the JSON key of the content, so it must be one that the component reads:
    /// ImgWebPanel looks for "url".
    /// </summary>
    internal static BaseKeltoScene Open(string component, string title, string kind, string content)
    {
        BaseHevoFguiScene scene = BaseHevoFguiScene
            .Create("WebView", component, new JsonObject { ["title"] = title, [kind] = content })
            .AddExitFunction();
        scene.Goto(AddScentType.Overlay);
        return scene;
    }
}

/// <summary>The help page; its own link leads on to the feedback page.</summary>
public static class HelpWebPageScene
{
    /// <summary>
    /// The content is taken as an address here, not as HTML.
    /// </summary>
    public static void Build(string title, string content, bool isNeedShare) =>
        WebViewPageScene.WebViewPageLoadUrl(title, content, isNeedShare);
}

/// <summary>Shows one picture as wide as the page.</summary>
public static class ImgWebScene
{
    public static void Build(string title, string content) => WebViewPageScene.Open("ImgWebView", title, "url", content);
}

[CustomGComponent("WebView", "ImgWebView")]
public sealed class ImgWebPanel : GPanel<BaseHevoFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("nav")]
    private readonly UiComponent nav = null!;

    [BindingPath("content")]
    private readonly UiList content = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        nav.Text = UserSystem.Of(BindingFunction.Data, "title");
        nav.GetChild("back")?.OnClick.Set(BindingFunction.GoBack);
        var picture = new GLoaderExternal { Fit = Ui.Toolkit.UiFit.Whole };
        // Square until the picture has come and its proportions are known.
        picture.SetSize(content.Width, content.Width);
        // For a list 1080 wide, a 540 x 800 picture gets a height of 1600.
        picture.OnLoaded.Set(() => picture.Height = content.Width / picture.SourceWidth * picture.SourceHeight);
        content.AddChild(picture);
        // Set last, so that the size, the handler and the parent are in place before loading
        // starts.
        picture.Url = UserSystem.Of(BindingFunction.Data, "url");
    }
}
