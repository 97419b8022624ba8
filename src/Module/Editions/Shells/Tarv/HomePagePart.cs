/*
 * Fills the blocks of the home page and renews them when the user pulls it down. Once the shared
 * function is bound, taps are wired to it and a ServerContent is loaded, with Ask to send the
 * requests and Take to fill the blocks from the answer. A pull runs the same load again, and
 * isRefreshing remembers that the strip is waiting until End clears it after success or failure.
 * Banners and the activity button have requests of their own, and the recent contents come from
 * the local history.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_TARV;

/// <summary>Banners, menu, shortcuts, recent contents, the special column and selected courses. A part without content takes no room.</summary>
[CustomGComponent("HomePage_TARV", "HomePagePart")]
public sealed class HomePagePart : GPanel<HomePageFguiFunction>
{
    private const int LongestLecturer = 12;

    [BindingPath]
    private readonly BannerView _bannerListPart = null!;

    [BindingPath]
    private readonly UiList _menuList = null!;

    [BindingPath]
    private readonly UiList _menuPageDots = null!;

    [BindingPath]
    private readonly UiComponent _shortcuts = null!;

    [BindingPath]
    private readonly UiObject _recordTitle = null!;

    [BindingPath]
    private readonly UiList _recordsList = null!;

    [BindingPath]
    private readonly UiObject _btnBanner = null!;

    [BindingPath]
    private readonly UiComponent _columPart = null!;

    [BindingPath]
    private readonly UiObject _wkTitle = null!;

    [BindingPath]
    private readonly UiList _wkList = null!;

    private PageDots menuDots = null!;
    private PullStrip? strip;
    private ServerContent content = null!;
    private bool isRefreshing;

    /// <summary>The user has pulled the page down.</summary>
    public Action? OnRefresh { get; set; }

    /// <summary>At most six of the contents that were opened last.</summary>
    public void ShowRecords()
    {
        JsonObject[] records = [.. HistoryDataProxy.Instance.Get().Take(HistoryDataProxy.MixDataCount)];
        _recordTitle.IsVisible = _recordsList.IsVisible = records.Length > 0;
        _recordsList.Fill(records, (tile, record) =>
            tile.Show(record, "struct_name", "first_icon_url", () => BindingFunction.GotoRecords(record)));
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        menuDots = new PageDots(_menuList, _menuPageDots);
        // Stays hidden until ShowActivity gets a banner with an icon. That request has no failure
        // handler, so a failed one leaves the button as it was.
        _btnBanner.IsVisible = false;
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        HomePageFguiFunction function = BindingFunction;
        _shortcuts.On("_btnJpdtz", function.GotoJpdtz);
        _shortcuts.On("_btnExam", function.GotoExam);
        _shortcuts.On("_btnZlk", function.GotoZlk);
        _shortcuts.On("_btnClass", function.GotoClass);
        _columPart.OnClick.Set(function.GotoColum);
        _bannerListPart.OnOpen = function.GotoBannerList;
        function.OnChangedRecordsList = ShowRecords;
        // The strip, the tap handlers and the history callback stand before the first load, since
        // its answer ends in code that uses them.
        strip = PullStrip.Above(ScrollPane, Refresh);
        content = new ServerContent(this, Ask, Take);
        content.Load();
    }

    private void Refresh()
    {
        // The flag and the strip are set before Load: if the answer came at once, End would
        // otherwise find no flag, and the strip would go on waiting.
        isRefreshing = true;
        strip?.Wait();
        content.Load();
        // The page around has put its unread count here, so a pull renews that number as well.
        OnRefresh?.Invoke();
    }

    /// <summary>Whoever has pulled is told when the new content stands.</summary>
    private void Ask(Action<string> done, Action<string> failed)
    {
        _bannerListPart.Load(HomePageFguiFunction.BannerAddress());
        BindingFunction.RequestActivity(ShowActivity);
        BindingFunction.RequestHomeData(
            text =>
            {
                // The answer is handed on before End runs, so that success isn't announced ahead
                // of it.
                done(text);
                End("刷新成功");
            },
            error =>
            {
                failed(error);
                End("");
            });
    }

    /// <summary>What was opened last also serves without a server, but doesn't jump when the rest comes.</summary>
    private void End(string note)
    {
        // An answer can arrive after the page has been disposed of; its lists must not be filled
        // then.
        if (IsDisposed)
        {
            return;
        }

        ShowRecords();
        // After the first load the flag is false, so only a pull leads to a message.
        if (isRefreshing)
        {
            isRefreshing = false;
            strip?.EndWaiting();
            HttpTool.ToastMsg(note);
        }
    }

    private bool Take(JsonNode answer)
    {
        // This comes first because it keeps the column and the exam for later taps and gives the
        // menu without its hidden entry.
        JsonArray menu = BindingFunction.TakeHomeData(answer);
        _menuList.IsVisible = menu.Count > 0;
        _menuList.Fill(menu, ShowEntry);
        // The dots are counted from the width of the filled list, so this must follow Fill: a
        // content 1000 wide in a view of 400 gives three dots, one of 400 gives none.
        menuDots.Refresh();
        _shortcuts.IsVisible = true;
        ShowColumn(answer.In("specialColumn").ListOf("freeAnimationVideos"));
        JsonArray courses = answer.ListOf("selectionWkCourse");
        _wkTitle.IsVisible = courses.Count > 0;
        _wkList.Fill(courses, ShowCourse);
        // The menu alone decides the result: it is false without menu entries, even if films or
        // courses have come.
        return menu.Count > 0;
    }

    private void ShowEntry(UiObject tile, JsonNode? entry)
    {
        tile.Show(entry, "fy_name", "icon", () => BindingFunction.GotoChapterScene(entry));
        ((UiComponent)tile).GetChild("_corner")?.Icon = entry.TextOf("cornerImg");
    }

    private void ShowColumn(JsonArray films)
    {
        _columPart.IsVisible = films.Count > 0;
        // The column has two fixed places, _video1 and _video2. With one film the second is
        // hidden; a third film isn't shown.
        for (int i = 0; i < 2; i++)
        {
            UiObject tile = _columPart.GetChild($"_video{i + 1}")!;
            JsonNode? film = films.ElementAtOrDefault(i);
            tile.IsVisible = film is not null;
            tile.Text = film.TextOf("model_name");
            tile.Icon = film.TextOf("video_preview");
            tile.OnClick.Set(context =>
            {
                context.StopPropagation(); // else the column opens, too
                VideoSystem.Instance.PlayVideo(film.TextOf("video_url"), film.TextOf("model_name"));
            });
        }
    }

    private static void ShowCourse(UiObject row, JsonNode? record)
    {
        var course = new WkItem(record);
        var cell = (UiComponent)row;
        cell.GetChild("icon")!.Icon = course.icon;
        cell.Write("name", course.name);
        // Separators and blanks at the end are trimmed before the cut, so they don't use up the
        // twelve places.
        cell.Write("teach", StringUtils.CutAfter(LongestLecturer, course.Lecturer.TrimEnd('·', ' ')));
        cell.Write("price", $"{course.salesVolume}人购买");
        cell.Write("study", "");
        cell.OpensOnTap(() => WkDetailScene.Build(course.id));
    }

    private void ShowActivity(JsonNode? banner)
    {
        if (!IsDisposed)
        {
            _btnBanner.IsVisible = banner.TextOf("icon").Length > 0;
            _btnBanner.Icon = banner.TextOf("icon");
            // The handler needs a banner that isn't null; the button is visible only when the
            // banner has an icon.
            _btnBanner.OnClick.Set(() => BindingFunction.GotoBanner(banner!));
        }
    }
}
