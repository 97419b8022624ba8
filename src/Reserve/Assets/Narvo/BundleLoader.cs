/*
 * Reads assets out of local bundle files and keeps them by name. Load answers from the cache or
 * lets Read open the file, and then trims the cache; PreLoad sends a list through Load, one name
 * after the other, and marks what it finds in the cache as fixed. There is no waiting list, so
 * each caller awaits a task of its own. Until Init sets a limit, nothing is kept.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Module.Narvo.Utils;

namespace Kelto.Module.Narvo.Loader;

/// <summary>
/// Loads the main assets of bundle files on this device. A subclass knows the path of a name.
/// In the program templates come through <see cref="KeltoAssetLoader"/>.
/// </summary>
public class BundleLoader<T> : Component
    where T : class
{
    private readonly AssetCacheList<T> _cacheList = new();

    public void Init(int maxCache) => _cacheList.Init(maxCache);

    /// <summary>None for a missing or broken file.</summary>
    public async Task<T?> Load(string name, string lang = "", bool cache = true)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        if (_cacheList.GetCacheInfo(name, true) is { } known)
        {
            return known.asset;
        }

        var info = new AssetCacheInfo<T>(name);
        // A file that can't be read isn't cached, so the next call tries again. A bundle without a
        // fitting asset does count as read and is cached as null.
        if (await Read(info, lang) && cache)
        {
            _cacheList.Add(info);
        }

        _cacheList.DestroyExceedCache();
        return info.asset;
    }

    /// <summary>One bundle a frame; they stay until a reset.</summary>
    public void PreLoad(List<string> list, Action? onComplete, Action<string>? onProgress = null) =>
        Run(PreLoadAll(list, onComplete, onProgress));

    public void ClearCache() => _cacheList.ClearCache();

    public void RemoveCache(string name) => _cacheList.RemoveCache(name);

    public void ResetCache() => _cacheList.ResetCache();

    public AssetCacheInfo<T>? GetCacheInfo(string name) => _cacheList.GetCacheInfo(name, false);

    public bool Contains(string name) => _cacheList.Contains(name);

    protected virtual string GetPath(string name, string lang) => name;

    private async Task<bool> Read(AssetCacheInfo<T> info, string lang)
    {
        try
        {
            Bundle bundle = await Bundle.Open(GetPath(info.name, lang));
            info.asset = await AssetBundleUtil.GetMainAsset<T>(bundle);
            // Only the bundle is closed; its templates stay, as the asset is still handed out and
            // cached.
            bundle.Close(alsoTemplates: false);
            return true;
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private IEnumerator PreLoadAll(List<string> list, Action? onComplete, Action<string>? onProgress)
    {
        while (list.Count > 0)
        {
            string name = list[0];
            Task<T?> loading = Load(name);
            yield return Wait.For(loading);
            // Nothing is found here when the file couldn't be read; the name is still reported
            // below.
            if (_cacheList.GetCacheInfo(name, false) is { } known)
            {
                known.isFixed = true;
            }

            // The caller's list is used up and ends empty.
            list.RemoveAt(0);
            onProgress?.Invoke(name);
            yield return null;
        }

        onComplete?.Invoke();
    }
}
