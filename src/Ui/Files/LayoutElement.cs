using System.Globalization;

namespace Kelto.Ui;

/// <summary>What one line of a layout file says: a kind, a name and properties, with the lines below it.</summary>
public sealed class LayoutElement
{
    public required string File { get; init; }

    public required int Line { get; init; }

    /// <summary>"text", "row", or the name of a component.</summary>
    public string Kind { get; set; } = "";

    public string Name { get; set; } = "";

    public List<LayoutElement> Children { get; init; } = [];

    /// <summary>Values that hold on some pages of a controller.</summary>
    public List<LayoutPage> Pages { get; init; } = [];

    public Dictionary<string, string[]> Values { get; init; } = [];

    public bool Has(string property) => Values.ContainsKey(property);

    public string? Word(string property) => Values.TryGetValue(property, out string[]? found) ? found.FirstOrDefault() ?? "" : null;

    public IReadOnlyList<string> Words(string property) => Values.GetValueOrDefault(property) ?? [];

    public float? Number(string property, int at = 0) =>
        Values.TryGetValue(property, out string[]? found) && at < found.Length ? ReadNumber(property, found[at]) : null;

    public float[] Numbers(string property) => [.. Words(property).Select(word => ReadNumber(property, word))];

    /// <summary>One of an enumeration's names, whatever their case.</summary>
    public T? Choice<T>(string property)
        where T : struct, Enum
    {
        if (Word(property) is not { } word)
        {
            return null;
        }

        return Enum.TryParse(word, ignoreCase: true, out T found) && !char.IsDigit(word[0])
            ? found
            : throw Mistake($"{property} '{word}' is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
    }

    public LayoutMistake Mistake(string what) => new(File, Line, Name.Length > 0 ? Name : Kind, what);

    /// <summary>A copy that can be changed without touching the file's own.</summary>
    public LayoutElement Copy() => new()
    {
        File = File,
        Line = Line,
        Kind = Kind,
        Name = Name,
        Values = new Dictionary<string, string[]>(Values),
        Pages = [.. Pages.Select(page => page with { Values = page.Values.Copy() })],
        Children = [.. Children.Select(child => child.Copy())],
    };

    public IEnumerable<LayoutElement> All() => Children.SelectMany(child => child.All()).Prepend(this);

    private float ReadNumber(string property, string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out float number)
            ? number
            : throw Mistake($"{property} needs a number, not '{word}'");
}

/// <summary>The properties of an element on some pages of a controller.</summary>
public sealed record LayoutPage(string Controller, string[] Pages, LayoutElement Values);

/// <summary>A controller as a layout file declares it.</summary>
public sealed record LayoutController(string Name, string[] Pages, int Line);

/// <summary>A step of a transition: what changes, from and to which values, for how long and after what time.</summary>
public sealed record LayoutStep(string Target, string Motion, float[] Values, float Seconds, float After, int Line);

public sealed record LayoutTransition(string Name, List<LayoutStep> Steps);
