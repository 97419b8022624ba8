namespace Kelto.Module;

/// <summary>What the scenes of acupuncture questions load beside their content.</summary>
internal static class PracticeModels
{
    /// <summary>Planes, and bones and muscles for a look beneath the skin.</summary>
    public static List<string> Exam => ["AcuExamCanKaoXian", "GG", "JR"];

    public static List<string> Practice => [.. Exam, "connective_1", "connective_2", "connective_3", "connective_4", "PEWA6_ZCXL"];

    /// <summary>The planes, which only the tools show.</summary>
    public static List<string> Hidden =>
    [
        "BigArmShiZhuang_L", "BigArmGuanZhuang_L", "BigArmGuanZhuang_R", "BigArmShiZhuang_R", "BigArmShuiPing_L", "BigArmShuiPing_R",
        "BodyGuanZhuang", "BodyShiZhuang", "BodyShuiPing", "ForeArmGuanZhuang_L", "ForeArmGuanZhuang_R", "ForeArmShiZhuang_L",
        "ForeArmShiZhuang_R", "ForeArmShuiPing_L", "ForeArmShuiPing_R",
    ];
}
