/*
 * Describes a request as plain data; nothing here sends it.
 */
namespace Kelto.Module.Network;

public enum HttpMethod
{
    Get = 0,
    Post = 1,
}

public sealed class HttpRequest
{
    public string Url { get; set; } = "";

    /// <summary>
    /// Get until set, being the enum's zero value.
    /// </summary>
    public HttpMethod Method { get; set; }

    public string Parameters { get; set; } = "";
}

public sealed class HttpClient;
