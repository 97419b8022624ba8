namespace Kelto.Module;

/// <summary>While it holds any name, only handlers of those names are called.</summary>
internal sealed class NameFilter
{
    private readonly HashSet<string> names = [];

    public void Add(string name) => names.Add(name);

    public void Remove(string name) => names.Remove(name);

    public bool Allows(string name) => names.Count == 0 || names.Contains(name);
}
