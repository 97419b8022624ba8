namespace Kelto.Module;

/// <summary>A table kept by one of its columns, in its own order; of repeated keys the first row counts.</summary>
public abstract class KeyedDefined<TRow> : TableDefined
    where TRow : class, new()
{
    private readonly OrderedDictionary<string, TRow> rows = [];

    protected IEnumerable<TRow> Rows => rows.Values;

    public void Init() => Load();

    /// <summary>The scene type changes nothing; older callers name it.</summary>
    public void Initialize(string sencetype = "") => Load();

    protected abstract string KeyOf(TRow row);

    protected TRow? Find(string? key) => key is null ? null : rows.GetValueOrDefault(key);

    protected override void Load()
    {
        rows.Clear();
        foreach (TRow row in RowsOf<TRow>(ParsedName))
        {
            rows.TryAdd(KeyOf(row), row);
        }
    }

    protected override void Empty() => rows.Clear();
}
