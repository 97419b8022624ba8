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

    /// <summary>An acupoint's code as everybody may type it: "LU7", "lu 7", "Lu-7".</summary>
    public static string PlainCode(string typed) => typed.Replace(" ", "").Replace("-", "").ToUpperInvariant();

    /// <summary>
    /// Names that begin with the keyword, then those that hold it, then those known by it, as by an English name; short ones first. The
    /// code of an acupoint leads to that point alone.
    /// </summary>
    public List<string> LocalWords(string keyword, SearchType scope)
    {
        List<string> types = GetSearchType(scope);
        SearchKeywordDefinition[] candidates = [.. list.Where(row => types.Contains(row.ResType))];
        if (PlainCode(keyword) is [.., >= '0' and <= '9'] code
            && Array.FindAll(candidates, row => row.KeywordList.Split(',').Any(other => PlainCode(other) == code)) is { Length: > 0 } points)
        {
            return [.. points.Select(row => row.ResName).Distinct()];
        }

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

        if (hits.Count == 0 && keyword is ['左' or '右', _, ..])
        {
            return LocalWords(keyword[1..], scope); // one side stands for both
        }

        bool isChinese = keyword.Any(letter => letter >= '\u2E80'); // digits have no sound: "LU7" would be all that begins like 颅
        if (hits.Count == 0 && isChinese && PinYinConverterHelp.GetUsualPingYin(keyword) is { Length: > 0 } pinyin)
        {
            hits.AddRange(candidates.Where(row => row.KeywordPinyin.Contains(pinyin, StringComparison.OrdinalIgnoreCase)));
            return [.. hits.Select(row => row.ResName).Distinct()];
        }

        return [.. hits.OrderBy(row => row.ResName.Length).Select(row => row.ResName).Distinct()];
    }
}
