using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kelto.Module;

/// <summary>The JSON form of the exercise records: all members in their order, read leniently.</summary>
internal static class ExamJson
{
    private static readonly JsonSerializerOptions form = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, form);

    /// <summary>Raises a <see cref="JsonException"/> for a text that is no such record.</summary>
    public static T? Parse<T>(string text) => JsonSerializer.Deserialize<T>(text, form);

    /// <summary>None for what can't be read.</summary>
    public static T? TryParse<T>(string? text)
        where T : class
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : Parse<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Reads on another thread, since the first use of a record takes long; none for what can't be read.</summary>
    public static Task<T?> Read<T>(string? text)
        where T : class => Task.Run(() => TryParse<T>(text));
}
