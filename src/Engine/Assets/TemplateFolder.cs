/*
 * Finds a template's file by its key below one folder and gives callers who ask for the same key
 * the same template. Read gets the template and those it takes parts from through ReadOnce, which
 * returns a live one, a read under way or a new background read. ReadFile parses the file and
 * moves the key from reading to known. Both tables are guarded by the lock on known.
 */
namespace Kelto.Engine;

/// <summary>
/// The templates that are installed with the program, one file a key. What is in use is read once, so that templates
/// which take parts from it share its surfaces.
/// </summary>
public sealed class TemplateFolder(string folder) : ITemplateSource
{
    /// <summary>
    /// Weak references keep nothing alive here; once a template is collected, the next request
    /// reads its file again.
    /// </summary>
    private readonly Dictionary<string, WeakReference<Template>> known = [];
    private readonly Dictionary<string, Task<Template>> reading = [];

    public bool Has(string key) => PathOf(key) is { } path && File.Exists(path);

    public async Task<ITemplate> Read(string key, CancellationToken stop)
    {
        Template template = await ReadOnce(key);
        Template[] sources = await Task.WhenAll(SharedParts.SourcesOf(template).Select(ReadOnce));
        SharedParts.Fill(template, sources);
        // These strong references keep the sources alive as long as this template, so their
        // entries in known stay usable.
        template.Sources = sources;
        return template;
    }

    private Task<Template> ReadOnce(string key)
    {
        // Looking and starting are one step under the lock, so two callers at once get the same
        // task.
        lock (known)
        {
            return known.GetValueOrDefault(key) is { } weak && weak.TryGetTarget(out Template? template) ? Task.FromResult(template)
                : reading.TryGetValue(key, out Task<Template>? task) ? task
                : reading[key] = Task.Run(() => ReadFile(key));
        }
    }

    private async Task<Template> ReadFile(string key)
    {
        Template? template = null;
        try
        {
            byte[] file = await File.ReadAllBytesAsync(PathOf(key) ?? throw new InvalidDataException($"there is no template '{key}'"));
            return template = TemplateReader.Read(key, file, SideFile);
        }
        finally
        {
            // Runs after a failure too, so that a later request tries again. The lock also makes a
            // quick read wait until ReadOnce has stored its task; otherwise the finished task
            // would stay in reading.
            lock (known)
            {
                reading.Remove(key);
                if (template is not null)
                {
                    known[key] = new WeakReference<Template>(template);
                }
            }
        }
    }

    private string? PathOf(string key) => key.Length > 0 ? Folders.Inside(folder, key + ".glb") : null;

    private byte[]? SideFile(string name) =>
        Folders.Inside(folder, name) is { } path && File.Exists(path) ? File.ReadAllBytes(path) : null;
}
