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

    public string Ask(string statement) => ContentRows.FirstText(statement);

    public void Dispose() => World.Dispose();
}
