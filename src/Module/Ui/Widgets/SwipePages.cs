using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Pages side by side that can be swiped, with a tab for each above them.</summary>
internal sealed class SwipePages
{
    private readonly GDataList tabs;
    private readonly UiComponent pager;
    private readonly List<UiComponent> pages = [];

    /// <param name="tabs">Its rows are buttons.</param>
    /// <param name="pager">Scrolls across by pages.</param>
    public SwipePages(GDataList tabs, UiComponent pager)
    {
        (this.tabs, this.pager) = (tabs, pager);
        tabs.OnItemRenderer = (index, title, tab) =>
        {
            tab.Text = (string?)title;
            ((UiButton)tab).IsSelected = index == Current;
        };
        tabs.OnItemClick = (index, _, _) => GoTo(index, isAnimated: true);
        pager.ScrollPane!.IsPaged = true;
        pager.ScrollPane.WheelStep = 0; // the wheel belongs to the lists inside
        pager.ScrollPane.OnScrollEnd.Add(() => Select(pager.ScrollPane.CurrentPageX));
        pager.OnSizeChanged.Add(Place);
    }

    /// <summary>A page has come into view: time to fill it.</summary>
    public Action<int>? OnShown { get; init; }

    public int Current { get; private set; }

    public IReadOnlyList<UiComponent> Pages => pages;

    /// <summary>Replaces all pages. A first page that doesn't exist counts as 0.</summary>
    public void Fill(IReadOnlyList<string> titles, Func<int, UiComponent> make, int first = 0)
    {
        pages.ForEach(static page => page.Dispose());
        pages.Clear();
        for (int i = 0; i < titles.Count; i++)
        {
            UiComponent page = make(i);
            pages.Add(page);
            pager.AddChild(page);
        }

        Place();
        Current = first >= 0 && first < pages.Count ? first : 0;
        tabs.Update(titles);
        if (pages.Count > 0)
        {
            pager.ScrollPane!.SetCurrentPageX(Current, false);
            OnShown?.Invoke(Current);
        }
    }

    public void GoTo(int index, bool isAnimated)
    {
        if (index >= 0 && index < pages.Count)
        {
            tabs.SelectAt(index);
            pager.ScrollPane!.SetCurrentPageX(index, isAnimated);
            if (!isAnimated)
            {
                Select(index);
            }
        }
    }

    private void Select(int index)
    {
        if (index == Current || index < 0 || index >= pages.Count)
        {
            return;
        }

        Current = index;
        tabs.SelectAt(index);
        tabs.ScrollToView(index);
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
