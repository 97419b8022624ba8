namespace Kelto.Module;

/// <summary>Addresses on the content server, whose root comes without a slash at its end.</summary>
public static class CdnAssetURL
{
    private const string Platform = "windows";

    public static string GetConfigFileUrl(string cdnUrl, string version) => $"{cdnUrl}/config/config_{version}.zip";

    public static string GetResvFileUrl(string cdnUrl, string version) => $"{cdnUrl}/assets/{Platform}/resv_{version}.zip";

    public static string GetAssetFileUrl(string cdnUrl, string path) => $"{cdnUrl}/assets/{Platform}/{path}";

    public static string GetNoticeTxtUrl(string cdnUrl, string lang) => $"{cdnUrl}/{InLanguage("notice", lang)}";

    public static string GetUpdateTxtUrl(string cdnUrl, bool forceUpdate, string lang) =>
        $"{cdnUrl}/{InLanguage(forceUpdate ? "fup" : "up", lang)}";

    /// <summary>Chinese has the plain name.</summary>
    internal static string InLanguage(string name, string lang) =>
        lang is "" or "cn" or "cn1" ? name + ".txt" : $"{name}_{lang}.txt";
}
