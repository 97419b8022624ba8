using System.Collections;

namespace Kelto.Module;

/// <summary>Requests that change something on the server: a form becomes a JSON object, a text goes as it is.</summary>
public static partial class HttpTool
{
    public static void HttpPostWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.POST, FormToJson(form), headerForm);

    public static void HttpPostWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.POST, jsonData, headerForm);

    public static void HttpPostWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, HttpRequestType.POST, FormToJson(form), headerForm);

    public static void HttpPostWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, HttpRequestType.POST, jsonData, headerForm);

    public static void HttpPostWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.None, urlType, HttpRequestType.POST, FormToJson(form), headerForm);

    public static void HttpPostWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.None, urlType, HttpRequestType.POST, jsonData, headerForm);

    public static void HttpPutWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.PUT, FormToJson(form), headerForm);

    public static void HttpPutWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.PUT, jsonData, headerForm);

    public static void HttpPutWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, HttpRequestType.PUT, FormToJson(form), headerForm);

    public static void HttpPutWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, HttpRequestType.PUT, jsonData, headerForm);

    public static void HttpPutWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.None, urlType, HttpRequestType.PUT, FormToJson(form), headerForm);

    public static void HttpPutWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.None, urlType, HttpRequestType.PUT, jsonData, headerForm);

    public static void HttpDeleteWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.DELETE, null, headerForm);

    public static void HttpDeleteWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, HttpRequestType.DELETE, null, headerForm);

    public static void HttpDeleteWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Commit(urlInterface, onSuccess, onError, TokenLocation.None, urlType, HttpRequestType.DELETE, null, headerForm);

    public static void HttpPostQiNiuUrl(
        string url, Action<string>? onSuccess, Action<string>? onError, Dictionary<string, string>? form = null) =>
        HttpPostQiNiuUrl(url, onSuccess, onError, FormToJson(form));

    public static void HttpPostQiNiuUrl(
        string url, Action<string>? onSuccess, Action<string>? onError, string? jsonData) =>
        Commit(url, onSuccess, onError, TokenLocation.None, UrlType.Qiniu, HttpRequestType.POST, jsonData, null);

    public static IEnumerator HttpPostWithUrlTokenAsync(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, string? jsonData,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou)
    {
        yield return Start(HttpCommitRequest(
            urlInterface, onSuccess, onError, TokenLocation.Url, urlType, HttpRequestType.POST, jsonData, headerForm));
    }

    private static void Commit(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError, TokenLocation tokenLocation,
        UrlType urlType, HttpRequestType requestType, string? body, Dictionary<string, string>? headerForm) =>
        Start(HttpCommitRequest(
            urlInterface, onSuccess, onError, tokenLocation, urlType, requestType, body, headerForm));

    private static string FormToJson(Dictionary<string, string>? form) => form is null ? "" : CompactJson.Write(form);
}
