/*
 * Fills the header above the course list in separate calls for banners, the course watched last
 * and recommended courses. The last two start hidden and appear once they have content.
 * Construction finds out whether the layout is the wide one, on which the kind of card, the gap
 * and the height depend. Taps lead to WkDetailScene, by id for banners and cards, with the record
 * itself for the last course.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What stands above the popular courses. A part without content takes no room.</summary>
[CustomGComponent("WkPackage", "RecommendTopView")]
[CustomGComponent("WkPackage", "RecommendTopViewV")]
public sealed class RecommendTopView : CustomGComponent
{
    private const float Margin = 48;
    private const float BannerWidth = 1080;
    /// <summary>
    /// This and the next height serve the wide layout alone; FitHeight picks one by whether
    /// WkHistory is visible.
    /// </summary>
    private const float HeightWithLast = 1080;
    private const float HeightWithoutLast = 833;

    [BindingPath]
    private readonly GDataList BannerList = null!;

    [BindingPath]
    private readonly GDataList dots = null!;

    [BindingPath]
    private readonly UiComponent WkHistory = null!;

    [BindingPath]
    private readonly UiComponent RecommendView = null!;

    /// <summary>
    /// True if the component has a child named "wide". It is set at construction, before any of the
    /// Show methods needs it.
    /// </summary>
    private bool isWide;

    /// <summary>
    /// Looks at banners and cards only: a header with nothing but the last course still counts as
    /// empty.
    /// </summary>
    public bool IsEmpty => BannerList.numItems == 0 && RecommendView.ChildCount == 0;

    public void ShowBanners(WkBannerItem[] banners)
    {
        BannerList.Update(banners);
        // Made from the same array as the banners, so that dot and banner share their index.
        dots.Update(banners);
        MarkDot();
    }

    /// <summary>None keeps what was shown.</summary>
    public void ShowLast(JsonNode? record)
    {
        if (record is null)
        {
            return;
        }

        var last = new WkHistoryItem(record);
        WkHistory.IsVisible = true;
        WkHistory.GetChild("icon")!.Icon = last.icon;
        WkHistory.Write("name", last.name);
        WkHistory.Write("lesson", last.title);
        // Share is a fraction: 0.256 reads 观看至25.60%. The invariant culture keeps the point as
        // decimal sign.
        WkHistory.Write("time", FormattableString.Invariant($"观看至{last.Share * 100:0.00}%"));
        // A layout may do without the bar; the line of text above is written either way.
        if (WkHistory.GetChild("share") is UiProgressBar bar)
        {
            bar.Value = last.Share * 100;
        }

        WkHistory.OpensOnTap(() => WkDetailScene.Continue(last));
        FitHeight();
    }

    public void ShowCourses(WkItem[] courses)
    {
        // The old cards must go first, because the place of a new one is reckoned from the number
        // of children.
        RecommendView.RemoveChildren(0, -1, true);
        float gap = isWide ? 20 : 40;
        foreach (WkItem course in courses)
        {
            var card = (UiComponent)UiPackage.Create("WkPackage", isWide ? "RecommendItem" : "RecommendItemV")!;
            card.GetChild("image")!.Icon = course.icon;
            card.Write("name", course.name);
            card.Write("Introduction", course.wkBriefIntroduction, mayLack: true);
            card.Write("teacher", $"{course.lecturerName} · {course.lecturerBriefIntroduction}");
            card.Write("courseHour", course.Lessons);
            card.Write("studyNumber", course.Learners);
            // The card is not yet a child here, so the count is that of the cards before it. In
            // portrait, cards 400 wide stand at 48, 488 and 928.
            card.SetPosition(Margin + ((card.Width + gap) * RecommendView.ChildCount), 0);
            card.OpensOnTap(() => WkDetailScene.Build(course.id));
            RecommendView.AddChild(card);
        }

        // An empty array hides title and row together, even if courses were shown before.
        Show("recommendTitle", courses.Length > 0);
        RecommendView.IsVisible = courses.Length > 0;
    }

    public void ShowHotTitle(bool isVisible) => Show("hotTitle", isVisible);

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        isWide = GetChild("wide") is not null;
        UiList banners = BannerList;
        banners.SetVirtualAndLoop();
        BannerList.OnItemRenderer = (_, banner, cell) =>
        {
            ((UiComponent)cell).GetChild("icon")!.Icon = ((WkBannerItem)banner!).padPicUrl;
            cell.OpensOnTap(() => WkDetailScene.Build(((WkBannerItem)banner).id));
        };
        banners.ScrollPane!.IsPaged = true;
        // Checked again on each change of size: a list 1080 wide turns page by page, one of 1600
        // scrolls freely.
        banners.OnSizeChanged.Add(() => banners.ScrollPane.IsPaged = banners.Width <= BannerWidth); // else several are in view
        banners.ScrollPane.OnScrollEnd.Add(MarkDot);
        // Hidden before FitHeight runs below, since that reads this visibility; the wide layout
        // thus starts at 833 and grows to 1080 with ShowLast.
        WkHistory.IsVisible = false;
        Show("recommendTitle", false);
        ShowHotTitle(false);
        FitHeight();
    }

    /// <summary>
    /// Runs when banners are filled and when a scroll comes to rest. Each dot is written, so the
    /// one marked before is cleared as well.
    /// </summary>
    private void MarkDot()
    {
        UiList banners = BannerList;
        for (int i = 0; i < dots.numItems; i++)
        {
            ((UiComponent)dots.GetChildAt(i)).SetControllerIndex("present", i == banners.FirstIndexInView ? 1 : 0);
        }
    }

    /// <summary>In portrait the layout does it.</summary>
    private void FitHeight()
    {
        if (isWide)
        {
            Height = WkHistory.IsVisible ? HeightWithLast : HeightWithoutLast;
        }
    }
}
