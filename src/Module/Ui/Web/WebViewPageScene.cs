/*
 * Three static factories each build a scene, and Open fills in its title, content and load type
 * before handing it to EngineMessageManager as an overlay. The page from MakePage reads these
 * properties back from the scene, so they must be set before it opens. The constructor marks the
 * scene in SceneManagement and Dispose cancels the marking, so the two belong together.
 */
namespace Kelto.Module;

/// <summary>What the text of a web page is.</summary>
public enum WebLoadType
{
    Url,
    Data,
    HTMLString,
}

/// <summary>Opens web content on a page of its own, by address or as a text in HTML.</summary>
public class WebViewPageScene : BaseFguiKeltoScene
{
    /// <summary>
    /// Field initializers run before the base constructor, so this holds the scene that was current
    /// before this one opened, or null.
    /// </summary>
    private readonly BaseKeltoScene? before = EngineMessageManager.Instance.currentKeltoScene;

    protected WebViewPageScene(string noun)
        : base(noun) => SceneManagement.instance.MarkingTheScene();

    public string Title { get; private set; } = "";

    /// <summary>The address or the text in HTML.</summary>
    public string WebURL { get; private set; } = "";

    public bool IsNeedShare { get; private set; }

    public WebLoadType LoadType { get; private set; }

    /// <summary>The component of the package that shows the page.</summary>
    protected virtual string Component => "WebView";

    public static WebViewPageScene WebViewPageLoadUrl(string title, string url, bool isNeedShare) =>
        Open(new WebViewPageScene(nameof(WebViewPageScene)), title, url, isNeedShare, WebLoadType.Url);

    public static WebViewPageScene WebViewPageLoadData(string title, string content, bool isNeedShare) =>
        Open(new WebViewPageScene(nameof(WebViewPageScene)), title, content, isNeedShare, WebLoadType.Data);

    public static WebViewPageScene WebViewPageLoadHtmlString(string title, string content, bool isNeedShare) =>
        Open(new WebViewPageScene(nameof(WebViewPageScene)), title, content, isNeedShare, WebLoadType.HTMLString);

    public override void Dispose()
    {
        base.Dispose();
        SceneManagement.instance.CancelMarking();
        EngineMessageManager bridge = EngineMessageManager.Instance;
        // The former scene comes back only if no other is current and it has not exited. Without a
        // former scene the test still passes, and null merely replaces null.
        if (bridge.currentKeltoScene is null && before?.GetSceneState() != KeltoSceneState.Exit)
        {
            bridge.currentKeltoScene = before;
        }
    }

    protected override BaseSceneFunction MakePage() => new WebViewPageSceneFunction(this, Component);

    protected static WebViewPageScene Open(
        WebViewPageScene scene, string title, string content, bool isNeedShare, WebLoadType loadType)
    {
        (scene.Title, scene.WebURL, scene.IsNeedShare, scene.LoadType) = (title, content, isNeedShare, loadType);
        EngineMessageManager.Instance.OpenScene(scene, AddScentType.Overlay);
        return scene;
    }
}
