namespace Kelto.Module;

/// <summary>The help page: a web page with a button that leads to the feedback page.</summary>
public sealed class HelpWebPageScene : WebViewPageScene
{
    private HelpWebPageScene()
        : base(nameof(HelpWebPageScene))
    {
    }

    protected override string Component => "HelpWebView";

    public static void Build(string title, string content, bool isNeedShare) =>
        Open(new HelpWebPageScene(), title, content, isNeedShare, WebLoadType.Url);
}
