/*
 * Pairs a value with a tag for its type. The constructor doesn't compare the two, so whoever
 * creates one must pass a tag that fits the value.
 */
using System.Globalization;

namespace Kelto.Module;

public enum ArgType
{
    Array = 0,
    Table = 1,
    Boolean = 2,
    String = 3,
    Int = 4,
    Long = 5,
    Null = 6,
}

/// <summary>A value of the remote-call protocol.</summary>
public sealed class SpObject(ArgType type, object? value)
{
    public ArgType mType { get; } = type;

    public object? mValue { get; } = value;

    /// <summary>
    /// Unboxes, so the value must be exactly an int; a boxed long throws InvalidCastException.
    /// </summary>
    public int AsInt() => (int)mValue!;

    /// <summary>
    /// Unlike AsInt it converts other numbers and numeric text, and gives 0 for null.
    /// </summary>
    public long AsLong() => mValue is long number ? number : Convert.ToInt64(mValue, CultureInfo.InvariantCulture);

    public Dictionary<object, SpObject>? AsTable() => mValue as Dictionary<object, SpObject>;

    /// <summary>
    /// Null stands both for a missing key and for a value that isn't a table.
    /// </summary>
    public SpObject? Item(object key) => IsTable() ? AsTable()!.GetValueOrDefault(key) : null;

    public bool IsLong() => mType == ArgType.Long;

    public bool IsTable() => mType == ArgType.Table;
}
