/*
 * Shows or ends the inner course of the meridian in SelectJl: the parts it names appear while the
 * skin, and the organs if the view shows them, turn translucent. ShowNeiBuXunXing keeps the
 * outcome in NeiBuXunxingDisplaying, which the line code reads to end a course before the choice
 * changes. TransNeiBuXunXing does the like for inner lines but leaves that flag alone. Both return
 * at once in anatomy mode or without a chosen meridian.
 */
namespace Kelto.Module;

/// <summary>The way of the chosen meridian inside the body, seen through clear skin.</summary>
public partial class ACULineManager
{
    /// <summary>The parts of the skin.</summary>
    public static IReadOnlyList<string> skinList { get; } =
    [
        "PF_TouBu_R", "PF_TouBu_R_Hou", "PF_TouBu_L", "PF_TouBu_L_Hou", "PF_XiangBu_R", "PF_XiangBu_L", "PF_JingBu_R", "PF_JingBu_L",
        "PF_XiongBu_R", "PF_XiongBu_L", "PF_JianBu_R", "PF_JianBu_L", "PF_ZhouBu_R", "PF_ZhouBu_L", "PF_XiaoBiBu_R", "PF_XiaoBiBu_L",
        "PF_ShouBu_R", "PF_ShouBu_L", "PF_FuBu_R", "PF_FuBu_L", "PF_TuiBu_R", "PF_TuiBu_L", "PF_XiBu_R", "PF_XiBu_L", "PF_XiaoTuiBu_R",
        "PF_XiaoTuiBu_L", "PF_ZuBu_R", "PF_ZuBu_L", "PF_BeiBu_R", "PF_BeiBu_L", "PF_Eyes_L", "PF_Eyes_R", "PF_PEWA_ZheDang",
    ];

    /// <summary>
    /// Read afresh from SelectJl at each use, so a course has to end before SelectJl changes, or
    /// the parts of another meridian would be hidden.
    /// </summary>
    private string[] InnerParts => KeltoAcuJlBuweiDefinition.PartNamesOf(SelectJl?.Neibuxunxun ?? "");

    public void ShowNeiBuXunXing(bool visible)
    {
        if (Core.AnatomyFlag || SelectJl is null)
        {
            return;
        }

        if (Core.IsShowOrgan)
        {
            SetOrganListTrans(visible);
        }

        ModelView.SetModelsVisible(InnerParts, visible);
        ModelView.SetModelsTrans(skinList, visible);
        // Comes after the parts were switched on, since a part that is also in the list of hidden
        // covers would otherwise reappear.
        if (visible && YinCangZheDangDisplaying)
        {
            ModelView.SetModelsVisible(_hasPifuYincangModelList, false);
        }

        NeiBuXunxingDisplaying = visible;
    }

    /// <summary>The same for lines that lie inside. The parts of the course stay when it ends.</summary>
    public void TransNeiBuXunXing(bool translucent)
    {
        if (Core.AnatomyFlag || SelectJl is null)
        {
            return;
        }

        if (translucent)
        {
            ModelView.SetModelsVisible(InnerParts, true);
        }

        ModelView.SetModelsTrans(InnerParts, translucent);
        ModelView.SetModelsTrans(skinList, translucent);
    }

    public void SetOrganListTrans(bool translucent) => ModelView.SetModelsTrans(Core.OrganList, translucent);
}
