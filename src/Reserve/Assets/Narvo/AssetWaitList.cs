using Kelto.Engine;

namespace Kelto.Module.Narvo.Loader;

/// <summary>Someone who waits for an asset.</summary>
public sealed record AssetWaitInfo<T>(string name, string lang, bool cache, Action<T?>? OnComplete, Action<string>? OnError)
    where T : class;

/// <summary>All who wait, in the order of their requests; answers reach the latest first.</summary>
public sealed class AssetWaitList<T>
    where T : class
{
    private readonly List<AssetWaitInfo<T>> _list = [];

    public int count => _list.Count;

    public void Add(AssetWaitInfo<T> info) => _list.Add(info);

    public void Clear() => _list.Clear();

    public bool Contains(string name) => _list.Exists(info => info.name == name);

    public AssetWaitInfo<T>? GetNext() => _list.FirstOrDefault();

    public void RemoveNext() => _list.RemoveAt(0);

    /// <summary>Drops the requests of a callback, for one name or for all, and tells their names.</summary>
    public List<string> Cancel(Action<T?> onComplete, string name)
    {
        AssetWaitInfo<T>[] meant = [.. _list.Where(info => info.OnComplete == onComplete && (name.Length == 0 || info.name == name))];
        Array.ForEach(meant, info => _list.Remove(info));
        return name.Length > 0 ? [name] : [.. meant.Select(info => info.name).Distinct()];
    }

    public void OnComplete(string name, T? asset) => Answer(name, info => info.OnComplete?.Invoke(asset));

    public void OnError(string name) => Answer(name, info => info.OnError?.Invoke(name));

    /// <summary>Callbacks may change the list.</summary>
    private void Answer(string name, Action<AssetWaitInfo<T>> tell)
    {
        while (_list.FindLastIndex(info => info.name == name) is >= 0 and var at)
        {
            AssetWaitInfo<T> info = _list[at];
            _list.RemoveAt(at);
            Guard.Run(name, () => tell(info));
        }
    }
}
