/*
 * Shows the legal pages, the filing number and the app's name and version. ConstructFromResource
 * ties four children to clickCell by key, and clickCell either sends a page name to the in-app web
 * jump or opens the filing register in the browser.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

[CustomGComponent("AboutUs", "AboutUs")]
public sealed class AboutUsFgui : CustomGComponent
{
    private static readonly Dictionary<string, string> pages = new()
    {
        ["userpaper"] = "用户服务协议",
        ["policy"] = "隐私政策",
        ["mianze"] = "免责声明",
    };

    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    /// <summary>Opens what an entry stands for; anything else does nothing.</summary>
    public void clickCell(string title, string data)
    {
        // "beian" is no key of pages, so it falls to the second branch; while the register's
        // address is empty, a tap on it has no effect.
        if (pages.TryGetValue(title, out string? page))
        {
            CommonWebJump.Instance.HandleJumpWebPage(page, false);
        }
        else if (title == "beian" && ServerAddresses.Current.FilingRegister.Length > 0)
        {
            kelto_log.kelto_write_log("跳转备案信息界面");
            CommonWebJump.OpenInBrowser("备案信息", ServerAddresses.Current.FilingRegister);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _back.OnClick.Add(() => SceneManagement.instance.RemoveScene());
        // Child in the resource, then key for clickCell: "n13" gives "policy", which opens 隐私政策.
        foreach ((string child, string title) in new[] { ("n12", "userpaper"), ("n13", "policy"), ("n14", "mianze"), ("beiAn", "beian") })
        {
            On(child, () => clickCell(title, ""));
        }

        Write("n16", ServerAddresses.Current.FilingNumber);
        Write("name", NewNetInterface.AppName);
        Write("version", NewNetInterface.DotAppVersion);
    }
}
