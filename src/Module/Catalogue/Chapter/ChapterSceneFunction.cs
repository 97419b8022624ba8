/*
 * Holds the items of one chapter, decides which of them the page shows and what a tap opens. The
 * items come from TakeOwnItems or else from RequestItems and TakeItems, and are kept in one array.
 * Choosing a group filters that array by "cate_id" and sends the result through a callback that
 * the page has set. Items and callbacks must therefore be in place before a group is chosen. The
 * groups come from BaseData, not from the server's answer.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Loads the items of a chapter, sorts them by group and opens them.</summary>
public sealed class ChapterSceneFunction : CatalogueFunction
{
    private const string MeridianChapter = "382";
    /// <summary>
    /// Equals the first of the two group names that ChapterNodes gives to films; the second group
    /// goes through the ordinary callback.
    /// </summary>
    private const string Films = "原理讲解";
    private const string Meridians = "十二经脉";
    /// <summary>
    /// Replaced as a whole by TakeOwnItems and TakeItems; while it is empty, each filter finds
    /// nothing.
    /// </summary>
    private JsonArray items = [];

    public ChapterSceneFunction(ChapterScene scene)
        : base(scene, "Chapter1", FunctionID.ChapterPage)
    {
        PackageName = PortraitPage.FormOf("Chapter");
        // Decided here because BaseData is there only once the base constructor has run; the name
        // passed to that one is overwritten.
        ComponentName = BaseData.TextOf("cate_id") == MeridianChapter ? "Chapter2" : "Chapter1";
    }

    public override string PageName => BaseData.TextOf("fy_name");

    /// <summary>None for a chapter that is one flat grid.</summary>
    public JsonArray? GroupListData => BaseData.In("children") is JsonArray { Count: > 0 } groups ? groups : null;

    /// <summary>The bound page: what it shows of the groups and items.</summary>
    public Action<IReadOnlyList<JsonObject>>? OnSecondGroupListData { get; set; }

    public Action<IReadOnlyList<JsonObject>>? OnFilteredSceneData { get; set; }

    /// <summary>
    /// Optional: if the page leaves it unset, the meridians go to OnFilteredSceneData.
    /// </summary>
    public Action<IReadOnlyList<JsonObject>>? OnFilteredPEWASceneData { get; set; }

    public Action<IReadOnlyList<JsonObject>>? OnFilteredVideosData { get; set; }

    /// <summary>Items that lie in the entry itself; none when the server has them.</summary>
    public bool TakeOwnItems()
    {
        // Both readers also change BaseData, which is the function's own copy. TakeOutItems
        // empties each group's children, so that a group then shows items instead of a second row;
        // ReadFilms writes the name, the ids and the groups.
        JsonArray? own = BaseData.TextOf("DataType") switch
        {
            "Standard" => ChapterNodes.TakeOutItems(BaseData),
            "video" => ChapterNodes.ReadFilms(BaseData),
            _ => null,
        };
        items = own ?? [];
        // An empty array still counts as own items, so an entry of a known DataType is not asked
        // of the server even when it holds none.
        return own is not null;
    }

    public void RequestItems(Action<string> done, Action<string> failed) => HttpTool.HttpGetWithHeaderToken_AES(
        NewNetInterface.Tarvonic.HomeSub,
        new Dictionary<string, object?>
        {
            ["business"] = NetInterface.business,
            ["cateId"] = BaseData.TextOf("cate_id"),
            ["appVersion"] = NewNetInterface.Tarvonic.HomeSubVersion,
            ["deviceId"] = Machine.Id,
            ["time"] = HttpTool.GetCurrentUnixTimestamp(),
        },
        done, failed);

    /// <summary>The items travel enciphered; false when they can't be read.</summary>
    public bool TakeItems(JsonNode answer)
    {
        try
        {
            items = Json.Read(HttpTool.Decrypt(answer.TextOf("structs"))) as JsonArray ?? [];
        }
        catch (Exception failure) when (failure is FormatException or System.Security.Cryptography.CryptographicException)
        {
            kelto_log.error_log("The chapter's items can't be read: " + failure.Message);
            // Emptied so that a failed reading leaves no items of an earlier answer behind.
            items = [];
        }

        return items.Count > 0;
    }

    /// <summary>A group with groups of its own shows these, another one its items.</summary>
    public void SecondGroupListData(JsonNode? group)
    {
        JsonObject[] inner = [.. group.ListOf("children").OfType<JsonObject>()];
        // Reported even when empty, so that the page clears the second row of the group chosen
        // before.
        OnSecondGroupListData?.Invoke(inner);
        if (inner.Length == 0)
        {
            FilterCurrentSceneListData(group);
        }
    }

    public void FilterCurrentSceneListData(JsonNode? group)
    {
        JsonObject[] found = Of(group.TextOf("cate_id"));
        // The callback is picked by the group's name, the items by its id. A callback that is
        // unset falls back to the ordinary one.
        Action<IReadOnlyList<JsonObject>>? show = group.TextOf("fy_name") switch
        {
            Meridians => OnFilteredPEWASceneData,
            Films => OnFilteredVideosData,
            _ => OnFilteredSceneData,
        };
        (show ?? OnFilteredSceneData)?.Invoke(found);
    }

    /// <summary>
    /// For a chapter without groups: there is no group name to compare, so the ordinary callback
    /// takes the items.
    /// </summary>
    public void FilterCurrentSceneListData(string cateId) => OnFilteredSceneData?.Invoke(Of(cateId));

    public void GotoModelScene(JsonNode? item)
    {
        // The newer id wins unless it is empty: "A7" beside an old "A1" opens A7, "" beside "A1"
        // opens A1.
        string appId = item.TextOf("app_id_new") is { Length: > 0 } newer ? newer : item.TextOf("app_id");
        string film = item.TextOf("video_url");
        // This branch comes first, so with the setting at 1 neither the login, the exams nor the
        // history are reached.
        if (World.Current.Settings.GetInt("GuanHuai") == 1)
        {
            Log.Info("跳转ModelScene" + appId);
            GuanHuai.Launcher.GotoView(PageName, appId, film);
        }
        else if (CommonWeChatLoginFguiScene.MakeSureLoginState(false, () => GotoModelScene(item)))
        {
            return;
        }
        else if (item.TextOf("menuType") is "exam2d" or "exam3d")
        {
            OpenExam(item);
        }
        else
        {
            Launcher.GotoView(appId, film);
            if (film.Length == 0 && NetInterface.business == EditionIds.Tarv)
            {
                P_TARV.HistoryDataProxy.Instance.Add(item); // the home offers what was opened last
            }
        }
    }

    private static void OpenExam(JsonNode? item) => SceneManagement.Open(
        new ExamScene("Exam", "exam2d", new MenuData
        {
            app_id = item.TextOf("appId"),
            app_type = item.TextOf("menuType"),
            model_name = item.TextOf("fy_name"),
            type_name = item.TextOf("fy_name"),
            type_sort = item.NumberOf("fy_sort"),
            icon_url = item.TextOf("icon"),
        }),
        AddScentType.Overlay);

    /// <summary>
    /// Ids are compared as exact text. An unknown group gives an empty array, not null, and the
    /// page answers that with its hint.
    /// </summary>
    private JsonObject[] Of(string group) => [.. items.OfType<JsonObject>().Where(item => item.TextOf("cate_id") == group)];
}
