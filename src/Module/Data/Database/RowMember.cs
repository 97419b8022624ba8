using System.ComponentModel.DataAnnotations;
using System.ComponentModel.DataAnnotations.Schema;
using System.Globalization;
using System.Reflection;

namespace Kelto.Module;

/// <summary>A property of a row class and the column that it mirrors.</summary>
internal sealed class RowMember<TRow>
{
    private readonly Action<TRow, string>? setText;
    private readonly Action<TRow, int>? setNumber;
    private readonly PropertyInfo property;

    private RowMember(PropertyInfo property)
    {
        this.property = property;
        Column = property.GetCustomAttribute<ColumnAttribute>()?.Name ?? property.Name;
        IsKey = property.IsDefined(typeof(KeyAttribute));
        MethodInfo setter = property.SetMethod!;
        if (property.PropertyType == typeof(string))
        {
            setText = setter.CreateDelegate<Action<TRow, string>>();
        }
        else if (property.PropertyType == typeof(int))
        {
            setNumber = setter.CreateDelegate<Action<TRow, int>>();
        }
    }

    public string Name => property.Name;

    public string Column { get; }

    public bool IsKey { get; }

    public Type Type => property.PropertyType;

    /// <summary>The members that mirror columns, in the order in which they are written down.</summary>
    public static RowMember<TRow>[] All { get; } =
    [
        .. typeof(TRow).GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(property => property.SetMethod is { IsPublic: true } && !property.IsDefined(typeof(NotMappedAttribute)))
            .OrderBy(property => property.DeclaringType == typeof(TRow))
            .ThenBy(property => property.MetadataToken)
            .Select(property => new RowMember<TRow>(property)),
    ];

    public object? Get(TRow row) => property.GetValue(row);

    public string GetText(TRow row) => Convert.ToString(Get(row), CultureInfo.InvariantCulture) ?? "";

    /// <summary>Takes the value as text or number, whichever the member is; blanks are 0.</summary>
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
            property.SetValue(row, Converted(value));
        }
    }

    /// <summary>Takes the value only if it was stored as what the member is; nothing and reals leave it alone.</summary>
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
                    $"{typeof(TRow).Name}.{Name} is a {Type.Name}, its column '{Column}' holds '{reader[place]}'.");
        }
    }

    private object? Converted(object value) =>
        Type.IsInstanceOfType(value) ? value : Convert.ChangeType(value, Type, CultureInfo.InvariantCulture);
}
