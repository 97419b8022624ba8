using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The switches that the host sets.</summary>
public static partial class Set
{
    private const int SmallMemory = 2048;

    /// <summary>Low memory, low quality and low power, parted by commas; a small machine always saves memory.</summary>
    public static void rnSetQulity(string str)
    {
        if (str.Split(',') is not [var memory, var quality, var power, ..])
        {
            return;
        }

        QualityManager.SetAppQuality(castBool(memory), castBool(quality), castBool(power));
        long megabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
        Settings settings = World.Current.Settings;
        settings.Set("LowPower", power);
        settings.Set("LowQuality", quality);
        settings.Set("LowMemory", megabytes <= SmallMemory ? "true" : memory);
    }

    public static void rnSetLog(string flag) => World.Current.Settings.Set("PrintLog", flag);

    /// <summary>The theme of the ground that the user has chosen.</summary>
    public static ThemeType GetUserSettingColor() => World.Current.Settings.GetText("EngineColor", "black") switch
    {
        "gray" => ThemeType.GreyH,
        "white" => ThemeType.WhiteH,
        _ => ThemeType.BlackH,
    };

    /// <summary>Anything but "false" and "False" is on.</summary>
    public static bool castBool(string text) => text is not ("false" or "False");
}
