using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Installed sounds that are numbered; only those that a session asks for are read.</summary>
/// <param name="folder">Below the folder of the cues.</param>
/// <param name="Count">The last number.</param>
public sealed class CueList(string folder, int Count)
{
    public int Count { get; } = Count;

    public string Name(int number) => $"{folder}/{number}";
}

/// <summary>The installed sounds of trainings. They are read before a session begins and kept until the next one.</summary>
public sealed class CueShelf
{
    private const string Folder = "cues";
    private readonly Folders folders = World.Current.Folders;
    private Dictionary<string, SoundClip> clips = [];

    /// <summary>A sound that was read; none when it is missing.</summary>
    public SoundClip? this[string name] => clips.GetValueOrDefault(name);

    /// <summary>Reads what isn't there yet and lets go of the rest.</summary>
    public async Task Prepare(IEnumerable<string> names)
    {
        Dictionary<string, SoundClip> old = clips;
        var read = await Task.WhenAll(names.Distinct().Select(async name => (name, Clip: old.GetValueOrDefault(name) ?? await Read(name))));
        clips = read.Where(pair => pair.Clip is not null).ToDictionary(pair => pair.name, pair => pair.Clip!);
    }

    private async Task<SoundClip?> Read(string name)
    {
        string path = folders.InPackage(Path.Combine(Folder, name + ".ogg"));
        if (!File.Exists(path))
        {
            Log.Error($"The cue '{name}' is missing.");
            return null;
        }

        return await SoundClip.Load(path);
    }
}
