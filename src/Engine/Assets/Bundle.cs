using System.Collections.Concurrent;
using System.IO.Compression;

namespace Kelto.Engine;

/// <summary>
/// An opened "ab" file: a zip of templates with their pictures, texts and sounds. It holds data only, and is read
/// where it lies, so that no entry can land anywhere else.
/// </summary>
public sealed class Bundle
{
    private const string TemplateEnding = ".glb";
    private readonly ZipArchive archive;
    private readonly Lock archiveLock = new();
    private readonly ConcurrentDictionary<string, Task<ITemplate>> templates = new();
    private bool isClosed;

    private Bundle(string path, ZipArchive archive)
    {
        Path = path;
        this.archive = archive;
    }

    public string Path { get; }

    /// <summary>The names of the templates inside.</summary>
    public IEnumerable<string> TemplateNames => archive.Entries.Select(entry => entry.FullName)
        .Where(name => name.EndsWith(TemplateEnding, StringComparison.Ordinal)).Select(name => name[..^TemplateEnding.Length]);

    /// <summary>Whether a file can be one: a network may give its own page in the place of anything.</summary>
    public static bool IsBundle(string path)
    {
        try
        {
            using ZipArchive archive = ZipFile.OpenRead(path);
            return archive.Entries.Count > 0;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Opens a file; one that is no bundle ends the task with an error.</summary>
    public static Task<Bundle> Open(string path) => Task.Run(() =>
    {
        try
        {
            // Others may open the same file or replace it meanwhile.
            var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            return new Bundle(path, new ZipArchive(file, ZipArchiveMode.Read));
        }
        catch (InvalidDataException failure)
        {
            throw new InvalidDataException($"'{path}' is no bundle ({failure.Message})", failure);
        }
    });

    /// <summary>Reads one template, once however often it is asked for; instances are made from it on the main thread.</summary>
    public Task<ITemplate> Read(string name) => templates.GetOrAdd(name, wanted => Task.Run<ITemplate>(() =>
    {
        byte[] file = ReadFile(wanted + TemplateEnding) ?? throw new InvalidDataException($"'{Path}' holds no '{wanted}'");
        return TemplateReader.Read(wanted, file, ReadFile);
    }));

    public async Task<ITemplate[]> ReadAll() => await Task.WhenAll(TemplateNames.ToArray().Select(Read));

    public Task<Texture?> ReadPicture(string name) =>
        Task.Run(() => ReadFile(name) is { } file ? Texture.FromPicture(file) : null);

    /// <summary>The bytes of an entry; none when there is no such entry.</summary>
    public byte[]? ReadFile(string name)
    {
        lock (archiveLock)
        {
            ObjectDisposedException.ThrowIf(isClosed, this);
            if (archive.GetEntry(name) is not { } entry)
            {
                return null;
            }

            using Stream from = entry.Open();
            var bytes = new MemoryStream();
            from.CopyTo(bytes);
            return bytes.ToArray();
        }
    }

    /// <summary>Lets go of the file; templates already read stay usable unless they are dropped too.</summary>
    public void Close(bool alsoTemplates)
    {
        lock (archiveLock)
        {
            isClosed = true;
            archive.Dispose();
        }

        if (alsoTemplates)
        {
            foreach (Task<ITemplate> read in templates.Values.Where(read => read.IsCompletedSuccessfully))
            {
                read.Result.Dispose();
            }

            templates.Clear();
        }
    }
}
