using Kelto.Engine;

namespace Kelto.Module.Tests;

public sealed class StartTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void Probe()
    {
        using var world = new World();
        kelto_log.SetFixPrint = true;
        world.Posts.Call(StartServices.Add);
        world.Frame.RunMany(30);
        output.WriteLine(string.Join("\n", world.Log.All.Select(l => l.ToString())));
        output.WriteLine(string.Join(",", SceneManagement.instance.SystemSceneQueue.Select(s => s + " " + s.GetSceneState())));
    }
}
