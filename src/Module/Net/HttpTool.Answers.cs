using System.Text.Json;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Reads answers: the API wraps everything in an object with "code" and "msg", files come plain.</summary>
public static partial class HttpTool
{
    private sealed class ExtraCodes
    {
        public List<int> List { get; } = [];
    }

    /// <summary>Codes besides 0 that count as success for every request.</summary>
    public static List<int> WhiteCodeList => World.Current.Single<ExtraCodes>().List;

    private static void ProcessWebResponse(
        string url, Action<string>? onSuccess, Action<string>? onError, WebRequest request, UrlType urlType,
        int[]? acceptedCodes)
    {
        if (request.Failure is not null)
        {
            ReportNetworkError(onError, request);
        }
        else if (urlType == UrlType.Qiniu)
        {
            QiNiuWebResponse(onSuccess, onError, request);
        }
        else
        {
            KeltoWebResponse(url, onSuccess, onError, request, acceptedCodes ?? []);
        }
    }

    private static void ReportNetworkError(Action<string>? onError, WebRequest request)
    {
        kelto_log.error_log(request.Failure);
        NetErrorToast();
        onError?.Invoke(NetErrorMsg);
    }

    private static void QiNiuWebResponse(Action<string>? onSuccess, Action<string>? onError, WebRequest request)
    {
        if (request.Status == 200)
        {
            onSuccess?.Invoke(request.Text);
        }
        else if (request.Status == 404)
        {
            LogStatus(NotFoundFileErrorMsg, request);
            ToastMsg(NotFoundFileErrorMsg);
            onError?.Invoke(NotFoundFileErrorMsg);
        }
        else
        {
            onError?.Invoke(request.Text);
        }
    }

    private static void KeltoWebResponse(
        string url, Action<string>? onSuccess, Action<string>? onError, WebRequest request, int[] acceptedCodes)
    {
        string text = request.Text;
        var envelope = Json.Read(text) as JsonObject;
        kelto_log.kelto_write_log(() => TokenInAddress.Blank($"url---{url}---res---{text}"));
        if (envelope?["msg"] is not { } message)
        {
            ReportNetInterFaceError(onError, url, request);
            return;
        }

        string msg = message.GetValueKind() == JsonValueKind.String ? message.GetValue<string>() : message.ToJsonString();
        int? code = ReadCode(envelope["code"]);
        bool isNumber = envelope["code"]?.GetValueKind() == JsonValueKind.Number;
        if (code == 401)
        {
            ReportHandle401Status(onError, msg, url);
        }
        else if (code is { } known && ((known == 0 && isNumber) || WhiteCodeList.Contains(known) || acceptedCodes.Contains(known)))
        {
            Deliver(url, onSuccess, onError, request);
        }
        else
        {
            ToastMsg(msg);
            onError?.Invoke(msg);
        }
    }

    /// <summary>
    /// Whoever asked reads the answer at once. What that code can't make sense of, such as a text where a list should
    /// be, is a fault of the answer like any other.
    /// </summary>
    private static void Deliver(string url, Action<string>? onSuccess, Action<string>? onError, WebRequest request)
    {
        try
        {
            onSuccess?.Invoke(request.Text);
        }
        catch (Exception failure) when (failure is InvalidOperationException or FormatException or OverflowException
            or InvalidCastException or ArgumentException or KeyNotFoundException or JsonException or NullReferenceException)
        {
            Log.Error($"The answer of {TokenInAddress.Blank(url)} can't be used: {failure}");
            ReportNetInterFaceError(onError, url, request);
        }
    }

    private static int? ReadCode(JsonNode? code) =>
        int.TryParse(code?.ToString(), System.Globalization.CultureInfo.InvariantCulture, out int number) ? number : null;

    private static void ReportNetInterFaceError(Action<string>? onError, string url, WebRequest? request)
    {
        kelto_log.error_log($"{NetInterFaceErrorMsg}---{TokenInAddress.Blank(url)}");
        if (request is not null)
        {
            LogStatus(NetInterFaceErrorMsg, request);
        }

        ToastMsg(NetInterFaceErrorMsg);
        onError?.Invoke(NetInterFaceErrorMsg);
    }

    private static void ReportHandle401Status(Action<string>? onError, string msg, string url)
    {
        kelto_log.kelto_write_log($"401----{msg}---{TokenInAddress.Blank(url)}");
        SessionCheck.Renew(); // first: whoever asked may want to wait for it
        onError?.Invoke(SessionEnd.Code);
    }

    private static void LogStatus(string message, WebRequest request) => kelto_log.error_log(
        $"{message}：HTTP Status Code: {request.Status}; HTTP Error Content:{TokenInAddress.Blank(request.Text)}");
}
