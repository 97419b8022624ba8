using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The user's saved switches, what the host sets, and the desktop's panel for them.</summary>
public sealed partial class Set : PanelStack.BasePanel
{
    private const int SmallMemory = 2048;

    private sealed class Values
    {
        public string defultColor { get; set; } = "black";

        public string defultLight { get; set; } = "5";

        public string defultTouchZoomSpeed { get; set; } = "0.01";

        public bool PrintLog { get; set; }

        public bool LowMemory { get; set; }

        public bool LowQuality { get; set; }

        public bool LowPower { get; set; }
    }

    /// <summary>"black", "gray" or "white".</summary>
    public static string defultColor { get => Kept.defultColor; set => Kept.defultColor = value; }

    /// <summary>The level of the light, from 1 to 10.</summary>
    public static string defultLight { get => Kept.defultLight; set => Kept.defultLight = value; }

    public static string defultTouchZoomSpeed { get => Kept.defultTouchZoomSpeed; set => Kept.defultTouchZoomSpeed = value; }

    private static Values Kept => World.Current.Single<Values>();

    private static Settings Saved => World.Current.Settings;

    /// <summary>Anything but "false" and "False" is on.</summary>
    public static bool castBool(string text) => text is not ("false" or "False");

    public static bool isLowMemory() => IsSavedOn("LowMemory");

    public static bool isLowQuality() => IsSavedOn("LowQuality");

    public static bool isLowPower() => IsSavedOn("LowPower");

    public static bool isPrintLog() => IsSavedOn("PrintLog");

    public static bool isOpenLog() => isPrintLog();

    /// <summary>Low memory, low quality and low power, parted by commas; a small machine always saves memory.</summary>
    public static void rnSetQulity(string str)
    {
        if (str.Split(',') is not [var memory, var quality, var power, ..])
        {
            return;
        }

        QualityManager.SetAppQuality(castBool(memory), castBool(quality), castBool(power));
        Saved.Set("LowPower", power);
        Saved.Set("LowQuality", quality);
        SaveLowMemory(memory);
    }

    public static void rnSetLog(string flag) => Saved.Set("PrintLog", flag);

    /// <summary>The theme of the ground that the user has chosen.</summary>
    public static ThemeType GetUserSettingColor()
    {
        defultColor = Saved.GetText("EngineColor", defultColor);
        return ThemeOf(defultColor) ?? ThemeType.BlackH;
    }

    private static ThemeType? ThemeOf(string colour) => colour switch
    {
        "black" => ThemeType.BlackH,
        "gray" => ThemeType.GreyH,
        "white" => ThemeType.WhiteH,
        _ => null,
    };

    private static void SaveLowMemory(string wished) =>
        Saved.Set("LowMemory", Machine.MemoryMegabytes <= SmallMemory ? "true" : wished);

    /// <summary>Off when nothing was saved.</summary>
    private static bool IsSavedOn(string key) => castBool(Saved.GetText(key, "false"));
}
