using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Pages side by side that can be swiped, with a tab for each above them.</summary>
internal sealed class SwipePages
{
    private readonly UiList tabs;
    private readonly UiComponent pager;
    private readonly List<UiComponent> pages = [];
    private IReadOnlyList<string> titles = [];

    /// <param name="tabs">A row for each page.</param>
    /// <param name="pager">Scrolls across by pages.</param>
    public SwipePages(UiList tabs, UiComponent pager)
    {
        (this.tabs, this.pager) = (tabs, pager);
        tabs.ItemRenderer = (index, tab) => ShowTab((UiComponent)tab, titles[index], index == Current);
        tabs.OnClickItem.Add(context => GoTo(tabs.GetChildIndex((UiObject)context.Data!), isAnimated: true));
        UiScrollPane pane = pager.ScrollPane!;
        pane.IsPaged = true;
        pane.WheelStep = 0; // the wheel belongs to the lists inside
        pane.OnScrollEnd.Add(() => Select(pane.CurrentPageX));
        pager.OnSizeChanged.Add(Place);
    }

    /// <summary>A page has come into view: time to fill it.</summary>
    public Action<int>? OnShown { get; init; }

    /// <summary>Shows a tab with its title, chosen or not.</summary>
    public Action<UiComponent, string, bool> ShowTab { get; init; } = (tab, title, isSelected) =>
    {
        tab.Text = title;
        ((UiButton)tab).IsSelected = isSelected;
    };

    public int Current { get; private set; }

    public IReadOnlyList<UiComponent> Pages => pages;

    /// <summary>Replaces all pages. A first page that doesn't exist counts as 0.</summary>
    public void Fill(IReadOnlyList<string> titles, Func<int, UiComponent> make, int first = 0)
    {
        this.titles = titles;
        pages.ForEach(static page => page.Dispose());
        pages.Clear();
        for (int i = 0; i < titles.Count; i++)
        {
            pages.Add(make(i));
            pager.AddChild(pages[i]);
        }

        Current = first >= 0 && first < pages.Count ? first : 0;
        Place();
        tabs.ItemCount = titles.Count;
        if (pages.Count > 0)
        {
            OnShown?.Invoke(Current);
        }
    }

    public void GoTo(int index, bool isAnimated)
    {
        if (index >= 0 && index < pages.Count)
        {
            Select(index);
            pager.ScrollPane!.SetCurrentPageX(index, isAnimated);
        }
    }

    private void Select(int index)
    {
        if (index == Current || index < 0 || index >= pages.Count)
        {
            return;
        }

        Current = index;
        tabs.ItemCount = titles.Count;
        tabs.ScrollToView(index, animated: true);
        OnShown?.Invoke(index);
    }

    private void Place()
    {
        for (int i = 0; i < pages.Count; i++)
        {
            pages[i].Size = pager.Size;
            pages[i].SetPosition(pager.Width * i, 0);
        }

        if (pages.Count > 0)
        {
            pager.ScrollPane!.SetCurrentPageX(Current, false);
        }
    }
}
