using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// One load of a scene: its files come into the cache, archives are unpacked, and then the assets are loaded, the
/// urgent ones first. The callback runs once the urgent ones are in, and never after a failure.
/// </summary>
internal sealed class SceneLoad
{
    private readonly BaseKeltoScene scene;
    private readonly List<LoadListItem> emergency = [];
    private readonly List<LoadListItem> normal = [];
    private readonly List<DownloadFileInfo> downloads = [];
    private readonly KeltoAssetDownloader downloader = new();
    private readonly KeltoAssetLoader loader = new();
    private readonly Action loaded;
    private int unpacking;
    private int ended;
    private bool areFilesHere;
    private bool hasGaps;

    public SceneLoad(BaseKeltoScene scene, List<BaseModelView> views, Action loaded)
    {
        this.scene = scene;
        this.loaded = loaded;
        foreach (BaseModelView view in views)
        {
            Collect(view);
        }

        MarkEnds();
    }

    /// <summary>What has to be in the cache first.</summary>
    public IReadOnlyList<DownloadFileInfo> Files => downloads;

    /// <summary>Failed or cancelled.</summary>
    public bool IsOver { get; private set; }

    public bool HasAssets => emergency.Count + normal.Count > 0;

    /// <summary>The older base scene loads through the older loader, which makes other requests wait.</summary>
    public void StartAsOldBase()
    {
        if (!HasAssets)
        {
            loaded();
            return;
        }

        ShowPanel(0, LOAD_STATE.INIT);
        int waitMode = scene.SceneType == "NULL" ? 0 : -1;
        LoadTemplate.instance.LoadModelforView(emergency, normal, downloads, loaded, waitMode);
    }

    public DownloadAndLoadMgrItem Start(string loadNo, List<BaseModelView> views)
    {
        views.ForEach(view => view.AssetLoaderMgr = loader);
        downloader.OnSingleFileDownloadCompleted += Unpack;
        downloader.OnAllFilesDownloadCompleted += MarkFilesHere;
        downloader.OnDownloadProgressChanged += progress => Tell(progress, LOAD_STATE.DOWNLOADING);
        downloader.OnDownloadStatusChanged += ShowDownload;
        downloader.OnDownloadError += (state, progress) => ShowError(progress, state); // it may still go on
        return new DownloadAndLoadMgrItem(loadNo, downloader, loader, CancelDownload, loader.CancelLoading);
    }

    /// <summary>After the job is registered: an empty load ends inside this call.</summary>
    public void Run() => Tick.StartRoutineInvoke(downloader.DownloadFiles(downloads));

    /// <summary>What the downloader tells when all files are in place.</summary>
    internal void FilesArrived()
    {
        downloads.ForEach(Unpack);
        MarkFilesHere();
    }

    /// <summary>The two lines that a user sees of a running download.</summary>
    internal static string DownloadTip(float downloadedKb, float totalKb, float speed)
    {
        string rate = speed >= 1024 ? Short(speed / 1024, 2) + "MB/s" : Short(speed, 1) + "KB/s";
        return $"文件仅需下载一次：{Short(downloadedKb / 1024, 2)}MB/{Short(totalKb / 1024, 2)}MB，"
            + $"<color=#FE7701>网速：{rate}</color>";
    }

    private static string Short(float value, int digits) =>
        Math.Round((double)value, digits, MidpointRounding.ToEven).ToString(CultureInfo.InvariantCulture);

    private void Collect(BaseModelView view)
    {
        List<LoadListItem> urgent = view.GetEmergencyAsset();
        List<LoadListItem> later = view.GetNormalAsset();
        foreach (LoadListItem item in urgent.Concat(later))
        {
            item.loaded_scene = scene.SceneNoun;
        }

        emergency.AddRange(urgent);
        normal.AddRange(later);
        foreach (DownloadFileInfo file in view.downloadList.DistinctBy(file => file.assetName))
        {
            if (!IsInWritableFolder(file.destPath))
            {
                kelto_log.error_log($"{file.assetName}: the file's place leaves the folder of this program.");
            }
            else if (file.Type != "zip" || !Directory.Exists(file.destPath)) // else unpacked before
            {
                downloads.Add(file);
            }
        }
    }

