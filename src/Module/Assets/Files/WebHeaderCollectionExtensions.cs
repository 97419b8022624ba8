using System.Globalization;
using System.Net.Http.Headers;

namespace Kelto.Module;

/// <summary>Reads what an answer's headers tell of a file.</summary>
public static class WebHeaderCollectionExtensions
{
    /// <summary>-1 when the server doesn't tell it, 0 when it tells nonsense.</summary>
    public static long GetContentLength(this IReadOnlyDictionary<string, string>? headers) =>
        headers?.GetValueOrDefault("Content-Length") is not { Length: > 0 } text ? -1
        : long.TryParse(text, CultureInfo.InvariantCulture, out long length) ? length : 0;

    public static ContentDispositionHeaderValue? GetContentDisposition(this IReadOnlyDictionary<string, string>? headers) =>
        ContentDispositionHeaderValue.TryParse(headers?.GetValueOrDefault("Content-Disposition"), out var parsed) ? parsed : null;
}
