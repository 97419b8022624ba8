namespace Kelto.Module.Network;

public enum HttpMethod
{
    Get = 0,
    Post = 1,
}

/// <summary>Nothing here uses it.</summary>
public sealed class HttpRequest
{
    public string Url { get; set; } = "";

    public HttpMethod Method { get; set; }

    public string Parameters { get; set; } = "";
}

/// <summary>Nothing here uses it.</summary>
public sealed class HttpClient;
