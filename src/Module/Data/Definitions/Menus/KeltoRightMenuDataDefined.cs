/*
 * Serves menu layer rows from the list that the ListDefined base loads, each query being a linear
 * scan in table order.
 */
using System.Globalization;

namespace Kelto.Module;

/// <summary>The layers of all layer menus.</summary>
public sealed class KeltoRightMenuDataDefined : ListDefined<KeltoRightMenuDataDefinition>
{
    protected override string ParsedName => "kevr_RightMenuData";

    protected override bool FollowsLanguage => true;

    public static KeltoRightMenuDataDefined GetInstance() => Loaded<KeltoRightMenuDataDefined>();

    /// <summary>
    /// Layer numbers are compared as invariant text, so "1" matches layer 1 but "01" does not.
    /// </summary>
    public List<KeltoRightMenuDataDefinition> GetMenuDatasByRmIdAndLayerNos(int rmId, ICollection<string> layerNoList) =>
        list.FindAll(row => row.RmId == rmId && layerNoList.Contains(row.LayerNo.ToString(CultureInfo.InvariantCulture)));

    public List<KeltoRightMenuDataDefinition> GetRightMenuListByRmid(int rmId) => list.FindAll(row => row.RmId == rmId);

    public List<KeltoRightMenuDataDefinition> GetTemplateListByRmIdAndLayer(int rmId, int layerNo) =>
        list.FindAll(row => row.RmId == rmId && row.LayerNo == layerNo);

    /// <summary>
    /// Hands out the loaded list itself, which the next load clears and refills.
    /// </summary>
    public List<KeltoRightMenuDataDefinition> GetAllRightMenuList() => list;
}
