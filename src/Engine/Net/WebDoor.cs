using System.Collections.Concurrent;
using System.Net;
using System.Net.Http.Headers;

namespace Kelto.Engine;

/// <summary>The one way out to the network. Tests put their own answers in its place.</summary>
public class WebDoor : IDisposable
{
    /// <summary>How many seconds a request gives a server that is still starting, besides its own.</summary>
    private const int LongestStart = 30;

    /// <summary>What is larger belongs into a file; an endless answer would take all memory.</summary>
    private const long MostInMemory = 64 * 1024 * 1024;

    private readonly ConcurrentDictionary<string, (Task<Uri> Server, Task<Uri> Files)> stands = new(StringComparer.OrdinalIgnoreCase);
    private readonly HttpClient client = new(new SocketsHttpHandler
    {
        UseProxy = false,
        MaxConnectionsPerServer = 16,
        ConnectTimeout = TimeSpan.FromSeconds(10),
        AllowAutoRedirect = false, // what is meant for one server must not reach another
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>Has a request answered on another thread.</summary>
    public virtual Task Send(WebRequest request) => Task.Run(() => Answer(request));

    /// <summary>Answers a request and marks it done, whatever happens.</summary>
    public async Task Answer(WebRequest request)
    {
        try
        {
            await Fetch(request).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            request.Failure ??= request.Aborted.IsCancellationRequested ? "Aborted" : "Timeout";
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or UriFormatException
            or InvalidOperationException or NotSupportedException or UnauthorizedAccessException or ArgumentException)
        {
            request.Failure = SafeFile.IsDiskFull(failure) ? "DiskFull" : "ConnectFailure";
        }
        finally
        {
            request.Finish();
        }
    }

    /// <summary>
    /// Lets a name stand for a server whose real address is known only later; requests to the name wait for it.
    /// So stored addresses outlive the port that a local server happens to get. A path of the server's address stands
    /// before those that are asked for.
    /// </summary>
    /// <param name="host">The name.</param>
    /// <param name="server">Where this program asks.</param>
    /// <param name="files">Where the same server gives out nothing but files and pages; none when it has no such address.</param>
    public void Stand(string host, Task<Uri> server, Task<Uri>? files = null) => stands[host] = (server, files ?? server);

    /// <summary>The address that can really be called.</summary>
    public Task<string> RealAddress(string address) => RealAddress(address, isForOthers: false);

    /// <summary>
    /// The address for players and browsers, which make their own requests. Other users of the computer can read what a
    /// program was started with, so it leads to files and pages only.
    /// </summary>
    public Task<string> OpenAddress(string address) => RealAddress(address, isForOthers: true);

    private async Task<string> RealAddress(string address, bool isForOthers)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? asked) || !stands.TryGetValue(asked.Host, out (Task<Uri> Server, Task<Uri> Files) known))
        {
            return address;
        }

