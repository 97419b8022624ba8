/*
 * Computes and shows what depends on one moment. Show stores it, derives the four stem-branch
 * pairs and passes them to the calendar texts, the dial and the result lists; it runs once at
 * construction and again as the date picker's callback. The rows' titles are the keys of their
 * contents: Fill asks a function for each row's texts, either NaZhi, which reads the branch table,
 * or the one in FillPair, which knows a main point and its partner. A clicked acupoint or meridian
 * row opens a search for its name.
 */
using System.Globalization;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A moment in both calendars and the points that three methods choose for it.</summary>
[CustomGComponent("TimeStitch", "main_rolling")]
[CustomGComponent("TimeStitch", "main_rolling(Horiz)")]
public sealed class TimeStitchRollingFgui : CustomGComponent
{
    private const double China = 8;

    [BindingPath]
    private readonly UiObject _numYear = null!;

    [BindingPath]
    private readonly UiObject _numMonth = null!;

    [BindingPath]
    private readonly UiObject _numDay = null!;

    [BindingPath]
    private readonly UiObject _numHour = null!;

    [BindingPath]
    private readonly UiObject _numMinute = null!;

    [BindingPath]
    private readonly UiObject _btnSettingTime = null!;

    [BindingPath]
    private readonly UiObject _lunarDate = null!;

    [BindingPath]
    private readonly UiObject _lunarYear = null!;

    [BindingPath]
    private readonly UiObject _lunarMonth = null!;

    [BindingPath]
    private readonly UiObject _lunarDay = null!;

    [BindingPath]
    private readonly UiObject _lunarHour = null!;

    [BindingPath]
    private readonly HourDial _dial = null!;

    [BindingPath]
    private readonly UiList _nazhiPart1 = null!;

    [BindingPath]
    private readonly UiList _nazhiPart2 = null!;

    [BindingPath]
    private readonly UiList _nazhiPart3 = null!;

    [BindingPath]
    private readonly UiList _lingguiPart1 = null!;

    [BindingPath]
    private readonly UiList _feitengPart1 = null!;

    public DateTime Moment { get; private set; }

    public void Show(DateTime moment)
    {
        // Must come before ShowCalendars, which reads Moment and gets only the pairs as arguments.
        Moment = moment;
        (string year, string month, string day, string hour) = ChineseCalendarConverter.GetChineseDateTime(moment);
        ShowCalendars(year, month, day, hour);
        _dial.Show(moment, hour);
        foreach (UiList list in (UiList[])[_nazhiPart1, _nazhiPart2, _nazhiPart3])
        {
            Fill(list, key => NaZhi(key, hour));
        }

        // On a 甲子 day at 10:30 the hour is 己巳. The tortoise adds 10 + 7 + 9 + 4 = 30, which leaves
        // 3 when divided by 9: 外关 with its partner 足临泣. The flying method looks at 己 alone and
        // gives 列缺 with 照海.
        string tortoise = Linggui8fa.GetMainXue(day, hour);
        FillPair(_lingguiPart1, tortoise, Linggui8fa.GetPeixue(tortoise));
        string flying = Feiteng8fa.GetMainXue(hour);
        FillPair(_feitengPart1, flying, Feiteng8fa.GetPeiXue(flying));
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _btnSettingTime.OnClick.Add(() => DatePickerFguiScene.Goto(Show, Moment));
        foreach (UiList list in (UiList[])[_nazhiPart1, _nazhiPart2, _nazhiPart3, _lingguiPart1, _feitengPart1])
        {
            list.OnClickItem.Add(context => OpenSearch(context.Data as style_jl));
        }

        // Gives Moment a value before the button can hand it to the picker; the default, in year
        // 1, lies outside the year wheel.
        Show(DateTime.Now);
        Controllers.FirstOrDefault()?.SelectedIndex = 1;
    }

    private static void OpenSearch(style_jl? row)
    {
        // Rows of times are not style_jl and arrive as null, and unfilled rows have empty content;
        // neither opens a search.
        if (row is { Content: { Length: > 0 } name })
        {
            Log.Info("【跳转】搜索界面 args " + name);
            SceneManagement.Open(new SearchScene("SearchScene", "Acu", null) { SearchContent = name }, AddScentType.Overlay);
        }
    }

    private static void Fill(UiList list, Func<string, string[]> textsOf)
    {
        foreach (style_content row in list.Children.OfType<style_content>())
        {
            // A title set as 本 穴 must lose its space to match its key. Rows that get no texts are
            // applied too, which clears what they showed before.
            row.applyData(textsOf((row.Text ?? "").Replace(" ", "")));
        }
    }

    /// <summary>The main point stands as the own one, its partner as the source.</summary>
    private static void FillPair(UiList list, string main, string partner) => Fill(list, key => key switch
    {
        "本穴" => [main],
        "原穴" => [partner],
        _ => [],
    });

    private static string[] NaZhi(string key, string hour)
    {
        // In the hour 丙寅, 补法时间 finds 卯, which becomes 卯时 and (5~7时). An unknown title finds an
        // empty string, and its row stays blank.
        string value = ZiwuliuzhuNazhiFa.Query(key, hour);
        return key switch
        {
            "流注经络" => [value + "经"],
            "流注时间" or "补法时间" or "泻法时间" => [value + "时", $"({ChineseCalendarConverter.GetTimeGanZhiDesc(value)})"],
            _ => value.Length > 0 ? [value] : [],
        };
    }

    private void ShowCalendars(string year, string month, string day, string hour)
    {
        static string Two(int number) => number.ToString("00", CultureInfo.InvariantCulture);
        _numYear.Text = Moment.Year.ToString("0000", CultureInfo.InvariantCulture);
        _numMonth.Text = Two(Moment.Month);
        _numDay.Text = Two(Moment.Day);
        _numHour.Text = Two(Moment.Hour);
        _numMinute.Text = Two(Moment.Minute);
        DateLunar lunar = Moment.ToDateLunar(China);
        // Day 24 of month 12 reads 农历腊月廿四日.
        _lunarDate.Text = $"农历{lunar.YueInChinese(true, true, true)}月{lunar.RiInChinese(true)}日";
        _lunarYear.Text = year + "年";
        _lunarMonth.Text = month + "月";
        _lunarDay.Text = day + "日";
        _lunarHour.Text = hour + "时";
    }
}
