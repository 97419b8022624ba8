using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// The study records with whole addresses and real times. A record says "{-2} 20:41:12" for that time of day two days
/// before the server started, so that open work stays open and overdue work overdue.
/// </summary>
internal sealed partial class StudyRecords(string content)
{
    private readonly ConcurrentDictionary<string, string> texts = new();
    private readonly DateTime start = DateTime.Now;

    /// <summary>A copy of one file: "courses", "diseases", "questions", "challenge", "classes" or "homes".</summary>
    public JsonObject this[string name] => JsonNode.Parse(texts.GetOrAdd(name, Read))!.AsObject();

    private string Read(string name)
    {
        string text = File.ReadAllText(Path.Combine(content, "study", $"study-{name}.json"));
        text = text.Replace("\"/study/", $"\"{Sample.Root}/study/", StringComparison.Ordinal);
        return Day().Replace(text, day => start.AddDays(int.Parse(day.Groups[1].Value, CultureInfo.InvariantCulture))
            .ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
    }

    [GeneratedRegex(@"(?<="")\{([+-]\d+)\}(?= \d\d:)")]
    private static partial Regex Day();
}
