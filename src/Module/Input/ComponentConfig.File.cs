using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Reading and writing of the file.</summary>
public static partial class ComponentConfig
{
    public static string filePath => Path.Combine(World.Current.Folders.Writable, "Setting.json");

    /// <summary>Reads the file, or writes one where there is none, and applies it; the speeds also go to the gestures.</summary>
    public static void GetConfig()
    {
        if (IsOpenFile)
        {
            PublicTools.OpenFileOrFloder(World.Current.Folders.Writable, true);
        }

        JsonObject config = GetFyData(filePath) ?? SetConfig(filePath);
        kelto_log.kelto_write_log("ComponentConfig res:" + config.ToJsonString());
        string version = config.TextOf("Version");
        if (version != MainRoot.BuildVariant)
        {
            kelto_log.error_log($"Loacl MainConfig : {MainRoot.BuildVariant} not match setting config: {version} ");
            File.Delete(filePath);
            return;
        }

        Apply(config);
    }

    /// <summary>At the start: what the user has once saved here. In a folder with things of their own the file may be another program's.</summary>
    public static void Restore()
    {
        if (IsOwn())
        {
            GetConfig();
            if (FullScreen)
            {
                ResolutionSetting.SetResolutionWithCongfig();
            }
        }
    }

    /// <summary>Writes the file anew from what holds now. One that isn't this program's is put aside.</summary>
    public static void UpdateConfig()
    {
        if (File.Exists(filePath) && !IsOwn())
        {
            File.Move(filePath, filePath + ".broken", overwrite: true);
        }

        File.Delete(filePath);
        GetConfig();
    }

    public static JsonObject SetConfig(string configPath)
    {
        var config = new JsonObject
        {
            ["Version"] = MainRoot.BuildVariant,
            ["SoftName"] = SoftName,
            ["SwitchScreenReloadScene"] = SwitchScreenReloadScene,
            ["OpenTouchControlPanel"] = OpenTouchControlPanel,
            ["CheckResChange"] = CheckResChange,
            ["FullScreen"] = FullScreen,
            ["IsShowFps"] = false,
            ["isUpdateCheck"] = true,
            ["LimitFrame"] = LimitFrame,
            ["ChangeDevSize"] = ChangeDevSize,
            ["TestScreenSize"] = TestScreenSize,
            ["IsOpenFile"] = IsOpenFile,
            ["TouchZoomSpeed"] = TouchZoomSpeed,
            ["PoumianTouchZoomSpeed"] = PoumianTouchZoomSpeed,
            ["MouseZoomSpeed"] = MouseZoomSpeed,
            ["RotationSpeed"] = TouchController.instance.RotationSpeed,
        };
        SetFyDataJson(configPath, config);
        return config;
    }

    /// <summary>None for a file that is missing or broken.</summary>
    public static JsonObject? GetFyData(string filePath) =>
        File.Exists(filePath) ? Json.Read(File.ReadAllText(filePath)) as JsonObject : null;

    /// <summary>The whole content under a name; an empty pair when there is no file.</summary>
    public static KeyValuePair<string?, JsonNode?> GetFyData(string path, string rootNode)
    {
        if (!File.Exists(path))
        {
            kelto_log.error_log(" not found file :" + path);
            return default;
        }

        return new KeyValuePair<string?, JsonNode?>(rootNode, Json.Read(File.ReadAllText(path)));
    }

    public static void SetFyDataJson(string path, JsonObject content) => SafeFile.Write(path, content.ToJsonString());

    /// <summary>The lines of more than one character; a missing file is made.</summary>
    public static List<string> ReadTextLine(string path)
    {
        File.AppendAllText(path, "");
        return [.. File.ReadLines(path).Where(line => line.Length > 1)];
    }

    public static void WriteTextLine(string line, string path) => WriteTextLine([line], path);

    public static void WriteTextLine(List<string> lines, string path) =>
        File.AppendAllText(path, string.Concat(lines.Select(line => line + "\r\n")), new UTF8Encoding(false));

    /// <summary>Known by a word that nobody else uses.</summary>
    private static bool IsOwn() => GetFyData(filePath)?.ContainsKey("PoumianTouchZoomSpeed") == true;

    private static void Apply(JsonObject config)
    {
        SoftName = config["SoftName"] is null ? SoftName : config.TextOf("SoftName");
        SwitchScreenReloadScene = Flag(config, "SwitchScreenReloadScene", SwitchScreenReloadScene);
        OpenTouchControlPanel = Flag(config, "OpenTouchControlPanel", OpenTouchControlPanel);
        CheckResChange = Flag(config, "CheckResChange", CheckResChange);
        FullScreen = Flag(config, "FullScreen", FullScreen);
        IsShowFps = Flag(config, "IsShowFps", false);
        isUpdateCheck = Flag(config, "isUpdateCheck", false);
        qualityLevel = (NewQualityLevel)Number(config, "qualityLevel", (int)qualityLevel);
        LimitFrame = (int)Number(config, "LimitFrame", LimitFrame);
        ChangeDevSize = Flag(config, "ChangeDevSize", ChangeDevSize);
        TestScreenSize = (int)Number(config, "TestScreenSize", TestScreenSize);
        TouchZoomSpeed = Number(config, "TouchZoomSpeed", TouchZoomSpeed);
        PoumianTouchZoomSpeed = Number(config, "PoumianTouchZoomSpeed", PoumianTouchZoomSpeed);
        MouseZoomSpeed = Number(config, "MouseZoomSpeed", MouseZoomSpeed);
        FalcoKeyWord = config["FalcoKeyWord"] is null ? FalcoKeyWord : config.TextOf("FalcoKeyWord");
        TouchController gestures = TouchController.instance;
        gestures.ZoomSpeed = TouchZoomSpeed;
        gestures.MouseZoomSpeed = MouseZoomSpeed;
        gestures.RotationSpeed = Number(config, "RotationSpeed", RotationSpeed);
    }

    /// <summary>What is missing or unreadable keeps its present value.</summary>
    private static bool Flag(JsonObject config, string key, bool now) =>
        bool.TryParse(config.TextOf(key), out bool value) ? value : now;

    private static float Number(JsonObject config, string key, float now) =>
        float.TryParse(config.TextOf(key), CultureInfo.InvariantCulture, out float value) && float.IsFinite(value) ? value : now;
}
