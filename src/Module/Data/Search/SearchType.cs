namespace Kelto.Module;

/// <summary>Where the user searches.</summary>
public enum SearchType
{
    All = 0,
    Model = 1,
    Acu = 2,
}

/// <summary>The kinds of resources that each place of search covers.</summary>
internal static class SearchScopes
{
    private static readonly string[] model =
    [
        "model_single", "model", "DetailSystem", "sign", "medical", "medical_part", "XT", "BZ", "JG", "animation", "xtjp_sjcd",
        "xtjp_yljj", "pathology_video",
    ];

    private static readonly string[] acu = ["dingwei_video", "jinzhen_video", "gdfc_video", "gdbz_video", "acu_single", "acu"];

    public static List<string> TypesOf(SearchType scope) => scope switch
    {
        SearchType.All => [.. model, .. acu[..4], "sign_new", "sign_ssp", .. acu[4..]],
        SearchType.Model => [.. model, "sign_new", "sign_ssp"],
        SearchType.Acu => [.. acu],
        _ => [],
    };
}
