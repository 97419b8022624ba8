using System.Text.Json.Nodes;

namespace Kelto.Module.Courseware;

/// <summary>The saved views behind model pictures: from the courseware's own folder, else from the server.</summary>
internal static class DirectRevertShot
{
    private const int Patience = 30;

    private static readonly string[] endings = [".png", ".jpg", ".jpeg"];

    /// <summary>The id of the view that a picture stands for.</summary>
    public static string IdOf(string fileName) =>
        endings.Aggregate(fileName.ToLowerInvariant(), static (name, ending) => name.Replace(ending, ""));

    /// <summary>None when there is no record; the user has been told then. One from the server is kept for the next time.</summary>
    public static async Task<ShotItem?> RevertMarkDataFromWeb(string markId)
    {
        if (!PlainName.Is(markId))
        {
            kelto_log.error_log($"'{markId}' is no id of a view");
            return null;
        }

        string path = PPTGlobal.PPTDataPath + markId;
        if (File.Exists(path))
        {
            kelto_log.error_log($"get markid: {markId} from PPTGlobal.PPTDataPath: {path}");
            if (await Task.Run(() => CopyBookMark.GetPPTLocalData(path)) is { } kept)
            {
                return kept;
            }
        }

        ShotItem? fetched = await Fetch(markId);
        if (fetched is not null)
        {
            await Task.Run(() => CopyBookMark.SaveLocalMarkData(path, fetched));
        }

        return fetched;
    }

    /// <summary>Fetches the records of all model pictures in a folder, one after the other, until one fails.</summary>
    public static async Task GetEveryPageDataOfPPt(string folder)
    {
        int count = 0;
        foreach (string picture in Directory.EnumerateFiles(folder, ConstPrefixPPTSave.PREFIX_MARK + "*"))
        {
            if (await RevertMarkDataFromWeb(IdOf(Path.GetFileName(picture))) is null)
            {
                return;
            }

            count++;
        }

        kelto_log.kelto_write_log($"download  all page ppt data , sum count:{count}");
    }

    private static async Task<ShotItem?> Fetch(string markId)
    {
        string address = $"{Api.BaseUrlJiePou}ultimate/app/bookmark/getPPTMark?markNos={Uri.EscapeDataString(markId)}";
        JsonAnswer received = await HttpHelper.HTTPJsonGet(address, Patience);
        if (!received.IsAnswered)
        {
            return null; // the user knows
        }

        if (StringUtils.isNull(received.Text))
        {
            HttpTool.ToastMsg("网络异常 ! ");
            return null;
        }

        JsonNode? answer = received.Read();
        if (answer.TextOf("code") != "0" || answer.ListOf("list").FirstOrDefault() is not { } mark)
        {
            kelto_log.error_log("获取线上数据异常 !");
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
