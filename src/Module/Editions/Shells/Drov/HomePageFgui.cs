using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_DROV;

/// <summary>The home page: its head, below it banners, two libraries and a tab for each further category.</summary>
[CustomGComponent("HomePage_DROV", "HomePage")]
public sealed class HomePageFgui : GPanel<HomeTabPage>, IRoute
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly HomeHead _head = null!;

    [BindingPath]
    private readonly HomePagePart _part = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    /// <summary>Coming back from elsewhere: messages may have been read.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        CountUnread();
    }

    public IEnumerator AsyncGoto(JsonNode? routeData) => _part.AsyncGoto(routeData);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        CountUnread();
        _part.Load();
    }

    private void CountUnread() => _head.CountUnread(HomeDefined.MessageCountAddress(), "unreadMessageCount");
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

    public void Load()
    {
        _bannerList.Load(HomeDefined.BannerAddress());
        new ServerContent(this, HomeDefined.RequestHomeData, Take).Load();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _bannerList.OnOpen = DvHomeDefined.Instance.JumpUtilForBanner;
        tabs = new HomeTabs(_activeTab, _activeContent, "fy_name");
    }

    /// <summary>The first two categories are the libraries.</summary>
    private bool Take(JsonNode answer)
    {
        JsonArray categories = answer.ListOf("acuCategary").FirstOrDefault().ListOf("children");
        _fixedList.Fill(categories.Take(2), static (card, entry) =>
        {
            card.Text = entry.TextOf("fy_name");
            card.Icon = PackagedIcon.Of(entry.TextOf("icon"));
            ((UiComponent)card).Write("desc", entry.TextOf("remark"));
            card.OnClick.Set(() => DvHomeDefined.Instance.HomeTabJumpUtil(entry));
        });
        tabs.Fill([.. categories.Skip(2).Where(static entry => !IsReview(entry)).Select(static entry => entry?.DeepClone())], static name =>
            name == Sections ? "ui://HomePage_DROV/content_sty1" : "ui://HomePage_DROV/content_sty2");
        return categories.Count > 0;
    }

    /// <summary>What users think has no page in this program.</summary>
    private static bool IsReview(JsonNode? entry) => entry.TextOf("fy_name") == "用户评价" || entry.TextOf("menuType") == "User_Evaluate";
}
