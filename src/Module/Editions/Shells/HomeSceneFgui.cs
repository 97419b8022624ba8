using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of a home's tabs, above it the place for their pages.</summary>
[CustomGComponent("HomeNav_TARV", "HomeNav")]
[CustomGComponent("HomeNav_MOLK", "HomeNav")]
[CustomGComponent("HomeNav_DROV", "HomeNav")]
public sealed class HomeSceneFgui : GPanel<HomeShellFunction>, IRoute, IOldFguiHandler
{
    [BindingPath]
    private readonly UiList _tabBar = null!;

    [BindingPath]
    private readonly UiComponent _content = null!;

    public override void RestoreToFront()
    {
        base.RestoreToFront();
        BindingFunction.Refresh();
    }

    public override void Dispose()
    {
        HomeRouteDefined.Forget(this);
        base.Dispose();
    }

    /// <summary>Goes to the tab that the first condition names; its page follows the rest.</summary>
    public IEnumerator AsyncGoto(JsonNode? routeData)
    {
        int tab = HomeTabs.Find(_tabBar, routeData);
        if (tab >= 0)
        {
            Select(tab);
            yield return BindingFunction.RouteOf(tab)?.AsyncGoto(RouteDataUtility.GetRouteData(routeData));
        }
    }

    /// <summary>The page takes place, size and ties of what keeps the tab's place. The first to come is shown.</summary>
    public IEnumerator Replace(int index, UiComponent page)
    {
        yield return Wait.Until(() => _content.ChildCount > index);
        ((UiGraph)_content.GetChildAt(index)).ReplaceBy(page);
        page.IsVisible = index == _tabBar.SelectedIndex;
        if (_tabBar.SelectedIndex < 0)
        {
            Select(index);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        HomeRouteDefined.HomeRoute = this;
        EditionHome.Shown = this;
        EventController.Instance.EscapeAction = HomeNavFgui.PhysicalKeyModel;
        _tabBar.OnClickItem.Add(context => Select(_tabBar.GetChildIndex((UiObject)context.Data!)));
    }

    private void Select(int tab)
    {
        _tabBar.SelectedIndex = tab;
        BindingFunction.ShowHomePage(tab);
    }
}
