namespace Kelto.Module;

/// <summary>The flying eight methods: the hour's stem alone chooses the confluence point.</summary>
public static class Feiteng8fa
{
    public static string GetMainXue(string timeGanZhi) => timeGanZhi[0] switch
    {
        '壬' or '甲' => "公孙",
        '丙' => "内关",
        '戊' => "足临泣",
        '庚' => "外关",
        '辛' => "后溪",
        '乙' or '癸' => "申脉",
        '己' => "列缺",
        _ => "照海",
    };

    /// <summary>The same pairs as the tortoise's.</summary>
    public static string GetPeiXue(string mainXue) => Linggui8fa.GetPeixue(mainXue);
}
