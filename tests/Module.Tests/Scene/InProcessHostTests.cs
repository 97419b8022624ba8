namespace Kelto.Module.Tests;

public sealed class InProcessHostTests
{
    [Fact]
    public void WhoeverLeavesTheLastContentComesHome()
    {
        using var program = new RunningProgram(withHost: true);
        program.Add(new TestPage("content", ExitMode.removeToLastPage), AddScentType.ReplaceCurrent);
        program.World.Frame.RunMany(10);
        Assert.Equal("Launch:Back content:Run", program.Scenes);
        int homes = 0;
        program.World.Objects.FindComponent<InProcessHost>()!.OpenHome = () => homes++;
        program.Post(() => program.Stack.PhysicalBack());
        program.World.Frame.RunMany(10);
        Assert.Equal(("Launch:Run", 1), (program.Scenes, homes));
    }
}