    private static bool IsInWritableFolder(string path) =>
        Path.GetFullPath(path).StartsWith(
            World.Current.Folders.Writable + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private void MarkEnds()
    {
        emergency.LastOrDefault()?.SetLoadFlagEnd(emergency: true);
        normal.LastOrDefault()?.SetLoadFlagEnd(emergency: false);
        (normal.LastOrDefault() ?? emergency.LastOrDefault())?.SetLastOne();
    }

    /// <summary>An archive becomes a folder of its own name, which stands there only when it is whole.</summary>
    private void Unpack(DownloadFileInfo file)
    {
        if (file.Type == "zip" && !Directory.Exists(file.destPath))
        {
            OrFail(() => StartUnpacking(file));
        }
    }

    private void StartUnpacking(DownloadFileInfo file)
    {
        string archive = $"{file.destPath}.{scene.IndexNo}.zip"; // another scene may be unpacking the same one
        string unfinished = $"{file.destPath}.{scene.IndexNo}.part";
        unpacking++;
        File.Move(file.destPath, archive, overwrite: true);
        Tick.StartRoutineInvoke(Kelto_DirFiles.unZipDir(archive, unfinished, isWhole =>
        {
            unpacking--;
            OrFail(() => PutInPlace(archive, unfinished, isWhole ? file.destPath : null));
            if (isWhole)
            {
                LoadWhenReady();
            }
            else
            {
                Fail(1, LOAD_STATE.DOWNLOADERROR2); // the next opening fetches it again
            }
        }));
    }

    private static void PutInPlace(string archive, string unfinished, string? place)
    {
        File.Delete(archive);
        if (place is not null && !Path.Exists(place))
        {
            Directory.Move(unfinished, place);
        }
        else if (Directory.Exists(unfinished))
        {
            Directory.Delete(unfinished, recursive: true);
        }
    }

    /// <summary>Files that can't be put in their place end the load, or its panel would stay for ever.</summary>
    private void OrFail(Action step)
    {
        if (!Guard.Run(scene, step))
        {
            Fail(1, LOAD_STATE.DOWNLOADERROR2);
        }
    }

    private void MarkFilesHere()
    {
        areFilesHere = true;
        LoadWhenReady();
    }

    private void LoadWhenReady()
    {
        if (!areFilesHere || unpacking > 0 || IsOver)
        {
            return;
        }

        kelto_log.kelto_write_log("All files downloaded successfully");
        loader.OnEmergencyLoadProgress += progress =>
        {
            ShowPanel(progress, LOAD_STATE.LOADING);
            Tell(progress, LOAD_STATE.LOADING);
        };
        loader.OnItemLoadComplete += Place;
        loader.OnLoadFailed += Miss;
        loader.OnEmergencyLoadComplete += Finish;
        foreach (LoadListItem item in emergency)
        {
            if (item.flag == LOAD_FLAG.FIRSTFIRST)
            {
                item.flag = LOAD_FLAG.EMERGENCY_NOEND;
            }

            loader.Enqueue(item);
        }

        normal.ForEach(loader.Enqueue);
        if (emergency.Count > 0)
        {
            ShowPanel(0, LOAD_STATE.LOADING); // the bar fills anew after what was shown before
        }

        Tick.StartRoutineInvoke(loader.StartProcessEmergencyQueue());
        Tick.StartRoutineInvoke(loader.StartProcessNormalQueue());
    }

    /// <summary>Without an urgent asset the content can't run; a later one is only missing from it.</summary>
    private void Miss(LoadListItem item, float progress)
    {
        if (emergency.Contains(item))
        {
            Fail(progress, LOAD_STATE.LOADERROR);
            loader.CancelLoading();
        }
        else
        {
            hasGaps = true;
            CountEnd(item);
            TellOfGaps(item);
        }
    }

    /// <summary>Urgent and later assets come side by side, so the last one is known only when it has ended.</summary>
    private void CountEnd(LoadListItem item)
    {
        item.IsLastOne = ++ended == emergency.Count + normal.Count;
        if (item.IsLastOne)
        {
            scene.AllAssetsLoaded();
        }
    }

    /// <summary>Once, when the last asset has joined its view.</summary>
    private void TellOfGaps(LoadListItem item)
    {
        if (!item.IsLastOne || !hasGaps)
        {
            return;
        }

        scene.modelViewList.ForEach(view => view.GoOnWithGaps());
        string[] missing = [.. scene.modelViewList
            .SelectMany(view => view._CurrentModelData.Keys.Except(view.CurrentModelData.Keys))
            .Select(part => SubmodelDefined.GetInstance().GetDefByName(part))
            .OfType<SubmodelDefinition>()
            .Select(part => MultiLanguageSystem.Instance.Choose(part.sm_ch_name, part.sm_en_name))];
        int more = missing.Length - 2;
        HttpTool.ToastMsg(missing.Length == 0
            ? "部分内容未能载入"
            : MultiLanguageSystem.Instance.Choose(
                $"未能载入{string.Join('、', missing.Take(2))}{(more > 0 ? $"等{missing.Length}个结构" : "")}",
                $"Not loaded: {string.Join(", ", missing.Take(2))}{(more > 0 ? $" and {more} more" : "")}"));
    }

    private void Place(LoadListItem item)
    {
        CountEnd(item);
        kelto_log.kelto_write_log($"{item.assetName} {item.sceneObject} {item.modelView?.Id}");
        if (item.type is LoadListItem.Template or LoadListItem.AssetBundle)
        {
            LoadTemplate.instance.AddWorkItemtoLoadedDic(item, item.sceneObject);
            if (item.sceneObject.Alive() is { } instance)
            {
                LoadTemplate.instance.OnAssetLoadComplete(item, instance);
            }
        }

        TellOfGaps(item);
    }

    private void Finish()
    {
        kelto_log.kelto_write_log("OnEmergencyLoadComplete");
        Guard.Run(scene, loaded); // the panel goes in any case
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
        scene.SetProgressMsg(false, 1, LOAD_STATE.NULL);
    }

    private void ShowDownload(float downloadedKb, float totalKb, float speed, float progress)
    {
        string tip = DownloadTip(downloadedKb, totalKb, speed);
        kelto_log.kelto_write_log("DownloadStatusChanged: " + tip["文件仅需下载一次：".Length..]);
        ShowPanel(progress, LOAD_STATE.DOWNLOADING, tip);
    }

    private void Fail(float progress, LOAD_STATE state)
    {
        if (!IsOver)
        {
            IsOver = true;
            ShowError(progress, state);
        }
    }

    private void ShowError(float progress, LOAD_STATE state)
    {
        ShowPanel(progress, state);
        Tell(progress, state);
    }

    private void CancelDownload()
    {
        IsOver = true;
        downloader.CancelDownloads();
    }

    private void Tell(float progress, LOAD_STATE state) => scene.SetProgressMsg(true, progress, state);

    private void ShowPanel(float progress, LOAD_STATE state, string tip = "") => scene.ShowLoad(progress, state, tip);
}
