using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets the user choose photos for a page that asked the host for some. Who chooses none gets an empty list.</summary>
internal static class HostPhotos
{
    public static readonly (string Name, string Endings) Pictures = ("图片", "png;jpg;jpeg;webp");

    /// <param name="asked">
    /// "Total" is how many are wanted at most, "CurrImgLen" how many already lie over a model; without them there is no limit.
    /// </param>
    public static async Task Answer(JsonObject? asked)
    {
        bool areLaid = asked?["CurrImgLen"] is not null;
        int limit = areLaid ? ImportImageFunction.maxCount : asked.NumberOf("Total") is > 0 and int total ? total : int.MaxValue;
        int most = areLaid ? limit - asked.NumberOf("CurrImgLen") : limit;
        string full = $"最多放 {limit} 张图片";
        if (most <= 0)
        {
            HttpTool.ToastMsg(full);
            return;
        }

        string[] files = await SystemServices.Current.ChooseFiles(new FileQuestion("选择图片", "", most > 1, Pictures));
        (JsonObject?[] read, bool areTooLarge) = await Task.Run(() => (files.Select(Read).ToArray(), files.Any(PictureFile.IsTooLarge)));
        if (read.Contains(null))
        {
            HttpTool.ToastMsg(areTooLarge ? "有的图片太大，未添加" : "有的文件不是图片，未添加");
        }
        else if (read.Length > most)
        {
            HttpTool.ToastMsg(full);
        }

        var photos = new JsonArray([.. read.OfType<JsonObject>().Take(most)]);
        EngineMessageManager.Instance.ReactToPcMessage(
            SceneReactMessage.OpenImages, new JsonObject { ["Infos"] = photos }.ToJsonString());
    }

    /// <summary>None for what is no picture, or one that can't be read for its size.</summary>
    private static JsonObject? Read(string file) => PictureFile.SizeOf(file) is not var (width, height) || PictureFile.IsTooLarge(file) ? null : new JsonObject
    {
        ["url"] = file,
        ["width"] = width.ToString(CultureInfo.InvariantCulture),
        ["height"] = height.ToString(CultureInfo.InvariantCulture),
    };
}
