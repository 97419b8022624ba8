using Kelto.Engine;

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

/// <summary>Addresses of the channel through which the program came to the user. Nothing here uses it.</summary>
public static class HotVersionURL
{
    /// <summary>The channel's root, with a slash at its end.</summary>
    public static string ChannelRoot => ServerAddresses.Current.Content;

    public static string GetOperatePlatformUrl() => ChannelRoot + World.Current.Settings.GetText("channel", "main");

    public static string GetServerVersionUrl() => $"{GetOperatePlatformUrl()}/version/version.json?{Unique()}";

    public static string GetMaintainTxtUrl(string lang) =>
        $"{GetOperatePlatformUrl()}/version/{CdnAssetURL.InLanguage("mt", lang)}?{Unique()}";

    public static string GetUserAgreementUrl() => ChannelRoot + "common/useragreement.txt";

    /// <summary>Keeps caches from answering.</summary>
    private static float Unique() => Random.Shared.NextSingle();
}
