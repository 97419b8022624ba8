using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Whether the program runs in large print with few choices. The user's choice outlives the program.</summary>
internal static class CareMode
{
    private const string Setting = "GuanHuai";

    public static bool IsOn => World.Current.Settings.GetInt(Setting) == 1;

    /// <summary>Only the request for the mode and the notice of its end write it.</summary>
    internal static void Keep(bool isOn) => World.Current.Settings.Set(Setting, isOn ? 1 : 0);
}
