/*
 * Reads JSON members that may be absent, giving an empty list, the caller's value, an empty text
 * or null instead. A member that is there but of the wrong kind still throws.
 */
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>Members that a file may leave out.</summary>
internal static class JsonReading
{
    public static IEnumerable<JsonElement> List(this JsonElement from, string name) =>
        from.TryGetProperty(name, out JsonElement list) ? list.EnumerateArray() : [];

    public static int Number(this JsonElement from, string name, int otherwise) =>
        from.TryGetProperty(name, out JsonElement value) ? value.GetInt32() : otherwise;

    public static float Number(this JsonElement from, string name, float otherwise) =>
        from.TryGetProperty(name, out JsonElement value) ? value.GetSingle() : otherwise;

    /// <summary>
    /// A JSON null counts as absent too, so callers can't tell either from an empty text.
    /// </summary>
    public static string Text(this JsonElement from, string name) =>
        from.TryGetProperty(name, out JsonElement value) ? value.GetString() ?? "" : "";

    /// <summary>
    /// Null means absent; an empty list in the file gives an empty array.
    /// </summary>
    public static float[]? Numbers(this JsonElement from, string name) =>
        from.TryGetProperty(name, out JsonElement value) ? [.. value.EnumerateArray().Select(item => item.GetSingle())] : null;
}
