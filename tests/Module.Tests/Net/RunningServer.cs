using Kelto.Engine;
using Kelto.StandIn;
using Microsoft.AspNetCore.Builder;

namespace Kelto.Module.Tests;

/// <summary>A started program whose requests reach a sample server of its own, which keeps nothing.</summary>
public sealed class RunningServer : IDisposable
{
    private readonly WebApplication server;
    private readonly CountingDoor door = new();

    /// <param name="withPages">Starts the whole program, whose home then stands with its agreement accepted.</param>
    /// <param name="prepare">What was saved or went wrong before that start; nobody is signed in then.</param>
    /// <param name="edition">The edition whose home then stands.</param>
    public RunningServer(bool withPages = false, Action<RunningServer>? prepare = null, string edition = EditionIds.Hevo)
    {
        World = new World();
        server = SampleServer.Build(World.Folders.Package, data: null, isOnTrial: true);
        server.StartAsync().Wait();
        door.Stand(ServerAddresses.LocalHost, Task.FromResult(new Uri(Address)));
        World.SetSingle<WebDoor>(door);
        UmVerify.Inst.Platform = static () => new NoCarrier(); // its dialog would lie over the login pages
        if (withPages)
        {
            UserSystem.GlobalAgree = true;
            InitConfigHandler.AskedApp = edition;
            prepare?.Invoke(this);
            World.Posts.Call(StartServices.Add);
            Until(() => SceneManagement.instance.getCurrentScene() is BaseHevoFguiScene or CommonHomeFguiScene && SceneManagement.instance.getCurrentScene()!.isRuning(), "the home");
            Until(() => prepare is not null || UserSystem.Instance.MemberInfo is not null, "the guest");
            return;
        }

        Tick.Initialize(new SceneObject("global"));
        var services = new SceneObject("services");
        services.Add<SceneManagement>();
        services.Add<UserStateS>();
        InitConfigHandler._currAppInfo = new AppInfo("柯尔托", "com.kelto", "4.3.0", EditionIds.Hevo, "test", "kelto.db", "1");
        Api.Init();
    }

    public World World { get; }

    /// <summary>Where the server really is. The program knows it by another name and takes this one for a stranger's.</summary>
    public string Address => server.Urls.First();

    /// <summary>Runs frames until something has happened, as a user would wait for it.</summary>
    public void Until(Func<bool> happened, string what = "it")
    {
        DateTime end = DateTime.UtcNow.AddMinutes(10); // a body takes minutes to load where dozens of tests share few cores
        while (!happened())
        {
            Assert.True(DateTime.UtcNow < end, $"Waited in vain for {what}.\n{string.Join('\n', World.Log.Errors)}");
            World.Frame.Run(1f / 60);
            Thread.Sleep(1);
        }
    }

    /// <summary>Runs until every request has its answer and none leads to another.</summary>
    public void Settle()
    {
        int before;
        do
        {
            before = door.Sent;
            World.Frame.RunMany(30);
            Until(() => door.Answered == door.Sent, "the answers");
            World.Frame.RunMany(30);
        }
        while (door.Sent > before);
    }

    /// <summary>Runs frames until a task has ended, and gives its result.</summary>
    public T Await<T>(Func<Task<T>> start)
    {
        Task<T>? task = null;
        World.Posts.Add(() => task = start());
        Until(() => task is { IsCompleted: true }, "a task");
        return task!.GetAwaiter().GetResult();
    }

    /// <summary>Asks the server directly, past the client under test.</summary>
    public string Ask(string path, string? body = null)
    {
        string address = $"{Address}/{path}";
        WebRequest request = body is null
            ? WebRequest.Get(address)
            : WebRequest.Post(address, System.Text.Encoding.UTF8.GetBytes(body));
        request.SendAsync().Wait();
        return request.Text;
    }

    public void SwitchOff() => server.StopAsync().Wait();

    public void Dispose()
    {
        SwitchOff();
        server.DisposeAsync().AsTask().Wait(); // else its threads keep the world, with all its pictures
        World.Dispose();
    }

    /// <summary>Counts requests, and waits ten times longer for their answers: a busy machine is no silent server.</summary>
    private sealed class CountingDoor : WebDoor
    {
        private int sent;
        private int answered;

        public int Sent => Volatile.Read(ref sent);

        public int Answered => Volatile.Read(ref answered);

        public override Task Send(WebRequest request)
        {
            Interlocked.Increment(ref sent);
            request.TimeoutSeconds *= 10;
            var told = new TaskCompletionSource();
            base.Send(request).ContinueWith(
                answer =>
                {
                    told.SetFromTask(answer); // whoever awaits it has work on the main thread from here on
                    Interlocked.Increment(ref answered);
                },
                TaskScheduler.Default);
            return told.Task;
        }
    }
}
