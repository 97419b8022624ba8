/*
 * Checks the server clock of TimeManager and the texts TimeUtil makes from durations and ages. The
 * clock is set either from the date of an answer or directly by SetServer, and ages are then
 * measured from Now, which reads that same clock. Tolerances of a few seconds allow for the time a
 * test takes.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class TimeTests : IDisposable
{
    private static readonly DateTimeOffset monday = new(2026, 3, 2, 10, 0, 0, TimeSpan.Zero);

    private readonly World world = new();

    public TimeTests()
    {
        world.Clock.UseSource(() => world.Clock.GameTime);
        Tick.Initialize(new SceneObject("global"));
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheServersAnswersSetTheClock()
    {
        // With no date in the answer, the server time is expected to agree with the clock of this
        // device.
        TimeManager.TakeAnswerDate(null);
        Assert.Equal(DateTimeOffset.UtcNow.ToUnixTimeSeconds(), TimeManager.GetServerUtcTimestamp(), 5.0);
        // "R" writes the date in the form HTTP headers use.
        TimeManager.TakeAnswerDate(monday.ToString("R"));
        Assert.Equal(monday.ToUnixTimeSeconds(), TimeManager.GetServerUtcTimestamp(), 2.0);
    }

    /// <summary>
    /// From 3600 seconds on the hours appear by themselves; below that, withHours forces them, as
    /// in "00:00:05".
    /// </summary>
    [Theory]
    [InlineData(59, false, "00:59")]
    [InlineData(3600, false, "01:00:00")]
    [InlineData(5, true, "00:00:05")]
    public void DurationsShowHoursFromOneOn(uint seconds, bool withHours, string text) =>
        Assert.Equal(text, TimeUtil.Format(seconds, false, withHours));

    /// <summary>
    /// Five hours are 300 minutes. A range of 3600 seconds keeps the unit at minutes, and isCut
    /// limits the number to the 60 that fit in the range; with 90000 the unit becomes hours.
    /// </summary>
    [Theory]
    [InlineData(3600, false, "300分钟")]
    [InlineData(3600, true, "60分钟")]
    [InlineData(90000, false, "5小时")]
    public void AgesUseTheLargestUnitBelowTheirRange(int range, bool isCut, string text)
    {
        // SetServer takes off the server's zone offset, so the local server time reads 10:00 in
        // whatever zone that is. This must come before Now is read.
        SetServer(monday);
        Assert.Equal(text + "前", TimeUtil.GetTimeOffsetString(Now.AddHours(-5), range, isCut, true));
    }

    private static DateTime Now => TimeManager.GetServerLocalDateTime();

    /// <summary>The wall clock at the server, whatever the zone of this device.</summary>
    private static void SetServer(DateTimeOffset wall) =>
        TimeManager.SetServerTimestamp(new DateTimeOffset(wall.DateTime, TimeSpan.Zero).ToUnixTimeSeconds() - TimeManager.GetServerTimeZone());
}
