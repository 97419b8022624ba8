/*
 * Shows the buttons of one PopupPageButtonData in a grid whose look, gap and margin follow the
 * button style and the window's form. The owner sets the two callbacks and calls InitData for each
 * page; closing is only reported, and the owner hides the sheet.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The sheet over a study page: a grid of landmarks, motions or films.</summary>
[CustomGComponent("LeftDetailMenu", "PopupPageView")]
[CustomGComponent("LeftDetailMenu", "PopupPageViewH")]
public sealed class PopupPageView : UiComponent
{
    /// <summary>
    /// Needs a row for each style that an entry can have, since a missing key throws.
    /// </summary>
    private static readonly Dictionary<ImageBtnStyle, (string Wide, string Narrow, float WideGap, float NarrowGap)> looks = new()
    {
        [ImageBtnStyle.TextBelowImageButton] = ("q5q8a5", "ezag9l", 60, 26),
        [ImageBtnStyle.TextOverlayImageButton] = ("q5q8a6", "ezag9m", 80, 32),
        [ImageBtnStyle.VideoThumbnailButton] = ("q5q8a7", "ezag9n", 44, 32),
        [ImageBtnStyle.None] = ("ezag9l", "ezag9l", 26, 26),
    };

    public Action<ImageBtnData>? OnTitleImageItemClick { get; set; }

    public Action? OnPopupPageViewClose { get; set; }

    private UiList Grid => (UiList)GetChild("list")!;

    public void InitData(PopupPageButtonData page)
    {
        // The code below reads the first entry and the first button, so an empty page must leave
        // here.
        if (page.SubList.Count == 0)
        {
            kelto_log.error_log($"Error: PopupPageList {page.Title} 弹窗菜单按钮，具体弹窗出来的List数据为空，请检查数据");
            return;
        }

        var bar = (UiComponent)GetChild("titleBar")!;
        bar.GetChild("title")!.Text = page.Title;
        bar.GetChild("close")!.OnClick.Set(() => OnPopupPageViewClose?.Invoke());
        GetChild("clickBoard")!.OnClick.Set(() => OnPopupPageViewClose?.Invoke());
        Grid.RemoveChildrenToPool();
        foreach (ImageBtnData entry in page.SubList)
        {
            var look = looks[entry.ImageBtnStyle];
            UiObject button = Grid.AddItemFromPool("ui://jelx89x3" + (UIManager.IsHorizontal ? look.Wide : look.Narrow))!;
            StudyButton.Show(button, entry, chosen => OnTitleImageItemClick?.Invoke(chosen));
        }

        // One gap serves the whole grid, taken from the first entry even if later ones have
        // another style.
        var first = looks[page.SubList[0].ImageBtnStyle];
        Grid.ColumnGap = UIManager.IsHorizontal ? first.WideGap : first.NarrowGap;
        Grid.MarginLeft = LeftMargin(Grid.Width, Grid.GetChildAt(0).Width, Grid.ColumnGap);
        Grid.EnsureBoundsCorrect();
        Grid.ScrollPane?.ScrollTop();
    }

    /// <summary>Puts as many as fit into the middle, at least one.</summary>
    internal static int LeftMargin(float width, float item, float gap)
    {
        // A row of n items has n - 1 gaps, hence the added gap. Width 1000, item 200 and gap 60
        // give 1060 / 260, so 4 fit; they take 980, and the margin is 10. An item wider than the
        // grid gives 0.
        int fitting = Math.Max(1, (int)((width + gap) / (item + gap)));
        return Math.Max(0, (int)(width - ((fitting * (item + gap)) - gap)) / 2);
    }
}
