using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Reads the build configuration, and loads the configuration archive.</summary>
public sealed partial class InitConfigHandler
{
    private const string ConfigFile = "AppConfig/AppConfig.json";

    private sealed class State
    {
        public string CurrApp { get; set; } = EditionIds.Tarv;

        public AppInfo? CurrAppInfo { get; set; }

        public string Asked { get; set; } = "";
    }

    /// <summary>The edition to start instead of the configured one; empty for that.</summary>
    public static string AskedApp
    {
        get => Kept.Asked;
        set => Kept.Asked = value;
    }

    /// <summary>The edition identifier.</summary>
    public static string _currApp
    {
        get => Kept.CurrApp;
        set => Kept.CurrApp = value;
    }

    public static AppInfo? _currAppInfo
    {
        get => Kept.CurrAppInfo;
        set => Kept.CurrAppInfo = value;
    }

    public Action? OnInitComplete { get; set; }

    private static State Kept => World.Current.Single<State>();

    public static string GetAppType() => _currApp;

    public static AppInfo? GetAppInfo() => _currAppInfo;

    public void Invoke() => InitConfig(() => OnInitComplete?.Invoke());

    /// <summary>A missing or broken file is told, and the program starts with safe values.</summary>
    public static void InitConfig(Action? callback)
    {
        string text = Kelto_DirFiles.GetJsonForPackageAssets(ConfigFile) ?? "";
        AppInfo info = Read(text);
        _currAppInfo = info;
        if (AskedApp.Length > 0)
        {
            _currApp = AskedApp;
        }
        else if (info.business.Length == 0)
        {
            kelto_log.kelto_write_log("请检查项目的配置文件");
        }
        else
        {
            _currApp = info.business;
        }

        callback?.Invoke();
    }

    private static AppInfo Read(string text)
    {
        JsonNode? json = Json.Read(text);
        if (json is null)
        {
            Log.Error($"{ConfigFile} can't be read, so the program starts with its own values.");
        }

        string Value(string name, string otherwise = "") => (json as JsonObject)?[name] is null ? otherwise : json.TextOf(name);
        return new AppInfo(
            Value("AppName", "Kelto"), Value("Package"), Value("AppVersion", "1.0.0"), Value("business"),
            Value("serverActive", "prod"), Value("LocalDbPath", "kelto.db"), Value("LocalDbVersion", "1"))
        {
            ConfigArchiveKey = Value("ConfigArchiveKey"),
            HiddenMenuCode = Value("HiddenMenuCode"),
        };
    }
}
