using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Addresses of the channel through which the program came to the user.</summary>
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
