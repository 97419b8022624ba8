using System.Net;
using System.Net.Http.Headers;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks one server for one file, from a byte on.</summary>
public sealed class DownloadWebClient : IDisposable
{
    private static readonly TimeSpan connectTimeout = TimeSpan.FromMinutes(2);

    private readonly HttpClient client;
    private HttpResponseMessage? webResponse;

    public DownloadWebClient(CookieContainer cookieContainer) => client = new HttpClient(new SocketsHttpHandler
    {
        UseProxy = false, CookieContainer = cookieContainer, ConnectTimeout = connectTimeout,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan, // a large file may take its time
    };

    public bool HasResponse => webResponse is not null;

    public bool IsPartialResponse => webResponse?.StatusCode == HttpStatusCode.PartialContent;

    /// <summary>-1 when the server does not tell it.</summary>
    public long ContentLength => webResponse?.Content.Headers.ContentLength ?? -1;

    /// <summary>The headers of a file without its content; none when the server doesn't give them.</summary>
    public async Task<IReadOnlyDictionary<string, string>?> ReadHeaders(Uri address, CancellationToken stop)
    {
        try
        {
            using HttpResponseMessage answer = await Send(HttpMethod.Head, address, 0, stop).ConfigureAwait(false);
            return answer.IsSuccessStatusCode
                ? answer.Headers.Concat(answer.Content.Headers).ToDictionary(
                    header => header.Key, header => string.Join(",", header.Value), StringComparer.OrdinalIgnoreCase)
                : null;
        }
        catch (HttpRequestException)
        {
            return null;
        }
    }

    /// <param name="address">The file.</param>
    /// <param name="newPosition">The first byte that is wanted; 0 for the whole file.</param>
    /// <param name="stop">Ends the transfer.</param>
    public async Task<Stream> OpenReadAsync(Uri address, long newPosition, CancellationToken stop)
    {
        webResponse?.Dispose();
        webResponse = await Send(HttpMethod.Get, address, newPosition, stop).ConfigureAwait(false);
        webResponse.EnsureSuccessStatusCode();
        return await webResponse.Content.ReadAsStreamAsync(stop).ConfigureAwait(false);
    }

    /// <summary>The server's name for the file, without any folder; none when it has none that is safe.</summary>
    public string? GetOriginalFileNameFromDownload()
    {
        string? name = webResponse?.Content.Headers.ContentDisposition?.FileNameStar
            ?? webResponse?.Content.Headers.ContentDisposition?.FileName?.Trim('"');
        if (string.IsNullOrWhiteSpace(name))
        {
            name = Uri.UnescapeDataString(webResponse?.RequestMessage?.RequestUri?.Segments[^1] ?? "");
        }

        name = name.Replace('\\', '/').Split('/')[^1];
        return PlainName.Is(name) ? name : null;
    }

    public void Dispose()
    {
        webResponse?.Dispose();
        client.Dispose();
    }

    private async Task<HttpResponseMessage> Send(HttpMethod method, Uri address, long from, CancellationToken stop)
    {
        string real = await World.Current.Single<WebDoor>().RealAddress(address.AbsoluteUri).WaitAsync(stop).ConfigureAwait(false);
        using var message = new HttpRequestMessage(method, real);
        if (from > 0)
        {
            message.Headers.Range = new RangeHeaderValue(from, null);
            message.Headers.Accept.ParseAdd("*/*");
        }

        return await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
    }
}
