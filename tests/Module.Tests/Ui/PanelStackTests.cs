/*
 * Tests the stack of full-screen panels inside a running program. The stack is a shared instance,
 * so the tests change it through posts to the program, and Push then waits until the named panel
 * is on top. Whether a panel works or waits is read from the alpha of its CanvasFade, 1 or 0.
 */
using Kelto.Module.PanelStack;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

/// <summary>The desktop's full-screen panels: one works, those below it wait.</summary>
public sealed class PanelStackTests : IDisposable
{
    private readonly RunningProgram program = new();
    private readonly PanelStack.UIManager stack = PanelStack.UIManager.Instance;

    public void Dispose() => program.Dispose();

    [Fact]
    public void ThePanelBelowWaitsAndGetsWhatTheTopLeavesIt()
    {
        PanelStack.BasePanel settings = Push(UIPanelType.Set_PC);
        PanelStack.BasePanel speeds = Push(UIPanelType.TouchControlPanel);
        Assert.Equal((0, 1), (Alpha(settings), Alpha(speeds)));
        // The popped pair becomes state of the panel below, which reads "speeds" under the key
        // "from".
        program.Post(() => stack.PopPanel(("from", "speeds")));
        Assert.Equal("speeds", settings.GetState<string>("from"));
        Assert.Equal((1, true, 1), (Alpha(settings), speeds.IsGone, stack.Count));
        // Pushing the name already on top returns the same panel and leaves the count at 1.
        Assert.Same(settings, Push(UIPanelType.Set_PC));
        Assert.Equal((1, 1), (Alpha(settings), stack.Count));
    }

    [Fact]
    public void APanelSwitchedOffIsBroughtBackByItsNextPush()
    {
        PanelStack.BasePanel settings = Push(UIPanelType.Set_PC);
        stack.SetPanelActive(UIPanelType.Set_PC, false);
        Assert.Equal(0, Alpha(settings));
        Push(UIPanelType.Set_PC);
        Assert.Equal((1, 1), (Alpha(settings), stack.Count));
    }

    [Fact]
    public void APanelPushedAgainComesUpFromBelow()
    {
        PanelStack.BasePanel settings = Push(UIPanelType.Set_PC);
        PanelStack.BasePanel speeds = Push(UIPanelType.TouchControlPanel);
        Assert.Same(settings, Push(UIPanelType.Set_PC));
        // The second push moved settings above speeds without a copy, so one pop leaves speeds
        // alone.
        program.Post(() => stack.PopPanel());
        Assert.Equal((speeds, 1, 1), (stack.Top, stack.Count, Alpha(speeds)));
    }

    private static float Alpha(PanelStack.BasePanel panel) => panel.Object.Get<CanvasFade>()!.Alpha;

    private PanelStack.BasePanel Push(string name)
    {
        program.Post(() => stack.PushPanel(name));
        // Top is non-null after this wait, because its type has matched the name.
        program.Until(() => stack.Top?.panelType == name, name);
        return stack.Top!;
    }
}
