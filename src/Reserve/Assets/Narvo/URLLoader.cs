/*
 * Downloads bytes or text in the background through static calls and delivers the results on the
 * frame tick. Add queues a URLLoadInfo in the shared State, and LoadNext starts the request for
 * the oldest one. When it ends, Load moves those waiting for that address from Waiting to
 * Completed and starts the next; FrameTick then takes one result a frame and runs its callback.
 * Because Load may continue on another thread, the lists are used under the State's lock.
 * Initialize has to be called once to provide the component that ticks.
 */
using Kelto.Engine;
using WebException = System.Net.WebException;

namespace Kelto.Module.Narvo.Loader;

public enum URLLoadState
{
    /// <summary>
    /// Has to stay the zero value, since DownloadBytes sets no state and relies on the default.
    /// </summary>
    Bytes,
    Text,
    Exception,
}

/// <summary>Someone who waits for the bytes or the text of an address.</summary>
public sealed class URLLoadInfo
{
    public string url { get; init; } = "";

    /// <summary>What was asked for, and at the end what came.</summary>
    public URLLoadState state { get; set; }

    public byte[] bytes { get; set; } = [];

    public WebException? exception { get; set; }

    public Action<byte[]>? OnBytesComplete { get; init; }

    public Action<string>? OnTextComplete { get; init; }

    public Action<WebException>? OnException { get; init; }

    /// <summary>
    /// Decoded anew at each reading.
    /// </summary>
    public string text => System.Text.Encoding.UTF8.GetString(bytes);
}

/// <summary>Loads addresses one after the other in the background and hands over one result a frame.</summary>
public sealed class URLLoader : Component
{
    private const int TimeoutSeconds = 15;

    private sealed class State
    {
        /// <summary>
        /// Guards both lists and each change of Running.
        /// </summary>
        public Lock Lock { get; } = new();

        public List<URLLoadInfo> Waiting { get; } = [];

        public List<URLLoadInfo> Completed { get; } = [];

        public WebRequest? Running { get; set; }

        public URLLoader? Script { get; set; }
    }

    public static double loadBytes => Kept.Running?.BytesReceived ?? 0;

    /// <summary>0 while the server hasn't told it.</summary>
    public static double totalBytes => Kept.Running is { Progress: > 0 } running ? running.BytesReceived / running.Progress : 0;

    /// <summary>
    /// The state belongs to the current world, so the static members share it with the ticking
    /// component.
    /// </summary>
    private static State Kept => World.Current.Single<State>();

    /// <summary>Without it no result is delivered.</summary>
    public static void Initialize(SceneObject holder) => Kept.Script = Kept.Script.Alive() ?? holder.Add<URLLoader>();

    public static void DownloadBytes(string url, Action<byte[]>? onComplete, Action<WebException>? onException = null) =>
        Add(new URLLoadInfo { url = Whole(url), OnBytesComplete = onComplete, OnException = onException });

    public static void DownloadText(string url, Action<string>? onComplete, Action<WebException>? onException = null) => Add(
        new URLLoadInfo { url = Whole(url), state = URLLoadState.Text, OnTextComplete = onComplete, OnException = onException });

    public static void CancelLoad(Action<byte[]> onComplete) => Cancel(load => load.OnBytesComplete == onComplete);

    public static void CancelLoad(Action<string> onComplete) => Cancel(load => load.OnTextComplete == onComplete);

    public static void CancelAll()
    {
        State kept = Kept;
        lock (kept.Lock)
        {
            // Needed on its own, because Cancel looks at Completed only when it removed nothing
            // from Waiting.
            kept.Completed.Clear();
        }

        Cancel(_ => true);
    }

    protected override void FrameTick()
    {
        State kept = Kept;
        URLLoadInfo first;
        lock (kept.Lock)
        {
            if (kept.Completed.Count == 0)
            {
                return;
            }

            first = kept.Completed[0];
            // Taken out under the lock, but the callback runs after it is released, so it can
            // start or cancel loads without holding up the background.
            kept.Completed.RemoveAt(0);
        }

        switch (first.state)
        {
            case URLLoadState.Bytes:
                first.OnBytesComplete?.Invoke(first.bytes);
                break;
            case URLLoadState.Text:
                first.OnTextComplete?.Invoke(first.text);
                break;
            default:
                // Load sets the exception together with this state, so it isn't null here.
                first.OnException?.Invoke(first.exception!);
                break;
        }
    }

    private static string Whole(string url)
    {
        url = url.TrimStart();
        return url.Contains("http://", StringComparison.OrdinalIgnoreCase)
            || url.Contains("https://", StringComparison.OrdinalIgnoreCase) ? url : "http://" + url;
    }

    private static void Add(URLLoadInfo load)
    {
        State kept = Kept;
        lock (kept.Lock)
        {
            kept.Waiting.Add(load);
            LoadNext(kept);
        }
    }

    private static void Cancel(Predicate<URLLoadInfo> isMeant)
    {
        State kept = Kept;
        lock (kept.Lock)
        {
            if (kept.Waiting.RemoveAll(isMeant) == 0)
            {
                kept.Completed.RemoveAll(isMeant);
            }

            // The request goes on while someone else still waits for its address.
            if (kept.Running is { } running && !kept.Waiting.Exists(load => load.url == running.Address))
            {
                // Cleared before Abort, so that Load finds Running changed and drops the outcome.
                kept.Running = null;
                running.Abort();
                LoadNext(kept);
            }
        }
    }

    /// <summary>
    /// The caller must hold the lock. The head stays in Waiting while it loads, so that later
    /// callers for the same address share its result.
    /// </summary>
    private static void LoadNext(State kept)
    {
        if (kept.Running is null && kept.Waiting.Count > 0)
        {
            kept.Running = new WebRequest("GET", kept.Waiting[0].url) { TimeoutSeconds = TimeoutSeconds };
            Guard.Follow(nameof(URLLoader), Load(kept, kept.Running));
        }
    }

    /// <summary>An answer without a length may have been cut off, so it counts as a failure.</summary>
    private static async Task Load(State kept, WebRequest request)
    {
        await request.SendAsync().ConfigureAwait(false);
        bool isWhole = request.IsOk && request.Progress >= 1;
        lock (kept.Lock)
        {
            // Compares the request itself, so an aborted one is told apart even when a new request
            // for the same address is already running.
            if (kept.Running != request)
            {
                return; // cancelled
            }

            // Reversed, so the latest caller is served first, and copied, because the loop removes
            // from Waiting.
            foreach (URLLoadInfo load in kept.Waiting.Where(load => load.url == request.Address).Reverse().ToArray())
            {
                kept.Waiting.Remove(load);
                load.bytes = request.Bytes;
                // Success leaves the kind that was asked for; failure replaces it, which sends
                // FrameTick to OnException. Without a failure text, status 404 reads "HTTP 404".
                load.state = isWhole ? load.state : URLLoadState.Exception;
                load.exception = isWhole ? null : new WebException(request.Failure ?? $"HTTP {request.Status}");
                kept.Completed.Add(load);
            }

            // LoadNext starts nothing while Running is set.
            kept.Running = null;
            LoadNext(kept);
        }
    }
}
