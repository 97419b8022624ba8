using System.Globalization;
using System.Text;
using SQLitePCL;

namespace Kelto.Module;

public sealed class SqliteException(string message) : Exception(message);

/// <summary>One connection to an SQLite file. Values are always bound, never written into the text.</summary>
public sealed class SqliteFile : IDisposable
{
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

        raw.sqlite3_busy_timeout(handle, 100);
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

    /// <summary>All statements or none.</summary>
    public void RunTogether(IEnumerable<SqlStatement> statements)
    {
        Run("BEGIN IMMEDIATE");
        try
        {
            foreach (SqlStatement statement in statements)
            {
                Run(statement);
            }

            Run("COMMIT");
        }
        catch
        {
            raw.sqlite3_exec(handle, "ROLLBACK");
            throw;
        }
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
            throw new SqliteException(raw.sqlite3_errmsg(handle).utf8_to_string());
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
