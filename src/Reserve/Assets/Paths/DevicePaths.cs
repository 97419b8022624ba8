using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Files in the folder that the program owns.</summary>
public static class PersistentAssetPath
{
    public static string Root => World.Current.Folders.Writable;

    public static string AssetsDirectory => Root + "/Assets";

    public static string NoticeTxtFile => Root + "/notice.txt";

    public static string ConfigZipFile => Root + "/Config/config.zip";

    public static string ResvZipFile => Root + "/resv.zip";
}

/// <summary>Files that were installed with the program.</summary>
public static class StreamingAssetPath
{
    public static string Root => World.Current.Folders.Package;

    public static string Config => Root + "/Config";

    public static string Bundle => Root + "/Bundle";

    public static string Lang => Root + "/Lang";

    public static string Image => Root + "/Image";

    public static string VersionXmlFile => Root + "/version.xml";

    public static string ResvZipFile => Root + "/resv.zip";
}

/// <summary>The same files for requests.</summary>
public static class StreamingAssetURL
{
    public static string Root => World.Current.Folders.Package;

    public static string ConfigZipFile => Root + "/Config/config.zip";

    public static string VersionXmlFile => Root + "/version.xml";

    public static string ResvZipFile => Root + "/resv.zip";
}

/// <summary>Files that may vanish at any time.</summary>
public static class TemporaryCachePath
{
    public static string AmrCacheDirectory => InCache("AmrCache");

    public static string NoticeTxtFile => InCache("notice.txt");

    public static string HeadCacheDirectory => InCache("HeadCache");

    private static string InCache(string name) => Path.Combine(World.Current.Folders.Temporary, name);
}

public static class GameAssetPathUrl
{
    public static string ConfigPath => World.Current.Folders.Writable + "/Config";

    public static string RootUrl => $"file://{World.Current.Folders.Package}/GameAssets";

    public static string GetConfigPath() => ConfigPath;
}
