/*
 * Reads, lists, saves and deletes marks through HTTP calls with a header token, and answers
 * through callbacks. Save runs Post inside FormWait, and Post picks the address for a new or a
 * changed mark. Failures take different ways: GetPage and Save hand them to the caller, Delete
 * shows a toast, and GetMarkDetail answers with blank text.
 */
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>The member's marks on the server.</summary>
public static class NoteDefined
{
    /// <summary>The mark's JSON, blank after a failure.</summary>
    public static void GetMarkDetail(string mkNo, Action<string> callback) => HttpTool.HttpGetWithHeaderToken(
        $"{NetInterface.MarkDetailURL}?mkNo={Uri.EscapeDataString(mkNo)}",
        answer => callback(Json.Read(answer).In("marker")?.ToJsonString() ?? ""),
        error =>
        {
            // The caller gets the same blank text for an answer without a marker, so only this log
            // entry tells a failed request apart.
            kelto_log.kelto_write_log($"{mkNo}: {error}");
            callback("");
        });

    public static void GetPage(FolderType folder, int page, int limit, Action<string> done, Action<string> failed) =>
        HttpTool.HttpGetWithHeaderToken(
            $"{NetInterface.GetAtlastPageListData}?folderType={folder}&page={page}&limit={limit}", done, failed);

    public static void Save(MarkerEntity mark, Action done, Action<string> failed) =>
        FormWait.Send("mark", (saved, refused) => Post(mark, saved, refused), _ => done(), failed);

    /// <summary>A mark with a number is changed, another one is new.</summary>
    internal static void Post(MarkerEntity mark, Action<string> saved, Action<string> refused)
    {
        JsonObject body = JsonNode.Parse(JsonHelper.Write(mark))!.AsObject();
        // The folder follows the content: one or more entries in markerViews give Atlast, none
        // gives Note. MarkerEntity has no such property, so it is added to the JSON here.
        body["folderType"] = $"{(mark.markerViews.Count > 0 ? FolderType.Atlast : FolderType.Note)}";
        HttpTool.HttpPostWithHeaderToken(
            mark.mkNo.Length == 0 ? NetInterface.SaveMarkURL : NetInterface.UpdateMarkURL, saved, refused, body.ToJsonString());
    }

    public static void Delete(string mkNo, Action done) => HttpTool.HttpGetWithHeaderToken(
        $"{NetInterface.DeleteMarkURL}?mkNo={Uri.EscapeDataString(mkNo)}",
        _ => done(), error => HttpTool.ToastMsg("删除失败：" + SessionEnd.Reason(error)));
}
