/*
 * Shows the text on one disease as tabs that swipe. Once bound, the page requests the answer
 * through its function, keeps the array under "result" and hands the tab names to the pager. The
 * pager is given FillPage to call when a page is shown, and that builds the reading blocks from
 * the tab with the same index. Tabs and pages must therefore keep the same order.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tabs that swipe, each with a text. A tab is filled when it first comes into view.</summary>
[CustomGComponent("Chapter", "Chapter7V")]
public sealed class AcuDiseaseFgui : GPanel<AcuDiseaseFunction>
{
    [BindingPath]
    private readonly TopBar _topBar = null!;

    [BindingPath]
    private readonly GDataList _tabList = null!;

    [BindingPath]
    private readonly UiComponent ContentView = null!;

    private SwipePages pages = null!;
    private JsonArray tabs = [];

    public override void DoTopAdapter(float height) => _topBar.DoTopAdapter(height);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        pages = new SwipePages(_tabList, ContentView) { OnShown = FillPage };
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _topBar.Title = BindingFunction.PageName;
        _topBar.OnBackClick.Set(BindingFunction.ExitScene);
        new ServerContent(this, BindingFunction.RequestModelLibData, answer =>
        {
            // Stored before the pager is filled, because FillPage looks up its tab in this array.
            tabs = answer.ListOf("result");
            pages.Fill(
                [.. tabs.Select(tab => tab.TextOf("content"))], _ => (UiComponent)UiPackage.Create("Chapter", "ContentListViewV")!,
                BindingFunction.BaseData.NumberOf("tabIndex"));
            return tabs.Count > 0;
        }).Load();
    }

    private void FillPage(int index)
    {
        var list = (UiComponent)pages.Pages[index].GetChild("list")!;
        // An empty list marks a page not yet built; on coming back, its blocks are not added a
        // second time.
        if (list.ChildCount == 0)
        {
            new ReadingBlocks(list, BindingFunction.GotoSearchScene).Add(tabs[index].ListOf("children"));
        }
    }
}
