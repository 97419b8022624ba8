using System.Collections;
using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

public static partial class HttpTool
{
    private const int TimeoutSeconds = 30;

    /// <summary>The whole address of a path; leading blanks and slashes don't matter.</summary>
    public static string GetUrlByType(string urlInterface, UrlType urlType)
    {
        string path = urlInterface.TrimStart(' ', '/');
        return urlType switch
        {
            UrlType.JiePou => Api.BaseUrlJiePou + path,
            UrlType.Sport => Api.BaseUrlSport + path,
            UrlType.Qiniu => path,
            _ => throw new ArgumentException("Invalid UrlType"),
        };
    }

    /// <summary>The routine behind all GETs; codes besides 0 can count as success for this one request.</summary>
    public static IEnumerator HttpGet(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        TokenLocation tokenLocation, UrlType urlType, Dictionary<string, string>? headerForm, params int[] acceptedCodes)
    {
        string url = GetUrlByType(urlInterface, urlType);
        var request = new WebRequest("GET", tokenLocation == TokenLocation.Url ? AppendTokenToUrl(url) : url);
        return Exchange(request, onSuccess, onError, tokenLocation, urlType, headerForm, acceptedCodes);
    }

    public static IEnumerator HttpCommitRequest(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, TokenLocation tokenLocation,
        UrlType urlType, HttpRequestType requestType, string? jsonData, Dictionary<string, string>? headerForm,
        params int[] acceptedCodes)
    {
        string url = GetUrlByType(urlInterface, urlType);
        var request = new WebRequest(
            requestType.ToString(), tokenLocation == TokenLocation.Url ? AppendTokenToUrl(url) : url);
        if (requestType != HttpRequestType.DELETE)
        {
            if (string.IsNullOrEmpty(jsonData))
            {
                kelto_log.error_log("post body is empty");
            }
            else
            {
                request.Body = Encoding.UTF8.GetBytes(jsonData);
                request.BodyType = "application/json";
            }
        }

        return Exchange(request, onSuccess, onError, tokenLocation, urlType, headerForm, acceptedCodes);
    }

    public static string AppendTokenToUrl(string url) => TokenInAddress.Add(url, GetToken());

    public static bool IsValidUrl(string url) =>
        url.StartsWith("http://", StringComparison.Ordinal) || url.StartsWith("https://", StringComparison.Ordinal);

    private static IEnumerator Exchange(
        WebRequest request, Action<string>? onSuccess, Action<string>? onError, TokenLocation tokenLocation,
        UrlType urlType, Dictionary<string, string>? headerForm, int[]? acceptedCodes = null)
    {
        if (!IsValidUrl(request.Address))
        {
            ReportNetInterFaceError(onError, request.Address, null);
            yield break;
        }

        using (request)
        {
            SetupRequestHeaders(request, tokenLocation, urlType, headerForm);
            request.TimeoutSeconds = TimeoutSeconds;
            LogRequest(request);
            yield return request.Send();
            TimeManager.TakeAnswerDate(urlType == UrlType.Qiniu ? null : request.AnswerHeaders.GetValueOrDefault("Date"));
            ProcessWebResponse(request.Address, onSuccess, onError, request, urlType, acceptedCodes);
        }
    }

    private static void SetupRequestHeaders(
        WebRequest request, TokenLocation tokenLocation, UrlType urlType, Dictionary<string, string>? headerForm)
    {
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json" };
        if (urlType != UrlType.Qiniu)
        {
            headers["accept"] = "*/*";
        }

        if (tokenLocation == TokenLocation.Header)
        {
            headers["token"] = GetToken();
        }

        string version = NewNetInterface.AppVersion;
        if (version.Trim() is not ("" or "null"))
        {
            headers["softVersion"] = version;
        }

        headers["business"] = NetInterface.business;
        foreach ((string name, string value) in headerForm ?? [])
        {
            headers[name] = value;
        }

        request.Headers.AddRange(headers.Select(header => (header.Key, header.Value)));
    }

    private static void LogRequest(WebRequest request) => kelto_log.kelto_write_log(() =>
    {
        string headers = CompactJson.Write(request.Headers.ToDictionary(header => header.Name, header => header.Value));
        string body = request.Body is null ? "" : "--body--" + Encoding.UTF8.GetString(request.Body);
        return TokenInAddress.Blank($"http----{request.Address}--head--{headers}{body}");
    });
}
