namespace Kelto.Engine;

/// <summary>Named resources of the program itself, such as "img/tipBg" or "Materials/GreenMaterial".</summary>
public sealed class BuiltIn
{
    private readonly List<Func<string, Type, object?>> readers = [];
    private readonly Dictionary<(string, Type), object?> loaded = [];

    public BuiltIn() => readers.Add(ReadPicture);

    /// <summary>A resource by its path; none when it is missing.</summary>
    public static T? Load<T>(string path)
        where T : class => World.Current.Single<BuiltIn>().Find(path, typeof(T)) as T;

    /// <summary>Adds a reader for a kind of resource; it answers none for what it doesn't know.</summary>
    public void AddReader(Func<string, Type, object?> reader) => readers.Add(reader);

    private static object? ReadPicture(string path, Type type)
    {
        if (type != typeof(Texture))
        {
            return null;
        }

        string file = World.Current.Folders.InPackage(Path.Combine("builtin", path + ".png"));
        return File.Exists(file) ? Texture.FromPicture(File.ReadAllBytes(file)) : null;
    }

    private object? Find(string path, Type type)
    {
        if (!loaded.TryGetValue((path, type), out object? found))
        {
            found = readers.Select(reader => reader(path, type)).FirstOrDefault(answer => answer is not null);
            loaded[(path, type)] = found;
        }

        return found;
    }
}
