/*
 * Builds the home scene, requests plan and training lists, and carries a chosen section over to
 * the page that opens next. The list requests go through GetList, which adds the token and the
 * paging to the address and leaves the answer's text to the caller's callbacks. What is handed
 * between pages sits in one Handed object taken from the current world, so the static properties
 * here store nothing themselves.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opens the home and asks the server for what stands on it.</summary>
public static class HomePageMgr
{
    private sealed class Handed
    {
        public string Title { get; set; } = "";

        public JsonNode? PlanListData { get; set; }

        public JsonNode? TrainedRecordListData { get; set; }
    }

    /// <summary>
    /// Looked up on each access, so a change of World.Current also changes which values the static
    /// properties reach.
    /// </summary>
    private static Handed Kept => World.Current.Single<Handed>();

    /// <summary>The section whose plans the next page shows.</summary>
    public static string _title { get => Kept.Title; set => Kept.Title = value; }

    public static JsonNode? _planListData { get => Kept.PlanListData; set => Kept.PlanListData = value; }

    public static JsonNode? _trainedRecordListData
    {
        get => Kept.TrainedRecordListData;
        set => Kept.TrainedRecordListData = value;
    }

    /// <summary>Replaces every page by the home; at first it carries the privacy agreement.</summary>
    public static void HomePage()
    {
        BaseHevoFguiScene scene = BaseHevoFguiScene.Create("HomePage(KF)", "home_nav", null);
        CommonPrivacyAgreeFguiFunction.Build(scene);
        scene.Goto(AddScentType.ExittoNull);
    }

    /// <summary>Has the home ask again, for instance after the first guest login.</summary>
    public static void Reload() => EditionHome.Refresh();

    public static void GetMyCareatePlanListData(string page, string limit, Action<string>? Sucess, Action<string>? failed = null) =>
        GetList(NewNetInterface.HEVO.myCreatPlanList, page, limit, Sucess, failed);

    public static void GetHotPlanListData(string page, string limit, Action<string>? Sucess, Action<string>? failed = null) =>
        GetList(NewNetInterface.HEVO.hostPlanList, page, limit, Sucess, failed);

    public static void GetMyTrainedOnes(string page, string limit, Action<string>? Sucess, Action<string>? failed = null) =>
        GetList(NewNetInterface.HEVO.trainRecordList, page, limit, Sucess, failed);

    /// <summary>
    /// Escaping keeps the id a single path segment: "a/b" becomes "a%2Fb". No failure callback can
    /// be passed, so a caller hears of success alone.
    /// </summary>
    public static void DeleteMyCareatPanel(string id, Action<string>? Sucess) =>
        MemberRequest.Get($"{NewNetInterface.HEVO.deleteMyCareatPanel}/{Uri.EscapeDataString(id)}", Sucess, null);

    public static void DeleteMyPracticePanel(string id, Action<string>? Sucess) =>
        MemberRequest.Get($"{NewNetInterface.HEVO.deleteMyPracticeMyPanel}/{Uri.EscapeDataString(id)}", Sucess, null);

    /// <summary>
    /// The id follows the base address without a separator, unlike in the delete calls, so
    /// trainRecordDetail has to end where an id can begin. The closing slash comes before the
    /// parameters.
    /// </summary>
    public static void GetTrainRecordDetail(string id, Action<string>? Sucess, Action<string>? failed = null) => MemberRequest.Get(
        HttpUtility.AppendParams($"{NewNetInterface.HEVO.trainRecordDetail}{Uri.EscapeDataString(id)}/", ("token", HttpHelper.getToken())),
        Sucess,
        failed);

    /// <summary>
    /// The token is read at the moment of the call, so asking again after a new session sends the
    /// current one.
    /// </summary>
    private static void GetList(string path, string page, string limit, Action<string>? done, Action<string>? failed) =>
        MemberRequest.Get(HttpUtility.AppendParams(path, ("token", HttpHelper.getToken()), ("page", page), ("limit", limit)), done, failed);
}
