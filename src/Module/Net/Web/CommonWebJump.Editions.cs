using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The other editions show the same pages, which may differ a little by the brand that they are told.</summary>
public sealed partial class CommonWebJump
{
    /// <summary>Pages that users pass on to others.</summary>
    private static readonly HashSet<string> shared = ["同柯尔托软件", "App下载分享"];

    public string HandleTarvJumpWebPage(string name, bool needAddScene, bool browser) =>
        HandleHEVOJumpWebPage(name, needAddScene, browser);

    public string HandleMolkJumpWebPage(string name, bool browser) => Jump(name, true, browser, BrandFor(name));

    public string HandlePewaInlandJumpWebPage(string name, bool browser) => Jump(name, true, browser, BrandFor(name));

    private static string BrandFor(string name) =>
        !shared.Contains(name) ? "&brand=harmony"
        : World.Current.Settings.GetInt("GuanHuai") == 1 ? "&brand=elderVer" : "";
}
