using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A small list of objects filled by their number; rows that aren't needed wait in a pool.
/// No panel uses it: lists on pages are a <see cref="Kelto.Ui.Toolkit.UiList"/>.
/// </summary>
public sealed class UList : Component
{
    [NotCopied]
    private readonly List<SceneObject> _pool = [];
    [NotCopied]
    private readonly List<SceneObject> _children = [];

    public Action<int, SceneObject>? itemRenderer { get; set; }

    /// <summary>The template of a row by its place among the program's resources.</summary>
    public Func<string>? itemProviderPath { get; set; }

    /// <summary>The template of a row itself.</summary>
    public Func<SceneObject>? itemProvider { get; set; }

    /// <summary>Shows exactly this many rows and fills each.</summary>
    public void Refresh(int count)
    {
        while (_children.Count < count)
        {
            AddItemFromPool();
        }

        RemoveChildrenToPool(count, _children.Count);
        for (int i = 0; i < count; i++)
        {
            itemRenderer?.Invoke(i, _children[i]);
        }
    }

    public void AddItemFromPool()
    {
        SceneObject row;
        if (_pool.Count > 0)
        {
            row = _pool[^1];
            _pool.RemoveAt(_pool.Count - 1);
        }
        else
        {
            row = Make();
        }

        row.IsOn = true;
        _children.Add(row);
    }

    /// <summary>Puts rows away, up to but without the last number. The first one is the next to come back.</summary>
    public void RemoveChildrenToPool(int start, int end)
    {
        for (int i = end - 1; i >= start; i--)
        {
            _children[i].IsOn = false;
            _pool.Add(_children[i]);
            _children.RemoveAt(i);
        }
    }

    public SceneObject? GetChildAt(int index) => index >= 0 && index < _children.Count ? _children[index] : null;

    public List<SceneObject> GetChild() => _children;

    private SceneObject Make()
    {
        SceneObject? template = itemProviderPath is { } path ? BuiltIn.Load<SceneObject>(path()) : itemProvider?.Invoke();
        return template?.Copy(Object) ?? new SceneObject();
    }
}
