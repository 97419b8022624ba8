using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui;

namespace Kelto.Desktop;

/// <summary>The running program: a world in a window, with the start scene in it.</summary>
public sealed class App : IDisposable
{
    private readonly AppOptions options;

    public App(AppOptions options)
    {
        this.options = options;
        World = new World(new WorldOptions { DataFolder = options.DataFolder });
        Task ahead = AheadOfWindow.Start(options.IsOnTrial);
        try
        {
            Window = new AppWindow(World, "Kelto", options.Size);
            if (Palette.Current.TryFind("page", out Colour page))
            {
                Window.Fill(page);
            }

            ahead.Wait();
        }
        catch
        {
            World.Dispose();
            throw;
        }
    }

    public World World { get; }

    public AppWindow Window { get; }

    /// <summary>Runs until the window is closed or the program asks to quit.</summary>
    public void Run()
    {
        World.Posts.Call(() =>
        {
            InitConfigHandler.AskedApp = options.Edition;
            StartScene.Build();
            if (options.Link > 0 && SocketTest.instance is { } link)
            {
                link.port = options.Link;
                link.Run(link.AutoSimulationStart(null));
            }
        });
        using var leaving = new SystemSignals(World.RequestQuit);
        var host = new HostApp(World);
        host.OpenFirst(options.Open);
        host.Play(options.Courseware);
        host.FollowShape();
        host.Listen(Console.In);
        new WindowLoop(World, Window).Run();
    }

    /// <summary>Shows another scene in the place of the program's own, for measurements and galleries.</summary>
    public void Run(Action scene)
    {
        World.Posts.Call(scene);
        new WindowLoop(World, Window).Run();
    }

    public void Dispose()
    {
        World.Dispose();
        Window.Dispose();
    }
}
