using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>A program with the installed content database, whose rows a test may change.</summary>
internal sealed class ContentCopy : IDisposable
{
    public ContentCopy(params string[] statements)
    {
        World = new World();
        var start = new SceneObject("start");
        start.Add<SceneManagement>();
        start.Add<PublicData>();
        start.Add<EngineMessageManager>();
        Path = System.IO.Path.Combine(World.Folders.Writable, "kelto.db");
        DBUtils._DBInstance.SetDbPath(Path);
        Run(statements);
    }

    public World World { get; }

    public string Path { get; }

    public void Run(params string[] statements) =>
        DBUtils._DBInstance.ExecuteSqls(statements.Select(text => new SqlStatement(text)));

    /// <summary>An instance of an installed template. It is asked for as on the main thread, so that a frame makes it, not a thread beside it.</summary>
    public SceneObject Load(string key)
    {
        AssetLoad load = null!;
        World.Posts.Call(() => load = Catalogue.Current.Create(key));
        while (!load.IsDone)
        {
            World.Frame.Run(0.001f);
            Thread.Sleep(1);
        }

        return load.Instance ?? throw new InvalidOperationException(load.Error);
    }

    public string Ask(string statement) => ContentRows.FirstText(statement);

    public void Dispose() => World.Dispose();
}
