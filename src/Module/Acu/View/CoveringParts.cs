namespace Kelto.Module;

/// <summary>Parts that cover acupoints whatever the meridian.</summary>
internal static class CoveringParts
{
    /// <summary>Ligaments, capsules, fasciae and tendon sheaths of the leg, of both sides.</summary>
    public static string[] Joints { get; } =
    [
        .. new[]
        {
            "ZuBeiJinMo", "ZuDiJinMo_NeiCeBu", "ZuDiJinMo_WaiCeBu", "ZuZhiJinMo", "ZuDiJianMo", "ZhiGuQianHengRenDai", "ShouJiGuan",
            "KuoJinMo", "GuoJinMo", "XiaoTuiJinMo", "JingFeiGuJianRenDai", "JingFeiHengRenDai", "JingFeiHouRenDai", "JingFeiQianRenDai",
            "HaFoSenXian", "KuanGuanJie_ZhiFang", "LunZaDai", "YueZhuangMian", "BiKongNeiJiJianXiaNang", "BiKongNeiJiZuoGuNang",
            "DaZhuanZiPiXiaNang", "GuErTouJiShangNang", "GuGuTouRenDai", "KaungJiuHengTuRenDai", "LiZhuangJiNang", "QiaChiNang",
            "QiaJiJianXiaNang", "TunDaJiZhuanZiNang", "TunGuNang", "TunXiaoJiPiXiaNang", "TunZhongJiZhuanZiNang", "ZuoGuNang",
            "KaungJiuChun", "QiaGuGuanJieNang", "ChiGuRenDai", "QiaGuRenDai", "ZuoGuRenDai", "HouJiaoChaRenDai", "QianJiaoChaRenDai",
            "XiGuanJieHuaMo", "BanGuQianRenDai", "BanJianJiNang", "FeiCeFuRenDaiXiaShenNang", "FeiChangJiWaiCePiXiaNang", "FeiGuTouRenDai",
            "FengJiangJiJianXiaNang", "JingGuCuLongPiXiaNang", "QiaJingShuHuaNang", "BanMoJiGuYouNang", "BanMoJiNang",
            "BingQianJianXiaNang", "BingQianJingMoXiaNang", "EZhiNang", "FeiChangJiNeiCeNang", "FeiChangJiWaiCeNang", "GuErTouJiNang",
            "GuoJiNang", "GuoXieRenDai", "XiGuanJieGuanJieNang", "BingNeiCeZhiChiDai", "BingWaiCeZhiChiDai", "NeiCeBanYueBan",
            "WaiCeBanYueBan", "BingGuHouRenDai", "MoGongZhuangRenDai", "XiHengRenDai", "BingQianPiXiaNang", "BingXiaNang", "FeiCeFuRenDai",
            "JingCeFuRenDai", "FeiGuChangJiJianQiao", "FeiGuDuanJiJianQiao", "MuChangQuJiJianQiao", "SanJiaoRenDai",
            "ZuBu_MuChangShenJiJianQiao", "FenQiRenDai", "FuZhiBeiCeRenDai", "FuZhiZuDiRenDai", "GenJianNang", "GenJianPiXiaNang",
            "GenTouBeiCeRenDai", "GenTouZuDiRenDai", "GenZhouZuDiRenDai", "JingGuHouJiJianQiao", "JingGuQianJiJianQiao",
            "JingGuQianJiJianXiaNang", "JuFeiHouRenDai", "JuGenGuJianRenDai", "JuGenHouRenDai", "JuGenNeiCeRenDai", "JuGenQianRenDai",
            "JuGenWaiCeRenDai", "JuZhouRenDai", "NeiKePiXiaNang", "TouZhouBeiCeRenDai", "TouZhouGuJianRenDai", "TouZhouZuDiRenDai",
            "WaiKePiXiaNang", "XieGuJianRenDai", "XieJianBeiCeRenDai", "XieJianZuDiRenDai", "XieTouBeiCeRenDai", "XieTouGuJianRenDai",
            "XieTouZuDiRenDai", "XieZhiGuJianRenDai", "XieZhouBeiCeRenDai", "XieZhouZuDiRenDai", "ZhiChangQuJiJianQiao",
            "ZhiChangShenJiJianQiao", "ZhiGuBeiCeRenDai", "ZhiGuGuJianRenDai", "ZhiGuShenHengRenDai", "ZhiGuZuDiRenDai", "ZuDiChangRenDai",
            "JuXiaoTuiGuanJieNang", "MuZhiJianGuanJieNang", "MuZhiZhiGuanJieNang", "ZhiGuJianGuanJieNangZu", "ZhiZhiGuanJieNang",
            "FeiGuJiShangZhiChiDai", "QuJiZhiChiDaiZu", "ShenJiShangZhiChiDai", "ShenJiXiaZhiChiDai", "XianWeiQiaoZu", "ZhiBeiJianMoZu",
            "ZhiGuGuanJieBeiCeRenDai", "ZhiGuGuanJieZuDiRenDai", "ZuBu_CeFuRenDai", "JuFeiQianRenDai", "GenFeiRenDai", "QiaYaoRenDai",
            "TunJinMo",
        }.SelectMany(name => new[] { name + "_R", name + "_L" }),
    ];

    /// <summary>Vessels, nerves and muscles of the right leg and foot.</summary>
    public static string[] Always { get; } =
    [
        "DiSanFeiGuJiZhi_R", "ZuDiNeiCeShenJingZhiZuDiZongZhi_R", "ZuDiNeiCeShenJingZhiZuDiGuYouZhi_R",
        "ZuDiWaiCeShenJingZhiZuDiGuYouZhi_R", "ZuWaiCeYuanJingMai_R", "ZuZhiBeiJingMai_R", "ZuDiWaiCeJingMai_R", "ZuDiNeiCeJingMai_R",
        "ZhiZuDiJingMai_R", "ZuDiJingMaiGong_R", "ZhiDiJingMai_R", "ZuBeiJingMaiWang_R", "ZuNeiCeYuanJingMai_R", "ZhiGuZhiBeiJingMai_R",
        "FeiDongMaiGenZhi_R", "JingHouDongMaiGenZhi_R", "WaiHuaiWang_R", "FeiDongMaiWaiHuaiZhi_R", "TunShangDongMai_R",
        "XuanGuNeiCeJingMaiJZ_R", "FuYinJingMai_R", "XuanGuNeiCeDongMaiSZ_R", "XuanGuWaiCeDongMaiDeBanXingJingMai_R", "FeiChangDongMai_R",
        "XuanGuWaiCeDongMaiHZ_R", "XuanGuNeiCeDongMaiJZ_R", "FeiChangJingMai_R", "BiKongShenJingQianZhi_R", "TunShangJingMai_R",
        "BiKongShenJingKuanGuanJieZhi_R", "BiKongWaiJiZhi_R", "DuanShouJiZhi_R",
    ];
}
