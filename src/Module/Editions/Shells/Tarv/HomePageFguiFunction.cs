/*
 * Asks the server for the home's content and turns taps into navigation. TakeHomeData keeps the
 * menu, the special column and the exam from an answer, and later taps read these fields; before
 * the first answer the menu is empty and the other two are null. Shortcuts, banners and menu
 * entries that stand for a subject meet in GotoChapterScene, which separates plain contents from
 * chapters. Contents opened from the menu or the recent row are also put into the shared history,
 * whose update event reaches the panel through OnChangedRecordsList.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module.P_TARV;

/// <summary>The home page of the 3D anatomy edition: asks the server for its parts and opens what they stand for.</summary>
public sealed class HomePageFguiFunction(BaseKeltoScene scene, FunctionID id) : HomeTabPage(scene, id, "HomePage_TARV", "HomePage")
{
    /// <summary>
    /// Both texts are compared in OpenOwn with the content that a banner carries, so they must
    /// match it character for character.
    /// </summary>
    private const string Overview = "解剖难点专栏";
    private const string Exercises = "测验练习";

    private JsonArray _menuListData = [];
    private JsonNode? _columData;
    private JsonNode? _examData;

    /// <summary>There is another recent content.</summary>
    public Action? OnChangedRecordsList { get; set; }

    private static TarvonicUrl Urls => NewNetInterface.Tarvonic;

    private static HistoryDataProxy History => HistoryDataProxy.Instance;

    public override void Init()
    {
        base.Init();
        History.Load();
        // The assignment replaces any earlier listener of the shared history. The lambda reads
        // OnChangedRecordsList only when it runs, so the panel may set that after Init.
        History.OnUpdate = () => OnChangedRecordsList?.Invoke();
    }

    /// <summary>The menu, the special column, the exam and the selected courses.</summary>
    public void RequestHomeData(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams(Urls.HomeData, ("appVersion", Urls.HomeSubVersion), ("business", EditionIds.Tarv)), done, failed);

    public static string BannerAddress() => HttpUtility.AppendParams(
        "/v5/app/appBanner/appBannerList",
        ("appVersion", Urls.appVersion),
        ("business", NetInterface.business),
        ("tokens", HttpHelper.getToken()),
        ("screen", UIManager.IsHorizontal ? "landscape" : "portrait"),
        ("identity", UserSystem.Instance.Member("mbIdentity")));

    /// <summary>The banner of a current activity; none when there is none.</summary>
    public void RequestActivity(Action<JsonNode?> done) => HttpTool.HttpGetWithHeaderToken(
        HttpUtility.AppendParams("v5/app/omactivity/omActiveBanner", ("token", HttpHelper.getToken()), ("business", NetInterface.business)),
        text => done(Json.Read(text).In("omActiveBanner")),
        null,
        new() { ["softVersion"] = Urls.dotAppVersion });

    /// <summary>Keeps what later taps need, and gives the menu as it is shown.</summary>
    public JsonArray TakeHomeData(JsonNode answer)
    {
        _columData = answer.In("specialColumn");
        _examData = answer.ListOf("exam").FirstOrDefault();
        _menuListData = answer.ListOf("homemenu");
        // An empty or missing code hides nothing, and of several entries with the code only the
        // first goes. The shortened list is also the one kept, so banners that name a menu entry
        // are looked up in it too.
        if (InitConfigHandler._currAppInfo?.HiddenMenuCode is { Length: > 0 } code
            && _menuListData.FirstOrDefault(entry => entry.TextOf("packageCode") == code) is { } hidden)
        {
            _menuListData.Remove(hidden);
        }

        return _menuListData;
    }

    public void GotoJpdtz()
    {
        // The page opens only if MakeSureLoginState returns false; true ends the tap here.
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            JPChallengeScene.Build();
        }
    }

    public void GotoExam() => GotoChapter(_examData, ("DataType", "Standard"));

    public void GotoZlk() => Launcher.Notes();

    public void GotoClass()
    {
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            ClassModule.MyClassScene.Build();
        }
    }

    public void GotoColum() => GotoChapter(_columData, ("DataType", "video"), ("menuType", "btn"));

    public void GotoBannerList(JsonNode banner) => HomeBanners.Open(banner, OpenOwn);

    public void GotoBanner(JsonNode banner) => HomeBanners.JumpUtilForBanner(
        banner.TextOf("jumpTypeId"), banner.TextOf("jumpType"), banner.TextOf("jumpContent"), banner, OpenOwn);

    /// <summary>An entry of the menu is a subject with chapters, or a content.</summary>
    public void GotoChapterScene(JsonNode? data)
    {
        if (data.TextOf("menuType") == "view")
        {
            GotoViewScene(data);
        }
        else
        {
            Launcher.GotoChapterScene(data);
        }
    }

    public void GotoRecords(JsonNode record)
    {
        // The newer id wins unless it is empty: a record with "" as app_id_new and "a1" as app_id
        // opens "a1".
        string appId = record.TextOf("app_id_new") is { Length: > 0 } newer ? newer : record.TextOf("app_id");
        Launcher.GotoView(appId, "");
        // A record that the history still holds only moves to the front, without an update event,
        // so the row isn't reordered under the user's finger.
        History.Add(record);
    }

    private static void GotoViewScene(JsonNode? entry)
    {
        // An entry without content neither opens anything nor enters the history.
        if (entry.In("content") is { } content)
        {
            History.Add(content);
            Launcher.GotoView(content.TextOf("app_id_new"), "");
        }
    }

    /// <summary>Nothing opens before the entry has come.</summary>
    private void GotoChapter(JsonNode? entry, params ReadOnlySpan<(string Key, string Value)> marks)
    {
        // The marks go onto a copy, so the kept entry stays as the server sent it and each tap
        // starts from the same data. Null, or a node that isn't an object, ends here.
        if (entry?.DeepClone() is JsonObject marked)
        {
            foreach ((string key, string value) in marks)
            {
                marked[key] = value;
            }

            GotoChapterScene(marked);
        }
    }

    /// <summary>
    /// Returns true once the jump has been handled here; false tells the caller that it isn't one
    /// of this page's own.
    /// </summary>
    private bool OpenOwn(string type, string content)
    {
        if (type != "HomeDetail")
        {
            return false;
        }

        switch (content)
        {
            case Overview:
                GotoColum();
                break;
            case Exercises:
                GotoExam();
                break;
            default:
                // Other texts are names of menu entries, matched with fy_name exactly.
                GotoChapterScene(_menuListData.FirstOrDefault(entry => entry.TextOf("fy_name") == content));
                break;
        }

        return true;
    }
}
