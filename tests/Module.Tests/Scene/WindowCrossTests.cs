using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Closing the window loses nothing about which the page's way back would have asked.</summary>
public sealed class WindowCrossTests : IDisposable
{
    private readonly RunningProgram program = new();
    private readonly TestPage page = new("page", ExitMode.removeToLastPage);
    private bool isAsking;
    private int asked;

    public WindowCrossTests()
    {
        program.Add(page);
        program.World.Frame.RunMany(5);
    }

    public void Dispose() => program.Dispose();

    [Fact]
    public void APageWithNothingToLoseClosesAtOnce()
    {
        program.Post(program.World.CloseWindow);
        Assert.True(program.World.IsQuitting);
    }

    [Fact]
    public void WhoeverLeavesThePageLeavesTheProgram()
    {
        Close();
        Assert.Equal((1, false), (asked, program.World.IsQuitting));
        isAsking = false; // the answer takes its time, as when it saves
        program.World.Frame.RunMany(5);
        program.Post(program.Stack.RemoveScene);
        program.World.Frame.RunMany(5);
        Assert.True(program.World.IsQuitting);
    }

    [Fact]
    public void WhoeverStaysIsAskedAnewAndMayLeaveThePageLater()
    {
        Close();
        isAsking = false;
        program.World.Frame.RunMany(60);
        Close();
        Assert.Equal((2, false), (asked, program.World.IsQuitting));
        program.Post(program.World.CloseWindow);
        Assert.Equal(2, asked); // the question still stands
        isAsking = false;
        program.World.Frame.RunMany(60);
        program.Post(program.Stack.RemoveScene);
        program.World.Frame.RunMany(5);
        Assert.False(program.World.IsQuitting);
    }

    private void Close()
    {
        page.AskBeforeLeaving(
            "unsaved", () => true,
            () =>
            {
                isAsking = true;
                asked++;
            },
            () => isAsking);
        program.Post(program.World.CloseWindow);
        program.World.Frame.RunMany(3);
    }
}
