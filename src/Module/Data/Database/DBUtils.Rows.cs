namespace Kelto.Module;

public sealed partial class DBUtils
{
    /// <summary>
    /// Rows of a class whose members must be of the kind that their columns hold; anything else is an error.
    /// </summary>
    public List<T> GetDataByField<T>(string text, params object?[] values)
        where T : new() => Read(RowMap<T>.ReadAllStrictly, text.Replace("\\", ""), values);

    /// <summary>Rows of a class; values are converted, and one that can't be leaves its member alone.</summary>
    public List<T> GetDataByProperty<T>(string text, params object?[] values)
        where T : new() => Read(RowMap<T>.ReadAllLeniently, text, values);

    public List<T> SelectTableDataByField<T>(string tableName)
        where T : new() => GetDataByField<T>($"select * from {SqlStatement.Quoted(tableName)}");

    public List<T> SelectTableDataByProperty<T>(string tableName)
        where T : new() => GetDataByProperty<T>($"select * from {SqlStatement.Quoted(tableName)}");

    /// <summary>One column of every row as text, without double quotes.</summary>
    public List<string> SelectTableData(string text, object?[] values, string columnName) =>
        Read(reader => Texts(reader, columnName), text, values);

    public List<string> GetAllTableList() =>
        Read(reader => Texts(reader, "name"), "select name from sqlite_master where type = 'table'", []);

    public bool IsExistColumn(string tableName, string columnName) =>
        Read(reader => Texts(reader, "name"), $"pragma table_info({SqlStatement.Quoted(tableName)})", []).Contains(columnName);

    private static List<string> Texts(RowReader reader, string column)
    {
        var texts = new List<string>();
        while (reader.Read())
        {
            texts.Add(StringUtils.ToStr(reader[column]));
        }

        return texts;
    }

    private T Read<T>(Func<RowReader, T> read, string text, object?[] values)
    {
        try
        {
            return read(ExecuteQuery(text, values));
        }
        finally
        {
            CloseAllDB();
        }
    }
}
