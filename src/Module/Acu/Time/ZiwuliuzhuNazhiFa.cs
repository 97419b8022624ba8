namespace Kelto.Module;

/// <summary>The method of the branches: each two hours the qi flows through one meridian, whose points are needled then.</summary>
public static class ZiwuliuzhuNazhiFa
{
    private static readonly Dictionary<string, string[]> columns = new()
    {
        ["流注时间"] = ["寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥", "子", "丑"],
        ["流注经络"] = ["肺", "大肠", "胃", "脾", "心", "小肠", "膀胱", "肾", "心包", "三焦", "胆", "肝"],
        ["五行"] = ["辛金", "庚金", "戊土", "己土", "丁火", "丙火", "壬水", "癸水", "君火", "相火", "甲木", "乙木"],
        ["补法母穴"] = ["太渊", "曲池", "解溪", "大都", "少冲", "后溪", "至阴", "复溜", "中冲", "中渚", "侠溪", "曲泉"],
        ["补法时间"] = ["卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥", "子", "丑", "寅"],
        ["泻法子穴"] = ["尺泽", "二间", "厉兑", "商丘", "神门", "小海", "束骨", "涌泉", "大陵", "天井", "阳辅", "行间"],
        ["泻法时间"] = ["寅", "卯", "辰", "巳", "午", "未", "申", "酉", "戌", "亥", "子", "丑"],
        ["本穴"] = ["经渠", "商阳", "三里", "太白", "少府", "阳谷", "足通谷", "阴谷", "劳宫", "支沟", "足临泣", "大敦"],
        ["原穴"] = ["太渊", "合谷", "冲阳", "太白", "神门", "腕骨", "京骨", "太溪", "大陵", "阳池", "丘墟", "太冲"],
    };

    private static readonly string[] JibingLizi =
    [
        "咳嗽、心烦、胸满", "齿痛、咽喉及面口鼻疾", "腹胀、烦满、脚弱", "舌本强、腹胀满、体重、黄疸", "咽干、舌痛、掌热", "项强、颔肿、肩痛",
        "头项、腰背、腘、踹痛、癫疾", "心悸、腰痛、少气", "痉瘛、心烦、胁痛、妄笑", "耳聋、目痛、喉闭、瘛疭", "头痛、胁痛、疟疾", "胁痛、疝气、呕逆",
    ];

    /// <summary>The branches in the order of the flow, which begins with 寅 at three in the morning.</summary>
    public static IReadOnlyList<string> RunTime => columns["流注时间"];

    /// <summary>The meridian of each branch.</summary>
    public static IReadOnlyList<string> JingBie => columns["流注经络"];

    /// <summary>The row of an hour's pair.</summary>
    public static int GetIndex(string timeGanZhi) =>
        timeGanZhi.Length < 2 ? 0 : Math.Max(0, Array.IndexOf(columns["流注时间"], timeGanZhi[1].ToString()));

    /// <summary>What the table says under a heading; nothing under an unknown one.</summary>
    public static string Query(string key, string chineseTime) =>
        columns.TryGetValue(key, out string[]? column) ? column[GetIndex(chineseTime)] : "";

    public static void printResult(string timeGanZhi)
    {
        string Of(string key) => Query(key, timeGanZhi);
        Console.WriteLine($"子午流注纳支法： 经别:{Of("流注经络")}  五行:{Of("五行")}  疾病例子：{JibingLizi[GetIndex(timeGanZhi)]}");
        Console.WriteLine(
            $"补法母穴:{Of("补法母穴")}  补法时间:{Of("补法时间")}  泻法子穴:{Of("泻法子穴")}  泻法时间：{Of("泻法时间")}"
            + $"  原穴:{Of("原穴")}  本穴:{Of("本穴")}");
    }
}
