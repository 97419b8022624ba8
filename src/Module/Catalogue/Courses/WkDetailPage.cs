/*
 * Shows one course in either of two layouts, drawn from the data that WkDetailSceneFunction holds.
 * ConstructFromResource finds the views and hides them; WaitBindingDataB then asks through
 * ServerContent, and once Take accepts the answer, the course, its recommended cards and its
 * chapter tree are drawn in turn. Which names and cell resources are used depends on IsWide, so
 * pages has to be settled before any of that drawing. A tap on a lesson goes back to
 * BindingFunction.playVideo.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// A course. Landscape: what it is about at the left, its lessons at the right. Portrait: the cover scrolls away, below
/// it lie two pages whose tabs stay in view.
/// </summary>
[CustomGComponent("WkPackage", "WkDetailPage")]
[CustomGComponent("WkPackage", "WkDetailPageV")]
public sealed class WkDetailPage : GPanel<WkDetailSceneFunction>
{
    private const string Chapter = "ui://xx7ynn5xpycu1f";
    private const string ChapterV = "ui://xx7ynn5xjftf2c";
    private const string Lesson = "ui://xx7ynn5xpycu18";
    private const string LessonV = "ui://xx7ynn5xjftf2b";
    private const float CardGap = 24;
    /// <summary>
    /// Names from both layouts together; ShowParts passes over those that the present one lacks.
    /// </summary>
    private static readonly string[] parts = ["leftView", "listView", "body", "tabs"];

    private CoursePages? pages;
    private UiComponent topView = null!;
    private UiComponent bottomInfoView = null!;
    private UiTree listView = null!;

    /// <summary>
    /// CoursePages is made only for the layout that has an infoList, so its absence marks the wide
    /// one. Before ConstructFromResource has run, this is true whatever the layout.
    /// </summary>
    private bool IsWide => pages is null;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        // One layout has leftView, the other body, and the fallbacks below let the same code bind
        // both. Where there is no infoList, view takes its place, and that equality is what later
        // leaves pages null.
        UiComponent view = GetChild<UiComponent>("leftView") ?? GetChild<UiComponent>("body")!;
        topView = view.GetChild<UiComponent>("topView")!;
        UiComponent infoList = view.GetChild<UiComponent>("infoList") ?? view;
        bottomInfoView = infoList.GetChild<UiComponent>("bottomInfoView")!;
        listView = GetChild<UiTree>("listView") ?? infoList.GetChild<UiTree>("listView")!;
        pages = infoList == view ? null : new CoursePages(this, view, infoList);
        ShowParts(false);
        listView.TreeNodeRender = (node, cell) => ShowNode((WkChapterItem)node.Data!, node, cell);
        listView.OnClickItem.Add(context =>
        {
            // A chapter is a folder and fails the pattern, so a tap on it plays nothing.
            if (listView.NodeOf((UiObject)context.Data!) is { IsFolder: false, Data: WkChapterItem lesson })
            {
                BindingFunction.playVideo(lesson);
            }
        });
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Has to be read before Load: Take fills wkDetailInfo, so inside the callback it would no
        // longer be null and the last lesson would not start by itself.
        bool isNew = BindingFunction.wkDetailInfo is null; // else only the window has turned
        new ServerContent(this, BindingFunction.RequestData, answer =>
        {
            bool hasCourse = BindingFunction.Take(answer);
            if (hasCourse)
            {
                ShowParts(true);
                ShowCourse(BindingFunction.wkDetailInfo!);
                ShowRecommended();
                ShowChapters();
                // On a first load playItem can only come from the history record, so a course
                // opened by its id alone starts nothing here.
                if (IsWide && isNew && BindingFunction.playItem is { } last)
                {
                    BindingFunction.playVideo(last); // the portrait page waits for the member
                }
            }

            return hasCourse;
        }).Load();
    }

    /// <summary>Hours, minutes and seconds.</summary>
    private static string Clock(int seconds) => TimeSpan.FromSeconds(seconds).ToString(@"hh\:mm\:ss");

    /// <summary>
    /// Chapters and lessons are both WkChapterItem, so only the node's IsFolder tells them apart.
    /// Chapter 3 is headed "03 | title", lesson 3 "3.title".
    /// </summary>
    private static void ShowNode(WkChapterItem item, UiTreeNode node, UiComponent cell)
    {
        if (node.IsFolder)
        {
            cell.Write("title", $"{item.titleSort:00} | {item.title}");
            cell.GetController("isShow")!.SelectedPage = node.IsExpanded ? "true" : "false";
            return;
        }

        cell.Write("title", $"{item.titleSort}.{item.title}");
        cell.Write("desc", item.description);
        cell.Write("time", Clock(item.totalDuration));
        bool isLast = node.Parent!.GetChildIndex(node) == node.Parent.ChildCount - 1;
        // A sum of two marks: 0 for a lesson in the middle, 1 for the first, 2 for the last. The
        // only lesson of a chapter has titleSort 1 and index 0 = ChildCount - 1, which gives 1 + 2
        // = 3.
        cell.SetControllerIndex("place", (item.titleSort == 1 ? 1 : 0) + (isLast ? 2 : 0));
    }

    /// <summary>Until the course comes, the page has only its way back.</summary>
    private void ShowParts(bool areVisible)
    {
        foreach (string part in parts)
        {
            GetChild(part)?.IsVisible = areVisible;
        }
    }

    private void ShowCourse(WkItem course)
    {
        topView.GetChild("videoView")!.Icon = course.icon;
        topView.Write("title", course.name);
        Write("barTitle", course.name, mayLack: true);
        topView.Write("chapter", $"共{course.chapterNum}章{course.courseHour}节");
        topView.Write("studyCount", course.Learners);
        bottomInfoView.Write("teach", course.lecturerName);
        bottomInfoView.GetChild("teachIcon")?.Icon = course.lecturerHeadUrl;
        bottomInfoView.Write("teachInfo", course.lecturerIntroduction);
        bottomInfoView.Write("wkSpecial", course.wkIntroduction);
        bottomInfoView.Write("peopleSub", course.peopleSuitble);
        // The code's view may be missing from the layout; where it exists, it is hidden for a
        // course without a picture address.
        if (bottomInfoView.GetChild("qrcode") is { } code)
        {
            code.Icon = course.groupQrCodeZaviru;
            code.IsVisible = course.groupQrCodeZaviru.Length > 0;
        }
    }

    private void ShowRecommended()
    {
        var cards = (UiComponent)bottomInfoView.GetChild("recommend")!;
        // The strip has to be emptied first, since ChildCount serves below as the place of the
        // next card.
        cards.RemoveChildren(0, -1, true);
        foreach (WkItem course in BindingFunction.recommendData)
        {
            var card = (UiComponent)UiPackage.Create("WkPackage", IsWide ? "RecommendWK" : "RecommendWKV")!;
            card.Icon = course.icon;
            card.Write("title", course.name);
            card.Write("price", course.Lessons);
            // Read before the card is added, ChildCount is the card's own index. With cards 200
            // wide, the first stands at 0 and the third at (200 + 24) * 2 = 448.
            card.SetPosition((card.Width + CardGap) * cards.ChildCount, 0);
            card.OpensOnTap(() => WkDetailScene.Build(course.id));
            cards.AddChild(card);
        }

        cards.IsVisible = cards.ChildCount > 0;
        // The element that comes and goes with the cards has another name in each layout.
        bottomInfoView.Show(IsWide ? "n35" : "n37", cards.IsVisible);
    }

    private void ShowChapters()
    {
        listView.RootNode.RemoveChildren();
        foreach (WkChapterItem chapter in BindingFunction.sectionData)
        {
            // Data carries the record to ShowNode and to the tap handler; a node without it would
            // break the cast there.
            var folder = new UiTreeNode(true, IsWide ? Chapter : ChapterV) { Data = chapter, IsExpanded = true };
            chapter.children.ForEach(lesson => folder.AddChild(new UiTreeNode(false, IsWide ? Lesson : LessonV) { Data = lesson }));
            listView.RootNode.AddChild(folder);
        }
    }
}
