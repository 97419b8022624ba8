using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The names of a series of motions, one a page, with arrows beside and dots below.</summary>
[CustomGComponent("LeftDetailMenu", "HorizontalSliderList")]
public sealed class HorizontalSliderList : CustomGComponent
{
    private UiList TitleList => (UiList)GetChild("TitleList")!;

    private UiList DotList => (UiList)GetChild("DotList")!;

    /// <param name="motions">The series.</param>
    /// <param name="place">Of the motion that is shown.</param>
    /// <param name="goTo">Gets the place of another one: at a touch on an arrow, and when a swipe has come to rest.</param>
    public void InitData(List<Animation> motions, int place, Action<int> goTo)
    {
        this.Show("LeftA", place > 0);
        this.Show("RightA", place < motions.Count - 1);
        this.On("LeftA", () => goTo(place - 1));
        this.On("RightA", () => goTo(place + 1));
        TitleList.ItemRenderer = (index, row) => ((UiComponent)row).Write("title", motions[index].am_name);
        TitleList.ItemCount = motions.Count;
        DotList.ItemRenderer = (index, row) => ((UiComponent)row).SetControllerIndex("SetActive", index == place ? 1 : 0);
        DotList.ItemCount = motions.Count;
        DotList.IsVisible = motions.Count > 1;
        UiScrollPane pages = TitleList.ScrollPane!;
        pages.IsPaged = true;
        pages.SetCurrentPageX(place, false);
        pages.OnScrollEnd.Set(() =>
        {
            if (pages.CurrentPageX != place)
            {
                goTo(pages.CurrentPageX);
            }
        });
    }
}
