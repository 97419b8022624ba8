using System.Net;

namespace Kelto.Engine;

/// <summary>Where an answer sends the request on to.</summary>
internal sealed record Redirect(Uri Address, bool KeepsBody)
{
    public const int Most = 10;

    /// <summary>None for an answer that is the end.</summary>
    public static Redirect? Of(HttpResponseMessage answer)
    {
        if (answer is not
            {
                StatusCode: HttpStatusCode.MovedPermanently or HttpStatusCode.Found or HttpStatusCode.SeeOther
                    or HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect,
                Headers.Location: { } place,
                RequestMessage: { RequestUri: { } asked } request,
            })
        {
            return null;
        }

        bool isRepeated = answer.StatusCode is HttpStatusCode.TemporaryRedirect or HttpStatusCode.PermanentRedirect;
        return new Redirect(new Uri(asked, place), isRepeated || request.Method == HttpMethod.Get || request.Method == HttpMethod.Head);
    }

    /// <summary>
    /// Headers and body, with the session and perhaps a password, are for the server that was asked. Another one may
    /// only be sent to for what anybody may fetch.
    /// </summary>
    public static void Check(WebRequest request, Uri from, Uri to)
    {
        bool isSame = from.Host == to.Host && from.Port == to.Port && from.Scheme == to.Scheme;
        bool isUpgrade = from.Host == to.Host && from.Scheme == Uri.UriSchemeHttp && to.Scheme == Uri.UriSchemeHttps;
        if (!isSame && !isUpgrade && (request.Headers.Any(header => header.Name != "Range") || request.Body is not null || !IsWeb(to)))
        {
            throw new HttpRequestException("The server sends the request elsewhere.");
        }
    }

    private static bool IsWeb(Uri address) => address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps;
}
