using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>A folder of components and pictures, addressed as "ui://Package/Item" or by its ids.</summary>
public sealed class UiPackage
{
    public UiPackage(string name) => Name = name;

    public string Name { get; }

    public string Id { get; init; } = "";

    /// <summary>The packages that this one needs, each a record with "name".</summary>
    public IReadOnlyList<IReadOnlyDictionary<string, string>> Dependencies { get; init; } = [];

    /// <summary>Loads a package; one that is loaded already is returned as it is. An unknown one is an error.</summary>
    public static UiPackage Add(string name) => Shelf.Add(name);

    public static void Remove(string name) => Shelf.Remove(name);

    public static UiPackage? Find(string name) => Shelf.Find(name);

    /// <summary>Makes a component or picture; none when the package has no such item.</summary>
    public static UiObject? Create(string package, string item) => Create($"ui://{package}/{item}");

    public static UiObject? Create(string url) => Shelf.Create(url);

    /// <summary>The class to make for an address, in either of its forms, whether its package is loaded or not.</summary>
    public static void SetClass(string url, Func<UiComponent> make) => Shelf.SetClass(url, make);

    private static UiPackageShelf Shelf => World.Current.Single<UiPackageShelf>();
}
