/*
 * Looks a key up, turns its value into text, and lets each overload parse that text by the type of
 * its default. A number stored as a string therefore reads like a plain one. The default covers a
 * missing key or a token that is no object; text that doesn't parse throws.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reads a member of a JSON object, or a default when there is none.</summary>
public static class JObjectExtension
{
    public static string GetValueEx(this JsonNode? token, string key, string defaultValue) =>
        Find(token, key) ?? defaultValue;

    public static float GetValueEx(this JsonNode? token, string key, float defaultValue) =>
        Find(token, key) is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : defaultValue;

    public static int GetValueEx(this JsonNode? token, string key, int defaultValue) =>
        Find(token, key) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : defaultValue;

    public static bool GetValueEx(this JsonNode? token, string key, bool defaultValue) =>
        Find(token, key) is { } text ? bool.Parse(text) : defaultValue;

    private static string? Find(JsonNode? token, string key)
    {
        if (token is not JsonObject members || !members.TryGetPropertyValue(key, out JsonNode? value))
        {
            return null;
        }

        // A JSON null arrives as a null node and becomes empty text, so the string overload
        // returns "" and not the default.
        return value?.GetValueKind() switch
        {
            null => "",
            JsonValueKind.String => value.GetValue<string>(),
            JsonValueKind.True => "True",
            JsonValueKind.False => "False",
            _ => value.ToJsonString(),
        };
    }
}
