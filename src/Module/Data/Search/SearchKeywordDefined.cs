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

    /// <summary>An acupoint's, as <see cref="SearchKeywordDefined.PlainCode"/> writes them.</summary>
    internal string[] Codes => field ??= ResType == "acu_single" && KeywordList.Split(',') is var words && words.Any(EndsWithDigit)
        ? [.. words.Where(EndsWithDigit).Select(SearchKeywordDefined.PlainCode)] : [];

    /// <summary>Whether one of its names is just that, as "L4" in "Fourth lumbar vertebra (L4)".</summary>
    internal bool IsCalled(string typed) => KeywordList.Split(',', '(', ')').Contains(typed, StringComparer.OrdinalIgnoreCase);

    private static bool EndsWithDigit(string word) => word is [.., >= '0' and <= '9'];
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

    private static readonly string[] left = ["左侧", "左边", "左", "left "];
    private static readonly string[] right = ["右侧", "右边", "右", "right "];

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

    /// <summary>Names of meridians in the codes of older books.</summary>
    private static readonly Dictionary<string, string> olderMeridians = new()
    {
        ["RN"] = "CV", ["REN"] = "CV", ["DU"] = "GV", ["SJ"] = "TE", ["TB"] = "TE", ["TH"] = "TE", ["UB"] = "BL", ["P"] = "PC", ["K"] = "KI", ["KD"] = "KI",
        ["KID"] = "KI", ["H"] = "HT", ["LV"] = "LR", ["LIV"] = "LR",
    };

    /// <summary>An acupoint's code as everybody may type it: "LU7", "lu 7", "Lu-7"; "Du 20" is GV20.</summary>
    public static string PlainCode(string typed)
    {
        string code = typed.Replace(" ", "").Replace("-", "").ToUpperInvariant();
        string meridian = code.TrimEnd([.. "0123456789"]);
        return olderMeridians.TryGetValue(meridian, out string? today) ? today + code[meridian.Length..] : code;
    }

    /// <summary>
    /// What a typed text is searched by: itself and what is called so besides, as "L4" is a vertebra between two discs; when nothing has that
    /// name, all that is known by it.
    /// </summary>
    public List<string> WordsFor(string typed, SearchType scope) => SearchResDefined.GetInstance(false).GetSearchResultList(typed, scope).Count > 0
        ? [typed, .. InScope(scope).Where(row => row.IsCalled(typed)).Select(row => row.ResName).OrderBy(name => name.Length)]
        : [.. LocalWords(typed, scope), typed];

    /// <summary>Of parts that lie on both sides, as "NSJ_L_05,NSJ_R_05", those of the side that was typed.</summary>
    public static string OnSide(string parts, string typed) =>
        OtherSide(typed) is { } other && parts.Split(',').Where(part => !$"{part}_".Contains(other.InParts, StringComparison.Ordinal)).ToArray() is { Length: > 0 } meant
            ? string.Join(',', meant)
            : parts;

    /// <summary>
    /// Names that begin with the keyword, then those that hold it, then those known by it, as by an English name; short ones first. The
    /// code of an acupoint leads to that point alone.
    /// </summary>
    public List<string> LocalWords(string keyword, SearchType scope)
    {
        SearchKeywordDefinition[] candidates = InScope(scope);
        if (PlainCode(keyword) is [.., >= '0' and <= '9'] code
            && Array.FindAll(candidates, row => row.Codes.Contains(code)) is { Length: > 0 } points)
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
            SearchKeywordDefinition[] known = Array.FindAll(candidates, row =>
                row.KeywordCqlszx.StartsWith(keyword, StringComparison.OrdinalIgnoreCase) || row.KeywordList.Contains(keyword, StringComparison.OrdinalIgnoreCase));
            SearchKeywordDefinition[] begun = Array.FindAll(known, row => // "ACL" is no supraclavicular nerve, "C7" no PC7
                row.KeywordCqlszx.StartsWith(keyword, StringComparison.OrdinalIgnoreCase) || BeginsWord(row.KeywordList, keyword));
            hits.AddRange(begun.Length > 0 ? begun : known);
        }

        if (hits.Count == 0 && Bare(keyword) is { Length: > 0 } bare && bare != keyword)
        {
            List<string> words = LocalWords(bare, scope);
            return OtherSide(keyword) is { } other
                ? [.. words.Where(word => !word.StartsWith(other.InNames)).OrderByDescending(word => word.StartsWith('左') || word.StartsWith('右'))]
                : words;
        }

        bool isChinese = keyword.Any(letter => letter >= '\u2E80'); // digits have no sound: "LU7" would be all that begins like 颅
        if (hits.Count == 0 && isChinese && PinYinConverterHelp.GetUsualPingYin(keyword) is { Length: > 0 } pinyin)
        {
            hits.AddRange(candidates.Where(row => row.KeywordPinyin.Contains(pinyin, StringComparison.OrdinalIgnoreCase)));
            return [.. hits.Select(row => row.ResName).Distinct()];
        }

        return [.. hits.OrderBy(row => row.ResName.Length).Select(row => row.ResName).Distinct()];
    }

    /// <summary>Without what people add to a name: the side, else blanks, as in "zu san li", and the word for a point.</summary>
    private static string Bare(string keyword) =>
        ((SideIn(keyword, left) ?? SideIn(keyword, right)) is { } side ? keyword[side.Length..] : keyword.Replace(" ", "")).TrimEnd('穴');

    /// <summary>As names begin and parts are marked on the side that wasn't typed.</summary>
    private static (char InNames, string InParts)? OtherSide(string typed) =>
        SideIn(typed, left) is not null ? ('右', "_R_") : SideIn(typed, right) is not null ? ('左', "_L_") : null;

    private static string? SideIn(string typed, string[] words) => Array.Find(words, word => typed.StartsWith(word, StringComparison.OrdinalIgnoreCase));

    private SearchKeywordDefinition[] InScope(SearchType scope)
    {
        List<string> types = GetSearchType(scope);
        return [.. list.Where(row => types.Contains(row.ResType))];
    }

    private static bool BeginsWord(string words, string keyword)
    {
        int at = words.IndexOf(keyword, StringComparison.OrdinalIgnoreCase);
        while (at > 0 && char.IsAsciiLetterOrDigit(words[at - 1]))
        {
            at = words.IndexOf(keyword, at + 1, StringComparison.OrdinalIgnoreCase);
        }

        return at >= 0;
    }
}
