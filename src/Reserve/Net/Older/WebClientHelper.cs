using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The plainest way to send JSON to an address. In the program pages ask through <see cref="HttpTool"/>.</summary>
public static class WebClientHelper
{
    /// <summary>The answer's text; a failure is raised.</summary>
    public static async Task<string> Post(string url, string jsonData)
    {
        WebRequest request = WebRequest.Post(url, Encoding.UTF8.GetBytes(jsonData));
        await request.SendAsync();
        return request.IsOk ? request.Text : throw new HttpRequestException(request.Failure ?? $"HTTP {request.Status}");
    }

    public static async Task PostAsync(string url, string jsonData, Action<string>? onComplete, Action<Exception>? onError)
    {
        string answer;
        try
        {
            answer = await Post(url, jsonData);
        }
        catch (HttpRequestException failure)
        {
            onError?.Invoke(failure);
            return;
        }

        onComplete?.Invoke(answer);
    }
}
