/*
 * Shows the about page and carries out its entries. AboutAsScene makes the page function,
 * AboutAsSceneFgui binds the back button and passes that function on to the inner AboutAsContent.
 * Content fills in number, name and version and sends every click to clickCell, which decides by
 * the entry's name between a web page, the browser, a message to the host and a popup.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Name and version of the program, and the ways to its makers.</summary>
public sealed class AboutAsScene() : BaseFguiKeltoScene("AboutAsScene")
{
    protected override BaseSceneFunction MakePage() => new AboutAsSceneFunciton(this);
}

public sealed class AboutAsSceneFunciton(BaseKeltoScene scene)
    : PageFunction(scene, PortraitPage.FormOf("AboutAs"), "AboutAsView", FunctionID.AboutAsPage)
{
    /// <summary>The picture with the code of the official account, on the content server.</summary>
    private const string OfficialAccount = "images/official.png";

    /// <summary>
    /// The keys are entry names as in AboutAsContent.entries; the values are the page names that
    /// HandleJumpWebPage is asked for.
    /// </summary>
    private static readonly Dictionary<string, string> pages = new()
    {
        ["userpaper"] = "用户服务协议",
        ["policy"] = "隐私政策",
        ["mianze"] = "免责声明",
    };

    /// <summary>Opens what an entry stands for.</summary>
    public void clickCell(string title, string data)
    {
        // Document pages are settled first, so a name in this table never reaches the switch. A
        // name known to neither does nothing.
        if (pages.TryGetValue(title, out string? page))
        {
            CommonWebJump.Instance.HandleJumpWebPage(page, false);
            return;
        }

        switch (title)
        {
            case "web":
                Browse("跳转官网", ServerAddresses.Current.WebSite);
                break;
            case "beian":
                Browse("跳转备案信息界面", ServerAddresses.Current.FilingRegister);
                break;
            case "connectAs":
                // Here data is the support number that AboutAsContent passes; the other entries
                // send an empty text.
                kelto_log.kelto_write_log("联系客服" + data);
                EngineMessageManager.SendMessageToRn(FrameWorkMessage.CallPhone, data);
                break;
            case "countApp":
                kelto_log.kelto_write_log("跳转应用市场");
                EngineMessageManager.SendMessageToRn(FrameWorkMessage.OpenProductManager, "");
                break;
            case "shareFriend":
                kelto_log.kelto_write_log("跳转微信，分享给好友");
                break;
            case "followWXOfficial":
                kelto_log.kelto_write_log("弹窗二维码界面，提示文字：扫码请截图保存二维码");
                // The two parts are joined as they stand, and the path has no leading slash, so
                // the content address must end with one.
                PopWindowScene.Show_ad(ServerAddresses.Current.Content + OfficialAccount, null);
                break;
        }
    }

    private static void Browse(string note, string address)
    {
        kelto_log.kelto_write_log(note);
        // An edition without such an address leaves it empty; the click is then logged and nothing
        // opens.
        if (address.Length > 0)
        {
            CommonWebJump.OpenInBrowser("", address);
        }
    }
}

/// <summary>
/// Registered for two packages, so both looks of the page share this code and must offer the same
/// children.
/// </summary>
[CustomGComponent("AboutAs", "AboutAsView")]
[CustomGComponent("GuanHuai_AboutAs", "AboutAsView")]
public sealed class AboutAsSceneFgui : GPanel<AboutAsSceneFunciton>
{
    [BindingPath]
    private readonly UiObject back = null!;

    [BindingPath]
    private readonly AboutAsContent content = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        back.OnClick.Add(BindingFunction.GotoBack);
        // The clicks inside content go to the same page function as the back button.
        content.SharedData = BindingFunction;
    }
}

[CustomGComponent("AboutAs", "AbourAsContent")]
[CustomGComponent("GuanHuai_AboutAs", "AbourAsContent")]
public sealed class AboutAsContent : GPanel<AboutAsSceneFunciton>
{
    /// <summary>
    /// Each name serves twice, as the child to listen to and as the title for clickCell, so a
    /// rename must happen in both places. The connectAs entry is absent because it also has to pass
    /// a number.
    /// </summary>
    private static readonly string[] entries =
        ["web", "countApp", "shareFriend", "followWXOfficial", "userpaper", "policy", "mianze", "beian"];

    [BindingPath("icon")]
    private readonly UiComponent iconBtn = null!;

    [BindingPath]
    private readonly UiObject infotext = null!;

    [BindingPath]
    private readonly UiComponent connectAs = null!;

    [BindingPath]
    private readonly UiObject beian = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        foreach (string entry in entries)
        {
            // Each round has its own entry variable, so every handler keeps its own name.
            On(entry, () => BindingFunction.clickCell(entry, ""));
        }

        connectAs.OnClick.Add(() => BindingFunction.clickCell("connectAs", SupportContact.Number));
        connectAs.Write("title2", SupportContact.Number);
        infotext.Text = "";
        beian.Text = ServerAddresses.Current.FilingNumber;
        iconBtn.Text = NewNetInterface.AppName;
        // Without app info the version stays blank instead of failing.
        iconBtn.Write("title_v", InitConfigHandler._currAppInfo?.AppVersion ?? "");
    }
}
