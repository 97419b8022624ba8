/*
 * Loads a module's models and lays them out as pages to swipe through, one for each tab.
 * WaitBindingDataB starts the request; the function's Take sorts the answer into groups, whose
 * names ShowPages hands to SwipePages. MakePage creates the view for a title, and FillPage gives a
 * shown view its groups and adapts the right menu of the top bar.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Tabs that swipe, each with its groups of models. A module without tabs is one list.</summary>
[CustomGComponent("Chapter", "Chapter3V")]
public sealed class ModelMenuSceneFgui : GPanel<ModelMenuFunction>
{
    private const string Films = "动画";

    [BindingPath]
    private readonly TopBar _topBar = null!;

    [BindingPath]
    private readonly GDataList _tabList = null!;

    [BindingPath]
    private readonly UiController _tabActiveCtrl = null!;

    [BindingPath]
    private readonly UiComponent ContentView = null!;

    private SwipePages pages = null!;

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
        _topBar.OnRightMenuClick.Set(ToggleGroups);
        new ServerContent(this, BindingFunction.RequestModelLibData, answer =>
        {
            // Take comes first because ShowPages reads the groups and HasTabs that it sets. An
            // empty answer still reaches ShowPages, then without titles.
            bool hasContent = BindingFunction.Take(answer);
            ShowPages();
            return hasContent;
        }).Load();
    }

    private void ShowPages()
    {
        _tabActiveCtrl.SelectedIndex = BindingFunction.HasTabs ? 1 : 0;
        string[] titles = [.. BindingFunction.groups.Keys];
        pages.Fill(titles, index => MakePage(titles[index]), BindingFunction.BaseData.NumberOf("tabIndex"));
    }

    private UiComponent MakePage(string title)
    {
        var page = (GPanel<ModelMenuFunction>)UiPackage.Create("Chapter", title == Films ? "FlexibleTabListView" : "FlexibleGroupListView")!;
        // The page shares this view's function, through which its tiles open their models.
        page.SharedData = BindingFunction;
        return page;
    }

    private void FillPage(int index)
    {
        // May run again for a page that is already filled: the views then ignore the groups, and
        // only the menu changes.
        RecordGroup[] groups = BindingFunction.GetFyNameChild(index);
        switch (pages.Pages[index])
        {
            case FlexibleTabListView view:
                view.Update(groups, BindingFunction.BaseData.NumberOf("subTabName"));
                _topBar.RightMenu.IsVisible = false;
                break;
            case FlexibleGroupListView view:
                view.Update(groups);
                ShowToggle(view);
                break;
        }
    }

    private void ToggleGroups()
    {
        // Before the pages exist there is no element at Current; the default null fails the
        // pattern and the click does nothing.
        if (pages.Pages.ElementAtOrDefault(pages.Current) is FlexibleGroupListView view)
        {
            view.SetGroupListExtendAndContract(!view.IsOpen);
            ShowToggle(view);
        }
    }

    private void ShowToggle(FlexibleGroupListView view)
    {
        _topBar.RightMenu.IsVisible = true;
        // The label names what the next click does, so it has to be refreshed after IsOpen flips.
        _topBar.RightMenu.Text = view.IsOpen ? "全部收起" : "全部展开";
        _topBar.RightMenu.Icon = view.IsOpen ? "ui://Icons/fold" : "ui://Icons/unfold";
    }
}
