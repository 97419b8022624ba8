using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sends one file as a form and reads the address under which the server keeps it.</summary>
internal static class FileUpload
{
    private const int TimeoutSeconds = 120;

    /// <summary>Calls back once, with an empty text after any failure.</summary>
    public static IEnumerator Send(
        string address, byte[] file, string fileName, Action<string> done, params (string Name, string Value)[] fields)
    {
        using WebRequest request = FormBody.Post(address, file, fileName, fields);
        request.TimeoutSeconds = TimeoutSeconds;
        HttpHelper.AddHeader(request);
        yield return request.Send();
        if (!request.IsOk)
        {
            kelto_log.kelto_write_log("文件上传错误:" + (request.Failure ?? $"HTTP {request.Status}"));
        }

        done(request.IsOk ? ReadAddress(request.Text) : "");
    }

    private static string ReadAddress(string text)
    {
        JsonNode? answer = Json.Read(text);
        if (answer is null)
        {
            kelto_log.error_log("The upload's answer can't be read.");
        }

        return answer.IsSuccess() ? answer.PlainOf("url") : "";
    }
}
