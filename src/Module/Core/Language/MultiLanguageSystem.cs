using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The numbered texts and the text styles of the current language.</summary>
public sealed class MultiLanguageSystem
{
    private const string styleCnConfigName = "STYLE_CN_CONFIG";
    private const string styleEnConfigName = "STYLE_EN_CONFIG";
    private Dictionary<int, TextData> _textDatas = [];
    private Dictionary<string, StyleData> _styleDatas = [];
    private Action? _onUpdate;

    public MultiLanguageSystem() => Load(Language.Language_CN);

    public static MultiLanguageSystem Instance => World.Current.Single<MultiLanguageSystem>();

    public Language CurrentLanguage { get; private set; }

    /// <summary>Switches by code: "en", "cht", "jp"; anything else is Chinese.</summary>
    public void SetLanguage(string code)
    {
        kelto_log.kelto_write_log("当前语言是---" + code);
        (Language language, UiPackage.Branch) = code switch
        {
            "en" => (Language.Language_EN, "en"),
            "cht" => (Language.Language_CHT, "ch"),
            "jp" => (Language.Language_JPN, "jp"),
            _ => (Language.Language_CN, "ch"),
        };
        SetLanguage(language);
    }

    /// <summary>Loads a language's tables and tells all who listen; broken tables leave everything as it was.</summary>
    public void SetLanguage(Language language)
    {
        if (Load(language))
        {
            Guard.Call(_onUpdate);
        }
    }

    /// <summary>Empty, with an error line, for an id without text.</summary>
    public string GetTxtContent(int id)
    {
        if (_textDatas.TryGetValue(id, out TextData text))
        {
            return text.Content;
        }

        Log.Error("不存在textContent id:" + id);
        return "";
    }

    public TextData GetTextData(int id)
    {
        if (!_textDatas.TryGetValue(id, out TextData text))
        {
            Log.Error("不存在text id:" + id);
        }

        return text;
    }

    public StyleData GetStyleData(string name)
    {
        if (!_styleDatas.TryGetValue(name, out StyleData style))
        {
            Log.Error("不存在Style name:" + name);
        }

        return style;
    }

    /// <summary>The name that the tables have for the language; many things have a Chinese one only.</summary>
    public string Choose(string chinese, string? english) =>
        CurrentLanguage == Language.Language_EN && !string.IsNullOrWhiteSpace(english) ? english : chinese;

    public void AddUpdateListener(Action listener) => _onUpdate += listener;

    public void RemoveUpdateListener(Action listener) => _onUpdate -= listener;

    /// <summary>The language as the server's addresses name it.</summary>
    public string GetApiLanguage() => CurrentLanguage switch
    {
        Language.Language_EN => "en_us",
        Language.Language_CHT => "zh_tc",
        Language.Language_JPN => "ja",
        _ => "zh_cn",
    };

    /// <summary>The language that the device would choose.</summary>
    public static Language GetDefaultLanguage() =>
        Machine.Language == "zh" ? Language.Language_CN : Language.Language_EN;

    private static FileStream Open(string name) =>
        File.OpenRead(World.Current.Folders.InPackage(Path.Combine("LanguageConfig", name)));

    private bool Load(Language language)
    {
        try
        {
            string styles = language == Language.Language_EN ? styleEnConfigName : styleCnConfigName;
            using FileStream styleFile = Open(styles);
            Dictionary<string, StyleData> newStyles = LanguageTables.ReadStyles(styleFile);
            using FileStream textFile = Open(language.ToString());
            Dictionary<int, TextData> newTexts = LanguageTables.ReadTexts(textFile);
            (_styleDatas, _textDatas, CurrentLanguage) = (newStyles, newTexts, language);
            return true;
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or ArgumentException
            or UnauthorizedAccessException or FormatException)
        {
            Log.Error($"error ReadLanguageConfig : {language}: {failure.Message}");
            return false;
        }
    }
}
