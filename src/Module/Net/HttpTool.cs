using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where a request carries the session's token.</summary>
public enum TokenLocation
{
    Url = 0,
    Header = 1,
    None = 2,
}

/// <summary>What a path is relative to; <see cref="Qiniu"/> takes whole addresses of files, whose answers are plain.</summary>
public enum UrlType
{
    JiePou = 0,
    Sport = 1,
    Qiniu = 2,
}

public enum HttpRequestType
{
    DELETE = 0,
    PUT = 1,
    POST = 2,
}

/// <summary>
/// The request client of the pages: every request ends with exactly one call of <c>onSuccess</c>, which gets the
/// answer as it came, or <c>onError</c>, which gets a message.
/// </summary>
public static partial class HttpTool
{
    public const string NetErrorMsg = "检测到你当前无网络连接~";
    public const string DiskFullMsg = "磁盘空间不足，请清理后再试";
    public const string NetInterFaceErrorMsg = "接口错误：请检查接口~";
    public const string NotFoundFileErrorMsg = "线上不存在此文件~";

    public static void HttpGetWithUrlToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Start(HttpGet(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, headerForm));

    public static void HttpGetWithHeaderToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Start(HttpGet(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, headerForm));

    public static void HttpGetWithoutToken(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        Start(HttpGet(urlInterface, onSuccess, onError, TokenLocation.None, urlType, headerForm));

    public static void HttpGetQiNiuUrl(string url, Action<string>? onSuccess, Action<string>? onError) =>
        Start(HttpGet(url, onSuccess, onError, TokenLocation.None, UrlType.Qiniu, null));

    /// <summary>Waits in the caller's routine until the callback has run.</summary>
    public static IEnumerator HttpGetWithUrlTokenAsync(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou)
    {
        yield return Start(HttpGet(urlInterface, onSuccess, onError, TokenLocation.Url, urlType, headerForm));
    }

    public static IEnumerator HttpGetWithHeaderTokenAsync(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou)
    {
        yield return Start(HttpGet(urlInterface, onSuccess, onError, TokenLocation.Header, urlType, headerForm));
    }

    public static IEnumerator HttpGetQiNiuUrlAsync(string url, Action<string>? onSuccess, Action<string>? onError)
    {
        yield return Start(HttpGet(url, onSuccess, onError, TokenLocation.None, UrlType.Qiniu, null));
    }

    /// <summary>Part of the caller's own routine: it ends with it, without a callback.</summary>
    public static IEnumerator HttpGetWithoutTokenAsync(
        string urlInterface, Action<string>? onSuccess, Action<string>? onError,
        Dictionary<string, string>? headerForm = null, UrlType urlType = UrlType.JiePou) =>
        HttpGet(urlInterface, onSuccess, onError, TokenLocation.None, urlType, headerForm);

    /// <summary>Shows a toast, for its full time also when it replaces another one; an empty text shows nothing.</summary>
    public static void ToastMsg(string? msg, float time = 1.5f)
    {
        if (!string.IsNullOrEmpty(msg))
        {
            // Callbacks follow toasts, and must follow also when no page can show one.
            Guard.Run("toast", () => TipDialog.Instance?.ShowWholeToast(msg, time));
        }
    }

    /// <summary>Requests fail at any time: what somebody has just been told stays until it is read.</summary>
    public static void NetErrorToast(string msg = NetErrorMsg)
    {
        if (TipDialog.Instance is { TipToastRest: > 0 and var rest } other && other.TipToastStr != msg)
        {
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(nameof(NetErrorToast), rest, () => NetErrorToast(msg));
        }
        else
        {
            ToastMsg(msg);
        }
    }

    public static long GetCurrentUnixTimestamp() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public static string GetToken() => HttpHelper.getToken();

    private static Routine Start(IEnumerator request) => Tick.StartRoutineInvoke(request);
}
