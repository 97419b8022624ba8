namespace Kelto.Engine;

/// <summary>The templates that are installed with the program, one file a key.</summary>
public sealed class TemplateFolder(string folder) : ITemplateSource
{
    public bool Has(string key) => PathOf(key) is { } path && File.Exists(path);

    public async Task<ITemplate> Read(string key, CancellationToken stop)
    {
        byte[] file = await File.ReadAllBytesAsync(PathOf(key)!, stop);
        return TemplateReader.Read(key, file, SideFile);
    }

    private string? PathOf(string key) => key.Length > 0 ? Folders.Inside(folder, key + ".glb") : null;

    private byte[]? SideFile(string name) =>
        Folders.Inside(folder, name) is { } path && File.Exists(path) ? File.ReadAllBytes(path) : null;
}
