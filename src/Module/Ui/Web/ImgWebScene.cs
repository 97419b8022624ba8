namespace Kelto.Module;

/// <summary>Shows one picture from the web as wide as the page.</summary>
public sealed class ImgWebScene : WebViewPageScene
{
    private ImgWebScene()
        : base(nameof(ImgWebScene))
    {
    }

    protected override string Component => "ImgWebView";

    public static void Build(string title, string content) =>
        Open(new ImgWebScene(), title, content, false, WebLoadType.Url);
}
