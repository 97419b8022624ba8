using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Kelto.Content;

/// <summary>
/// Makes the compact table of readings from Unihan_Readings.txt, which Debian's package unicode-data brings.
/// Readings stand in the order of their frequency, then those of the dictionaries.
/// </summary>
public static class PinyinTable
{
    /// <summary>The first source that knows a character gives its usual reading; the second adds the rarer ones.</summary>
    private static readonly string[] sources = ["kHanyuPinlu", "kTGHZ2013", "kXHC1983", "kMandarin", "kHanyuPinyin"];

    /// <summary>Each vowel with its four tones, then what to write for it.</summary>
    private static readonly (string Marked, char Plain)[] vowels =
    [
        ("āáǎà", 'a'), ("ēéěè", 'e'), ("īíǐì", 'i'), ("ōóǒò", 'o'), ("ūúǔù", 'u'), ("ǖǘǚǜ", 'v'), ("\0ńňǹ", 'n'), ("\0ḿ\0\0", 'm'),
    ];

    public static void Write(string unihan, string target)
    {
        var known = new SortedDictionary<char, Dictionary<string, string[]>>();
        foreach (string line in File.ReadLines(unihan))
        {
            if (line.Split('\t') is [['U', '+', .. var code], var source, var text]
                && sources.Contains(source) && code.Length == 4)
            {
                char character = (char)int.Parse(code, NumberStyles.HexNumber);
                (known.TryGetValue(character, out var all) ? all : known[character] = [])[source] = Sounds(text);
            }
        }

        using var writer = new StreamWriter(new GZipStream(File.Create(target), CompressionLevel.SmallestSize), new UTF8Encoding(false));
        foreach (var group in known.GroupBy(entry => string.Join(' ', Choose(entry.Value)), entry => entry.Key))
        {
            writer.Write($"{group.Key}\t{string.Concat(group)}\n");
        }
    }

    /// <summary>Everyday readings and those of the school dictionary; the great dictionaries only for rare characters.</summary>
    private static IEnumerable<string> Choose(Dictionary<string, string[]> all) => sources[..2].Any(all.ContainsKey)
        ? sources[..2].SelectMany(source => all.GetValueOrDefault(source, [])).Distinct()
        : all[sources.First(all.ContainsKey)].Distinct();

    /// <summary>Takes the readings out of "zhōng(4875)" or "1494.100:zhōng" as "zhong1".</summary>
    private static string[] Sounds(string text) =>
    [
        .. text.Split(' ').SelectMany(piece => piece[(piece.IndexOf(':') + 1)..].Split('(')[0].Split(',')).Select(WithNumber),
    ];

    private static string WithNumber(string sound)
    {
        int tone = 5;
        var letters = new StringBuilder();
        foreach (char letter in sound.Replace('ü', 'v'))
        {
            (string marked, char plain) = Array.Find(vowels, vowel => vowel.Marked.Contains(letter));
            tone = marked is null ? tone : marked.IndexOf(letter) + 1;
            letters.Append(marked is null ? letter : plain);
        }

        return string.Concat(letters.ToString().Where(char.IsAsciiLetter)) + tone;
    }
}
