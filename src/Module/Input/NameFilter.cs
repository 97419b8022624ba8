namespace Kelto.Module;

/// <summary>While it holds any name, only handlers of those names are called.</summary>
internal sealed class NameFilter
{
    private readonly HashSet<string> names = [];

    public bool IsEmpty => names.Count == 0;

    public void Add(string name) => names.Add(name);

    public void Remove(string name) => names.Remove(name);

    public bool Allows(string name) => IsEmpty || names.Contains(name);
}
