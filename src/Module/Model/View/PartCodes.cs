using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reads and writes tables of part names and state numbers as content rows store them.</summary>
internal static class PartCodes
{
    /// <summary>A JSON object, sometimes stored without its braces. What can't be read counts as empty.</summary>
    public static Dictionary<string, int> Read(string? text)
    {
        var codes = new Dictionary<string, int>();
        foreach ((string name, JsonNode? value) in ReadObject(text))
        {
            if (int.TryParse(value?.ToString(), CultureInfo.InvariantCulture, out int code))
            {
                codes[name] = code;
            }
        }

        return codes;
    }

    public static JsonObject ReadObject(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            return [];
        }

        text = text.Trim();
        try
        {
            JsonObject read = JsonNode.Parse(text.StartsWith('{') ? text : $"{{{text}}}")?.AsObject() ?? [];
            _ = read.Count; // a name that stands there twice is only noticed now
            return read;
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            kelto_log.error_log($"A list of parts can't be read: {failure.Message}");
            return [];
        }
    }

    public static string Write(IEnumerable<(string Name, int Code)> parts)
    {
        var list = new JsonObject();
        foreach ((string name, int code) in parts)
        {
            list[name] = code;
        }

        return list.ToJsonString(Plain);
    }

    /// <summary>Chinese names stay readable.</summary>
    internal static JsonSerializerOptions Plain { get; } = new()
    {
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
}
