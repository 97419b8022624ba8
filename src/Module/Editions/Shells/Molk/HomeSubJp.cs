/*
 * Fills the anatomy tab from one record and loads the banners by a request of their own. Fill
 * takes the record's groups by position, so the server's order decides which list each one lands
 * in. Pulling down calls Refresh, which loads the banners and _userTab again but leaves the three
 * lists from the record as they are.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The tab "解剖": banners, features, shortcuts, the model library and the anatomy of sports.</summary>
[CustomGComponent("MOLKHome", "HomeSubJp")]
public sealed class HomeSubJp : HomeSubContent
{
    [BindingPath]
    private readonly BannerView _bannerView = null!;

    [BindingPath]
    private readonly jp_used _userTab = null!;

    [BindingPath]
    private readonly UiList _tagLibHelp = null!;

    [BindingPath]
    private readonly UiList _bodyModules = null!;

    [BindingPath]
    private readonly UiObject _moduleGroupTitle = null!;

    [BindingPath]
    private readonly UiList _kevrContent = null!;

    private PullStrip? strip;

    /// <summary>The record has three groups: shortcuts, entries of the library, the anatomy of sports.</summary>
    protected override void Fill(JsonNode record)
    {
        JsonArray groups = record.ListOf("children");
        _tagLibHelp.Fill(Entries(groups, 0), (tile, entry) =>
        {
            Show(tile, entry, () => OpenShortcut(entry.TextOf("type")));
            // Has to follow Show, which sets the icon from the entry; this line then passes that
            // value through PackagedIcon.
            tile.Icon = PackagedIcon.Of(tile.Icon);
        });
        _bodyModules.Fill(Entries(groups, 1), (tile, entry) => Show(tile, entry, () => ModelMenuScene.Build(entry!)));
        // The third group gives both the heading here and the tiles below.
        _moduleGroupTitle.Text = groups.ElementAtOrDefault(2).TextOf("modelName");
        _kevrContent.Fill(Entries(groups, 2), (tile, entry) =>
        {
            Show(tile, entry, () => MoLkHomeDefined.Instance.HandleKEVRJump(entry!));
            ((UiComponent)tile).GetChild("_cornerImg")?.Icon = entry.TextOf("cornerImg");
        });
        LoadBanners();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _bannerView.OnOpen = static banner => HomeBanners.Open(banner);
        strip = PullStrip.Above(ScrollPane, Refresh);
    }

    /// <summary>
    /// A record with fewer groups gives null here instead of an index error, and ListOf goes on
    /// from that.
    /// </summary>
    private static JsonArray Entries(JsonArray groups, int index) => groups.ElementAtOrDefault(index).ListOf("children");

    private static void Show(UiObject tile, JsonNode? entry, Action open) => tile.Show(entry, "modelName", "modelIcon", open);

    /// <summary>
    /// A type other than these two is written to the log and opens nothing.
    /// </summary>
    private static void OpenShortcut(string type)
    {
        kelto_log.kelto_write_log("点击了tagLibHelp" + type);
        if (type == "TagLib")
        {
            Launcher.Notes();
        }
        else if (type == "helpcenter")
        {
            Launcher.HelpCenter();
        }
    }

    /// <summary>
    /// The strip waits for _userTab alone: its callback ends the waiting whether or not an answer
    /// came. The banners load alongside and don't hold it up.
    /// </summary>
    private void Refresh()
    {
        strip?.Wait();
        LoadBanners();
        _userTab.Load(hasAnswer =>
        {
            strip?.EndWaiting();
            HttpTool.ToastMsg(hasAnswer ? "刷新成功" : "");
        });
    }

    /// <summary>
    /// The address is put together by hand, so the identity is escaped: "a&amp;b" goes out as
    /// "a%26b" and can't start another parameter. Orientation and identity are read at each call,
    /// so a refresh sends the current ones.
    /// </summary>
    private void LoadBanners() => _bannerView.Load(
        $"{NewNetInterface.Corvalis.GetMOLKBanner}?appVersion={NewNetInterface.Corvalis.appVersion}&business={NetInterface.business}"
        + $"&screen=${(UIManager.IsHorizontal ? "landscape" : "portrait")}&level="
        + $"&identity={Uri.EscapeDataString(UserSystem.Instance.Member("mbIdentity"))}&plat={Api.GetPlatform()}");
}
