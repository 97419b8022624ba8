namespace Kelto.Engine.Tests;

public sealed class ClickEchoTests
{
    /// <summary>
    /// P and R are press and release as the mouse tells them, p and r the same told once more by the system's pointer;
    /// the number is the time. A click only counts twice when it was made twice, however late its second report comes.
    /// </summary>
    [Theory]
    [InlineData("P1 p1 R2 r2", 1)]
    [InlineData("P1 R2 p1 r2", 1)] // held back until the button was up
    [InlineData("P1 R2 P3 R4 p1 r2 p3 r4", 2)]
    [InlineData("P1 R2 p1 r2 P3 p3 R4 r4", 2)]
    [InlineData("p1 r2 P3 p3 R4 r4", 2)] // the mouse itself tells nothing before it is over the window
    [InlineData("P4294967294 R4294967295 p4294967294 r4294967295 p5 r6", 2)]
    public void A_click_that_is_reported_twice_counts_once(string reports, int clicks)
    {
        var echo = new ClickEcho();
        bool isHeld = false;
        int counted = 0;
        foreach (string report in reports.Split(' '))
        {
            bool isPress = report[0] is 'P' or 'p';
            if (!echo.IsEcho(isPress, char.IsUpper(report[0]), uint.Parse(report[1..]), isHeld))
            {
                counted += isPress && !isHeld ? 1 : 0;
                isHeld = isPress;
            }
        }

        Assert.Equal(clicks, counted);
    }
}
