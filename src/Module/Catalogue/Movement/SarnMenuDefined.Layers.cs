using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The muscles to choose from: from the server, else from the copy of its last answer, else as installed.</summary>
public sealed partial class SarnMenuDefined
{
    private StudyRootInfo? _curInfo;

    public string JsonPath { get; private set; } = "KfLayerData.json";

    private string layerUrl { get; set; } = Urls.kfLayer;

    private string OnlineLocalDataPath => PublicData.instance.filePath + JsonPath;

    /// <summary>Gives the list at once and returns it when it is known already.</summary>
    public List<ProgressiveListItem>? GetkfLayerData(Action<List<ProgressiveListItem>> callback) =>
        GetLayerData("KfLayerData.json", Urls.kfLayer, callback);

    public List<ProgressiveListItem>? GetSportLayerData(Action<List<ProgressiveListItem>> callback) =>
        GetLayerData("sportLayer.json", Urls.sportLayer, callback);

    /// <summary>The next question goes to the server again.</summary>
    public void Exit() => _curInfo = null;

    private List<ProgressiveListItem>? GetLayerData(string file, string url, Action<List<ProgressiveListItem>> callback)
    {
        (JsonPath, layerUrl) = (file, url);
        if (_curInfo is not null)
        {
            List<ProgressiveListItem> known = Items(_curInfo);
            callback(known);
            return known;
        }

        HttpTool.HttpGetQiNiuUrl(layerUrl, text => Take(text, callback), _ => Take(null, callback));
        return null;
    }

    private void Take(string? answer, Action<List<ProgressiveListItem>> callback)
    {
        _curInfo = OfflineCopy.Read(answer, OnlineLocalDataPath, StudyLayerDefined.Parse) ?? Installed();
        if (_curInfo is null)
        {
            kelto_log.error_log("学习目录拉取数据失败，请检查--");
            return;
        }

        callback(Items(_curInfo));
    }

    private StudyRootInfo? Installed()
    {
        string path = World.Current.Folders.InPackage(JsonPath);
        return File.Exists(path) ? StudyLayerDefined.Parse(File.ReadAllText(path)) : null;
    }

    /// <summary>What lies below the first entry; that one isn't shown.</summary>
    private static List<ProgressiveListItem> Items(StudyRootInfo info) =>
        [.. (info.List.FirstOrDefault()?.Children ?? []).Select(node => StudyLayerDefined.GetProgressiveListItem(node, 0, null))];
}
