using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A folder of components and pictures, addressed as "ui://Package/Item" or by its ids.</summary>
public sealed class UiPackage
{
    private readonly Dictionary<string, string> items = []; // names to files, variants as "name.branch"

    internal UiPackage(string folder, PackageNote note)
    {
        Note = note;
        Name = note.Name;
        foreach (string file in Directory.EnumerateFiles(folder))
        {
            if (Path.GetExtension(file) is ".ui" or ".svg" or ".png" or ".jpg" or ".webp")
            {
                items[Path.GetFileNameWithoutExtension(file)] = file;
            }
        }
    }

    public string Name { get; }

    public string Id => Note.Id;

    /// <summary>The packages that this one needs, each a record with "name".</summary>
    public IReadOnlyList<IReadOnlyDictionary<string, string>> Dependencies =>
        [.. Note.Needs.Select(name => new Dictionary<string, string> { ["name"] = name })];

    /// <summary>"ch", "en" or "jp": items with a variant for the branch are made from it from now on.</summary>
    public static string Branch
    {
        get => Shelf.Branch;
        set => Shelf.Branch = value;
    }

    /// <summary>For a preview: texts that layouts give only as examples are shown.</summary>
    public static bool SaysExamples
    {
        get => Shelf.SaysExamples;
        set => Shelf.SaysExamples = value;
    }

    /// <summary>Whether the branch speaks the language in which layouts are written.</summary>
    public static bool IsOwnLanguage => Shelf.IsOwnLanguage;

    /// <summary>A text in the words that a package has for the branch; itself when it has none.</summary>
    public static string Say(string package, string text) => Shelf.Say(package, text) ?? text;

    internal PackageNote Note { get; }

    private static UiPackageShelf Shelf => World.Current.Single<UiPackageShelf>();

    /// <summary>Loads a package; one that is loaded already is returned as it is. An unknown one is an error.</summary>
    public static UiPackage Add(string name) => Shelf.Add(name);

    public static void Remove(string name) => Shelf.Remove(name);

    /// <summary>A loaded package; none when it isn't loaded.</summary>
    public static UiPackage? Find(string name) => Shelf.Find(name);

    /// <summary>Makes a component or picture; none when the package has no such item.</summary>
    public static UiObject? Create(string package, string item) => Create($"ui://{package}/{item}");

    public static UiObject? Create(string url) => Shelf.Create(url);

    /// <summary>Makes a part in large print or not, as the list that it goes into.</summary>
    internal static UiObject? Create(string url, bool isCare)
    {
        bool before = Shelf.IsCare;
        Shelf.IsCare = isCare;
        try
        {
            return Shelf.Create(url);
        }
        finally
        {
            Shelf.IsCare = before;
        }
    }

    /// <summary>The class to make for an address, in either of its forms, whether its package is loaded or not.</summary>
    public static void SetClass(string url, Func<UiComponent> make) => Shelf.SetClass(url, make);

    /// <summary>The class of all loaders that layouts make, button icons included.</summary>
    public static void SetLoaderClass(Func<UiLoader>? make) => Shelf.LoaderClass = make;

    /// <summary>A picture by its address; none when there is no such item.</summary>
    public static Picture? FindPicture(string url) => Shelf.FindPicture(url);

    /// <summary>The form with names of an address; what can't be resolved stays as it is.</summary>
    public static string NormalUrl(string url) => Shelf.Resolve(url) is { } at ? $"ui://{at.Package}/{at.Item}" : url;

    /// <summary>The file of an item, of its variant for the branch when there is one.</summary>
    internal string? FileOf(string item, string branch) =>
        item.Length == 0 ? null : items.GetValueOrDefault($"{item}.{branch}") ?? items.GetValueOrDefault(item);
}
