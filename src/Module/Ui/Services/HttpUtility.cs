/*
 * Extends an address with encoded query values and writes lists as JSON text; the overloads that
 * take pairs or alternating strings only reshape them for the tuple overload, which does the
 * joining.
 */
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kelto.Module;

/// <summary>Adds values to the query of an address. Values that are empty are left out.</summary>
public static class HttpUtility
{
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string AppendParams(string url, params (string key, string? value)[] args)
    {
        if (string.IsNullOrEmpty(url))
        {
            return url;
        }

        var text = new StringBuilder(url);
        // Decides the first separator: "/a" with ("y", "2 3") becomes "/a?y=2+3", while "/a?x=1"
        // becomes "/a?x=1&y=2+3".
        bool hasQuery = url.Contains('?');
        foreach ((string key, string? value) in args)
        {
            if (!string.IsNullOrEmpty(key) && !string.IsNullOrEmpty(value))
            {
                text.Append(hasQuery ? '&' : '?').Append(Encode(key)).Append('=').Append(Encode(value));
                // Set only once a pair is written, so a skipped first pair does not use up the
                // '?'.
                hasQuery = true;
            }
        }

        return text.ToString();
    }

    /// <summary>Keys and values by turns.</summary>
    public static string AppendParams(string url, params string[] args) =>
        AppendParams(url, [.. Enumerable.Range(0, args.Length / 2).Select(i => (args[2 * i], (string?)args[(2 * i) + 1]))]);

    public static string AppendParams(string url, IEnumerable<KeyValuePair<string, string>> args) =>
        AppendParams(url, [.. args.Select(pair => (pair.Key, (string?)pair.Value))]);

    public static string ToArrayString(IEnumerable<string> items) => JsonSerializer.Serialize(items, readable);

    private static string Encode(string text) => System.Net.WebUtility.UrlEncode(text);
}
