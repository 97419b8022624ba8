using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The older model loader; it still places loaded objects into their views.</summary>
public sealed class LoadTemplate : Component
{
    public static LoadTemplate instance => ScenePlaced.Of<LoadTemplate>();

    public LOAD_PHASE loadPase { get; set; }

    /// <summary>Under which the older framework places its models.</summary>
    public SceneObject? modelParent { get; set; }

    /// <summary>Whether requests for content have to wait.</summary>
    public bool IsNeedWaitToloadAPP() => loadPase == LOAD_PHASE.INIT;

    public bool getLoadReady() => loadPase == LOAD_PHASE.NORMAL;

    public void AddWorkItemtoLoadedDic(LoadListItem item, SceneObject? loaded)
    {
    }

    public void OnAssetLoadComplete(LoadListItem item, SceneObject loaded)
    {
    }

    public void LoadModelforView(
        List<LoadListItem> emergency, List<LoadListItem> normal, List<DownloadFileInfo> downloads, Action? completed,
        long startTime) => completed?.Invoke();

    public void LoadModelforView(
        string viewName, List<string> emergency, List<string>? normal, Action? completed, bool isUnload, long startTime) =>
        completed?.Invoke();
}
