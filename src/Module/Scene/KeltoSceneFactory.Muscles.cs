/*
 * Widens the name of one piece to the comma-joined names of its whole group, by a case-sensitive
 * substring search through a fixed table. A name found in no row comes back unchanged, so the
 * result is never null.
 */
namespace Kelto.Module;

/// <summary>Muscles that the body holds in pieces.</summary>
public static partial class KeltoSceneFactory
{
    /// <summary>
    /// The first row containing the name wins, so order matters: "TunDaJi_L_01" also occurs inside
    /// "NX_TunDaJi_L_01" and gets its own pair only because the plain rows stand above the NX_
    /// rows.
    /// </summary>
    private static readonly string[] muscleGroups =
    [
        "GongErTouJiChangTou_R,GongErTouJiDuanTou_R,GongErTouJiJiJian_R",
        "GongErTouJiChangTou_L,GongErTouJiDuanTou_L,GongErTouJiJiJian_L",
        "GongSanTouJiChangTou_R,GongSanTouJiNeiCeTou_R,GongSanTouJiJian_R,GongSanTouJiWaiCeTou_R",
        "GongSanTouJiChangTou_L,GongSanTouJiJian_L,GongSanTouJiNeiCeTou_L,GongSanTouJiWaiCeTou_L",
        "KuanGu_QiaGu_R,KuanGu_ChiGu_R,KuanGu_ZuoGu_R",
        "KuanGu_QiaGu_L,KuanGu_ChiGu_L,KuanGu_ZuoGu_L",
        "MaoZhuangJianMo,EJi,ZhenJi_R,ZhenJi_L",
        "SanJiaoJi_R_01,SanJiaoJi_R_02,SanJiaoJi_R_03",
        "SanJiaoJi_L_01,SanJiaoJi_L_02,SanJiaoJi_L_03",
        "XieFangJi_R_01,XieFangJi_R_02,XieFangJi_R_03",
        "XieFangJi_L_01,XieFangJi_L_02,XieFangJi_L_03",
        "XiongDaJi_R_01,XiongDaJi_R_02,XiongDaJi_R_03",
        "XiongDaJi_L_01,XiongDaJi_L_02,XiongDaJi_L_03",
        "TunDaJi_L_02,TunDaJi_L_01",
        "TunDaJi_R_02,TunDaJi_R_01",
        "NX_TunDaJi_R_01,NX_TunDaJi_R_02",
        "NX_TunDaJi_L_01,NX_TunDaJi_L_02",
    ];

    /// <summary>All pieces of the muscle that a name belongs to.</summary>
    internal static string getMuscle(string name) =>
        Array.Find(muscleGroups, group => group.Contains(name, StringComparison.Ordinal)) ?? name;
}
