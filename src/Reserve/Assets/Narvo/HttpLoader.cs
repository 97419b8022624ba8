/*
 * Runs web requests through a queue, one at a time, with a cache searched by address. Load answers
 * from the cache or appends a LoadInfo, and LoadNext starts Fetch for the head, which stays in the
 * queue while it loads. Fetch caches the answer, tells those who wait for the address, frees the
 * slot with DisposeWebRequest and calls LoadNext again. FrameTick reports progress meanwhile.
 * _isLoading and _www describe the one running request and are reset together. PreLoad sends its
 * own requests beside the queue.
 */
using System.Collections;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module.Narvo.Loader;

/// <summary>
/// Loads addresses one after the other and keeps the answers, the most recently used longest. All who wait for the
/// same address share one request. In the program pages ask through <see cref="HttpTool"/>, and pictures come
/// through <see cref="IconManager"/>.
/// </summary>
public sealed class HttpLoader : Component
{
    /// <summary>
    /// Ordered by use, the oldest first; trimming relies on that order.
    /// </summary>
    private readonly List<CacheInfo> _cacheList = [];
    private readonly List<LoadInfo> _waitList = [];
    private bool _isLoading;
    private WebRequest? _www;

    /// <summary>How many answers are kept besides the fixed ones; 0 keeps none.</summary>
    public int maxCache { get; set; }

    /// <summary>Each request starts at the end of a frame.</summary>
    public bool isEndOfFrame { get; set; }

    public void Get(
        string url, Action<string, byte[]>? onComplete, Action<string>? onError = null, Action<float>? onProgress = null,
        bool cache = false) => Load("GET", url, null, onComplete, onError, onProgress, cache);

    public void Post(
        string url, Dictionary<string, string> form, Action<string, byte[]>? onComplete, Action<string>? onError = null,
        Action<float>? onProgress = null, bool cache = false) =>
        Load("POST", url, form, onComplete, onError, onProgress, cache);

    public void Load(
        string method, string url, Dictionary<string, string>? form, Action<string, byte[]>? onComplete, Action<string>? onError,
        Action<float>? onProgress, bool cache)
    {
        if (string.IsNullOrEmpty(url))
        {
            onError?.Invoke(url);
        }
        else if (GetCacheInfoAndSort(url) is { } known)
        {
            // A cached answer is delivered before Load returns, without any progress call.
            onComplete?.Invoke(known.text, known.data);
        }
        else
        {
            _waitList.Add(new LoadInfo(method, url, form, cache, onComplete, onError, onProgress));
            LoadNext();
        }
    }

    /// <summary>Loads a list into the cache, where it stays until a reset.</summary>
    public void PreLoad(List<string> list, Action? onComplete, Action<string>? onProgress = null) =>
        Run(PreLoadAll(list, onComplete, onProgress));

    /// <summary>Drops the waiting loads of this callback; an empty address means all of them.</summary>
    public void CancelLoad(Action<string, byte[]> onComplete, string url)
    {
        bool hadRunning = false;
        // Works on a copy, because the loop removes entries from the list itself.
        foreach (LoadInfo load in _waitList.Where(load => load.OnComplete == onComplete && (url.Length == 0 || load.url == url)).ToArray())
        {
            _waitList.Remove(load);
            // Only the entry that started the request has a routine. If another caller waits for
            // the same address, the request is still stopped, and LoadNext starts a new one when
            // that caller's turn comes.
            hadRunning |= load.routine is not null;
            Stop(load.routine);
        }

        if (_waitList.Count == 0 || hadRunning)
        {
            // Has to come before LoadNext, which does nothing while _isLoading is set.
            DisposeWebRequest();
            LoadNext();
        }
    }

    public void CancelAll()
    {
        _waitList.ForEach(load => Stop(load.routine));
        _waitList.Clear();
        DisposeWebRequest();
    }

    public bool Contains(string url) => _waitList.Exists(load => load.url == url) || GetCacheInfo(url) is not null;

    public CacheInfo? GetCacheInfo(string url) => _cacheList.Find(kept => kept.url == url);

    /// <summary>Finding counts as a use.</summary>
    public CacheInfo? GetCacheInfoAndSort(string url)
    {
        CacheInfo? found = GetCacheInfo(url);
        if (found is not null)
        {
            _cacheList.Remove(found);
            _cacheList.Add(found);
        }

        return found;
    }

    public void ClearCache() => _cacheList.Clear();

    /// <summary>
    /// For an unknown address the lookup gives null; List.Remove finds no such entry and changes
    /// nothing.
    /// </summary>
    public void RemoveCache(string url) => _cacheList.Remove(GetCacheInfo(url)!);

    /// <summary>Keeps the most recent answers only, and none of them for good.</summary>
    public void ResetCache()
    {
        // Goes by age alone, so fixed answers can be dropped too. With 5 answers and maxCache 3
        // the first 2 go; a negative maxCache counts as 0.
        _cacheList.RemoveRange(0, Math.Max(0, _cacheList.Count - Math.Max(0, maxCache)));
        _cacheList.ForEach(kept => kept.isFixed = false);
    }

