namespace Kelto.Engine;

/// <summary>An opened file with templates. It holds data only.</summary>
public sealed class Bundle
{
    private Bundle(string path) => Path = path;

    public string Path { get; }

    /// <summary>Opens a file; a file that is no bundle ends the task with an error.</summary>
    public static Task<Bundle> Open(string path) =>
        File.Exists(path)
            ? Task.FromException<Bundle>(new InvalidDataException($"'{path}' is no bundle."))
            : Task.FromException<Bundle>(new FileNotFoundException($"There is no bundle '{path}'.", path));

    /// <summary>Reads one template; the instances are made from the answer on the main thread.</summary>
    public Task<ITemplate> Read(string name) =>
        Task.FromException<ITemplate>(new InvalidDataException($"'{Path}' holds no '{name}'."));

    /// <summary>Lets go of the file; templates already read stay usable unless they are dropped too.</summary>
    public void Close(bool alsoTemplates)
    {
    }
}
