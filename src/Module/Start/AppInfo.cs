namespace Kelto.Module;

/// <summary>The build configuration, from "AppConfig/AppConfig.json".</summary>
public sealed record AppInfo(
    string AppName,
    string Package,
    string AppVersion,
    string business,
    string serverActive,
    string LocalDbPath,
    string LocalDbVersion)
{
    /// <summary>Opens the installed configuration archive and is its digest; the content build writes it.</summary>
    public string ConfigArchiveKey { get; init; } = "";

    /// <summary>The package code of an entry that the home's menu leaves out, as this build lacks its content; empty for none.</summary>
    public string HiddenMenuCode { get; init; } = "";
}
