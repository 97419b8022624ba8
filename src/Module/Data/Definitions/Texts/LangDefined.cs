using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Gives texts of the code another wording where the configuration has one.</summary>
public static class LangDefined
{
    private sealed class State
    {
        public TextTable Table { get; } = new();
    }

    private static TextTable Table => World.Current.Single<State>().Table;

    public static void Initialize(string xml) => Table.Read(xml, "lang");

    public static void Clear() => Table.Clear();

    /// <summary>The text itself when nobody changed it.</summary>
    public static string GetText(string? key)
    {
        if (string.IsNullOrEmpty(key))
        {
            return "";
        }

        string hot = LangHotDefined.GetInstance().GetText(key);
        string text = hot.Length > 0 || Table.IsEmpty ? hot : Table.Find(key);
        return text.Length > 0 ? text : key;
    }
}

/// <summary>Wordings that a downloaded configuration archive brings without a new program.</summary>
public sealed class LangHotDefined
{
    public const string langHot = "langHot";

    private readonly TextTable table = new();

    public static LangHotDefined GetInstance()
    {
        LangHotDefined defined = World.Current.Single<LangHotDefined>();
        if (!DefinedManager.IsParsed(langHot, ".xml"))
        {
            defined.Initialize(DefinedManager.GetText(langHot, ".xml"));
        }

        return defined;
    }

    public void Initialize(string xml) => table.Read(xml, langHot);

    public void Clear() => table.Clear();

    public string GetText(string? key) => string.IsNullOrEmpty(key) || table.IsEmpty ? "" : table.Find(key);
}
