using System.Collections;
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Loaders of JSON: pages of marks, lists, and single records, the latter two with a copy for offline use.</summary>
public partial class HttpHelper
{
    /// <summary>The answer of a call on the mark library; code "0" is success. Nothing here uses it.</summary>
    public sealed class Result
    {
        public string msg { get; set; } = "";

        public string code { get; set; } = "";

        public string collectNum { get; set; } = "";

        public MarkerData? result { get; set; }

        public MarkerData? marker { get; set; }
    }

    public static IEnumerator IELoadPageJsonByHttp(
        string url, Action<JsonHelper.Wrapper<MarkerData>>? action, Action<string>? acError)
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        JsonHelper.Wrapper<MarkerData>? page = ReadPage(request);
        if (page is null || page.msg == "error")
        {
            string error = page is null ? ErrorOf(request) : page.code ?? "";
            kelto_log.error_log($"error:{error} url:{TokenInAddress.Blank(url)} ");
            acError?.Invoke(error);
            yield break;
        }

        action?.Invoke(page);
    }

    /// <summary>Hands the caller's list through; the page is none after a failure.</summary>
    public static IEnumerator IELoadPageJsonByHttp<T>(
        string url, Action<JsonHelper.Wrapper<MarkerData>?, List<T>>? action, List<T> list)
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        JsonHelper.Wrapper<MarkerData>? page = ReadPage(request);
        if (page is null)
        {
            kelto_log.error_log(ErrorOf(request));
        }

        action?.Invoke(page, list);
    }

    /// <summary>An empty array after a failure.</summary>
    public static IEnumerator IELoadJsonByHttp<T>(string url, Action<T[]>? action)
    {
        List<T> all = [];
        yield return IELoadJsonByHttp(url, (List<T> list) => all = list);
        action?.Invoke([.. all]);
    }

    /// <summary>The fresh list, else the one of the last good answer, else an empty one.</summary>
    public static IEnumerator IELoadJsonByHttp<T>(string url, Action<List<T>>? action)
    {
        List<T>? list = null;
        yield return LoadWithCopy(url, OfflineCopy.PathOf(url), text => JsonHelper.FromJson<T>(text)?.ToList(), loaded => list = loaded);
        action?.Invoke(list ?? []);
    }

    /// <summary>One record, with its copy in the given file.</summary>
    public static IEnumerator IELoadJsonByHttp<T>(string url, string path, Action<T>? action)
        where T : class, new()
    {
        T? record = null;
        yield return LoadWithCopy(url, path, JsonHelper.Read<T>, loaded => record = loaded);
        action?.Invoke(record ?? new T());
    }

    private static IEnumerator LoadWithCopy<T>(string url, string path, Func<string, T?> parse, Action<T?> done)
        where T : class
    {
        using WebRequest request = WebRequest.Get(url).Send();
        yield return request;
        Task<T?> reading = Task.Run(() => OfflineCopy.Read(request.IsOk ? request.Text : null, path, parse));
        yield return Wait.For(reading);
        T? result = reading.IsCompletedSuccessfully ? reading.Result : null;
        if (result is null)
        {
            Log.Error($"{TokenInAddress.Blank(url)}无本地缓存：{ErrorOf(request)}");
        }

        done(result);
    }

    private static JsonHelper.Wrapper<MarkerData>? ReadPage(WebRequest request)
    {
        try
        {
            return request.IsOk ? JsonHelper.FromPageJson<MarkerData>(request.Text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
