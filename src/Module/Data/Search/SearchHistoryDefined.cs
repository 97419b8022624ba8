using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the user searched for, newest first, one list for each place of search.</summary>
public sealed class SearchHistoryDefined
{
    private const int Shown = 8;

    public string historyPrefsKey { get; } = "HistoryList";

    private static Settings Saved => World.Current.Settings;

    public static SearchHistoryDefined GetInstance() => World.Current.Single<SearchHistoryDefined>();

    public string ReturnHistoryKey(SearchType scope) => scope switch
    {
        SearchType.All => historyPrefsKey,
        SearchType.Model or SearchType.Acu => scope + historyPrefsKey,
        _ => "",
    };

    public void InsertHistory(string keyword, SearchType scope)
    {
        List<string> keywords = Read(scope);
        keywords.Remove(keyword);
        keywords.Insert(0, keyword);
        Saved.Set(ReturnHistoryKey(scope), JsonSerializer.Serialize(keywords));
    }

    public List<string> GetHistoryList(SearchType scope) => [.. Read(scope).Take(Shown)];

    public void RemoveAllHistory(SearchType scope) => Saved.Delete(ReturnHistoryKey(scope));

    /// <summary>Stored as a JSON list, since a keyword may hold a comma; older programs parted keywords by commas.</summary>
    private List<string> Read(SearchType scope)
    {
        string text = Saved.GetText(ReturnHistoryKey(scope));
        try
        {
            return text.StartsWith('[') ? JsonSerializer.Deserialize<List<string>>(text) ?? [] : Parted(text);
        }
        catch (JsonException)
        {
            return Parted(text);
        }
    }

    private static List<string> Parted(string text) => text.Length == 0 ? [] : [.. text.Split(',')];
}
