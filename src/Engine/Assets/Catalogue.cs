namespace Kelto.Engine;

/// <summary>Makes scene objects from templates by key, counts their instances and lets unused templates go.</summary>
public sealed class Catalogue
{
    private readonly World world = World.Current;
    private readonly List<ITemplateSource> sources = [];
    private readonly Dictionary<string, Entry> entries = [];

    public Catalogue() => AddSource(new TemplateFolder(world.Folders.InPackage("templates")));

    public static Catalogue Current => World.Current.Single<Catalogue>();

    /// <summary>Templates that are loaded now.</summary>
    public int LoadedCount => entries.Count;

    /// <summary>Adds a source; the newest one that knows a key serves it.</summary>
    public void AddSource(ITemplateSource source) => sources.Insert(0, source);

    public bool Has(string key) => sources.Exists(source => source.Has(key));

    /// <summary>Starts to make an instance; wait for the answer in a routine or ask its state.</summary>
    public AssetLoad Create(string key, SceneObject? parent = null)
    {
        var load = new AssetLoad(key);
        Guard.Follow(this, Make(load, parent));
        return load;
    }

    /// <summary>Removes the instance; a second release is harmless.</summary>
    public void Release(AssetLoad? load)
    {
        if (load is null or { IsReleased: true })
        {
            return;
        }

        load.IsReleased = true;
        if (load.Instance is { } instance)
        {
            Remove(load.Key, instance);
        }
    }

    public void Release(SceneObject instance)
    {
        foreach ((string key, Entry entry) in entries)
        {
            if (entry.Instances.Contains(instance))
            {
                Remove(key, instance);
                return;
            }
        }
    }

    /// <summary>Lets go of templates whose instances were destroyed without a release.</summary>
    public void Sweep()
    {
        foreach ((string key, Entry entry) in entries.ToArray())
        {
            entry.Instances.RemoveWhere(static instance => instance.IsGone);
            DropIfUnused(key, entry);
        }
    }

    private async Task Make(AssetLoad load, SceneObject? parent)
    {
        ITemplateSource? source = sources.Find(candidate => candidate.Has(load.Key));
        if (source is null)
        {
            load.Finish(null, $"There is no template '{load.Key}'.");
            return;
        }

        if (!entries.TryGetValue(load.Key, out Entry? entry))
        {
            entries[load.Key] = entry = new Entry(Task.Run(() => source.Read(load.Key, CancellationToken.None)));
        }

        entry.Waiting++;
        try
        {
            ITemplate template = await entry.Template;
            Place(load, parent, entry, template);
        }
        catch (Exception failure)
        {
            load.Finish(null, $"Template '{load.Key}' can't be read: {failure.Message}");
            entries.Remove(load.Key);
        }
        finally
        {
            entry.Waiting--;
            DropIfUnused(load.Key, entry);
        }
    }

    private static void Place(AssetLoad load, SceneObject? parent, Entry entry, ITemplate template)
    {
        if (load.IsReleased || parent is { IsGone: true })
        {
            load.Finish(null, "Released while it was loading.");
            return;
        }

        SceneObject instance = template.Make(parent);
        entry.Instances.Add(instance);
        load.Finish(instance, null);
    }

    private void Remove(string key, SceneObject instance)
    {
        if (!instance.IsGone)
        {
            instance.Destroy();
        }

        if (entries.TryGetValue(key, out Entry? entry))
        {
            entry.Instances.Remove(instance);
            DropIfUnused(key, entry);
        }
    }

    private void DropIfUnused(string key, Entry entry)
    {
        if (entry.Instances.Count == 0 && entry.Waiting == 0
            && entries.GetValueOrDefault(key) == entry && entry.Template.IsCompletedSuccessfully)
        {
            entries.Remove(key);
            world.Posts.Add(entry.Template.Result.Dispose); // after the instances have vanished
        }
    }

    private sealed class Entry(Task<ITemplate> template)
    {
        public Task<ITemplate> Template { get; } = template;

        public HashSet<SceneObject> Instances { get; } = [];

        public int Waiting { get; set; }
    }
}
