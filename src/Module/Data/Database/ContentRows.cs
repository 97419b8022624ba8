namespace Kelto.Module;

/// <summary>Short ways to ask the content database, for code inside this layer. Each closes behind itself.</summary>
internal static class ContentRows
{
    public static List<TRow> Read<TRow>(string text, params object?[] values)
        where TRow : new() => Query(RowMap<TRow>.ReadAll, text, values);

    /// <summary>One made thing for every row.</summary>
    public static List<T> Read<T>(Func<RowReader, T> make, string text, params object?[] values) =>
        Query(
            reader =>
            {
                var made = new List<T>();
                while (reader.Read())
                {
                    made.Add(make(reader));
                }

                return made;
            },
            text,
            values);

    /// <summary>Every row as its columns' names and stored values.</summary>
    public static List<Dictionary<string, object?>> Maps(string text, params object?[] values) =>
        Read(row => Enumerable.Range(0, row.ColumnCount).ToDictionary(row.ColumnName, place => row[place]), text, values);

    /// <summary>One column of the last row; empty when there is no row.</summary>
    public static string LastText(string text, params object?[] values) =>
        Read(row => row.Text(0), text, values).LastOrDefault() ?? "";

    /// <summary>One column of the first row; empty when there is no row.</summary>
    public static string FirstText(string text, params object?[] values) =>
        Query(reader => reader.Read() ? reader.Text(0) : "", text, values);

    public static void Run(string text, params object?[] values) => Query(_ => true, text, values);

    private static T Query<T>(Func<RowReader, T> read, string text, object?[] values)
    {
        try
        {
            return read(DBUtils._DBInstance.ExecuteQuery(text, values));
        }
        finally
        {
            DBUtils._DBInstance.CloseAllDB();
        }
    }
}
