/*
 * Spells the month and the day of a DateLunar in Chinese numerals, without the closing 月 or 日,
 * which the caller adds; flags choose the customary names for months 1, 11 and 12 and for the
 * twenties.
 */
namespace Kelto.Module;

/// <summary>Writes dates of the Chinese calendar as people do.</summary>
public static class LunarDateTimeInChineseExtensions
{
    private const string Digits = "一二三四五六七八九十";

    public static string YueInChinese(this DateLunar lunar, bool useZhengFor1, bool useDongFor11, bool useLaFor12)
    {
        string name = lunar.Month switch
        {
            1 => useZhengFor1 ? "正" : "一",
            >= 2 and <= 10 => Digits[lunar.Month - 1].ToString(),
            11 => useDongFor11 ? "冬" : "十一",
            _ => useLaFor12 ? "腊" : "十二",
        };
        return lunar.LunarLeap ? "闰" + name : name;
    }

    /// <summary>
    /// Round tens are matched first, because Digits[ones - 1] has no entry for zero. Day 24 becomes
    /// 廿四 or 二十四.
    /// </summary>
    public static string RiInChinese(this DateLunar lunar, bool useNianFor20s) => (lunar.Day / 10, lunar.Day % 10) switch
    {
        (1, 0) => "初十",
        (2, 0) => "二十",
        (_, 0) => "三十",
        (0, int ones) => "初" + Digits[ones - 1],
        (1, int ones) => "十" + Digits[ones - 1],
        (_, int ones) => (useNianFor20s ? "廿" : "二十") + Digits[ones - 1],
    };
}
