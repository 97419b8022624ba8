using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Small marks among the saved settings.</summary>
public static class PrefsManager
{
    /// <summary>The three tips of the note library that the user has closed.</summary>
    public const string CloseTipI = "RightMainPanelHTipI";
    public const string CloseTipII = "RightMainPanelHTipII";
    public const string CloseTipIII = "RightMainPanelHTipIII";

    public static string langType => World.Current.Settings.GetText("En");

    public static void SetKey(string key) => World.Current.Settings.Set(key, 0);

    public static bool HasKey(string key) => World.Current.Settings.Has(key);
}
