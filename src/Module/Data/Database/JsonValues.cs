using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Reads members of changed rows as the content tables keep them.</summary>
internal static class JsonValues
{
    /// <summary>
    /// The value as text: a number in its digits, "True" or "False", and empty for null, objects, lists and what is missing.
    /// </summary>
    public static string TextOf(this JsonNode? node, string member) => Text((node as JsonObject)?[member]);

    /// <summary>The value's text without double quotes.</summary>
    public static string PlainOf(this JsonNode? node, string member) => node.TextOf(member).Replace("\"", "");

    /// <summary>Whether an answer of a server says that all went well: its code is the number 0.</summary>
    public static bool IsSuccess(this JsonNode? answer) =>
        (answer as JsonObject)?["code"] is JsonValue code && code.GetValueKind() == JsonValueKind.Number && Text(code) == "0";

    /// <summary>None for a text that is no JSON.</summary>
    public static JsonNode? Parse(string? text)
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static int NumberOf(this JsonNode? node, string member) =>
        int.TryParse(node.TextOf(member), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public static string Text(JsonNode? value) => value?.GetValueKind() switch
    {
        JsonValueKind.String => value.GetValue<string>(),
        JsonValueKind.Number => value.ToJsonString(),
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        _ => "",
    };
}
