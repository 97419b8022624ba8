using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Asks the server whether there is a newer version.</summary>
public sealed class UpgradeSystem : SingletonSystem<UpgradeSystem>
{
    /// <summary>The callback gets the newer versions, or none when the answer can't be read.</summary>
    public void RequestVersionInfo(Action<JsonArray?>? OnChangeVersionInfo, string? url)
    {
        string address = string.IsNullOrEmpty(url)
            ? HttpUtility.AppendParams(
                "/v1/app/member/getAppVersion",
                ("version", NetInterface.AppVersion.ToString()),
                ("plat", Api.GetPlatform()),
                ("business", NetInterface.business))
            : url;
        HttpTool.HttpGetWithHeaderToken(address, text => OnChangeVersionInfo?.Invoke(Read(text)), null);
    }

    private static JsonArray? Read(string text)
    {
        try
        {
            return JsonNode.Parse(text)?["List"] as JsonArray;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
