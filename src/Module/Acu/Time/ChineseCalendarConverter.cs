namespace Kelto.Module;

/// <summary>The stem-branch pairs of a moment: those of its year, month, day and two-hour period.</summary>
public static class ChineseCalendarConverter
{
    private const string Gan = "甲乙丙丁戊己庚辛壬癸";
    private const string Zhi = "子丑寅卯辰巳午未申酉戌亥";
    private const string Shengxiao = "鼠牛虎兔龙蛇马羊猴鸡狗猪";

    private static readonly int[] MonthGanIndex = [2, 3, 4, 5, 6, 7, 8, 9, 10, 1, 2, 3];

    private static readonly string[] HourZhiDesc =
    [
        "23~1时", "1~3时", "3~5时", "5~7时", "7~9时", "9~11时", "11~13时", "13~15时", "15~17时", "17~19时", "19~21时", "21~23时",
    ];

    private static readonly DateTime firstDay = new(1900, 1, 1);

    public static (string Year, string Month, string Day, string Hour) GetChineseDateTime(DateTime dateTime) =>
        (GetYearGanZhi(dateTime), GetMonthGanZhi(dateTime), GetDayGanZhi(dateTime), GetTimeGanZhi(dateTime));

    /// <summary>The pair and its animal. It changes on 1 January.</summary>
    public static string GetYearGanZhi(DateTime dateTime)
    {
        int year = dateTime.Year + 56; // of the cycle that began in the year 4
        return $"{Pair(year, year)}{Shengxiao[year % 12]}";
    }

    /// <summary>The month of the sun that begins in the civil one: January is 丑.</summary>
    public static string GetMonthGanZhi(DateTime dateTime)
    {
        int yearStem = (dateTime.Year + 6) % 10;
        return Pair(MonthGanIndex[dateTime.Month - 1] + (2 * (yearStem % 5)) + 9, dateTime.Month);
    }

    public static string GetDayGanZhi(DateTime dateTime)
    {
        int day = (((dateTime.Date - firstDay).Days % 60) + 70) % 60; // the first day was 甲戌
        return Pair(day, day);
    }

    /// <summary>23:00 begins the period 子 but keeps the day's stem.</summary>
    public static string GetTimeGanZhi(DateTime dateTime)
    {
        int branch = (dateTime.Hour + 1) / 2 % 12;
        return Pair(branch + (2 * Gan.IndexOf(GetDayGanZhi(dateTime)[0])), branch);
    }

    /// <summary>The clock's hours of a branch; empty for another text.</summary>
    public static string GetTimeGanZhiDesc(string timeGanZhi) =>
        timeGanZhi.Length == 1 && Zhi.IndexOf(timeGanZhi[0]) is >= 0 and int branch ? HourZhiDesc[branch] : "";

    private static string Pair(int stem, int branch) => $"{Gan[stem % 10]}{Zhi[branch % 12]}";
}
