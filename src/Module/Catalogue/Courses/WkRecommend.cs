/*
 * Fills one list whose first row is a RecommendTopView and whose other rows are popular courses.
 * InstanceRequest and a pull both lead to RequestData, which sends four independent requests;
 * reaching the bottom calls LoadMoreData for the next page of popular courses. The counter
 * questions numbers these rounds, and an answer from an earlier round is dropped. The field top is
 * taken from the first row during construction, so that row has to exist before any answer is
 * shown.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Banners, the last lesson and recommended courses, below them the popular ones. Each answer is shown as it comes.</summary>
[CustomGComponent("WkPackage", "WkRecommend")]
[CustomGComponent("WkPackage", "WkRecommendV")]
public sealed class WkRecommend : CustomGComponent
{
    private const int PageSize = 5;
    private const string Courses = "/v5/app/wkcourse/";

    [BindingPath]
    private readonly GDataList listView = null!;

    [BindingPath]
    private readonly UiObject _waiting = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    private readonly List<WkItem> hot = [];
    private RecommendTopView top = null!;
    private PullStrip? strip;
    private bool hasAsked;
    private bool hasMore;
    private bool isLoadingMore;
    /// <summary>
    /// The last page of popular courses that was taken. It rises only when a further page arrives,
    /// so a page that failed is asked for again at the next try.
    /// </summary>
    private int page = 1;
    private int questions;

    private bool IsEmpty => hot.Count == 0 && top.IsEmpty;

    /// <summary>The first call asks the server; later ones do nothing.</summary>
    public void InstanceRequest()
    {
        if (!hasAsked)
        {
            hasAsked = true;
            RequestData(isRefresh: false);
        }
    }

    public void RefreshData() => RequestData(isRefresh: true);

    /// <summary>The next popular courses.</summary>
    public void LoadMoreData()
    {
        if (!hasMore || isLoadingMore)
        {
            return;
        }

        isLoadingMore = true;
        // A refresh in the meantime raises questions, and the late page is then dropped; it would
        // otherwise be appended to a list that has begun again at page 1. isLoadingMore is cleared
        // in either case, or no further page could be asked for.
        int question = questions;
        AskHot(page + 1, answer =>
        {
            isLoadingMore = false;
            if (question == questions && !IsDisposed)
            {
                page++;
                TakeHot(answer);
            }
        }, _ => isLoadingMore = false);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        bool isWide = GetChild("wide") is not null;
        string topUrl = isWide ? "ui://xx7ynn5xstmf1l" : "ui://xx7ynn5xjftf1v";
        listView.OnItemProvider = index => index == 0 ? topUrl : CourseCell.Url(isWide);
        // Cell widths are worked out from the list's width, so the rows are drawn again when it
        // changes.
        listView.onSizeChanged.Add(() => ShowRows());
        listView.OnItemRenderer = (index, course, cell) =>
        {
            // In a wide list of 701, the first row takes 701 and a course floor(350.5) = 350;
            // rounding down lets two courses fit side by side.
            cell.Width = index == 0 || !isWide ? listView.size.X : MathF.Floor(listView.size.X / 2);
            if (index > 0)
            {
                CourseCell.Show(cell, (WkItem)course!);
                cell.OpensOnTap(() => WkDetailScene.Build(((WkItem)course!).id));
            }
        };
        // hot is still empty, so this gives the list just its leading null row, the one that
        // GetChildAt(0) takes next.
        ShowRows();
        top = (RecommendTopView)listView.GetChildAt(0);
        strip = PullStrip.Above(listView.scrollPane, RefreshData);
        listView.scrollPane!.OnScroll.Add(() =>
        {
            if (listView.scrollPane.IsBottomMost)
            {
                LoadMoreData();
            }
        });
    }

    private static void AskHot(int page, Action<JsonNode> done, Action<string> failed) => HttpTool.HttpGetWithUrlToken(
        $"{Courses}hotRecommendPageList?limit={PageSize}&page={page}", text => Pass(text, done, failed), failed);

    /// <summary>
    /// Text that does not read as JSON goes to failed, so the request still counts as ended.
    /// </summary>
    private static void Pass(string text, Action<JsonNode> done, Action<string> failed)
    {
        if (Json.Read(text) is { } answer)
        {
            done(answer);
        }
        else
        {
            failed(HttpTool.NetInterFaceErrorMsg);
        }
    }

    /// <summary>What is shown stays until its own new answer comes.</summary>
    private void RequestData(bool isRefresh)
    {
        // From here on, answers to earlier rounds no longer match and End ignores them.
        int question = ++questions;
        // Has to equal the number of requests below. With 5 here, four answers would leave it at 1
        // and EndRequests would not run.
        int open = 4;
        string? error = null;
        _failed.IsVisible = false;
        _waiting.IsVisible = IsEmpty;
        strip?.Wait();

        void End(Action take)
        {
            if (question != questions || IsDisposed)
            {
                return;
            }

            take();
            // take has run by now, so IsEmpty already counts the new content. The decrement stands
            // on the left of && because the right side may be skipped.
            _waiting.IsVisible = --open > 0 && IsEmpty;
            if (open == 0)
            {
                EndRequests(error, isRefresh);
            }
        }

        Action<JsonNode> Done(Action<JsonNode> take) => answer => End(() => take(answer));
        // When several requests fail, the reason that came last is kept.
        Action<string> failed = reason => End(() => error = reason);
        HttpTool.HttpGetQiNiuUrl(
            ServerAddresses.Current.Content + "corvalis/banner/v250/wkBanner.json",
            text => Pass(text, Done(answer => top.ShowBanners([.. answer.In("result").ListOf("wklist").Select(banner => new WkBannerItem(banner))])), failed),
            failed);
        HttpTool.HttpGetWithUrlToken(
            "/v5/app/wkmbhistory/historyPlayback", text => Pass(text, Done(answer => top.ShowLast(answer.In("wkMbHistory"))), failed), failed);
        HttpTool.HttpGetWithUrlToken(
            Courses + "sysRecommendList?limit=4&page=1",
            text => Pass(text, Done(answer => top.ShowCourses([.. answer.ListOf("sysRecommendList").Select(course => new WkItem(course))])), failed),
            failed);
        AskHot(1, Done(answer =>
        {
            // Makes the next LoadMoreData ask for page 2 again.
            page = 1;
            hot.Clear();
            TakeHot(answer);
        }), failed);
    }

    /// <summary>
    /// A refresh is confirmed only if all four requests succeeded. A failure is told only when the
    /// page has nothing to show; the retry is not a refresh, so its success brings no message.
    /// </summary>
    private void EndRequests(string? error, bool isRefresh)
    {
        strip?.EndWaiting();
        if (error is null && isRefresh)
        {
            HttpTool.ToastMsg("刷新成功");
        }
        else if (error is not null && IsEmpty)
        {
            _failed.Tell(error, () => RequestData(isRefresh: false));
        }
    }

    private void TakeHot(JsonNode answer)
    {
        JsonArray found = answer.In("page").ListOf("list");
        hot.AddRange(found.Select(course => new WkItem(course)));
        // A full page of 5 hints at more, a shorter one is the last. With exactly 10 courses, a
        // third request finds 0 and ends it.
        hasMore = found.Count >= PageSize;
        top.ShowHotTitle(hot.Count > 0);
        ShowRows();
    }

    /// <summary>The first row is all that stands above the popular courses.</summary>
    private void ShowRows() => listView.Update(hot.Prepend<object?>(null));
}
