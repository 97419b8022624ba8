using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How far a download is.</summary>
/// <param name="downloadedMb">Megabytes with two decimals, as are all.</param>
/// <param name="speed">A second.</param>
/// <param name="progress">0 to 1.</param>
public readonly record struct DownLoadInfo(float downloadedMb, float totalMb, float speed, float progress);

/// <summary>Films and sounds of training plans on this device: tells which are missing, fetches them, and reads the sounds.</summary>
public sealed class AssetsManager : SingletonBase<AssetsManager>
{
    private const string Sound = ".mp3";
    private const string Film = ".mp4";
    private readonly Folders folders = World.Current.Folders;
    private KeltoAssetDownloader? running;
    private Action? completed;

    /// <summary>The plan's addresses, each once.</summary>
    public List<string> AssetsUrls { get; } = [];

    public List<DownloadFileInfo> Infos { get; private set; } = [];

    public List<DownloadFileInfo> needInfos { get; private set; } = [];

    public DownLoadInfo downLoadInfo { get; private set; }

    public Action<DownLoadInfo>? DownLoading { get; set; }

    public Action<string>? DownLoadError { get; set; }

    public string LocalCacheAudioPath => folders.Writable + "/Audios/";

    public string LocalCacheVideoPath => folders.Writable + "/Videos/";

    public bool isNeedDownLoad => needInfos.Count > 0;

    /// <summary>The name of an address in the cache: the same in every run, since files are found again by it.</summary>
    public static string CacheName(string address)
    {
        uint hash = 2166136261;
        foreach (char letter in address)
        {
            hash = unchecked((hash ^ letter) * 16777619);
        }

        return unchecked((int)hash).ToString(System.Globalization.CultureInfo.InvariantCulture);
    }

    public void AddUrl(string url)
    {
        if (!AssetsUrls.Contains(url))
        {
            AssetsUrls.Add(url);
        }
    }

    /// <summary>Forgets the addresses; files stay.</summary>
    public void ClearCache() => AssetsUrls.Clear();

    public void GetNeedDownloadUrls()
    {
        Directory.CreateDirectory(LocalCacheAudioPath);
        Directory.CreateDirectory(LocalCacheVideoPath);
        Infos = [.. AssetsUrls.Select(url => (Url: url, Path: PathOf(url))).Where(file => file.Path is not null)
            .Select(file => new DownloadFileInfo { Url = file.Url, destPath = file.Path! })];
        needInfos = [.. Infos.Where(file => !File.Exists(file.destPath))];
    }

    /// <summary>Fetches what is missing. A download that still runs is joined: its files are not asked for again.</summary>
    public void DownloadAssets(Action? onComplete)
    {
        completed = onComplete;
        if (!Machine.IsOnline)
        {
            HttpTool.NetErrorToast();
            DownLoadError?.Invoke(Reason(LOAD_STATE.DOWNLOADERROR2));
            return;
        }

        if (running is null)
        {
            Tick.StartRoutineInvoke(Download());
        }
    }

    public void CancelDownloads()
    {
        running?.CancelDownloads();
        running = null;
        HttpTool.ToastMsg("取消下载");
    }

    /// <summary>Reads all sounds of the plan; the table holds them by their names in the cache.</summary>
    public IEnumerator LoadAssets(Action<Dictionary<string, SoundClip>> callback)
    {
        var table = new Dictionary<string, SoundClip>();
        foreach (DownloadFileInfo file in Infos.Where(file => file.destPath.EndsWith(Sound, StringComparison.OrdinalIgnoreCase)))
        {
            yield return LoadAudio(file.destPath, clip => table[Path.GetFileNameWithoutExtension(file.destPath)] = clip);
        }

        callback(table);
    }

    public static IEnumerator LoadAudio(string path, Action<SoundClip> callback)
    {
        Task<SoundClip> reading = SoundClip.Load(path);
        while (!reading.IsCompleted)
        {
            yield return null;
        }

        if (reading.IsCompletedSuccessfully)
        {
            callback(reading.Result);
        }
        else
        {
            kelto_log.error_log($"加载失败: {reading.Exception?.GetBaseException().Message}{path}");
        }
    }

    /// <summary>Where a film of the plan lies or will lie; empty when it isn't one of the plan's.</summary>
    public string GetLocalVideUrl(string address) => Infos.Find(file =>
        file.destPath.EndsWith(Film, StringComparison.Ordinal) && Path.GetFileNameWithoutExtension(file.destPath) == CacheName(address))?.destPath ?? "";

    private static string Reason(LOAD_STATE state) => state switch
    {
        LOAD_STATE.DOWNLOADERROR1 => "文件不存在或服务器访问异常，请联络客服人员",
        LOAD_STATE.DOWNLOADERROR2 => "网络异常，下载失败，请检查网络",
        LOAD_STATE.DISKFULL => HttpTool.DiskFullMsg,
        _ => "",
    };

    private string? PathOf(string url) =>
        url.EndsWith(Sound, StringComparison.OrdinalIgnoreCase) ? LocalCacheAudioPath + CacheName(url) + Sound
        : url.EndsWith(Film, StringComparison.OrdinalIgnoreCase) ? LocalCacheVideoPath + CacheName(url) + Film
        : null;

    /// <summary>Goes on with the next plan's files when that was opened meanwhile.</summary>
    private IEnumerator Download()
    {
        bool isWhole = true;
        while (isWhole && needInfos.FindAll(file => !File.Exists(file.destPath)) is { Count: > 0 } missing)
        {
            isWhole = false;
            kelto_log.kelto_write_log($"下载任务: 共{missing.Count}个");
            var downloader = running = new KeltoAssetDownloader();
            downloader.OnDownloadStatusChanged += ShowProgress;
            downloader.OnAllFilesDownloadCompleted += () => isWhole = true;
            downloader.OnDownloadError += (state, _) => DownLoadError?.Invoke(Reason(state));
            yield return downloader.DownloadFiles(missing);
            if (running != downloader)
            {
                yield break; // cancelled
            }
        }

        running = null;
        if (isWhole)
        {
            needInfos = [];
            completed?.Invoke();
        }
    }

    private void ShowProgress(float received, float total, float speed, float progress)
    {
        static float Mega(float kilo) => MathF.Round(kilo / 1024, 2);
        (float done, float all) = (Mega(received), Mega(total));
        downLoadInfo = new DownLoadInfo(done, all, speed >= 1024 ? Mega(speed) : MathF.Round(speed, 1), all > 0 ? Math.Clamp(done / all, 0, 1) : 0);
        DownLoading?.Invoke(downLoadInfo);
    }
}
