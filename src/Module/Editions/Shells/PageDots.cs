using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A dot for each page of a list that moves across by pages. A single page needs none.</summary>
internal sealed class PageDots
{
    private readonly UiList list;
    private readonly UiList dots;

    public PageDots(UiList list, UiList dots)
    {
        (this.list, this.dots) = (list, dots);
        UiScrollPane pane = list.ScrollPane!;
        pane.IsPaged = true;
        pane.WheelStep = 0; // the wheel belongs to the page around
        pane.OnScroll.Add(Mark);
        list.OnSizeChanged.Add(Refresh);
        dots.OnClickItem.Add(context => pane.SetCurrentPageX(dots.GetChildIndex((UiObject)context.Data!), true));
    }

    /// <summary>The list has other rows.</summary>
    public void Refresh()
    {
        UiScrollPane pane = list.ScrollPane!;
        int pages = (int)MathF.Ceiling((pane.ContentWidth - 1) / pane.ViewWidth);
        dots.ItemCount = list.ItemCount > 0 && pages > 1 ? pages : 0;
        dots.IsVisible = dots.ItemCount > 0;
        Mark();
    }

    private void Mark()
    {
        for (int i = 0; i < dots.ChildCount; i++)
        {
            ((UiComponent)dots.GetChildAt(i)).SetControllerIndex("present", i == list.ScrollPane!.CurrentPageX ? 1 : 0);
        }
    }
}
