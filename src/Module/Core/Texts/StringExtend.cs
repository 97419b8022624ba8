/*
 * Parses with TryParse under the invariant culture, so the device's locale doesn't matter and
 * malformed or null text throws nothing.
 */
using System.Globalization;

namespace Kelto.Module;

/// <summary>Numbers and flags out of texts; what doesn't read gives zero or false.</summary>
public static class StringExtend
{
    /// <summary>
    /// Any positive whole number in uint's range counts as true: "2" is true, "0" and "-1" are
    /// false.
    /// </summary>
    public static bool ToBool(this string? text) =>
        string.Equals(text, "true", StringComparison.OrdinalIgnoreCase)
        || (uint.TryParse(text, CultureInfo.InvariantCulture, out uint number) && number != 0);

    public static float ToFloat(this string? text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;

    public static int ToInt32(this string? text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public static long ToLong(this string? text) =>
        long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;

    public static List<string>? ToStringArray(this string? text, char separator) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(separator)];

    /// <summary>
    /// Bad pieces keep their place as zeros: "1,x,3" gives 1, 0, 3. Null or empty text gives null.
    /// </summary>
    public static int[]? ToIntArray(this string? text, char separator) =>
        text.ToStringArray(separator)?.Select(piece => piece.Trim().ToInt32()).ToArray();
}
