using System.Text.Json;

namespace Kelto.Engine;

/// <summary>
/// Named resources of the program itself, such as "img/tipBg" or "Materials/GreenMaterial". They lie in the package's
/// folder "builtin": pictures, sounds, texts, materials as JSON, and templates.
/// </summary>
public sealed class BuiltIn
{
    private static readonly string[] pictureEndings = [".png", ".jpg"];
    private static readonly string[] soundEndings = [".wav", ".ogg", ".mp3"];
    private readonly Folders folders = World.Current.Folders;
    private readonly Dictionary<(string, Type), object?> loaded = [];
    private readonly Lock loadedLock = new();

    /// <summary>A resource by its path; none when it is missing.</summary>
    public static T? Load<T>(string path)
        where T : class => World.Current.Single<BuiltIn>().Find(path, typeof(T)) as T;

    private object? Find(string path, Type type)
    {
        lock (loadedLock)
        {
            if (!loaded.TryGetValue((path, type), out object? found))
            {
                loaded[(path, type)] = found = ReadFile(path, type);
            }

            return found;
        }
    }

    private object? ReadFile(string path, Type type)
    {
        try
        {
            return type == typeof(Texture) ? pictureEndings.Select(ending => Bytes(path + ending)).FirstOrDefault(bytes => bytes is not null) is { } picture
                    ? Texture.FromPicture(picture) : null
                : type == typeof(SoundClip) ? soundEndings.Select(ending => Bytes(path + ending)).FirstOrDefault(bytes => bytes is not null) is { } sound
                    ? SoundClip.Read(sound, Path.GetFileName(path)) : null
                : type == typeof(string) ? Bytes(path) is { } text ? System.Text.Encoding.UTF8.GetString(text) : null
                : type == typeof(Material) ? Bytes(path + ".json") is { } look ? ReadMaterial(path, look) : null
                : type == typeof(ITemplate) && Bytes(path + ".glb") is { } template ? TemplateReader.Read(Path.GetFileName(path), template) : null;
        }
        catch (Exception failure) // readers of damaged files fail in many ways; all can do without the one
        {
            Log.Error($"The built-in resource '{path}' can't be read: {failure.Message}");
            return null;
        }
    }

    private static Material ReadMaterial(string path, byte[] file)
    {
        var material = new Material("Standard") { Name = Path.GetFileName(path) };
        GltfMaterials.ReadOwn(JsonDocument.Parse(file).RootElement, material, static _ => null);
        return material;
    }

    private byte[]? Bytes(string path) =>
        Folders.Inside(folders.InPackage("builtin"), path) is { } file && File.Exists(file) ? File.ReadAllBytes(file) : null;
}
