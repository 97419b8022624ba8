using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Picks one of the server's language codes: the saved one, else that of the device.
/// In the program texts follow <see cref="MultiLanguageSystem"/>.
/// </summary>
public static class LangManager
{
    private sealed class State
    {
        public string SystemLang { get; set; } = LangType.cn;
    }

    public static string systemLang => World.Current.Single<State>().SystemLang;

    /// <summary>A code that is not on the list gives way to the main one.</summary>
    public static void Initialize(string mainLang, IReadOnlyList<string>? langList)
    {
        string picked = PrefsManager.langType is { Length: > 0 } saved ? saved : OfDevice(mainLang);
        World.Current.Single<State>().SystemLang = HasInLangList(picked, langList) ? picked : mainLang;
    }

    public static bool HasInLangList(string code, IReadOnlyList<string>? list) => list?.Contains(code) ?? false;

    private static string OfDevice(string mainLang) => Machine.Language switch
    {
        "zh" => mainLang == LangType.tc ? LangType.tc : LangType.cn,
        "ja" => LangType.jp,
        "en" or "ko" or "th" or "vi" => Machine.Language,
        _ => mainLang,
    };
}
