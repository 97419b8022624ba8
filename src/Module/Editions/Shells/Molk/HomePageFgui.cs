/*
 * Loads the home's tabs from the server and hands routes on to them. ConstructFromResource makes
 * the HomeTabs, which WaitBindingDataB fills from the answer and AsyncGoto uses for routing. When
 * the page returns to the front under another owner, the lists of features are told to refresh.
 */
using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The home page: its head, below it the tabs that the server names.</summary>
[CustomGComponent("MOLKHome", "HomePage")]
public sealed class HomePageFgui : HomeFrontPage<HomeTabPage>, IRoute
{
    private static readonly Dictionary<string, string> TabDict = new()
    {
        ["解剖"] = "HomeSubJp", ["患教"] = "HomeSubHj", ["治疗"] = "HomeSubZl",
    };

    [BindingPath]
    private readonly UiList _tabList = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    private HomeTabs tabs = null!;
    private string owner = UserSystem.Instance.Owner;

    protected override (string Address, string Member) Unread =>
        (HttpUtility.AppendParams(NewNetInterface.Corvalis.getMessageCount, ("business", NetInterface.business)), "data");

    public IEnumerator AsyncGoto(JsonNode? routeData) => tabs.AsyncGoto(routeData);

    /// <summary>Each member has features of their own.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        if (owner != UserSystem.Instance.Owner)
        {
            // Stored so that the next return with the same owner refreshes nothing.
            owner = UserSystem.Instance.Owner;
            UsedDefined.MakeSureRefreshDefine();
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        tabs = new HomeTabs(_tabList, _content);
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        new ServerContent(this, MoLkHomeDefined.RequestHomeData, answer =>
        {
            tabs.Fill(answer.ListOf("treeList"), name => TabDict.TryGetValue(name, out string? page) ? "ui://MOLKHome/" + page : null);
            // Judges by the tabs actually made, not by the records received, so an answer with
            // only unknown names counts as empty.
            return _tabList.ItemCount > 0;
        }).Load();
    }
}
