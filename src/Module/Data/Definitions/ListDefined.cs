namespace Kelto.Module;

/// <summary>A table kept as a list of rows in its own order.</summary>
public abstract class ListDefined<TRow> : TableDefined
    where TRow : new()
{
    public List<TRow> list { get; } = [];

    public void Init() => Load();

    /// <summary>The scene type changes nothing; older callers name it.</summary>
    public void Initialize(string sencetype = "") => Load();

    public virtual void Init(string tableName)
    {
        list.Clear();
        list.AddRange(RowsOf<TRow>(tableName).Where(IsKept));
    }

    protected virtual bool IsKept(TRow row) => true;

    protected override void Load() => Init(ParsedName);

    protected override void Empty() => list.Clear();
}
