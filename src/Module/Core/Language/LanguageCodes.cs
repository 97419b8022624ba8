/*
 * Names the language codes and the keys of saved marks, and reaches the settings through
 * World.Current at each call, so nothing is cached here.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Language codes of the server's notices.</summary>
public static class LangType
{
    public const string cn = "cn";
    public const string cn1 = "cn1";
    public const string en = "en";
    public const string th = "th";
    public const string tc = "tc";
    public const string jp = "jp";
    public const string ko = "ko";
    public const string vi = "vi";

    /// <summary>
    /// An absent or empty code counts as the default, like the two cn ones. The match is exact:
    /// "CN" is not a default.
    /// </summary>
    public static bool IsDefault(string? lang) => lang is null or "" or cn or cn1;
}

/// <summary>Small marks among the saved settings.</summary>
public static class PrefsManager
{
    public const string CloseTipI = "RightMainPanelHTipI";
    public const string CloseTipII = "RightMainPanelHTipII";
    public const string CloseTipIII = "RightMainPanelHTipIII";

    public static string langType => World.Current.Settings.GetText("En");

    /// <summary>
    /// The mark is the key's presence; the stored 0 carries nothing, as HasKey asks only whether
    /// the key exists.
    /// </summary>
    public static void SetKey(string key) => World.Current.Settings.Set(key, 0);

    public static bool HasKey(string key) => World.Current.Settings.Has(key);
}