        Uri real = await (isForOthers ? known.Files : known.Server).ConfigureAwait(false);
        string path = real.AbsolutePath.TrimEnd('/') + asked.AbsolutePath;
        return new UriBuilder(asked) { Scheme = real.Scheme, Host = real.Host, Port = real.Port, Path = path }.Uri.AbsoluteUri;
    }

    public void Dispose()
    {
        client.Dispose();
        GC.SuppressFinalize(this);
    }

    protected virtual async Task Fetch(WebRequest request)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(request.Aborted);
        if (request.TimeoutSeconds > 0)
        {
            limit.CancelAfter(TimeSpan.FromSeconds(request.TimeoutSeconds + LongestStart));
        }

        string address = await RealAddress(request.Address).WaitAsync(limit.Token).ConfigureAwait(false);
        if (request.TimeoutSeconds > 0)
        {
            limit.CancelAfter(TimeSpan.FromSeconds(request.TimeoutSeconds)); // counted from when there is somebody to ask
        }

        using HttpResponseMessage answer = await Ask(request, address, null, limit.Token).ConfigureAwait(false);
        foreach ((string name, IEnumerable<string> values) in answer.Headers.Concat(answer.Content.Headers))
        {
            request.AnswerHeaders[name] = string.Join(",", values);
        }

        if (request.SaveTo is not null && answer.IsSuccessStatusCode)
        {
            var transfer = new FileTransfer(request, change => Ask(request, address, change, limit.Token));
            await transfer.Run(answer, limit.Token).ConfigureAwait(false);
        }
        else if (!request.TakesPartOnly || answer.StatusCode != HttpStatusCode.OK)
        {
            using var memory = new MemoryStream();
            long length = answer.Content.Headers.ContentLength ?? 0;
            await Copy(request, answer, memory, length, limit.Token).ConfigureAwait(false);
            request.Bytes = memory.ToArray();
        }

        request.Status = (int)answer.StatusCode;
    }

    /// <summary>Adds what arrives to the target; fails when the answer ends before its length.</summary>
    internal static async Task Copy(
        WebRequest request, HttpResponseMessage answer, Stream target, long length, CancellationToken stop)
    {
        await using Stream source = await answer.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        byte[] block = new byte[81920];
        int read;
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        while ((read = await Read(source, block, request.LongestSilence, silence, stop).ConfigureAwait(false)) > 0)
        {
            if (target is MemoryStream && request.BytesReceived > MostInMemory)
            {
                throw new IOException("The answer is too long.");
            }

            await target.WriteAsync(block.AsMemory(0, read), stop).ConfigureAwait(false);
            request.Blocks?.Enqueue(block[..read]);
            request.BytesReceived += read;
            request.Progress = length > 0 ? (float)request.BytesReceived / length : 0;
        }

        if (length > 0 && request.BytesReceived < length && request.Method != "HEAD")
        {
            throw new IOException("The answer ended early.");
        }
    }

    private static async Task<int> Read(
        Stream source, byte[] block, TimeSpan longestSilence, CancellationTokenSource silence, CancellationToken stop)
    {
        silence.CancelAfter(longestSilence);
        try
        {
            return await source.ReadAsync(block, silence.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (!stop.IsCancellationRequested)
        {
            throw new IOException("The server has stopped sending.");
        }
    }

    private static HttpRequestMessage ToMessage(WebRequest request, string address)
    {
        var message = new HttpRequestMessage(new HttpMethod(request.Method), address);
        if (request.Body is not null)
        {
            message.Content = new ByteArrayContent(request.Body);
            message.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(request.BodyType);
        }

        foreach ((string name, string value) in request.Headers)
        {
            if (!message.Headers.TryAddWithoutValidation(name, value) && message.Content?.Headers is { } ofBody)
            {
                ofBody.Remove(name); // the body's type may stand there already
                ofBody.TryAddWithoutValidation(name, value);
            }
        }

        return message;
    }

    /// <summary>Who sets no time limit waits for a large answer, not for a server that doesn't begin with one.</summary>
    private async Task<HttpResponseMessage> Send(WebRequest request, HttpRequestMessage message, CancellationToken stop)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        if (request.TimeoutSeconds == 0 && request.Body is null)
        {
            silence.CancelAfter(2 * request.LongestSilence);
        }

        try
        {
            return await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, silence.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (!stop.IsCancellationRequested)
        {
            throw new IOException("The server doesn't answer.");
        }
    }

    private async Task<HttpResponseMessage> Ask(
        WebRequest request, string address, Action<HttpRequestHeaders>? change, CancellationToken stop)
    {
        bool withBody = true;
        for (int redirects = 0; ; redirects++)
        {
            using HttpRequestMessage message = ToMessage(request, address);
            message.Content = withBody ? message.Content : null;
            message.Method = withBody ? message.Method : HttpMethod.Get;
            change?.Invoke(message.Headers);
            HttpResponseMessage answer = await Send(request, message, stop).ConfigureAwait(false);
            if (Redirect.Of(answer) is not { } next || redirects == Redirect.Most)
            {
                return answer;
            }

            answer.Dispose();
            Redirect.Check(request, new Uri(address), next.Address);
            withBody &= next.KeepsBody;
            address = next.Address.AbsoluteUri;
        }
    }
}
