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
        DateTime[] days = TimePickerFunction.GridOf(new DateTime(year, month, 17));
        Assert.Equal((first, last, 42), ($"{days[0]:yyyy-MM-dd}", $"{days[^1]:yyyy-MM-dd}", days.Length));
    }

    [Theory]
    [InlineData("_confirm", "2026-12-18 14:37:00")]
    [InlineData("cancel", "")]
    public async Task ThePickAnswersWhoeverAskedForIt(string button, string answer)
    {
        Task<string> pick = program.Make(() => TimePickerScene.BuildAsync(new DateTime(2026, 12, 18, 14, 37, 20)));
        program.Until(() => program.Stack.getCurrentScene() is TimePickerScene scene && scene.isRuning(), "the picker");
        UiComponent page = program.Stack.getCurrentScene()!.UiManager.UniversalUIComponentList[0].agent!.TargetPanel;
        program.Post(() => ((UiButton)page.GetChild(button)!).OnClick.Fire());
        program.Until(() => pick.IsCompleted, "the answer");
        Assert.Equal(answer, await pick);
        program.Until(() => program.Stack.getCurrentScene()?.SceneNoun == "home", "the page below");
    }
}
