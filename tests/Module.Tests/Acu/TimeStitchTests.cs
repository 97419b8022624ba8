using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The Chinese calendar and the points that a moment opens.</summary>
public sealed class TimeStitchTests
{
    [Theory]
    [InlineData("2024-02-10 08:15", "甲辰龙年", "丙寅月", "甲辰日", "戊辰时", "正月初一")]
    [InlineData("2024-02-09 23:30", "甲辰龙年", "丙寅月", "癸卯日", "壬子时", "腊月三十")]
    [InlineData("2023-03-22 00:30", "癸卯兔年", "乙卯月", "己卯日", "甲子时", "闰二月初一")]
    [InlineData("2000-01-01 01:00", "庚辰龙年", "丁丑月", "戊午日", "癸丑时", "冬月廿五")]
    [InlineData("1900-01-01 12:00", "庚子鼠年", "丁丑月", "甲戌日", "庚午时", "腊月初一")]
    public void AMomentHasItsPairsAndItsLunarDate(
        string moment, string year, string month, string day, string hour, string lunarDate)
    {
        DateTime date = DateTime.Parse(moment, System.Globalization.CultureInfo.InvariantCulture);
        var pairs = ChineseCalendarConverter.GetChineseDateTime(date);
        DateLunar lunar = date.ToDateLunar(8);
        Assert.Equal(
            (year, month, day, hour, lunarDate),
            (pairs.Year + "年", pairs.Month + "月", pairs.Day + "日", pairs.Hour + "时",
                $"{lunar.YueInChinese(true, true, true)}月{lunar.RiInChinese(true)}"));
    }

    [Theory]
    [InlineData("甲子", "甲子", "内关", "公孙")] // 35 on a yang day
    [InlineData("癸亥", "丁巳", "公孙", "内关")] // 24 on a yin day
    public void TheTortoiseChoosesByDayAndHour(string day, string hour, string main, string partner)
    {
        using var program = new RunningProgram();
        Assert.Equal((main, partner), program.Make(() => (Linggui8fa.GetMainXue(day, hour), Linggui8fa.GetPeixue(main))));
    }

    /// <summary>The month wheel may still turn when somebody confirms: 31 February would be no date.</summary>
    [Fact]
    public void TheWheelsAnswerWithADateThatExists()
    {
        using var program = new RunningProgram();
        DateTime? chosen = null;
        program.Post(() => DatePickerFguiScene.Goto(date => chosen = date, new DateTime(2024, 1, 31, 8, 15, 40)));
        program.Until(() => program.Stack.getCurrentScene() is DatePickerFguiScene scene && scene.isRuning(), "the wheels");
        UiComponent page = program.Stack.getCurrentScene()!.UiManager.UniversalUIComponentList[0].agent!.TargetPanel;
        int[] Shown() => [.. page.Children.OfType<IDatePicker>().Select(wheel => wheel.GetDate())];
        program.Until(() => Shown().SequenceEqual([2024, 1, 31, 8, 15]), "31 January");
        program.Post(() =>
        {
            ((UiList)((UiComponent)page.GetChild("_monthPicker")!).GetChild("list")!).ScrollToView(11, animated: false, setFirst: true);
            page.GetChild("_btnConfirm")!.OnClick.Fire();
        });
        program.Until(() => chosen is not null, "the date");
        Assert.Equal(new DateTime(2024, 2, 29, 8, 15, 0), chosen);
    }
}
