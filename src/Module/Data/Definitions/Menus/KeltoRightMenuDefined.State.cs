/*
 * Works out which layer menus a model starts with, from the states of its parts. Part names are
 * looked up in kevr_submodel, and the resulting menu and layer pairs are folded into the delimited
 * texts that Build later splits. The menu ids, layer groups and start layers must stay in the same
 * order, as they are matched by position.
 */
namespace Kelto.Module;

public sealed partial class KeltoRightMenuDefined
{
    /// <summary>Whole muscles and bones that only cutting uses; their pieces stand in the menus.</summary>
    public static IReadOnlyList<string> NeedRemoveList { get; } =
    [
        "KuanGu_L", "KuanGu_R", "GongSanTouJi_L", "GongSanTouJi_R", "GongErTouJi_L", "GongErTouJi_R", "SanJiaoJi_L",
        "SanJiaoJi_R", "TunDaJi_L", "TunDaJi_R", "XieFangJi_L", "XieFangJi_R", "XiongDaJi_L", "XiongDaJi_R",
    ];

    /// <summary>
    /// A row with nothing but the menu texts that fit the shown parts; none without parts. A state of 0 is hidden.
    /// </summary>
    public kevr_noun? GetInitRightMenuState(string? camParentRot, IReadOnlyDictionary<string, int>? currentModelData)
    {
        if (currentModelData is null || currentModelData.Count == 0)
        {
            return null;
        }

        // NeedRemoveList is checked against the raw key, before the name is converted for the
        // lookup.
        List<string> TableNames(Func<int, bool> isMeant) =>
        [
            .. currentModelData.Where(part => isMeant(part.Value) && !NeedRemoveList.Contains(part.Key))
                .Select(part => PublicTools.GetModelNameWithNoPrefixInScene(part.Key, camParentRot)),
        ];

        List<string> shown = TableNames(state => state != 0);
        // Hidden parts count here but not in layer_list. If menu 3 has a shown part in layer 2 and
        // a hidden one in layer 3, the texts are "3", "(2,3)" and "2". Without matches the result
        // is "#", which still splits into two empty texts.
        string[] menus = Calculate_rmList_rmLayerListList(TableNames(_ => true)).Split('#');
        return new kevr_noun
        {
            rm_list = menus[0],
            rm_layerlist_list = menus[1],
            layer_list = Calculate_layerList(shown, menus[0]),
            rm_repeat = Calculate_Rm_repeat(shown),
        };
    }

    /// <summary>Menu ids, "#", and each menu's layers, such as "3,7#(1,2,3):(1)".</summary>
    public string Calculate_rmList_rmLayerListList(IReadOnlyCollection<string> models)
    {
        // Sorting by id fixes the order that both halves of the text share.
        var menus = LayersOf(models, "and right_menu_name != ''")
            .GroupBy(place => place.Menu, place => place.Layer)
            .OrderBy(menu => menu.Key)
            .ToArray();
        return string.Join(",", menus.Select(menu => menu.Key)) + "#"
            + string.Join(":", menus.Select(menu => $"({string.Join(",", menu.Distinct().Order())})"));
    }

    /// <summary>For each menu the deepest layer with one of the parts; 0 without any.</summary>
    public string Calculate_layerList(IReadOnlyCollection<string> models, string rmListStr)
    {
        var deepest = LayersOf(models, "")
            .GroupBy(place => place.Menu, place => place.Layer)
            .ToDictionary(menu => menu.Key, menu => menu.Max());
        // Follows the order of rmListStr, not that of the query. The length check is needed
        // because splitting an empty text gives one empty entry, which would become a menu.
        return rmListStr.Length == 0 ? "" : string.Join(",", rmListStr.Split(',').Select(id => deepest.GetValueOrDefault(id.ToInt32())));
    }

    /// <summary>
    /// Names the given parts that repeat_submodel also lists, in the order given.
    /// </summary>
    public string Calculate_Rm_repeat(IReadOnlyCollection<string> models)
    {
        var repeated = ContentRows.Read(row => row.Text(0), "select sm_name from repeat_submodel").ToHashSet();
        return string.Join(",", models.Where(repeated.Contains));
    }

    /// <summary>
    /// The names are bound as values, but the condition goes into the SQL as it is, so pass
    /// constant text.
    /// </summary>
    private static List<(int Menu, int Layer)> LayersOf(IReadOnlyCollection<string> models, string condition) =>
        ContentRows.Read(
            row => (row.Int(0), row.Int(1)),
            $"""
            select rm_id, layer from kevr_submodel
            where sm_name in ({SqlStatement.Places(models.Count)}) and rm_id != '' and layer != '' {condition}
            """,
            [.. models]);
}
