/*
 * Fills the home below its head from one request for the categories, with the banners fetched
 * beside it. The page passes loading, routes and its return to the front on to HomePagePart.
 * There, ServerContent runs Ask and hands the answer to Take, which makes cards of the first two
 * categories and tabs of the rest. The tabs are created during construction, so routes and answers
 * must come later.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_DROV;

/// <summary>The home page: its head, below it banners, two libraries and a tab for each further category.</summary>
[CustomGComponent("HomePage_DROV", "HomePage")]
public sealed class HomePageFgui : HomeFrontPage<HomeTabPage>, IRoute
{
    [BindingPath]
    private readonly HomePagePart _part = null!;

    protected override (string Address, string Member) Unread =>
        (HttpUtility.AppendParams(NewNetInterface.PewaInland.getMessageCount, ("business", NetInterface.business)), "unreadMessageCount");

    public IEnumerator AsyncGoto(JsonNode? routeData) => _part.AsyncGoto(routeData);

    public override void RestoreToFront()
    {
        base.RestoreToFront();
        // Only banners whose last request failed are asked for again; the categories are left as
        // they are.
        _part.LoadMissing();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _part.Load();
    }
}

/// <summary>What scrolls below the head.</summary>
[CustomGComponent("HomePage_DROV", "HomePagePart")]
public sealed class HomePagePart : CustomGComponent, IRoute
{
    private const string Sections = "经络穴位";

    [BindingPath]
    private readonly BannerView _bannerList = null!;

    [BindingPath]
    private readonly UiList _fixedList = null!;

    [BindingPath]
    private readonly UiList _activeTab = null!;

    [BindingPath]
    private readonly UiList _activeContent = null!;

    private HomeTabs tabs = null!;

    public IEnumerator AsyncGoto(JsonNode? routeData) => tabs.AsyncGoto(routeData);

    public void Load() => new ServerContent(this, Ask, Take).Load();

    public void LoadMissing() => _bannerList.LoadMissing();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _bannerList.OnOpen = DvHomeDefined.Instance.JumpUtilForBanner;
        tabs = new HomeTabs(_activeTab, _activeContent, "fy_name");
    }

    private void Ask(Action<string> done, Action<string> failed)
    {
        // The banners have their own answer and failure, so they neither delay nor fail the
        // categories. Asking again renews both.
        _bannerList.Load(HomeDefined.BannerAddress());
        HomeDefined.RequestHomeData(done, failed);
    }

    /// <summary>The first two categories are the libraries.</summary>
    private bool Take(JsonNode answer)
    {
        JsonArray categories = answer.ListOf("acuCategary").FirstOrDefault().ListOf("children");
        _fixedList.Fill(categories.Take(2), static (card, entry) =>
        {
            card.Show(entry, "fy_name", "icon", () => DvHomeDefined.Instance.HomeTabJumpUtil(entry));
            // Show must come first: it sets the icon from the entry, which is then read back and
            // replaced by what PackagedIcon gives for it.
            card.Icon = PackagedIcon.Of(card.Icon);
            ((UiComponent)card).Write("desc", entry.TextOf("remark"));
        });
        // Of five categories with a review at index 3, those at 2 and 4 become tabs. They are
        // cloned because a JsonNode can have only one parent, and these still belong to the
        // answer. Only 经络穴位 gets the layout with sections.
        tabs.Fill([.. categories.Skip(2).Where(static entry => !IsReview(entry)).Select(static entry => entry?.DeepClone())], static name =>
            name == Sections ? "ui://HomePage_DROV/content_sty1" : "ui://HomePage_DROV/content_sty2");
        // This counts all categories, including the reviews left out above.
        return categories.Count > 0;
    }

    /// <summary>What users think has no page in this program.</summary>
    private static bool IsReview(JsonNode? entry) => entry.TextOf("fy_name") == "用户评价" || entry.TextOf("menuType") == "User_Evaluate";
}
