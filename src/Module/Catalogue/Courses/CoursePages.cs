/*
 * Keeps the pager, its tabs and the bar of a course page in step. Swipes and taps on tabs both end
 * in Select, which sets the controller, marks the tab and fits the height. Scrolling the body
 * moves the tabs, and a new page size lays everything out again. The constructor wires all this,
 * so the named children must exist by then.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The two pages below a course's cover. The cover scrolls away with them; their tabs stay under the bar.
/// </summary>
internal sealed class CoursePages
{
    private const float BarHeight = 142;
    private readonly UiComponent page;
    private readonly UiComponent body;
    private readonly UiComponent pager;
    /// <summary>
    /// A child of the page and not of the body, so it does not scroll along; PlaceTabs moves it by
    /// hand.
    /// </summary>
    private readonly UiComponent tabs;
    private readonly UiObject tabRoom;
    private readonly UiController change;

    public CoursePages(UiComponent page, UiComponent body, UiComponent pager)
    {
        (this.page, this.body, this.pager) = (page, body, pager);
        (tabs, tabRoom, change) = (page.GetChild<UiComponent>("tabs")!, body.GetChild("tabRoom")!, page.GetController("change")!);
        pager.ScrollPane!.IsPaged = true;
        pager.ScrollPane.WheelStep = 0;
        pager.ScrollPane.OnScrollEnd.Add(() => Select(pager.ScrollPane.CurrentPageX));
        tabs.On("chapter", () => Move(0));
        tabs.On("chapterInfo", () => Move(1));
        body.ScrollPane!.OnScroll.Add(PlaceTabs);
        page.OnSizeChanged.Add(PlacePages);
        foreach (UiObject child in pager.Children)
        {
            child.OnSizeChanged.Add(FitHeight);
        }

        PlacePages();
        Select(0);
    }

    private void Move(int index)
    {
        Select(index);
        pager.ScrollPane!.SetCurrentPageX(index, true);
    }

    private void Select(int index)
    {
        change.SelectedIndex = index;
        tabs.Mark("chapter", index == 0);
        tabs.Mark("chapterInfo", index == 1);
        FitHeight();
    }

    private void PlacePages()
    {
        for (int i = 0; i < pager.ChildCount; i++)
        {
            pager.GetChildAt(i).Width = page.Width;
            pager.GetChildAt(i).SetPosition(page.Width * i, 0);
        }

        FitHeight();
        PlaceTabs();
    }

    /// <summary>
    /// As tall as the chosen page, but at least the room below bar and tabs: a page of 1920 with
    /// tabs of 100 gives 1920 - 142 - 100 = 1678.
    /// </summary>
    private void FitHeight() =>
        pager.Height = Math.Max(pager.GetChildAt(change.SelectedIndex).Height, page.Height - BarHeight - tabs.Height);

    private void PlaceTabs()
    {
        // With tabRoom at 600, an offset of 200 puts the tabs at 400. An offset of 500 would give
        // 100, so they stop at 142 and the bar appears.
        tabs.Y = Math.Max(BarHeight, tabRoom.Y - body.ScrollPane!.Offset.Y);
        page.Show("bar", tabs.Y <= BarHeight);
        page.Show("barTitle", tabs.Y <= BarHeight);
    }
}
