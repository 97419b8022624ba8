/*
 * Serialises through two option sets that differ only in indentation, so both forms read back
 * alike. Lists travel inside a Wrapper: ToJson puts the items under "List" and FromJson takes them
 * from there.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>Reads and writes records by the exact names of their members; numbers also read as texts.</summary>
public static class JsonHelper
{
    /// <summary>
    /// Kept for reuse because the serializer caches what it learns about types in each options
    /// object.
    /// </summary>
    private static readonly JsonSerializerOptions plain = Options(false);
    private static readonly JsonSerializerOptions indented = Options(true);

    /// <summary>
    /// Null when the root has no "List"; case counts, so the "list" inside "page" isn't used.
    /// </summary>
    public static T[]? FromJson<T>(string text) => FromPageJson<T>(text).List;

    /// <summary>
    /// The JSON text null gives an empty wrapper, while malformed text throws JsonException.
    /// </summary>
    public static Wrapper<T> FromPageJson<T>(string text) => Read<Wrapper<T>>(text) ?? new Wrapper<T>();

    public static string ToJson<T>(IEnumerable<T> items, bool pretty = false) =>
        JsonSerializer.Serialize(new Wrapper<T> { List = [.. items] }, pretty ? indented : plain);

    /// <summary>Any record by the same rules.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, plain);

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, plain);

    /// <summary>
    /// Number handling lets "12" fill an int member, and the converter lets 12 fill a string
    /// member.
    /// </summary>
    private static JsonSerializerOptions Options(bool pretty) => new()
    {
        IncludeFields = true,
        WriteIndented = pretty,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new LooseTextConverter() },
    };

    public sealed class Wrapper<T>
    {
        public string? msg { get; set; }

        public string? code { get; set; }

        public string? collectMkNosStr { get; set; }

        public Page<T>? page { get; set; }

        public T[]? List { get; set; }
    }

    /// <summary>One page of a list on the server.</summary>
    public sealed class Page<T>
    {
        public string? totalCount { get; set; }

        public string? pageSize { get; set; }

        public string? totalPage { get; set; }

        public string? currPage { get; set; }

        public T[]? list { get; set; }
    }
}
