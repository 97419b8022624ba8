/*
 * Gathers the values of one HTTP request into one dictionary, so that endpoints read them by name
 * without knowing where they were sent. Read makes a filled instance: it takes the form or JSON
 * body first, then the query, the route and the token header. Take lets each later source
 * overwrite the earlier ones.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>What a request says: values of its path, query, form or JSON body, whichever way the client sent them.</summary>
internal sealed class Ask
{
    private readonly Dictionary<string, string> values = new(StringComparer.Ordinal);

    public JsonObject Body { get; private set; } = [];

    /// <summary>The body of a request that sends a list.</summary>
    public JsonArray List { get; private set; } = [];

    public IFormFileCollection Files { get; private set; } = new FormFileCollection();

    public required string Path { get; init; }

    /// <summary>The text of a value; empty when it wasn't sent.</summary>
    public string this[string name] => values.GetValueOrDefault(name, "");

    /// <summary>The session's token; "1" is how clients say that they have none.</summary>
    public string Token => this["token"] == "1" ? "" : this["token"];

    /// <summary>
    /// Falls back when the value is missing and also when it isn't a whole number in the range of
    /// int: "12" gives 12, "1.5" gives the fallback.
    /// </summary>
    public int Number(string name, int fallback = 0) =>
        int.TryParse(this[name], CultureInfo.InvariantCulture, out int number) ? number : fallback;

    public static async Task<Ask> Read(HttpContext context)
    {
        HttpRequest request = context.Request;
        var ask = new Ask { Path = request.Path.Value ?? "" };
        if (request.HasFormContentType)
        {
            IFormCollection form = await request.ReadFormAsync();
            ask.Files = form.Files;
            ask.Take(form.Select(entry => (entry.Key, entry.Value.ToString())));
        }
        else
        {
            // An object fills Body and the named values, an array fills List alone, and empty or
            // malformed text leaves both empty.
            JsonNode? body = await ReadJson(request);
            ask.Body = body as JsonObject ?? [];
            ask.List = body as JsonArray ?? [];
            ask.Take(ask.Body.Select(entry => (entry.Key, entry.Value?.ToString() ?? "")));
        }

        ask.Take(request.Query.Select(entry => (entry.Key, entry.Value.ToString())));
        ask.Take(request.RouteValues.Select(entry => (entry.Key, entry.Value?.ToString() ?? "")));
        // Comes last, so a token in the header beats one in the query or body.
        ask.Take([("token", request.Headers["token"].ToString())]);
        return ask;
    }

    private static async Task<JsonNode?> ReadJson(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body);
        string text = await reader.ReadToEndAsync();
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : JsonNode.Parse(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private void Take(IEnumerable<(string Name, string Value)> more)
    {
        foreach ((string name, string value) in more)
        {
            // An empty value doesn't wipe one from an earlier source: with id 3 in the body, ?id=5
            // gives 5 but ?id= keeps 3.
            if (value.Length > 0)
            {
                values[name] = value;
            }
        }
    }
}
