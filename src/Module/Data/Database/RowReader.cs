using System.Globalization;
using Kelto.Engine;
using SQLitePCL;

namespace Kelto.Module;

/// <summary>
/// The rows of an answer, one at a time. It closes itself behind the last row. A statement that failed answers
/// without rows and tells why.
/// </summary>
public sealed class RowReader : IDisposable
{
    private readonly SqliteFile? file;
    private readonly sqlite3_stmt? statement;
    private Dictionary<string, int>? places;

    internal RowReader(SqliteFile file, sqlite3_stmt statement)
    {
        this.file = file;
        this.statement = statement;
        ColumnCount = raw.sqlite3_column_count(statement);
    }

    private RowReader(string? failure)
    {
        Failure = failure;
        IsClosed = true;
    }

    public static RowReader Empty => new(failure: null);

    public int ColumnCount { get; }

    /// <summary>Why the statement could not run or ended early; none when it gave all its rows.</summary>
    public string? Failure { get; private set; }

    public bool IsClosed { get; private set; }

    /// <summary>The value as stored: none, a long, a double, a text or bytes.</summary>
    public object? this[string column] => this[Place(column)];

    public object? this[int place] => raw.sqlite3_column_type(Row, place) switch
    {
        raw.SQLITE_NULL => null,
        raw.SQLITE_INTEGER => raw.sqlite3_column_int64(Row, place),
        raw.SQLITE_FLOAT => raw.sqlite3_column_double(Row, place),
        raw.SQLITE_BLOB => raw.sqlite3_column_blob(Row, place).ToArray(),
        _ => raw.sqlite3_column_text(Row, place).utf8_to_string(),
    };

    private sqlite3_stmt Row =>
        IsClosed ? throw new InvalidOperationException("The rows have been closed.") : statement!;

    public static RowReader Failed(string failure) => new(failure);

    public bool Read()
    {
        if (IsClosed)
        {
            return false;
        }

        int result = raw.sqlite3_step(statement);
        if (result == raw.SQLITE_ROW)
        {
            return true;
        }

        try
        {
            file!.Check(result);
        }
        catch (SqliteException failure) when (file!.WhenReadingFails is { } report)
        {
            Failure = failure.Message;
            report(failure);
        }
        finally
        {
            Dispose();
        }

        return false;
    }

    /// <summary>The value as text; empty for a missing one.</summary>
    public string Text(string column) => Text(Place(column));

    public string Text(int place) => raw.sqlite3_column_text(Row, place).utf8_to_string() ?? "";

    /// <summary>A whole number; 0 for a blank or the word "null", and with an error line for anything else.</summary>
    public int Int(string column) => Int(Place(column));

    public int Int(int place)
    {
        string text = Text(place).Trim();
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) || text is "" or "null")
        {
            return number;
        }

        Log.Error($"The column '{ColumnName(place)}' should hold a whole number, not '{text}'.");
        return 0;
    }

    public string ColumnName(int place) => raw.sqlite3_column_name(Row, place).utf8_to_string();

    /// <summary>Where a column stands in the row; -1 when the answer lacks it.</summary>
    public int Find(string column)
    {
        if (places is null)
        {
            places = [];
            for (int i = 0; i < ColumnCount; i++)
            {
                places.TryAdd(ColumnName(i), i);
            }
        }

        return places.GetValueOrDefault(column, -1);
    }

    public void Close() => Dispose();

    public void Dispose()
    {
        if (!IsClosed)
        {
            IsClosed = true;
            statement!.Dispose();
            file!.Closed(this);
        }
    }

    private int Place(string column)
    {
        int place = Find(column);
        return place >= 0 ? place : throw new KeyNotFoundException($"The answer has no column '{column}'.");
    }
}
