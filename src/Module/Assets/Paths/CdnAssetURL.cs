namespace Kelto.Module;

/// <summary>Addresses on the content server.</summary>
public static class CdnAssetURL
{
    public static string GetConfigFileUrl(string cdnUrl, string version) => $"{cdnUrl}/config/config_{version}.zip";
}
