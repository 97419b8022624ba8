namespace Kelto.Module;

/// <summary>Which menus an information panel leaves out: by their kind, or single ones by their number.</summary>
internal sealed class MenuFilter
{
    private HashSet<string>? allowedKinds;
    private HashSet<string> removedKinds = [];
    private HashSet<string> removedIds = [];

    public void KeepOnly(IEnumerable<string> kinds) => (allowedKinds, removedKinds) = ([.. kinds], []);

    public void Remove(IEnumerable<string> kinds) => (allowedKinds, removedKinds) = (null, [.. kinds]);

    public void RemoveSingle(IEnumerable<string> ids) => removedIds = [.. ids];

    public bool Hides(string kind) => allowedKinds?.Contains(kind) == false || removedKinds.Contains(kind);

    public bool Hides(string kind, string id) => Hides(kind) || removedIds.Contains(id);
}
