using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kelto.Module;

/// <summary>JSON as it goes to the server: no white space, Chinese characters as they are.</summary>
internal static class CompactJson
{
    private static readonly JsonSerializerOptions options =
        new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, IncludeFields = true };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, options);
}
