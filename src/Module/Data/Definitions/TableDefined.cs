using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A class that keeps content in memory: read whole at its first use, again after its tables have changed, and
/// for some after a change of the language.
/// </summary>
public abstract class TableDefined
{
    protected TableDefined()
    {
        DefinedManager.Add(this);
        if (FollowsLanguage)
        {
            MultiLanguageSystem.Instance.AddUpdateListener(UpdateData);
        }
    }

    /// <summary>The tables whose changes make the kept rows old.</summary>
    internal virtual IReadOnlyCollection<string> ReadTables => [ParsedName];

    /// <summary>Marks the rows as loaded; no two classes may share one.</summary>
    protected abstract string ParsedName { get; }

    protected virtual bool FollowsLanguage => false;

    /// <summary>Drops what is kept; the next use reads it again.</summary>
    public virtual void UpdateData()
    {
        Empty();
        DefinedManager.RemoveText(ParsedName);
    }

    /// <summary>One of the tables has other rows now.</summary>
    internal virtual void TableChanged() => UpdateData();

    protected static T Loaded<T>()
        where T : TableDefined, new()
    {
        T defined = World.Current.Single<T>();
        defined.LoadOnce();
        return defined;
    }

    protected void LoadOnce()
    {
        if (!DefinedManager.IsParsed(ParsedName))
        {
            int failures = DBUtils._DBInstance.FailedReads;
            Load();
            if (DBUtils._DBInstance.FailedReads == failures)
            {
                DefinedManager.AddText(ParsedName);
            }
        }
    }

    /// <summary>Reads everything anew; what fails here counts as not loaded.</summary>
    protected abstract void Load();

    protected abstract void Empty();

    /// <summary>Only "n" marks a live row; a blank does not.</summary>
    protected static bool IsLive(string isDelete) => isDelete.Equals("n", StringComparison.OrdinalIgnoreCase);

    /// <summary>Every row of a table in its order; NULL reads as empty text, a blank number as 0.</summary>
    protected static List<TRow> RowsOf<TRow>(string tableName)
        where TRow : new() => ContentRows.Read<TRow>($"select * from {tableName}");
}
