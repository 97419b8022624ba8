using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

public partial class HttpHelper
{
    /// <summary>For what the user can't go on without, and sees that he waits for it.</summary>
    public const int LongPatience = 30;

    private const int TimeoutSeconds = 3;

    /// <summary>Seconds to wait for what a saved copy can stand in for, if there is one.</summary>
    public static int PatienceBeside(string savedCopy) => File.Exists(savedCopy) ? TimeoutSeconds : LongPatience;

    /// <summary>Without any answer the user sees a toast.</summary>
    /// <param name="url">Gets the session's token.</param>
    /// <param name="patience">Seconds; more where something else is shown meanwhile.</param>
    public static async Task<JsonAnswer> HTTPJsonGet(string url, int patience = TimeoutSeconds)
    {
        string address = AddToken(url);
        kelto_log.kelto_write_log("http----" + TokenInAddress.Blank(address));
        JsonAnswer answer = await Exchange(JsonRequest("GET", address, patience: patience));
        if (!answer.IsAnswered)
        {
            ToastManager.GetInstance()?.CreatToast($"网络异常{answer.Text}! 请检查网络设置~~", 0.8f);
        }

        return answer;
    }

    /// <summary>As <see cref="HTTPJsonGet"/>, without the session; none when no answer came.</summary>
    public static async Task<string?> HTTPJsonGetNotToken(string url)
    {
        kelto_log.kelto_write_log("http----" + TokenInAddress.Blank(url));
        var request = WebRequest.Get(url);
        request.TimeoutSeconds = LongPatience;
        JsonAnswer answer = await Exchange(request);
        if (!answer.IsAnswered)
        {
            Log.Error($"网络异常{answer.Text}! 请检查网络设置~~");
            return null;
        }

        return answer.Text;
    }

    public static async Task<JsonNode?> HTTPJsonGetNodeNotToken(string url)
    {
        string? text = await HTTPJsonGetNotToken(url);
        JsonNode? answer = Json.Read(text);
        if (answer is null && !string.IsNullOrEmpty(text))
        {
            Log.Error($"The answer of {TokenInAddress.Blank(url)} is no JSON.");
        }

        return answer;
    }

    public static Task<JsonAnswer> HTTPJsonPost(string url, string msg, int patience = TimeoutSeconds)
    {
        kelto_log.kelto_write_log(() => $"url:{TokenInAddress.Blank(url)}{TokenInAddress.Blank(msg)}");
        return Exchange(JsonRequest("POST", url, msg, patience));
    }

    public static Task<string> HTTPJsonPut(string url, string data) => CommonHttpRequest(data, url, "PUT");

    public Task<string> HTTPJsonDelete(string url, string data) => CommonHttpRequest(data, url, "DELETE");

    /// <summary>Sends a body and returns the answer; an error of the server or the network is raised.</summary>
    public static async Task<string> CommonHttpRequest(string data, string uri, string type)
    {
        JsonAnswer answer = await Exchange(JsonRequest(type, uri, data));
        return answer is { IsAnswered: true, Status: >= 200 and < 300 }
            ? answer.Text
            : throw new HttpRequestException(answer.Text, null, answer.IsAnswered ? (System.Net.HttpStatusCode)answer.Status : null);
    }

    private static WebRequest JsonRequest(string method, string address, string? body = null, int patience = TimeoutSeconds)
    {
        var request = new WebRequest(method, address) { TimeoutSeconds = patience };
        AddHeader(request);
        if (body is not null)
        {
            request.Body = ENCODING.GetBytes(body);
            request.BodyType = "application/json";
            request.Headers.Add(("ClientIp", GetHostAddress()));
        }

        return request;
    }

    private static async Task<JsonAnswer> Exchange(WebRequest request)
    {
        await request.SendAsync();
        TimeManager.TakeAnswerDate(request.AnswerHeaders.GetValueOrDefault("Date"));
        if (request.Failure is { } failure)
        {
            kelto_log.error_log($"HTTPJsonGet异常:{failure}");
            return new JsonAnswer(false, 0, failure);
        }

        if (!request.IsOk)
        {
            kelto_log.error_log($"HTTPJsonGet异常:HTTP {request.Status}");
        }

        return new JsonAnswer(true, request.Status, request.Text);
    }
}
