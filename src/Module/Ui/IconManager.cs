using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A request for a picture: one of the two callbacks is called, once.</summary>
public sealed record LoadItem(string url, Action<Texture> onSuccess, Action<string> onFail);

/// <summary>
/// Fetches the pictures that are not in a package: from the network, from the copy kept on the device when that
/// fails, or from the program's own resources ("resource:" and a path). One address is one picture.
/// </summary>
public sealed class IconManager : Component
{
    private const float POOL_CHECK_TIME = 30;
    private const int MAX_POOL_SIZE = 10;
    private const int KeptAfterCheck = 8;
    private const int MostSeconds = 20;
    private const int MostAtOnce = 12;
    private const string Resource = "resource:";

    private sealed class Holder
    {
        public IconManager? Instance { get; set; }
    }

    [NotCopied]
    private readonly List<(long Frame, LoadItem Item)> items = [];
    [NotCopied]
    private readonly Dictionary<string, PooledPicture> pool = [];
    [NotCopied]
    private readonly Dictionary<string, Task<Fetched>> coming = [];
    [NotCopied]
    private bool started;

    public static IconManager inst
    {
        get
        {
            Holder kept = World.Current.Single<Holder>();
            return kept.Instance ??= new SceneObject("IconManager").Add<IconManager>();
        }
    }

    public void LoadIcon(string url, Action<Texture> onSuccess, Action<string> onFail)
    {
        items.Add((World.Current.Clock.FrameCount, new LoadItem(url, onSuccess, onFail)));
        if (!started)
        {
            started = true;
            Run(Load());
        }
    }

    /// <summary>Whoever got a picture gives it back when it is no longer shown.</summary>
    public void Release(Texture picture)
    {
        if (pool.Values.FirstOrDefault(known => known.Texture == picture) is { } known)
        {
            known.refCount--;
        }
    }

    protected override void Created() => this.Repeat(POOL_CHECK_TIME, FreeIdle);

    /// <summary>
    /// What was asked for last is in view now: it comes before what a quick scroll has left behind.
    /// </summary>
    private IEnumerator Load()
    {
        while (items.Count > 0)
        {
            (long Frame, LoadItem Item)[] next = [.. items.OrderByDescending(each => each.Frame).Take(MostAtOnce)];
            bool isAnyReady = false;
            foreach ((long Frame, LoadItem Item) each in next.Where(each => IsReady(each.Item.url)))
            {
                isAnyReady = true;
                items.Remove(each);
                Deliver(each.Item);
            }

            if (!isAnyReady)
            {
                yield return null;
            }
        }

        started = false;
    }

    /// <summary>Starts to fetch a picture that nobody has asked for yet.</summary>
    private bool IsReady(string url)
    {
        if (pool.ContainsKey(url) || url.StartsWith(Resource, StringComparison.Ordinal))
        {
            return true;
        }

        if (!coming.TryGetValue(url, out Task<Fetched>? fetching))
        {
            coming[url] = fetching = Task.Run(() => Fetched.From(url));
        }

        return fetching.IsCompleted;
    }

    private void Deliver(LoadItem item)
    {
        if (pool.TryGetValue(item.url, out PooledPicture? known))
        {
            Deliver(item, known);
        }
        else if (item.url.StartsWith(Resource, StringComparison.Ordinal))
        {
            Answer(item, BuiltIn.Load<Texture>(item.url[Resource.Length..]), "not found " + item.url, isOwn: false);
        }
        else if (coming.Remove(item.url, out Task<Fetched>? fetched))
        {
            (Texture? picture, string problem) = fetched.IsCompletedSuccessfully
                ? fetched.Result
                : new Fetched(null, fetched.Exception?.GetBaseException().Message ?? "");
            Answer(item, picture, problem);
        }
        else
        {
            items.Add((0, item)); // it could not be had for another one a moment ago
        }
    }

    private sealed record Fetched(Texture? Picture, string Problem)
    {
        public static async Task<Fetched> From(string url)
        {
            WebRequest request = WebRequest.Get(url);
            request.TimeoutSeconds = MostSeconds;
            await request.SendAsync().ConfigureAwait(false);
            string file = ImageCache.PathOf(url);
            string problem = request.Failure ?? $"HTTP/1.1 {request.Status}";
            if (!request.IsOk)
            {
                return new Fetched(ImageCache.Read(file), problem);
            }

            Texture? picture = Texture.FromPicture(request.Bytes);
            if (picture is null)
            {
                Log.Warning($"{url} is no picture.");
            }
            else if (!ImageCache.IsFresh(url))
            {
                Keep(file, request.Bytes);
            }

            return new Fetched(picture, problem);
        }
    }

    /// <summary>A copy that can't be written only costs a download later.</summary>
    private static void Keep(string file, byte[] bytes)
    {
        try
        {
            SafeFile.Write(file, bytes);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // shown all the same
        }
    }

    /// <summary>A picture that all who show it share.</summary>
    private sealed class PooledPicture(Texture texture, bool isOwn)
    {
        public Texture Texture { get; } = texture;

        public int refCount { get; set; }

        /// <summary>The program's own resources stay loaded for others.</summary>
        public void Free()
        {
            if (isOwn)
            {
                Texture.Dispose();
            }
        }
    }

    private void Answer(LoadItem item, Texture? texture, string problem, bool isOwn = true)
    {
        if (texture is null)
        {
            Guard.Run(item.url, () => item.onFail(problem));
            return;
        }

        pool[item.url] = new PooledPicture(texture, isOwn);
        Deliver(item, pool[item.url]);
    }

    private static void Deliver(LoadItem item, PooledPicture picture)
    {
        picture.refCount++;
        Guard.Run(item.url, () => item.onSuccess(picture.Texture));
    }

    /// <summary>Now and then: frees pictures that nobody shows when there are many.</summary>
    private void FreeIdle()
    {
        int count = pool.Count;
        if (count <= MAX_POOL_SIZE)
        {
            return;
        }

        foreach ((string url, PooledPicture picture) in pool.ToArray())
        {
            if (picture.refCount <= 0 && count > KeptAfterCheck)
            {
                picture.Free();
                pool.Remove(url);
                count--;
            }
        }
    }
}
