/*
 * Maps row classes to SQLite tables, with the class name as table name and RowMember as the list
 * of columns. CreateDb opens the connection that the other methods use, and Close disposes of it.
 * Values travel as parameters, while names are quoted into the statement. Filters are C# functions
 * that run on rows already read, not SQL. Insert, InsertAll, Delete and Close turn failures into
 * InvalidOperationException; the other methods let them through as they are.
 */
namespace Kelto.Module;

public interface IRepository<T>
{
    void Insert(T instance);

    void Delete(T instance);

    void Update(T instance);

    IEnumerable<U> Select<U>(Func<U, bool> func)
        where U : new();
}

/// <summary>
/// Reads and writes the table named like a row class through a connection of its own. One serves one batch:
/// <see cref="CreateDb"/>, the work, <see cref="Close"/>.
/// </summary>
public sealed class DbRepository<T> : IRepository<T>
    where T : new()
{
    private SqliteFile? _connection;

    /// <summary>
    /// Renaming a row class therefore makes it use another table.
    /// </summary>
    private static string Table => SqlStatement.Quoted(typeof(T).Name);

    /// <summary>
    /// Update and Delete find their row by this member, so a class without a key can only be
    /// inserted and read.
    /// </summary>
    private static RowMember<T> Key =>
        Array.Find(RowMember<T>.All, member => member.IsKey) ?? throw new NotSupportedException($"{typeof(T).Name} has no key.");

    private SqliteFile Connection => _connection ?? throw new InvalidOperationException("There is no connection.");

    /// <summary>The first row of the content database that fits.</summary>
    public static T? SelectFromSqlite(Func<T, bool> func)
    {
        var repository = new DbRepository<T>();
        repository.CreateDb(DBUtils._DBInstance.CurrentPath());
        try
        {
            // SelectOne has finished reading when it returns, so closing the connection afterwards
            // doesn't cut the walk short.
            return repository.SelectOne(func);
        }
        finally
        {
            repository.Close();
        }
    }

    public void CreateDb(string dbPath)
    {
        // An open repository keeps its first connection, and dbPath isn't looked at again.
        if (_connection is not null)
        {
            kelto_log.kelto_write_log("SQLiteConnection==没有数据库连接---");
            return;
        }

        kelto_log.kelto_write_log("SQLiteConnection==创建了数据库连接---");
        InstalledDatabase.Prepare(dbPath);
        _connection = new SqliteFile(dbPath);
    }

    /// <summary>Makes the table, or adds the columns that it lacks.</summary>
    public void CreateTable()
    {
        HashSet<string> known = [.. ReadAll(Connection.Query($"pragma table_info({Table})"), row => row.Text("name"))];
        IEnumerable<string> missing = RowMember<T>.All.Where(member => !known.Contains(member.Column)).Select(Column);
        if (known.Count == 0)
        {
            Connection.Run($"create table {Table} ({string.Join(",", missing)})");
            return;
        }

        foreach (string column in missing)
        {
            // SQLite adds one column per statement, and rows already there hold null in it. It
            // refuses to add a primary key this way, so the key must be there from the table's
            // creation.
            Connection.Run($"alter table {Table} add column {column}");
        }
    }

    public void DropTable() => Connection.Run($"drop table if exists {Table}");

    /// <summary>Every row, read when the sequence is walked.</summary>
    public IEnumerable<T> getTableQuerry() => Select<T>(_ => true);

    /// <summary>The rows that fit, read when the sequence is walked; that must happen before the end.</summary>
    public IEnumerable<U> Select<U>(Func<U, bool> func)
        where U : new()
    {
        using RowReader reader = Connection.Query($"select * from {SqlStatement.Quoted(typeof(U).Name)}");
        // Rows are built and tested one at a time, so a caller that stops early, as SelectOne
        // does, leaves the rest unread. The table is that of U, which needn't be T.
        foreach (U row in RowMap<U>.ReadAll(reader).Where(func))
        {
            yield return row;
        }
    }

    public U? SelectOne<U>(Func<U, bool> func)
        where U : new() => Select(func).FirstOrDefault();

    public void Insert(T instance) => Wrapped(() => Connection.Run(InsertOf(instance)));

    /// <summary>All records or none.</summary>
    public void InsertAll(IEnumerable<T> instances) => Wrapped(() => Connection.RunTogether(instances.Select(InsertOf)));

    public void Update(T instance)
    {
        // Values are bound by position, so the key comes last, as in the text. With a key id and
        // the members name and age it reads: set "name" = ?, "age" = ? where "id" = ?.
        RowMember<T>[] others = [.. RowMember<T>.All.Where(member => !member.IsKey)];
        Connection.Run(new SqlStatement(
            $"update {Table} set {string.Join(",", others.Select(member => SqlStatement.Quoted(member.Column) + " = ?"))} where {SqlStatement.Quoted(Key.Column)} = ?",
            [.. others.Select(member => member.Get(instance)), Key.Get(instance)]));
    }

    /// <summary>
    /// Only the key of the instance counts; its other members may differ from the row.
    /// </summary>
    public void Delete(T instance) => Wrapped(() =>
        Connection.Run($"delete from {Table} where {SqlStatement.Quoted(Key.Column)} = ?", Key.Get(instance)));

    public void Close() => Wrapped(() => _connection?.Dispose());

    /// <summary>
    /// Columns and values both follow the order of RowMember.All and so stay paired. The key is
    /// written like the rest, with the value that the instance holds.
    /// </summary>
    private static SqlStatement InsertOf(T instance) =>
        new(
            $"insert into {Table} ({string.Join(",", RowMember<T>.All.Select(member => SqlStatement.Quoted(member.Column)))}) values ({SqlStatement.Places(RowMember<T>.All.Length)})",
            [.. RowMember<T>.All.Select(member => member.Get(instance))]);

    private static string Column(RowMember<T> member)
    {
        // Types other than int and byte[] become text, long and bool included. An int key named id
        // gives "id" integer primary key.
        string type = member.Type == typeof(int) ? "integer" : member.Type == typeof(byte[]) ? "blob" : "text";
        return $"{SqlStatement.Quoted(member.Column)} {type}{(member.IsKey ? " primary key" : "")}";
    }

    private static IEnumerable<U> ReadAll<U>(RowReader reader, Func<RowReader, U> make)
    {
        while (reader.Read())
        {
            yield return make(reader);
        }
    }

    /// <summary>Callers of these expect one kind of error, with all that is known in its message.</summary>
    private static void Wrapped(Action work)
    {
        try
        {
            work();
        }
        catch (Exception failure)
        {
            // The message carries the whole text of the failure with its stack, and the failure
            // itself stays as the inner exception.
            throw new InvalidOperationException(failure.ToString(), failure);
        }
    }
}
