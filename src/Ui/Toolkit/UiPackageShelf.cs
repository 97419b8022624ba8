namespace Kelto.Ui.Toolkit;

/// <summary>The loaded packages of a program and the classes registered for their items.</summary>
internal sealed class UiPackageShelf
{
    private readonly Dictionary<string, UiPackage> loaded = [];
    private readonly Dictionary<string, Func<UiComponent>> classes = [];

    public UiPackage Add(string name) => throw new NotImplementedException();

    public void Remove(string name) => loaded.Remove(name);

    public UiPackage? Find(string name) => loaded.GetValueOrDefault(name);

    public UiObject? Create(string url) => throw new NotImplementedException();

    public void SetClass(string url, Func<UiComponent> make) => classes[url] = make;
}
