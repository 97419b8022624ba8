namespace Kelto.Drive;

/// <summary>A fresh folder for the user's data of one walk.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("kelto-walk-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
