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
        HttpTool.HttpGetWithHeaderToken(address, text => OnChangeVersionInfo?.Invoke(Json.Read(text).In("List") as JsonArray), null);
    }
}
