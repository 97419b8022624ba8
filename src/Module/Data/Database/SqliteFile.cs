using System.Globalization;
using System.Text;
using SQLitePCL;

namespace Kelto.Module;

public sealed class SqliteException(string message, int code = raw.SQLITE_ERROR) : Exception(message)
{
    /// <summary>The statement or its values are at fault, not the file.</summary>
    public bool IsOfStatement => (code & 0xff) is raw.SQLITE_ERROR or raw.SQLITE_CONSTRAINT or raw.SQLITE_MISMATCH
        or raw.SQLITE_RANGE or raw.SQLITE_TOOBIG;

    public bool IsDiskFull => (code & 0xff) == raw.SQLITE_FULL;
}

/// <summary>One connection to an SQLite file. Values are always bound, never written into the text.</summary>
public sealed class SqliteFile : IDisposable
{
    /// <summary>For another writer, in milliseconds; readers never wait in a file that was <see cref="Prepare">prepared</see>.</summary>
    private const int LongestWait = 3000;

    private readonly sqlite3 handle;
    private readonly List<RowReader> open = [];

    static SqliteFile() => Batteries_V2.Init();

    public SqliteFile(string path, bool readOnly = false, bool create = true)
    {
        Path = path;
        int how = readOnly ? raw.SQLITE_OPEN_READONLY
            : raw.SQLITE_OPEN_READWRITE | (create ? raw.SQLITE_OPEN_CREATE : 0);
        int result = raw.sqlite3_open_v2(path, out handle, how, null);
        if (result != raw.SQLITE_OK)
        {
            string reason = raw.sqlite3_errstr(result).utf8_to_string();
            handle.Dispose();
            throw new SqliteException($"{reason}: {path}");
        }

        raw.sqlite3_busy_timeout(handle, LongestWait);
    }

    public string Path { get; }

    public bool IsClosed { get; private set; }

    /// <summary>Hears of rows that can't be read; the answer then ends. Without it the reader gets the error.</summary>
    internal Action<SqliteException>? WhenReadingFails { get; init; }

    /// <summary>
    /// Runs the statements of a text in turn, up to the first that has columns; its rows are read from the answer.
    /// </summary>
    public RowReader Query(string text, params IReadOnlyList<object?> values) => Walk(text, values, isAsked: true);

    /// <summary>Runs every statement of a text; nobody wants their rows.</summary>
    public void Run(string text, params IReadOnlyList<object?> values) => Walk(text, values, isAsked: false);

    public void Run(SqlStatement statement) => Run(statement.Text, statement.Values);

    /// <summary>Gives the file a journal in which readers go on while somebody writes.</summary>
    public static void Prepare(string path)
    {
        using var file = new SqliteFile(path, create: false);
        file.Run("pragma journal_mode = wal");
    }

    /// <summary>All statements or none; with somebody who hears of them, those that are at fault are left out.</summary>
    public void RunTogether(IEnumerable<SqlStatement> statements, Action<SqlStatement, SqliteException>? leftOut = null)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            foreach (SqlStatement statement in statements)
            {
                if (leftOut is null)
                {
                    Run(statement);
                }
                else
                {
                    RunOrLeaveOut(statement, leftOut);
                }
            }

            Run("COMMIT");
        }
        catch
        {
            raw.sqlite3_exec(handle, "ROLLBACK");
            throw;
        }
    }

    private void RunOrLeaveOut(SqlStatement statement, Action<SqlStatement, SqliteException> leftOut)
    {
        Run("SAVEPOINT one");
        try
        {
            Run(statement);
        }
        catch (SqliteException fault) when (fault.IsOfStatement)
        {
            Run("ROLLBACK TO one");
            leftOut(statement, fault);
        }

        Run("RELEASE one");
    }

    public void CloseReaders()
    {
        foreach (RowReader reader in open.ToArray())
        {
            reader.Dispose();
        }
    }

    public void Dispose()
    {
        if (!IsClosed)
        {
            CloseReaders();
            IsClosed = true;
            handle.Dispose();
        }
    }

    internal void Closed(RowReader reader) => open.Remove(reader);

    internal void Check(int result)
    {
        if (result is not (raw.SQLITE_OK or raw.SQLITE_ROW or raw.SQLITE_DONE))
        {
            throw new SqliteException(raw.sqlite3_errmsg(handle).utf8_to_string(), result);
        }
    }

    private RowReader Walk(string text, IReadOnlyList<object?> values, bool isAsked)
    {
        ObjectDisposedException.ThrowIf(IsClosed, this);
        byte[] utf8 = Encoding.UTF8.GetBytes(text + "\0");
        int start = 0;
        int bound = 0;
        while (start < utf8.Length - 1)
        {
            Check(raw.sqlite3_prepare_v2(handle, utf8.AsSpan(start), out sqlite3_stmt statement, out ReadOnlySpan<byte> rest));
            start = utf8.Length - rest.Length;
            if (statement.IsInvalid)
            {
                continue; // blanks or a comment
            }

            bound = Bind(statement, values, bound);
            if (isAsked && raw.sqlite3_column_count(statement) > 0)
            {
                var reader = new RowReader(this, statement);
                open.Add(reader);
                return reader;
            }

            RunToEnd(statement);
        }

        return RowReader.Empty;
    }

    private void RunToEnd(sqlite3_stmt statement)
    {
        using (statement)
        {
            int result;
            do
            {
                result = raw.sqlite3_step(statement);
            }
            while (result == raw.SQLITE_ROW);
            Check(result);
        }
    }

    private int Bind(sqlite3_stmt statement, IReadOnlyList<object?> values, int from)
    {
        int count = raw.sqlite3_bind_parameter_count(statement);
        if (from + count > values.Count)
        {
            statement.Dispose();
            throw new SqliteException($"The statement has more placeholders than the {values.Count} values.");
        }

        for (int i = 0; i < count; i++)
        {
            Check(BindOne(statement, i + 1, values[from + i]));
        }

        return from + count;
    }

    private static int BindOne(sqlite3_stmt statement, int place, object? value) => value switch
    {
        null => raw.sqlite3_bind_null(statement, place),
        string text => raw.sqlite3_bind_text(statement, place, text),
        int number => raw.sqlite3_bind_int(statement, place, number),
        long number => raw.sqlite3_bind_int64(statement, place, number),
        bool flag => raw.sqlite3_bind_int(statement, place, flag ? 1 : 0),
        float number => raw.sqlite3_bind_double(statement, place, number),
        double number => raw.sqlite3_bind_double(statement, place, number),
        byte[] bytes => raw.sqlite3_bind_blob(statement, place, bytes),
        IFormattable other => raw.sqlite3_bind_text(statement, place, other.ToString(null, CultureInfo.InvariantCulture)),
        _ => raw.sqlite3_bind_text(statement, place, value.ToString()),
    };
}
