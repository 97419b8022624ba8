/*
 * Tests the date and time picker: the grid of days for a month, and the text that goes back to
 * whoever awaits the pick. Open starts the scene at 2026-12-18 14:37:20 and returns both the
 * pending task and the page whose buttons and wheels the tests use. The task completes when
 * confirm or cancel is fired.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Picking a date and a time.</summary>
public sealed class TimePickerTests : IDisposable
{
    private readonly RunningProgram program = new();

    public void Dispose() => program.Dispose();

    [Theory]
    [InlineData(2026, 2, "2026-01-25", "2026-03-07")] // begins on a Sunday
    [InlineData(2026, 12, "2026-11-29", "2027-01-09")]
    public void AMonthShowsSixWholeWeeks(int year, int month, string first, string last)
    {
        // February 2026 starts on a Sunday and still gets a whole week of January before it: 7 +
        // 28 + 7 = 42 days.
        DateTime[] days = TimePickerFunction.GridOf(new DateTime(year, month, 17));
        Assert.Equal((first, last, 42), ($"{days[0]:yyyy-MM-dd}", $"{days[^1]:yyyy-MM-dd}", days.Length));
    }

    /// <summary>
    /// The seconds of the start time are dropped, so 14:37:20 comes back as 14:37:00; cancel gives
    /// an empty text.
    /// </summary>
    [Theory]
    [InlineData("_confirm", "2026-12-18 14:37:00")]
    [InlineData("cancel", "")]
    public async Task ThePickAnswersWhoeverAskedForIt(string button, string answer)
    {
        (Task<string> pick, UiComponent page) = Open();
        program.Post(() => ((UiButton)page.GetChild(button)!).OnClick.Fire());
        program.Until(() => pick.IsCompleted, "the answer");
        Assert.Equal(answer, await pick);
        // The scene below may return only after the answer, so it has its own wait.
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the page below");
    }

    /// <summary>A quick user taps a day while its month still comes in, and confirms while a wheel still turns.</summary>
    [Fact]
    public async Task WhatStandsThereCountsAlsoWhileItMoves()
    {
        (Task<string> pick, UiComponent page) = Open();
        program.Post(() =>
        {
            var months = (UiList)page.GetChild("_dayContentList")!;
            months.ScrollToView(241, setFirst: true);
            ((DayContentList)months.GetChildAt(0)).onClickDay!(new DateTime(2027, 1, 12));
            // The end of the scroll comes after the tap and must not replace the tapped day.
            months.ScrollPane!.OnScrollEnd.Fire();
            var hours = (UiList)page.GetChild("_hourList")!;
            // From 14 the wheel moves 2.2 rows and settles to the nearest, 16, although confirm is
            // fired before it stops.
            hours.ScrollPane!.PosY += 2.2f * hours.GetChildAt(0).Height;
            ((UiButton)page.GetChild("_confirm")!).OnClick.Fire();
        });
        program.Until(() => pick.IsCompleted, "the answer");
        Assert.Equal("2027-01-12 16:37:00", await pick);
    }

    private (Task<string> Pick, UiComponent Page) Open()
    {
        Task<string> pick = program.Make(() => TimePickerScene.BuildAsync(new DateTime(2026, 12, 18, 14, 37, 20)));
        program.Until(() => program.Stack.getCurrentScene() is TimePickerScene scene && scene.isRuning(), "the picker");
        return (pick, program.Stack.getCurrentScene()!.UiManager.UniversalUIComponentList[0].agent!.TargetPanel);
    }
}
