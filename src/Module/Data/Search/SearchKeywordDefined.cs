using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>A resource's name and the other ways to type it.</summary>
public sealed class SearchKeywordDefinition
{
    [Column("res_name")]
    public string ResName { get; set; } = "";

    [Column("res_type")]
    public string ResType { get; set; } = "";

    [Column("keyword_list")]
    public string KeywordList { get; set; } = "";

    [Column("keyword_pinyin")]
    public string KeywordPinyin { get; set; } = "";

    /// <summary>The first letters of the pinyin.</summary>
    [Column("keyword_cqlszx")]
    public string KeywordCqlszx { get; set; } = "";
}

/// <summary>Words that a search proposes while the user types, and what the server makes of them.</summary>
/// <param name="Words">The proposals.</param>
/// <param name="Status">1 when the server proposes other words for one that found nothing; -1 when it wasn't asked.</param>
public sealed record SearchWords(List<string> Words, int Status);

/// <summary>Turns the beginning of a word into words that can be searched.</summary>
public sealed partial class SearchKeywordDefined : ListDefined<SearchKeywordDefinition>
{
    public const string searchTable = "srch_keyword";

    /// <summary>A wider way to match is tried only while fewer were found.</summary>
    public const int keymenucount = 50;

    protected override string ParsedName => searchTable;

    protected override bool FollowsLanguage => true;

    public static SearchKeywordDefined GetInstance() => Loaded<SearchKeywordDefined>();

    public List<string> GetSearchType(SearchType scope) => SearchScopes.TypesOf(scope);

    /// <summary>Words from the content tables; only when there is none, the server is asked.</summary>
    public async Task<SearchWords> GetAssociativeWordList(string keyword, SearchType scope)
    {
        List<string> words = LocalWords(keyword, scope);
        return words.Count > 0 ? new SearchWords(words, -1) : await HttpGetKeyList(keyword, scope.ToString());
    }

    /// <summary>Names that begin with the keyword, then those that hold it, then those known by it, as by an English name; short ones first.</summary>
    public List<string> LocalWords(string keyword, SearchType scope)
    {
        List<string> types = GetSearchType(scope);
        SearchKeywordDefinition[] candidates = [.. list.Where(row => types.Contains(row.ResType))];
        List<SearchKeywordDefinition> hits = [.. candidates.Where(row => row.ResName.StartsWith(keyword, StringComparison.OrdinalIgnoreCase))];
        if (hits.Count < keymenucount)
        {
            hits.AddRange(candidates.Where(row =>
                row.ResName.Contains(keyword, StringComparison.OrdinalIgnoreCase) || row.KeywordPinyin.StartsWith(keyword, StringComparison.OrdinalIgnoreCase)));
        }

        if (hits.Count < keymenucount)
        {
            hits.AddRange(candidates.Where(row =>
                row.KeywordCqlszx.StartsWith(keyword, StringComparison.OrdinalIgnoreCase) || row.KeywordList.Contains(keyword, StringComparison.OrdinalIgnoreCase)));
        }

        if (hits.Count == 0 && PinYinConverterHelp.GetUsualPingYin(keyword) is { Length: > 0 } pinyin)
        {
            hits.AddRange(candidates.Where(row => row.KeywordPinyin.Contains(pinyin, StringComparison.OrdinalIgnoreCase)));
            return [.. hits.Select(row => row.ResName).Distinct()];
        }

        return [.. hits.OrderBy(row => row.ResName.Length).Select(row => row.ResName).Distinct()];
    }
}
