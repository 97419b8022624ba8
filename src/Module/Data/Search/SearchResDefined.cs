using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Turns keywords into results: from the result table, or from the parts of one content item.</summary>
public sealed partial class SearchResDefined : ListDefined<SearchResDefinition>
{
    public const string searchTable = "srch_res";

    private const int MostKeywords = 20;

    protected override string ParsedName => searchTable;

    protected override bool FollowsLanguage => true;

    public static SearchResDefined GetInstance(bool isInit) =>
        isInit ? Loaded<SearchResDefined>() : World.Current.Single<SearchResDefined>();

    public List<SearchResDefinition> GetSearchResultList(string keyword, SearchType scope) => Find([keyword], scope);

    /// <summary>Only the first 20 keywords count.</summary>
    public List<SearchResDefinition> GetSearchResultList(List<string> keywords, SearchType scope)
    {
        Log.Info($"关键词数量：{keywords.Count}");
        return Find([.. keywords.Take(MostKeywords)], scope);
    }

    /// <summary>The parts of a content item whose names hold the keyword.</summary>
    public List<SearchResDefinition> GetSearchResultListByNounNo(string appid, string keyword, SearchType scope, bool isOnlyHaveCurrent)
    {
        if (KeltoAnimNounDefined.GetInstance().GetAnimNoun(appid) is not { } noun || !SearchScopes.TypesOf(scope).Contains("model_single"))
        {
            return [];
        }

        var parts = PartNames(noun.submodelList)
            .Select(name => PublicTools.GetModelNameWithNoPrefixInScene(name, noun.camParentRot)).ToHashSet();
        string module = isOnlyHaveCurrent ? "当前视图" : noun.secondLoad.Contains("NvXing", StringComparison.Ordinal) ? "女性结构" : "男性结构";
        return ContentRows.Read(
            row => new SearchResDefinition
            {
                ResName = row.Text(1),
                AppId = noun.nounNo,
                AppName = noun.nounName,
                ResNo = row.Text(0),
                Classify = SystemName(row.Text(2)),
                ResType = "model_single",
                MoudleName = module,
                SearchType = "结构",
            },
            "select sm_name, sm_ch_name, right_menu_name from kevr_submodel where instr(lower(sm_ch_name || char(10) || sm_en_name), lower(?)) > 0 order by rowid",
            keyword).Where(result => parts.Contains(result.ResNo)).Select(result => result.Sorted()).ToList();
    }

    public List<string> GetAssociativeWordListByNounNo(string appid, string keyword, SearchType scope, bool isOnlyHaveCurrent) =>
        [.. GetSearchResultListByNounNo(appid, keyword, scope, isOnlyHaveCurrent).Select(result => result.ResName)];

    public List<string> GetFalcooAssociativeWordList(string keyword, SearchType scope) =>
        [.. GetSearchResultList(keyword, scope).Select(result => result.ResName)];

    /// <summary>A part of the male body among the loaded results; none while they are not loaded.</summary>
    public SearchResDefinition? GetSearchResult(string modelName) =>
        list.Find(result => result.ResNo == modelName && result.MoudleName == "男性结构");

    /// <summary>The part names of a content item; none for a text that is no JSON object.</summary>
    internal static List<string> PartNames(string submodelList) =>
        Json.Read(submodelList) is JsonObject parts ? [.. parts.Select(part => part.Key)] : [];

    private static List<SearchResDefinition> Find(List<string> keywords, SearchType scope)
    {
        List<string> types = SearchScopes.TypesOf(scope);
        if (keywords.Count == 0 || types.Count == 0)
        {
            return [];
        }

        string names = string.Join(" or ", keywords.Select(_ => "instr(lower(res_name), lower(?)) > 0")); // "like" would read a typed "%" as anything

        // What is exactly so called comes first, and so does each of two sides.
        string ranks = string.Concat(keywords.Select((_, rank) => $"when ? in (lower(res_name), ltrim(lower(res_name), '左右')) then {rank} "));
        string statement = $"select * from {searchTable} where ({names}) and res_type in ({SqlStatement.Places(types.Count)})"
            + $" order by case {ranks}else {keywords.Count} end, rowid";
        kelto_log.kelto_write_log("ExecuteQuery----" + statement);
        return
        [
            .. ContentRows.Read<SearchResDefinition>(statement, [.. keywords, .. types, .. keywords.Select(keyword => keyword.ToLowerInvariant())])
                .Select(result => result.Sorted()),
        ];
    }

    private static string SystemName(string menuName) =>
        $"{menuName}系统".Replace("骨连结系统", "骨连结").Replace("动脉系统", "心血管系统").Replace("静脉系统", "心血管系统");
}
