/*
 * Loads the acupoints for the current noun and opens or closes their panel in the older view.
 * ShowPanel reads the list before it shows the module and registers HidePanel as the way back;
 * HidePanel takes that registration off again.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fills the list of acupoints in the older view.</summary>
public sealed class ACUQiuMenuListController
{
    public static ACUQiuMenuListController Instance => World.Current.Single<ACUQiuMenuListController>();

    public List<ACUQiuMenuListDefined.acu_submodel> submodelList { get; private set; } = [];

    public acu_group? group { get; private set; }

    public void GetSubModelList()
    {
        string content = PublicData.instance.kevrNoun?.nounNo ?? "";
        group = ACUQiuMenuListDefined.Instance.GetGroupName(content);
        // A number containing "AA0100" is looked up as a meridian, any other as a group. Only for
        // a group are the spheres switched on here, through PEWACtrl.
        submodelList = content.Contains("AA0100")
            ? ACUQiuMenuListDefined.Instance.GetAcuSubmodelByJL(content)
            : ACUQiuMenuListDefined.Instance.GetAcuSubmodelBygroup_no(content);
        if (!content.Contains("AA0100"))
        {
            PEWACtrl.instance?.ShowAcuList(submodelList.Select(point => point.qiu));
        }
    }

    public void ShowPanel()
    {
        SystemManager.SetSingleHomeBackEvent(HidePanel, true);
        GetSubModelList();
        UIManager.ShowModule<ACUQiuMenuListPanel>(false);
        PEWACtrl.instance?.ClearCurrentQiuModel();
    }

    public void HidePanel()
    {
        SystemManager.SetSingleHomeBackEvent(HidePanel, false);
        UIManager.HideModule<ACUQiuMenuListPanel>();
    }
}
