using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Dates out of texts.</summary>
public static class DateUtils
{
    /// <summary>Where <see cref="GetNetDateTime"/> asks for the time; a saved setting may name another server.</summary>
    private const string TimeServerKey = "TimeServer";

    public static DateTime GetDateTime(string text, string pattern)
    {
        var format = (DateTimeFormatInfo)CultureInfo.InvariantCulture.DateTimeFormat.Clone();
        format.ShortDatePattern = pattern;
        return DateTime.Parse(text, format);
    }

    /// <summary>Whether a day is not over yet.</summary>
    public static bool checkTimeAndSystemTime(string text) => GetDateTime(text, "yyyy-MM-dd").AddDays(1) > DateTime.Now;

    public static bool CompareTime(string target, string standard, string pattern) =>
        GetDateTime(target, pattern) > GetDateTime(standard, pattern);

    public static bool isLongTime(string time, string now) =>
        GetDateTime(time, "yyyy-MM-dd").Year - GetDateTime(now, "yyyy-MM-dd").Year > 50;

    /// <summary>The date by the answer of a web server, or the device's when none answers.</summary>
    public static async Task<string> GetNetDateTime()
    {
        string here = DateTime.Now.ToString();
        string address = World.Current.Settings.GetText(TimeServerKey);
        if (address.Length == 0)
        {
            return here;
        }

        using var request = new WebRequest("HEAD", address) { TimeoutSeconds = 3 };
        await World.Current.Single<WebDoor>().Answer(request);
        return request.AnswerHeaders.GetValueOrDefault("Date", here);
    }
}

/// <summary>Orders marks by the text of their time.</summary>
public sealed class TimeComparer : IComparer<MarkerData>
{
    public int Compare(MarkerData? x, MarkerData? y) =>
        string.Compare(x?.createTime, y?.createTime, StringComparison.CurrentCulture);
}

/// <summary>One tap on the reset button of the camera scene.</summary>
public sealed class timeCount
{
    public int id { get; set; }

    public DateTime time { get; set; }
}
