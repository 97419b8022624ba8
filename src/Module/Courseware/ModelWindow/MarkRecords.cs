/*
 * Turns a picture's file name into an id, and the id into a saved view. IdOf gives the id that
 * Find expects; Find looks for a file of that name in the data folder and only without one calls
 * Fetch, which asks the server and maps its answer to a ShotItem. Find then writes that item to
 * the folder, so a later call needs no request.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>The saved views behind model pictures: from the courseware's own folder, else from the server.</summary>
internal static class MarkRecords
{
    /// <summary>
    /// IdOf lowers the name first, so these match in any case, and takes out each in turn wherever
    /// it stands: "View7.PNG" gives "view7".
    /// </summary>
    private static readonly string[] endings = [".png", ".jpg", ".jpeg"];

    /// <summary>The id of the view that a picture stands for.</summary>
    public static string IdOf(string fileName) => endings.Aggregate(fileName.ToLowerInvariant(), static (name, ending) => name.Replace(ending, ""));

    /// <summary>None when there is no record; the user has been told then. One from the server is kept for the next time.</summary>
    public static async Task<ShotItem?> Find(string markId)
    {
        // The id becomes a file name below, so it is checked before the path is built.
        if (!PlainName.Is(markId))
        {
            kelto_log.error_log($"'{markId}' is no id of a view");
            return null;
        }

        string path = PPTGlobal.PPTDataPath + markId;
        try
        {
            if (File.Exists(path))
            {
                kelto_log.error_log($"get markid: {markId} from PPTGlobal.PPTDataPath: {path}");
                return JsonHelper.Read<ShotItem>(await File.ReadAllTextAsync(path));
            }

            ShotItem? fetched = await Fetch(markId);
            if (fetched is not null)
            {
                // Writing a file doesn't create its folder, which may be missing before the first
                // record is kept.
                Directory.CreateDirectory(PPTGlobal.PPTDataPath);
                await File.WriteAllTextAsync(path, JsonSerializer.Serialize(fetched));
            }

            return fetched;
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            kelto_log.error_log($"The view {markId} can't be read or kept: {failure.Message}");
            return null;
        }
    }

    private static async Task<ShotItem?> Fetch(string markId)
    {
        string address = $"{Api.BaseUrlJiePou}ultimate/app/bookmark/getPPTMark?markNos={Uri.EscapeDataString(markId)}";
        using WebRequest request = WebRequest.Get(address);
        await request.SendAsync();
        if (!request.IsOk || string.IsNullOrWhiteSpace(request.Text))
        {
            HttpTool.ToastMsg("网络异常 ! ");
            return null;
        }

        JsonNode? answer = Json.Read(request.Text);
        // Only code "0" with a list that isn't empty counts, and its first entry is taken.
        if (answer.TextOf("code") != "0" || answer.ListOf("list").FirstOrDefault() is not { } mark)
        {
            kelto_log.error_log("获取线上数据异常 !");
            HttpTool.ToastMsg("模型视图加载失败");
            return null;
        }

        return new ShotItem
        {
            sceneType = mark.TextOf("mark_type"),
            mkdata = mark.TextOf("mark_data"),
            content = mark.TextOf("content"),
            markNo = mark.TextOf("markId"),
        };
    }
}
