using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of menus of an information panel. At most one is chosen.</summary>
internal sealed class MenuBar(UIGcomponentAgent page, UiList list)
{
    public UiList List { get; } = list;

    public UiButton? Chosen { get; private set; }

    /// <summary>The buttons that stand for a menu.</summary>
    public IEnumerable<UiButton> Buttons => List.Children.OfType<UiButton>().Where(button => button.DataB is MenuItemData);

    public void Clear()
    {
        List.ScrollPane?.ScrollLeft();
        List.RemoveChildrenToPool();
    }

    /// <param name="menu">What the button stands for.</param>
    /// <param name="name">The button's name, by which others find it.</param>
    /// <param name="tap">Runs on every touch.</param>
    public void Add(ModelMenu menu, string name, Action<UiButton> tap)
    {
        var button = (UiButton)List.AddItemFromPool()!;
        button.IsVisible = true;
        button.DataB = new MenuItemData(menu);
        button.Data = "GP:Normal-Select";
        button.Icon = PackagedIcon.Of(menu.res_fy_icon_url);
        button.Text = menu.res_fy_name;
        button.Name = name;
        button.OnClick.Set(() => tap(button));
    }

    /// <summary>Marks one menu as chosen, or none.</summary>
    public void Choose(UiButton? chosen)
    {
        Chosen = chosen;
        foreach (UiButton button in Buttons)
        {
            var menu = (MenuItemData)button.DataB!;
            button.Icon = PackagedIcon.Of(button == chosen ? menu.select_icon_url : menu.res_fy_icon_url);
            page.SetBtnState(button, button == chosen);
        }

        if (chosen is not null && chosen == Buttons.First())
        {
            List.ScrollPane?.ScrollLeft(animated: true); // with the room before it
        }
        else if (chosen is not null)
        {
            List.ScrollPane?.ScrollToView(chosen, animated: true);
        }
    }

    /// <summary>Leaves only the menu with this title.</summary>
    public void ShowOnly(string title)
    {
        foreach (UiButton button in Buttons)
        {
            button.IsVisible = ((MenuItemData)button.DataB!).res_fy_name == title;
        }
    }
}