    /// <summary>Drops the oldest answer that isn't fixed when there are too many.</summary>
    public void DestroyExceedCache()
    {
        // Fixed answers count here as well, and one answer goes at most. With maxCache 2 and a
        // (fixed), b, c held, 3 > 2 and b is dropped. If all are fixed, Find gives null and
        // nothing is removed.
        if (_cacheList.Count > maxCache)
        {
            _cacheList.Remove(_cacheList.Find(kept => !kept.isFixed)!);
        }
    }

    public void LoadNext()
    {
        while (!_isLoading && _waitList.Count > 0)
        {
            LoadInfo first = _waitList[0];
            // The answer may have come into the cache while this caller waited, through a preload
            // or an earlier request.
            if (GetCacheInfoAndSort(first.url) is { } known)
            {
                // Removed first, because the callback may call Load and enter this loop again.
                _waitList.RemoveAt(0);
                first.OnComplete?.Invoke(known.text, known.data);
                continue;
            }

            // Ends the loop after one start; DisposeWebRequest clears it.
            _isLoading = true;
            first.routine = Run(Fetch(first));
        }
    }

    public void DisposeWebRequest()
    {
        _isLoading = false;
        _www?.Dispose();
        _www = null;
    }

    protected override void FrameTick()
    {
        // The copy and the repeated null test are needed because a progress callback may cancel
        // loads, which changes the list and sets _www to null.
        foreach (LoadInfo load in _www is null ? [] : _waitList.ToArray())
        {
            if (load.url == _www?.Address)
            {
                load.OnProgress?.Invoke(_www.Progress);
            }
        }
    }

    private IEnumerator Fetch(LoadInfo load)
    {
        if (isEndOfFrame)
        {
            yield return Wait.EndOfFrame;
        }

        // The local variable still holds the request if _www is reset or replaced.
        WebRequest request = _www = Request(load).Send();
        yield return request;
        // From here on a callback that cancels this load no longer stops the routine that is just
        // handing out the answers.
        load.routine = null;
        if (request.IsOk)
        {
            var answer = new CacheInfo(load.url, request.Text, request.Bytes);
            // The flag of the load that started the request decides, not those of the others who
            // share the answer.
            if (load.cache && maxCache > 0)
            {
                _cacheList.Add(answer);
            }

            DestroyExceedCache();
            Answer(load.url, waiting => waiting.OnComplete?.Invoke(answer.text, answer.data));
        }
        else
        {
            Answer(load.url, waiting => waiting.OnError?.Invoke(waiting.url));
        }

        DisposeWebRequest();
        LoadNext();
    }

    private static WebRequest Request(LoadInfo load)
    {
        // Any method but "POST" becomes a GET, and its form is ignored.
        if (load.method != "POST")
        {
            return WebRequest.Get(load.url);
        }

        // Escaping keeps separators inside a field apart from those between fields: key "a b" with
        // value "1&2" becomes a%20b=1%262. No form gives an empty body.
        string form = string.Join('&', (load.form ?? []).Select(
            field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value)}"));
        return WebRequest.Post(load.url, Encoding.UTF8.GetBytes(form), "application/x-www-form-urlencoded");
    }

    /// <summary>The latest caller hears first; callbacks may change the list.</summary>
    private void Answer(string url, Action<LoadInfo> tell)
    {
        // Searches anew each time and removes before calling, so a callback can change the list.
        // With x, y, x waiting, an answer for x reaches the third, then the first, and y stays.
        while (_waitList.FindLastIndex(load => load.url == url) is >= 0 and var at)
        {
            LoadInfo load = _waitList[at];
            _waitList.RemoveAt(at);
            Guard.Run(nameof(HttpLoader), () => tell(load));
        }
    }

    private IEnumerator PreLoadAll(List<string> list, Action? onComplete, Action<string>? onProgress)
    {
        // Takes names off the caller's list until it is empty. A failed address isn't cached but
        // is reported through onProgress all the same.
        while (list.Count > 0)
        {
            string url = list[0];
            if (GetCacheInfo(url) is { } known)
            {
                known.isFixed = true;
            }
            else
            {
                using WebRequest request = WebRequest.Get(url).Send();
                yield return request;
                if (request.IsOk)
                {
                    _cacheList.Add(new CacheInfo(url, request.Text, request.Bytes) { isFixed = true });
                }
            }

            list.RemoveAt(0);
            onProgress?.Invoke(url);
            DestroyExceedCache();
        }

        onComplete?.Invoke();
    }
}

/// <summary>A kept answer.</summary>
public sealed class CacheInfo(string url, string text, byte[] data)
{
    /// <summary>It stays however many there are.</summary>
    public bool isFixed { get; set; }

    public string url { get; } = url;

    public string text { get; } = text;

    /// <summary>
    /// The cache and all receivers share this one array, so a receiver must not write into it.
    /// </summary>
    public byte[] data { get; } = data;
}

/// <summary>Someone who waits for an answer.</summary>
public sealed record LoadInfo(
    string method, string url, Dictionary<string, string>? form, bool cache, Action<string, byte[]>? OnComplete, Action<string>? OnError,
    Action<float>? OnProgress)
{
    /// <summary>
    /// Set while this load's own Fetch is under way; null for those who wait behind it.
    /// </summary>
    public Routine? routine { get; set; }
}
