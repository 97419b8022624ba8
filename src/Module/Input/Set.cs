using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The user's saved switches and what the host sets.</summary>
public static partial class Set
{
    public static bool isPrintLog() => IsSavedOn("PrintLog");

    public static bool isLowMemory() => IsSavedOn("LowMemory");

    public static bool isLowQuality() => IsSavedOn("LowQuality");

    public static bool isLowPower() => IsSavedOn("LowPower");

    /// <summary>On for any text but "false" and "False"; off when nothing was saved.</summary>
    private static bool IsSavedOn(string key) =>
        castBool(World.Current.Settings.GetText(key, "false"));
}
