using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The started program with a page over its base, as a user has it after the start.</summary>
internal sealed class RunningProgram : IDisposable
{
    private readonly NoNetwork network = new();

    /// <param name="withHost">Answers to the module's notices; most tests look at the notices alone.</param>
    public RunningProgram(bool withHost = false)
    {
        World = new World();
        World.SetSingle<WebDoor>(network);
        World.Settings.Set("PrintLog", "true");
        World.Posts.Call(StartServices.Add);
        if (!withHost)
        {
            World.Objects.FindComponent<InProcessHost>()!.DestroyNow();
        }

        Until(() => Stack.SystemSceneQueue.Count == 2 && Stack.SystemSceneQueue[1].isRuning(), "the edition's own home");
        Add(new TestPage("home"), AddScentType.ExittoNull);
        Until(() => Stack.getCurrentScene()?.SceneNoun == "home" && Stack.getCurrentScene()!.isRuning(), "the home page");
        network.HasStarted = true;
        World.Log.Clear();
    }

    public World World { get; }

    /// <summary>What the program has asked servers for.</summary>
    public string[] Requests => [.. network.Asked];

    public SceneManagement Stack => SceneManagement.instance;

    public string Scenes => string.Join(' ', Stack.SystemSceneQueue.Select(scene => $"{scene.SceneNoun}:{scene.GetSceneState()}"));

    /// <summary>Calls something the way input and answers do: on the main thread, within a frame.</summary>
    public void Post(Action action)
    {
        World.Posts.Add(action);
        World.Frame.Run(1f / 60);
    }

    public void Add(BaseKeltoScene scene, AddScentType type = AddScentType.Overlay) =>
        World.Posts.Call(() =>
        {
            scene.SceneBuild();
            Stack.AddScene(scene, type, 0);
        });

    /// <summary>Content without models, one of each type, under the numbers "T_" and the type.</summary>
    public void AddNouns(IEnumerable<string> sceneTypes) => Post(() => DBUtils._DBInstance.ExecuteSqls(
        [.. sceneTypes.Select(type => new SqlStatement(
            "insert into kevr_noun (nounNo, nounName, sceneType, is_delete, submodelList, secondLoad) values (?, ?, ?, 'n', '', '')",
            "T_" + type, type, type))]));

    public T Make<T>(Func<T> make)
    {
        T made = default!;
        Post(() => made = make());
        return made;
    }

    /// <summary>Runs frames until something has happened.</summary>
    public void Until(Func<bool> happened, string what)
    {
        DateTime end = DateTime.UtcNow.AddMinutes(10); // a body takes minutes to load where dozens of tests share few cores
        while (!happened())
        {
            Assert.True(DateTime.UtcNow < end, $"Waited in vain for {what}; {Scenes}\n{string.Join('\n', World.Log.Errors)}");
            World.Frame.Run(1f / 60);
            Thread.Sleep(1);
        }
    }

    /// <summary>Whatever a test looks at, none of its messages may carry what the receivers don't expect.</summary>
    public void Dispose()
    {
        string[] wrongLoads = [.. World.Log.Errors.Where(line => line.StartsWith(MessageCheck.FaultStart))];
        World.Dispose();
        Assert.Empty(wrongLoads);
    }

    /// <summary>
    /// Fails at once, where a real connection to nowhere takes its time. What the start asks for stays open: a test
    /// shows no notice but those that it causes.
    /// </summary>
    private sealed class NoNetwork : WebDoor
    {
        public bool HasStarted { get; set; }

        public ConcurrentQueue<string> Asked { get; } = [];

        public override Task Send(WebRequest request)
        {
            Asked.Enqueue(request.Address);
            return HasStarted ? Answer(request) : Task.CompletedTask;
        }

        protected override Task Fetch(WebRequest request)
        {
            request.Reply(0, null);
            return Task.CompletedTask;
        }
    }
}

/// <summary>A page whose only function leaves it.</summary>
internal sealed class TestPage(string noun, ExitMode exitMode = ExitMode.Null) : BaseKeltoScene(noun, "")
{
    private Action? arrival;

    public bool LoadsLate { get; set; }

    public void AssetsArrive() => arrival?.Invoke();

    public override void AfterLoadingModelComplete(
        string loadNo, List<BaseSceneFunction> functions, List<BaseModelView> views, bool isNeedExecutePostLoadProcess)
    {
        arrival = () => base.AfterLoadingModelComplete(loadNo, functions, views, isNeedExecutePostLoadProcess);
        if (!LoadsLate)
        {
            AssetsArrive();
        }
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        if (exitMode != ExitMode.Null)
        {
            _ = new ExitSceneFunction(this, FunctionID.ExitFunction, true, exitMode);
        }
    }
}
