using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A list of names that can be turned page by page. One of them is chosen, or the title above. A chosen name can't be
/// let go by a click, the title can.
/// </summary>
public sealed class MenuItemUIManager : Component
{
    public List<MenuItemUI> MenuItemList { get; } = [];

    /// <summary>What was chosen last.</summary>
    public MenuItemUI? LastClickMenu { get; private set; }

    /// <summary>From more names on than this, there is a button for the next page.</summary>
    public int MenuShowLength => Object.IsWide() ? 10 : 15;

    private UiList List => Object.Shown<UiList>("Items")!;

    public void Clear()
    {
        LastClickMenu = null;
        List.Empty();
        MenuItemList.Clear();
        SetMenuPosition(0);
    }

    public void CreateOneMenuWithData(string title, Action<bool> callback)
    {
        var item = new MenuItemUI((UiComponent)List.AddItemFromPool()!);
        item.InitData(title, callback);
        item.Face.OnClick.Set(() => ClickMenuListItem(item, true));
        MenuItemList.Add(item);
    }

    /// <summary>The title is chosen at first.</summary>
    public void BindTitle(MenuItemUI title, string text, Action<bool> callback)
    {
        title.InitData(text, callback);
        LastClickMenu = title;
        title.Face.OnClick.Set(() =>
        {
            bool isChosen = !title.IsChosen;
            title.chooseOrUnChoose?.Invoke(isChosen);
            title.SetButtonActive(isChosen);
            LetGoOfLast(title, true);
        });
    }

    public void ClickMenuListItem(MenuItemUI item, bool isExcuteAction)
    {
        LetGoOfLast(item, isExcuteAction);
        if (isExcuteAction)
        {
            item.chooseOrUnChoose?.Invoke(true);
        }

        item.SetButtonActive(true);
    }

    /// <summary>Chooses the only entry of this name and brings it into view.</summary>
    public MenuItemUI? SelectMenuWithTitle(string title, bool isExcuteAction)
    {
        if (MenuItemList.FindAll(item => item.content == title) is not [var only])
        {
            return null;
        }

        List.ScrollToView(MenuItemList.IndexOf(only));
        ClickMenuListItem(only, isExcuteAction);
        return only;
    }

    /// <summary>Pages share one entry; after the last one comes the first.</summary>
    public void NextPage()
    {
        UiList list = List;
        bool isAtEnd = Object.IsWide() ? list.ScrollPane!.IsRightMost : list.ScrollPane!.IsBottomMost;
        SetMenuPosition(isAtEnd ? 0 : list.FirstIndexInView + Math.Max(1, RowsInView(list) - 1));
    }

    private int RowsInView(UiList list)
    {
        UiObject row = list.GetChildAt(0);
        return Object.IsWide()
            ? (int)((list.Width + list.ColumnGap) / (row.Width + list.ColumnGap))
            : (int)((list.Height + list.LineGap) / (row.Height + list.LineGap));
    }

    private void SetMenuPosition(int index)
    {
        if (index < MenuItemList.Count)
        {
            List.ScrollToView(index, animated: index > 0, setFirst: true);
        }
    }

    private void LetGoOfLast(MenuItemUI next, bool isExcuteAction)
    {
        if (LastClickMenu is { } last && last != next)
        {
            if (isExcuteAction)
            {
                last.chooseOrUnChoose?.Invoke(false);
            }

            last.SetButtonActive(false);
        }

        LastClickMenu = next;
    }
}
