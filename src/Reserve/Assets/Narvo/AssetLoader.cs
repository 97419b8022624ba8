/*
 * Fetches named assets through a waiting list and a cache, both searched by name. Load answers
 * from the cache at once or queues the caller, and LoadNext starts a Fetch routine for the head of
 * the queue. Fetch lets Bring download and parse, stores the result, answers those who wait for
 * the name and calls LoadNext again. PreLoad uses Bring too, but goes past the queue. Init has to
 * come first if anything is to be kept, because the cache limit is 0 until then.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Module.Narvo.Utils;

namespace Kelto.Module.Narvo.Loader;

public enum AssetLoadType
{
    /// <summary>
    /// The zero value, so it also holds before Init. Its download goes to a file, while the other
    /// two are parsed from memory.
    /// </summary>
    AssetBundle,
    Texture,
    AudioClip,
}

/// <summary>
/// Loads assets by name from the network, for all who wait for a name at once, and keeps the most recent ones. A
/// subclass knows the address of a name.
/// </summary>
public class AssetLoader<T> : Component
    where T : class
{
    private readonly AssetCacheList<T> _cacheList = new();
    private readonly AssetWaitList<T> _waitList = new();
    /// <summary>
    /// Running loads by name. An entry lasts until its Fetch ends or is cancelled, and the count is
    /// held against _maxLoad.
    /// </summary>
    private readonly Dictionary<string, Routine> _loadDict = [];
    private AssetLoadType _loadType;
    private int _maxLoad = 1;
    private bool _isEndOfFrame;

    public void Init(AssetLoadType loadType, int maxCache, int maxLoad, bool isEndOfFrame)
    {
        _loadType = loadType;
        _cacheList.Init(maxCache);
        // A limit of 0 would keep the loop in LoadNext from starting anything.
        _maxLoad = Math.Max(1, maxLoad);
        _isEndOfFrame = isEndOfFrame;
    }

    public void Load(
        string name, Action<T?>? onComplete, Action<string>? onError = null, string lang = "", bool cache = true)
    {
        if (string.IsNullOrEmpty(name))
        {
            onError?.Invoke(name);
        }
        else if (_cacheList.GetCacheInfo(name, true) is { } known)
        {
            // Runs before Load returns. The asset can be null, because an arrival that couldn't be
            // parsed may be cached as well.
            onComplete?.Invoke(known.asset);
        }
        else
        {
            _waitList.Add(new AssetWaitInfo<T>(name, lang, cache, onComplete, onError));
            LoadNext();
        }
    }

    /// <summary>Drops the requests of a callback; an empty name means all of them.</summary>
    public void CancelLoad(Action<T?> onComplete, string name)
    {
        // A load stops only when nobody else waits for its name: if two callbacks want it and one
        // cancels, the routine goes on for the other.
        foreach (string cancelled in _waitList.Cancel(onComplete, name).Where(gone => !_waitList.Contains(gone)))
        {
            if (_loadDict.Remove(cancelled, out Routine? running))
            {
                Stop(running);
            }
        }

        LoadNext();
    }

    public void CancelAll()
    {
        _waitList.Clear();
        _loadDict.Values.ToList().ForEach(Stop);
        _loadDict.Clear();
    }

    /// <summary>Brings a list into the cache and keeps it there for a group.</summary>
    public void PreLoad(List<string> list, Action? onComplete, Action<string>? onProgress = null, byte type = 0) =>
        Run(PreLoadAll(list, onComplete, onProgress, type));

    public void ClearCache() => _cacheList.ClearCache();

    public void RemoveCache(string name) => _cacheList.RemoveCache(name);

    public void ResetCache() => _cacheList.ResetCache();

    public void RemoveFixed(byte type) => _cacheList.RemoveFixed(type);

    public AssetCacheInfo<T>? GetCacheInfo(string name) => _cacheList.GetCacheInfo(name, false);

    public bool Contains(string name) => _waitList.Contains(name) || _cacheList.Contains(name);

    protected virtual string GetUrl(string name, string lang) => name;

    /// <summary>The oldest request holds the queue until its load ends.</summary>
    private void LoadNext()
    {
        // The head stays in the queue while it loads, so the last test ends the loop. With
        // _maxLoad 3 and "a" running, 1 < 3 holds, but "a" is found in _loadDict and isn't started
        // twice.
        while (_loadDict.Count < _maxLoad && _waitList.GetNext() is { } next && !_loadDict.ContainsKey(next.name))
        {
            // A preload may have brought the name in while the request waited.
            if (_cacheList.GetCacheInfo(next.name, true) is { } known)
            {
                // Taken out before the callback, which may call Load and so enter this loop again.
                _waitList.RemoveNext();
                next.OnComplete?.Invoke(known.asset);
                continue;
            }

            _loadDict[next.name] = Run(Fetch(next));
        }
    }

    private IEnumerator Fetch(AssetWaitInfo<T> wanted)
    {
        if (_isEndOfFrame)
        {
            yield return Wait.EndOfFrame;
        }

        var info = new AssetCacheInfo<T>(wanted.name);
        bool isThere = false;
        yield return Bring(info, wanted.lang, arrived => isThere = arrived);
        if (isThere)
        {
            if (wanted.cache)
            {
                _cacheList.Add(info);
            }

            // Lets one entry go at most. With room for 2 and a, b, c held, a goes, or b if a is
            // fixed.
            _cacheList.DestroyExceedCache();
            _waitList.OnComplete(wanted.name, info.asset);
        }
        else
        {
            _waitList.OnError(wanted.name);
        }

        // Must come before LoadNext, which would otherwise still count this load as running.
        _loadDict.Remove(wanted.name);
        LoadNext();
    }

    /// <summary>What arrives but can't be read is an asset of none.</summary>
    private IEnumerator Bring(AssetCacheInfo<T> info, string lang, Action<bool> done)
    {
        using WebRequest request = WebRequest.Get(GetUrl(info.name, lang));
        // The fresh folder keeps downloads apart; the file keeps its own name because GetMainAsset
        // looks for a template called like it.
        string file = Path.Combine(World.Folders.Temporary, Guid.NewGuid().ToString("N"), Path.GetFileName(info.name));
        request.SaveTo = _loadType == AssetLoadType.AssetBundle ? file : null;
        yield return request.Send();
        if (request.IsOk)
        {
            Task<T?> reading = Task.Run(() => ParseAsset(request, file));
            yield return Wait.For(reading);
            info.asset = reading.IsCompletedSuccessfully ? reading.Result : null;
        }

        // Reports the request, not the parsing, so an unreadable asset reaches onComplete as null
        // and not onError.
        done(request.IsOk);
    }

    /// <summary>
    /// T has to suit _loadType, since the casts give null for another type.
    /// </summary>
    private async Task<T?> ParseAsset(WebRequest request, string file)
    {
        switch (_loadType)
        {
            case AssetLoadType.Texture:
                return Texture.FromPicture(request.Bytes) as T;
            case AssetLoadType.AudioClip:
                return SoundClip.Read(request.Bytes) as T;
            default:
                Bundle bundle = await Bundle.Open(file);
                try
                {
                    // Awaited inside the try, so that the bundle is closed and its folder deleted
                    // only after the asset has been read.
                    return await AssetBundleUtil.GetMainAsset<T>(bundle);
                }
                finally
                {
                    bundle.Close(alsoTemplates: false);
                    Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
                }
        }
    }

    private IEnumerator PreLoadAll(List<string> list, Action? onComplete, Action<string>? onProgress, byte type)
    {
        // Uses up the caller's list from the front, so it is empty at the end. A name that fails
        // is removed and reported like the others.
        while (list.Count > 0)
        {
            string name = list[0];
            if (_cacheList.GetCacheInfo(name, false) is { } known)
            {
                known.AddFixed(type);
            }
            else
            {
                var info = new AssetCacheInfo<T>(name);
                // Fixed before it enters the cache, so that DestroyExceedCache passes it over.
                info.AddFixed(type);
                bool isThere = false;
                yield return Bring(info, "", arrived => isThere = arrived);
                if (isThere)
                {
                    _cacheList.Add(info);
                }
            }

            list.RemoveAt(0);
            onProgress?.Invoke(name);
            _cacheList.DestroyExceedCache();
        }

        onComplete?.Invoke();
    }
}
