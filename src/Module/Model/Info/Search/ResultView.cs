using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Results in tabs by their kind; the pages beside each other can be swiped.</summary>
[CustomGComponent("SearchPackage(GuanHuai)", "ResultView")]
[CustomGComponent("SearchPackage", "ResultView")]
public sealed class ResultView : UiComponent
{
    private readonly List<SearchTab> pages = [];
    private List<string> tabs = [];
    private int selected;

    private UiComponent Pager => (UiComponent)((UiComponent)GetChild("ScrollTabView")!).GetChild("ScrollContent")!;

    private UiList Tabs => (UiList)((UiComponent)((UiComponent)GetChild("ScrollTabView")!).GetChild("Tabbar")!).GetChild("ListContent")!;

    public void RequestData(List<SearchResDefinition> results, SearchType scope, string localModelName)
    {
        Pager.RemoveChildren(0, -1, true);
        Pager.ScrollPane!.ScrollLeft();
        pages.Clear();
        var groups = results.OrderBy(result => result.SearchSort).GroupBy(result => result.SearchType).ToArray();
        tabs = [.. groups.Select(group => group.Key)];
        foreach (var group in groups)
        {
            SearchTab page = SearchTab.For(group.Key);
            page.Take([.. group], scope, localModelName);
            page.SetSize(Pager.Width, Pager.Height);
            page.SetPosition(Pager.Width * pages.Count, 0);
            Pager.AddChild(page);
            page.TieTo(Pager, UiTie.Height); // a remark above goes when the results come
            pages.Add(page);
        }

        Pager.ScrollPane.OnScrollEnd.Set(() => Select(Pager.ScrollPane.CurrentPageX, moves: false));
        Select(0, moves: false);
    }

    private void Select(int index, bool moves)
    {
        selected = Math.Clamp(index, 0, pages.Count - 1);
        int place = 0;
        Tabs.Fill(tabs, (tab, name) =>
        {
            int own = place++;
            tab.Text = name;
            ((UiButton)tab).IsSelected = own == selected;
            tab.OnClick.Set(() => Select(own, moves: true));
        });
        pages[selected].InstanceRequest();
        if (moves)
        {
            Pager.ScrollPane!.SetCurrentPageX(selected, true);
        }
    }
}
