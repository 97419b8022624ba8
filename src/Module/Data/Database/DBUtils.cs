using System.Linq.Expressions;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The way to the content database: <see cref="ExecuteQuery(string, object?[])"/>, read the rows,
/// <see cref="CloseAllDB"/>. A failed statement answers without rows; a missing or broken database shows a panel.
/// </summary>
public sealed partial class DBUtils : IDisposable
{
    private static readonly string[] panelFailures =
    [
        "database is not open",
        "file is not a database",
        "database disk image is malformed",
        "no such table",
        "no such column",
    ];

    private SqliteFile? connection;
    private SqliteFile? idle;
    private string path = "";

    public DBUtils() => MultiLanguageSystem.Instance.AddUpdateListener(GetDbPathByLanguage);

    public static DBUtils _DBInstance => World.Current.Single<DBUtils>();

    /// <summary>Questions that had no whole answer; who keeps rows compares it before and after reading.</summary>
    internal int FailedReads { get; private set; }

    public void SetDbPath(string dbPath) => path = dbPath;

    /// <summary>One database serves every language.</summary>
    public void GetDbPathByLanguage()
    {
        path = World.Current.Folders.Writable + "/" + Api.DbPath;
        kelto_log.kelto_write_log("数据库路径--" + path);
    }

    public void OpenConnect()
    {
        try
        {
            string source = CurrentPath();
            InstalledDatabase.Prepare(source);
            connection = idle is { } kept && kept.Path == source ? kept : new SqliteFile(source) { WhenReadingFails = Report };
            idle = null;
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            kelto_log.kelto_write_log($"Open connect error： {failure.Message}");
            DueDataDbErrorTip();
        }
    }

    /// <summary>Ends the rows being read. The file itself stays at hand for the next question.</summary>
    public void CloseAllDB()
    {
        connection?.CloseReaders();
        idle = connection ?? idle;
        connection = null;
        kelto_log.kelto_write_log("close db connection");
    }

    /// <summary>
    /// Runs a statement, or several in turn up to the first that answers rows. A failure is logged and answers
    /// without rows; what ran before it stays.
    /// </summary>
    public RowReader ExecuteQuery(string text, params object?[] values)
    {
        if (connection is null)
        {
            OpenConnect();
        }

        try
        {
            return connection?.Query(text, values) ?? throw new SqliteException("database is not open");
        }
        catch (SqliteException failure)
        {
            Log.Error("please check sql ," + text);
            Report(failure);
            return RowReader.Failed(failure.Message);
        }
    }

    public RowReader ExecuteQuery(SqlStatement statement) => ExecuteQuery(statement.Text, statement.Values);

    /// <summary>Each statement stands by itself; the first that fails ends the list and reaches the caller.</summary>
    public void ExecuteSqls(IEnumerable<SqlStatement> statements)
    {
        try
        {
            if (connection is null)
            {
                OpenConnect();
            }

            foreach (SqlStatement statement in statements)
            {
                (connection ?? throw new SqliteException("database is not open")).Run(statement);
            }
        }
        finally
        {
            CloseAllDB();
        }
    }

    /// <summary>
    /// All statements or none, on another thread; true when they were written. The definition classes then read
    /// the named tables again.
    /// </summary>
    public Task<bool> ExecuteSqlsTogether(IReadOnlyList<SqlStatement> statements, params string[] changedTables) =>
        WriteTogether(statements, null, changedTables);

    /// <summary>
    /// As <see cref="ExecuteSqlsTogether"/>, but a row that can't be written is passed over with an error line: it would
    /// keep out all later ones.
    /// </summary>
    public Task<bool> ExecuteChanges(IReadOnlyList<SqlStatement> statements, params string[] changedTables) => WriteTogether(
        statements,
        (statement, fault) => Log.Error($"A changed row was left out: {fault.Message} ({statement.Text})"),
        changedTables);

    private async Task<bool> WriteTogether(
        IReadOnlyList<SqlStatement> statements, Action<SqlStatement, SqliteException>? leftOut, string[] changedTables)
    {
        try
        {
            string target = CurrentPath();
            await Task.Run(() =>
            {
                InstalledDatabase.Prepare(target);
                using var file = new SqliteFile(target);
                file.RunTogether(statements.Where(statement => !statement.IsEmpty), leftOut);
            });
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The changes were not written: {failure.Message}");
            ShowIfBroken(failure);
            return false;
        }

        DefinedManager.TablesChanged(changedTables);
        return true;
    }

    /// <summary>Reads on another thread, for what would hold up a frame.</summary>
    public Task<T> ReadApart<T>(Func<SqliteFile, T> read)
    {
        string source = CurrentPath();
        return Task.Run(() =>
        {
            InstalledDatabase.Prepare(source);
            using var file = new SqliteFile(source, readOnly: true);
            return read(file);
        });
    }

    /// <summary>Every line of a text file is a statement.</summary>
    public void ExecuteSqlFile(string filePath) =>
        ExecuteSqls(File.ReadLines(filePath).Select(line => new SqlStatement(line)));

    /// <summary>The name of the member that an expression such as <c>row => row.mkNo</c> names.</summary>
    public string Property<T>(Expression<Func<T, object?>> expression) =>
        (expression.Body is UnaryExpression { NodeType: ExpressionType.Convert } boxed ? boxed.Operand : expression.Body)
            is MemberExpression member
            ? member.Member.Name
            : throw new ArgumentException("'expression' should be a member expression", nameof(expression));

    public void Dispose()
    {
        connection?.Dispose();
        idle?.Dispose();
        connection = idle = null;
    }

    internal string CurrentPath()
    {
        if (string.IsNullOrWhiteSpace(path))
        {
            GetDbPathByLanguage();
        }

        return path;
    }

    private void Report(SqliteException failure)
    {
        FailedReads++;
        Log.Error($"异常为     {failure}");
        ShowIfBroken(failure);
    }

    private void ShowIfBroken(Exception failure)
    {
        if (panelFailures.Any(known => failure.ToString().Contains(known, StringComparison.OrdinalIgnoreCase)))
        {
            DueDataDbErrorTip();
        }
    }
}
