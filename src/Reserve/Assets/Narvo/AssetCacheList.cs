using Kelto.Engine;

namespace Kelto.Module.Narvo.Loader;

/// <summary>A kept asset, and the groups that keep it for good.</summary>
public sealed class AssetCacheInfo<T>(string name)
    where T : class
{
    private readonly HashSet<byte> _fixedTypeList = [];

    public string name { get; } = name;

    public T? asset { get; set; }

    /// <summary>Stays open while the asset needs it.</summary>
    public Bundle? assetBundle { get; set; }

    public bool isFixed
    {
        get => _fixedTypeList.Count > 0;
        set
        {
            if (value)
            {
                _fixedTypeList.Add(0);
            }
            else
            {
                _fixedTypeList.Clear();
            }
        }
    }

    public void AddFixed(byte type) => _fixedTypeList.Add(type);

    public void RemoveFixed(byte type) => _fixedTypeList.Remove(type);

    public void DestroyAsset()
    {
        assetBundle?.Close(alsoTemplates: false);
        assetBundle = null;
    }
}

/// <summary>Assets by name, the most recently used last.</summary>
public sealed class AssetCacheList<T>
    where T : class
{
    private readonly List<AssetCacheInfo<T>> _list = [];
    private int _maxCache;

    /// <summary>0 keeps nothing.</summary>
    public void Init(int maxCache) => _maxCache = maxCache;

    public void Add(AssetCacheInfo<T> info)
    {
        if (_maxCache > 0)
        {
            _list.Add(info);
        }
    }

    public bool Contains(string name) => GetCacheInfo(name, false) is not null;

    public AssetCacheInfo<T>? GetCacheInfo(string name, bool sortLast)
    {
        AssetCacheInfo<T>? found = _list.Find(info => info.name == name);
        if (found is not null && sortLast)
        {
            _list.Remove(found);
            _list.Add(found);
        }

        return found;
    }

    /// <summary>Lets the oldest one go that nobody keeps, when there are too many.</summary>
    public void DestroyExceedCache()
    {
        if (_list.Count > _maxCache && _list.Find(info => !info.isFixed) is { } oldest)
        {
            Remove(oldest);
        }
    }

    public void RemoveCache(string name)
    {
        if (GetCacheInfo(name, false) is { } found)
        {
            Remove(found);
        }
    }

    public void ClearCache() => _list.ToList().ForEach(Remove);

    public void RemoveFixed(byte type) => _list.ForEach(info => info.RemoveFixed(type));

    /// <summary>Keeps the newest ones, and none of them for good.</summary>
    public void ResetCache()
    {
        _list.Take(Math.Max(0, _list.Count - _maxCache)).ToList().ForEach(Remove);
        _list.ForEach(info => info.isFixed = false);
    }

    private void Remove(AssetCacheInfo<T> info)
    {
        _list.Remove(info);
        info.DestroyAsset();
    }
}
