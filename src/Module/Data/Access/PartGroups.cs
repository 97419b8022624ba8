namespace Kelto.Module;

/// <summary>Muscles and bones that the body holds in pieces.</summary>
internal static class PartGroups
{
    private static readonly string[][] groups =
    [
        ["GongErTouJiChangTou_R", "GongErTouJiDuanTou_R", "GongErTouJiJiJian_R"],
        ["GongErTouJiChangTou_L", "GongErTouJiDuanTou_L", "GongErTouJiJiJian_L"],
        ["GongSanTouJiChangTou_R", "GongSanTouJiNeiCeTou_R", "GongSanTouJiJian_R", "GongSanTouJiWaiCeTou_R"],
        ["GongSanTouJiChangTou_L", "GongSanTouJiJian_L", "GongSanTouJiNeiCeTou_L", "GongSanTouJiWaiCeTou_L"],
        ["KuanGu_QiaGu_R", "KuanGu_ChiGu_R", "KuanGu_ZuoGu_R"],
        ["KuanGu_QiaGu_L", "KuanGu_ChiGu_L", "KuanGu_ZuoGu_L"],
        ["MaoZhuangJianMo", "EJi", "ZhenJi_R", "ZhenJi_L"],
        ["SanJiaoJi_R_01", "SanJiaoJi_R_02", "SanJiaoJi_R_03"],
        ["SanJiaoJi_L_01", "SanJiaoJi_L_02", "SanJiaoJi_L_03"],
        ["XieFangJi_R_01", "XieFangJi_R_02", "XieFangJi_R_03"],
        ["XieFangJi_L_01", "XieFangJi_L_02", "XieFangJi_L_03"],
        ["XiongDaJi_R_01", "XiongDaJi_R_02", "XiongDaJi_R_03"],
        ["XiongDaJi_L_01", "XiongDaJi_L_02", "XiongDaJi_L_03"],
        ["TunDaJi_L_02", "TunDaJi_L_01"],
        ["TunDaJi_R_02", "TunDaJi_R_01"],
        ["NX_TunDaJi_R_01", "NX_TunDaJi_R_02"],
        ["NX_TunDaJi_L_01", "NX_TunDaJi_L_02"],
    ];

    /// <summary>All names of the part's group; the name alone for a part without one.</summary>
    public static string[] With(string smName) => Array.Find(groups, group => group.Contains(smName)) ?? [smName];

    /// <summary>The same as one text, parted by commas; a text that already names several pieces is understood too.</summary>
    public static string TextWith(string smNames) =>
        Array.Find(groups, group => smNames.Split(',').All(group.Contains)) is { } found ? string.Join(',', found) : smNames;
}
