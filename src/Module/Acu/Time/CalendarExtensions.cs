using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Works out dates of the Chinese calendar from new moons and the sun's longitude, with the series of "Astronomical
/// Algorithms" (1998). Days are Julian day numbers, angles degrees, time zones hours east of Greenwich.
/// </summary>
public static class CalendarExtensions
{
    private const double FirstNewMoon = 2415021.076998695; // of the year 1900
    private const double MeanMonth = 29.530588853;
    private const int FirstGregorianDay = 2299161;
    private const int WinterSector = 9;

    /// <summary>Never fails: what can't be worked out is the first day of the year 1.</summary>
    public static DateLunar ToDateLunar(this DateTime dateTime, double timeZone)
    {
        try
        {
            return Convert(dateTime, timeZone);
        }
        catch (ArithmeticException e)
        {
            Log.Error($"No lunar date for {dateTime:d}: {e.Message}");
            return new DateLunar(1, 1, 1, false);
        }
    }

    private static DateLunar Convert(DateTime date, double timeZone)
    {
        int dayNumber = jdFromDate(date.Day, date.Month, date.Year);
        int k = INT((dayNumber - FirstNewMoon) / MeanMonth);
        int monthStart = getNewMoonDay(k + 1, timeZone);
        monthStart = monthStart > dayNumber ? getNewMoonDay(k, timeZone) : monthStart;
        int a11 = getLunarMonth11(date.Year, timeZone);
        int lunarYear = date.Year;
        int b11;
        if (a11 >= monthStart)
        {
            b11 = a11;
            a11 = getLunarMonth11(date.Year - 1, timeZone);
        }
        else
        {
            lunarYear++;
            b11 = getLunarMonth11(date.Year + 1, timeZone);
        }

        int diff = (monthStart - a11) / 29; // months since the one of the winter solstice
        int leapAt = b11 - a11 > 365 ? getLeapMonthOffset(a11, timeZone) : int.MaxValue;
        int month = diff >= leapAt ? diff + 10 : diff + 11;
        month = month > 12 ? month - 12 : month;
        lunarYear = month >= 11 && diff < 4 ? lunarYear - 1 : lunarYear;
        return new DateLunar(lunarYear, month, dayNumber - monthStart + 1, diff == leapAt);
    }

    private static int INT(double x) => (int)Math.Floor(x);

    private static double Sin(double degrees) => Math.Sin(degrees * Math.PI / 180);

    private static int jdFromDate(int dd, int mm, int yy)
    {
        int a = (14 - mm) / 12;
        int y = yy + 4800 - a;
        int m = mm + (12 * a) - 3;
        int days = dd + (((153 * m) + 2) / 5) + (365 * y) + (y / 4);
        int jd = days - (y / 100) + (y / 400) - 32045;
        return jd < FirstGregorianDay ? days - 32083 : jd;
    }

    /// <summary>From 0 to 360.</summary>
    private static double SunLongitude(double jdn)
    {
        double t = (jdn - 2451545.0) / 36525;
        double t2 = t * t;
        double m = 357.5291 + (35999.0503 * t) - (0.0001559 * t2) - (0.00000048 * t * t2);
        double l0 = 280.46645 + (36000.76983 * t) + (0.0003032 * t2);
        double dl = ((1.9146 - (0.004817 * t) - (0.000014 * t2)) * Sin(m))
            + ((0.019993 - (0.000101 * t)) * Sin(2 * m))
            + (0.00029 * Sin(3 * m));
        double l = l0 + dl;
        return l - (360 * Math.Floor(l / 360));
    }

    /// <summary>The k-th new moon since that of January 1900.</summary>
    private static double NewMoon(int k)
    {
        double t = k / 1236.85;
        double t2 = t * t;
        double t3 = t2 * t;
        double mean = 2415020.75933 + (29.53058868 * k) + (0.0001178 * t2) - (0.000000155 * t3)
            + (0.00033 * Sin(166.56 + (132.87 * t) - (0.009173 * t2)));
        double sun = 359.2242 + (29.10535608 * k) - (0.0000333 * t2) - (0.00000347 * t3);
        double moon = 306.0253 + (385.81691806 * k) + (0.0107306 * t2) + (0.00001236 * t3);
        double node = 21.2964 + (390.67050646 * k) - (0.0016528 * t2) - (0.00000239 * t3);
        double correction = ((0.1734 - (0.000393 * t)) * Sin(sun)) + (0.0021 * Sin(2 * sun))
            - (0.4068 * Sin(moon)) + (0.0161 * Sin(2 * moon)) - (0.0004 * Sin(3 * moon))
            + (0.0104 * Sin(2 * node)) - (0.0051 * Sin(sun + moon)) - (0.0074 * Sin(sun - moon))
            + (0.0004 * Sin((2 * node) + sun)) - (0.0004 * Sin((2 * node) - sun)) - (0.0006 * Sin((2 * node) + moon))
            + (0.001 * Sin((2 * node) - moon)) + (0.0005 * Sin((2 * moon) + sun));
        double clock = t < -11
            ? 0.001 + (0.000839 * t) + (0.0002261 * t2) - (0.00000845 * t3) - (0.000000081 * t * t3)
            : -0.000278 + (0.000265 * t) + (0.000262 * t2);
        return mean + correction - clock;
    }

    private static int getNewMoonDay(int k, double timeZone) => INT(NewMoon(k) + 0.5 + (timeZone / 24));

    /// <summary>In which twelfth of its way the sun stands at midnight.</summary>
    private static int getSunLongitude(int dayNumber, double timeZone) =>
        INT(SunLongitude(dayNumber - 0.5 - (timeZone / 24)) / 30);

    /// <summary>The start of the month that holds the winter solstice.</summary>
    private static int getLunarMonth11(int yy, double timeZone)
    {
        int k = INT((jdFromDate(31, 12, yy) - FirstNewMoon) / MeanMonth);
        int start = getNewMoonDay(k, timeZone);
        return getSunLongitude(start, timeZone) >= WinterSector ? getNewMoonDay(k - 1, timeZone) : start;
    }

    /// <summary>The first month after that one in which the sun enters no new twelfth.</summary>
    private static int getLeapMonthOffset(int a11, double timeZone)
    {
        int k = INT(((a11 - FirstNewMoon) / MeanMonth) + 0.5);
        int SectorOf(int month) => getSunLongitude(getNewMoonDay(k + month, timeZone), timeZone);
        int i = 1;
        while (i < 13 && SectorOf(i + 1) != SectorOf(i))
        {
            i++;
        }

        return i;
    }
}
