/*
 * Sets up a list as a menu and fills it from menu data. SetLayout settles selection, flow and
 * alignment, Render supplies the items, and ChooseFirst can then act on them.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Fills lists as menus.</summary>
public static class MenuListView
{
    public static void SetLayout(
        UiList list, LayoutLocation elementAlignType, UiListLayout layoutType, UiSelection selectionMode)
    {
        list.Selection = selectionMode;
        list.Layout = layoutType;
        ComLibUtil.ConvertLibLayoutToAlignType(list, elementAlignType);
    }

    public static void Render(
        UiList list, MenuListViewData data, Func<int, string?>? provider, Action<int, UiObject>? renderer,
        Action<UiEventContext>? onClick)
    {
        list.ItemProvider = provider;
        list.ItemRenderer = renderer;
        if (onClick is not null)
        {
            list.OnClickItem.Add(onClick);
        }

        // Set after the provider and renderer, so that items made for this count can already use
        // both.
        list.ItemCount = data.Menus.Count;
        ComLibUtil.RefreshColor(list);
    }

    public static void ChooseFirst(UiList list)
    {
        if (list.ChildCount > 0)
        {
            list.SelectedIndex = 0;
            // Setting the index only marks the item; firing its click also runs what hangs on that
            // item.
            list.GetChildAt(0).OnClick.Fire();
        }
    }
}
