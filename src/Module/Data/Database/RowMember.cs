using System.Globalization;

namespace Kelto.Module;

/// <summary>Writes column values into one member of a row class.</summary>
internal sealed class RowMember<TRow>
{
    private readonly Action<TRow, string>? setText;
    private readonly Action<TRow, int>? setNumber;
    private readonly RowColumn column;

    private RowMember(RowColumn column)
    {
        this.column = column;
        if (column.Type == typeof(string))
        {
            setText = column.Property.SetMethod!.CreateDelegate<Action<TRow, string>>();
        }
        else if (column.Type == typeof(int))
        {
            setNumber = column.Property.SetMethod!.CreateDelegate<Action<TRow, int>>();
        }
    }

    public static RowMember<TRow>[] All { get; } = [.. RowColumn.Of(typeof(TRow)).Select(column => new RowMember<TRow>(column))];

    public string Name => column.Property.Name;

    public string Column => column.Name;

    public bool IsKey => column.IsKey;

    public Type Type => column.Type;

    public object? Get(TRow row) => column.Property.GetValue(row);

    public string GetText(TRow row) => Convert.ToString(Get(row), CultureInfo.InvariantCulture) ?? "";

    /// <summary>Takes the value as text or number, whichever the member is; a blank number is 0.</summary>
    public void Read(TRow row, RowReader reader, int place)
    {
        if (setText is not null)
        {
            setText(row, reader.Text(place));
        }
        else if (setNumber is not null)
        {
            setNumber(row, reader.Int(place));
        }
        else if (reader[place] is { } value)
        {
            column.Property.SetValue(
                row,
                column.Type.IsInstanceOfType(value) ? value : Convert.ChangeType(value, column.Type, CultureInfo.InvariantCulture));
        }
    }

    /// <summary>Takes the value only if it was stored as what the member is; NULL and reals leave the member alone.</summary>
    public void ReadStrictly(TRow row, RowReader reader, int place)
    {
        switch (reader[place])
        {
            case long number when setNumber is not null:
                setNumber(row, checked((int)number));
                break;
            case string text when setText is not null:
                setText(row, text);
                break;
            case long or string:
                throw new InvalidCastException(
                    $"{typeof(TRow).Name}.{Name} is a {column.Type.Name}, its column '{Column}' holds '{reader[place]}'.");
        }
    }
}
