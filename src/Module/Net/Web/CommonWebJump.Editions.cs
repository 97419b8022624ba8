using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The other editions show the same pages, which may differ a little by the brand that they are told.</summary>
public sealed partial class CommonWebJump
{
    /// <summary>Pages that users pass on to others.</summary>
    private static readonly HashSet<string> shared = ["同柯尔托软件", "App下载分享"];

    public string HandleTarvJumpWebPage(string name, bool needAddScene, bool browser) =>
        Jump(name, browser, "", needAddScene ? OpenOrHelp : null);

    public string HandleMolkJumpWebPage(string name, bool browser) => Jump(name, browser, BrandFor(name), OpenPage);

    public string HandlePewaInlandJumpWebPage(string name, bool browser) => Jump(name, browser, BrandFor(name), OpenPage);

    private static void OpenPage(string name, string address) =>
        WebViewPageScene.WebViewPageLoadUrl(name, address, shared.Contains(name));

    /// <summary>The help page leads on to the feedback page.</summary>
    private static void OpenOrHelp(string name, string address)
    {
        if (name == "帮助与反馈")
        {
            HelpWebPageScene.Build(name, address, false);
        }
        else
        {
            OpenPage(name, address);
        }
    }

    private static string BrandFor(string name) =>
        !shared.Contains(name) ? "&brand=harmony"
        : World.Current.Settings.GetInt("GuanHuai") == 1 ? "&brand=elderVer" : "";
}
