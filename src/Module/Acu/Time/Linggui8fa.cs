/*
 * Turns the stem-branch pairs of a day and an hour into a main point by adding up character values
 * and taking a remainder. GetMainXue maps the number from GetNumber to the point, and GetPeixue
 * gives its partner, also for Feiteng8fa. The day's pair needs its stem first, since IsYangDay
 * reads only that character.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The eight methods of the sacred tortoise: day and hour choose one of the eight confluence points.</summary>
public static class Linggui8fa
{
    private const string YangGan = "甲丙戊庚壬";

    /// <summary>
    /// Takes stems and branches alike; 丙, 戊, 辛, 癸, 子, 巳, 午 and 亥 reach the last case.
    /// </summary>
    public static int GetDayValue(char character) => character switch
    {
        '甲' or '己' or '辰' or '戌' or '丑' or '未' => 10,
        '乙' or '庚' or '申' or '酉' => 9,
        '丁' or '壬' or '寅' or '卯' => 8,
        _ => 7,
    };

    public static int GetTimeValue(char character) => character switch
    {
        '甲' or '己' or '子' or '午' => 9,
        '乙' or '庚' or '丑' or '未' => 8,
        '丙' or '辛' or '寅' or '申' => 7,
        '丁' or '壬' or '卯' or '酉' => 6,
        '戊' or '癸' or '辰' or '戌' => 5,
        _ => 4,
    };

    public static bool IsYangDay(string dayGanZhi)
    {
        bool isYang = YangGan.Contains(dayGanZhi[0]);
        Log.Info($"day gan:{dayGanZhi[0]}   {(isYang ? "阳日" : "阴日")}");
        return isYang;
    }

    /// <summary>From 1 to 9, on a yin day to 6.</summary>
    public static int GetNumber(string dayGanZhi, string timeGanZhi)
    {
        int sum = dayGanZhi.Sum(GetDayValue) + timeGanZhi.Sum(GetTimeValue);
        int divisor = IsYangDay(dayGanZhi) ? 9 : 6;
        Log.Info("合计：" + sum);
        // A remainder of zero stands for the divisor itself. Day 乙丑 and hour 辛巳 give 9 + 10 + 7 +
        // 4 = 30; a yin day divides by 6, so the number is 6 and the point 公孙.
        return sum % divisor == 0 ? divisor : sum % divisor;
    }

    public static string GetMainXue(string dayGanZhi, string timeGanZhi) => GetNumber(dayGanZhi, timeGanZhi) switch
    {
        1 => "申脉",
        2 or 5 => "照海",
        3 => "外关",
        4 => "足临泣",
        6 => "公孙",
        7 => "后溪",
        8 => "内关",
        _ => "列缺",
    };

    /// <summary>The point that is needled along with another one.</summary>
    public static string GetPeixue(string mainXue) => mainXue switch
    {
        "申脉" => "后溪",
        "后溪" => "申脉",
        "照海" => "列缺",
        "列缺" => "照海",
        "内关" => "公孙",
        "公孙" => "内关",
        "足临泣" or "临泣" => "外关",
        _ => "足临泣",
    };
}
