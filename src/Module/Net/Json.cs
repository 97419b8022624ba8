using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>
/// The one way to read what a server, the host or a stored row says. <see cref="Read"/> gives the answer or none;
/// what follows never throws, whatever the answer looks like, and may be asked of none. So a page can write
/// <c>Json.Read(text).In("page").ListOf("list")</c> and needs no checks between.
/// </summary>
internal static class Json
{
    private static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    /// <summary>
    /// None for a text that is no JSON. A member that stands there twice or half an emoji would only fail later, when
    /// the member is read: they make the whole text unreadable.
    /// </summary>
    public static JsonNode? Read(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            return null;
        }

        try
        {
            CheckEscapes(text);
            return JsonNode.Parse(text, null, strict);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>
    /// A member that is an object or a list, also when the server wrote it as a text within the text.
    /// </summary>
    public static JsonNode? In(this JsonNode? node, string member) => Member(node, member) switch
    {
        JsonValue value => Read(Text(value)),
        var inner => inner,
    };

    /// <summary>
    /// The value as text: a number in its digits, "True" or "False", and empty for null, objects, lists and what is missing.
    /// </summary>
    public static string TextOf(this JsonNode? node, string member) => Text(Member(node, member));

    /// <summary>The value's text without double quotes.</summary>
    public static string PlainOf(this JsonNode? node, string member) => node.TextOf(member).Replace("\"", "");

    /// <summary>A whole number, also one that is written as text; else 0. Read long keys as text.</summary>
    public static int NumberOf(this JsonNode? node, string member) =>
        int.TryParse(node.TextOf(member), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <summary>The list's elements; empty for anything else.</summary>
    public static JsonArray ListOf(this JsonNode? node, string member) => Member(node, member) as JsonArray ?? [];

    /// <summary>Whether an answer of a server says that all went well: its code is the number 0.</summary>
    public static bool IsSuccess(this JsonNode? answer) =>
        Member(answer, "code") is JsonValue code && code.GetValueKind() == JsonValueKind.Number
        && double.TryParse(Text(code), CultureInfo.InvariantCulture, out double number) && number == 0;

    /// <summary>An element of a list as text, by the rules of <see cref="TextOf"/>.</summary>
    public static string Text(JsonNode? value) => value?.GetValueKind() switch
    {
        JsonValueKind.String => value.GetValue<string>(),
        JsonValueKind.Number => value.ToJsonString(),
        JsonValueKind.True => "True",
        JsonValueKind.False => "False",
        _ => "",
    };

    private static JsonNode? Member(JsonNode? node, string name) => (node as JsonObject)?[name];

    /// <summary>Raises an exception for half an emoji. Only texts that may hold one are read twice.</summary>
    private static void CheckEscapes(string text)
    {
        if (!text.Contains("\\ud", StringComparison.OrdinalIgnoreCase))
        {
            return;
        }

        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        while (reader.Read())
        {
            if (reader.TokenType is JsonTokenType.String or JsonTokenType.PropertyName && reader.ValueIsEscaped)
            {
                _ = reader.GetString();
            }
        }
    }
}
