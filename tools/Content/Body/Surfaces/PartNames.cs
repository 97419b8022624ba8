using System.Text.RegularExpressions;

namespace Kelto.Content.Modelling;

/// <summary>
/// Tells which shapes stand for two parts. The side goes to the end of the name, but before a closing number or "_Hou".
/// </summary>
public sealed partial class PartNames(IEnumerable<string> parts)
{
    private readonly HashSet<string> known = [.. parts];

    public bool IsPair(string key) => key[0] != '@' && !known.Contains(key);

    /// <summary>The name of one side, "L" or "R".</summary>
    public static string Side(string key, string side)
    {
        Match end = Ending().Match(key);
        return $"{key[..end.Index]}_{side}{end.Value}";
    }

    public static bool IsLeft(string part) => SideLetter().Match(part) is { Success: true, Value: "L" };

    /// <summary>The same part on the other side; the part itself if it has none.</summary>
    public static string OtherSide(string part) => SideLetter().Replace(part, side => side.Value == "L" ? "R" : "L");

    /// <summary>The part itself, or its right half.</summary>
    public string First(string key) => known.Contains(key) ? key
        : known.Contains(Side(key, "R")) ? Side(key, "R")
        : throw new InvalidDataException($"'{key}' is no part of parts.tsv");

    [GeneratedRegex(@"(?<=_)[LR](?=(_\d\d|_Hou)?$)")]
    private static partial Regex SideLetter();

    [GeneratedRegex(@"(_\d\d|_Hou)?$")]
    private static partial Regex Ending();
}
