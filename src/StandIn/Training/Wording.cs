using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Reads what somebody writes about themselves: one way to write each word, the signs that show in it, and whether all of
/// it is understood. The lists are those of the assistant's records, which explain them.
/// </summary>
internal sealed class Wording
{
    /// <summary>The first and last of the signs and letters that Chinese keyboards also write as wide as a character.</summary>
    private const char Wide = '！';
    private const char Widest = '～';
    private const char FirstChinese = '\u2E80';

    private static readonly Regex gap = new(@"(?<=[^\x00-\x7F])\s+|\s+(?=[^\x00-\x7F])");
    private static readonly Regex englishWord = new("[a-z][a-z']*");

    private readonly KeyValuePair<string, string>[] written;
    private readonly Regex[] harmless;
    private readonly Regex[] neutral;
    private readonly Regex[] wary;
    private readonly Dictionary<string, Regex> signs;
    private readonly HashSet<char> letters;
    private readonly HashSet<string> words;
    private readonly int longestWord;
    private readonly Dictionary<string, string> english;

    public Wording(JsonObject seed)
    {
        written = [.. seed["written"]!.AsObject().Select(word => KeyValuePair.Create(word.Key, word.Value!.ToString()))];
        harmless = Patterns(seed["harmless"]!);
        neutral = Patterns(seed["neutral"]!);
        wary = Patterns(seed["wary"]!);
        signs = seed["signs"]!.AsObject().ToDictionary(sign => sign.Key, sign => new Regex(sign.Value!.ToString()));
        letters = [.. seed["letters"]!.ToString()];
        words = [.. seed["understood"]!.AsObject().SelectMany(kind => kind.Value!.ToString().Split(' '))];
        longestWord = words.Max(word => word.Length);
        english = seed["english"]!.AsObject().SelectMany(meaning => meaning.Value!.ToString().Split(' ').Select(word => (word, meaning.Key)))
            .ToDictionary(pair => pair.word, pair => pair.Key);
    }

    public static bool IsEnglish(string text) => text.Any(char.IsAsciiLetter) && !text.Any(letter => letter >= FirstChinese);

    /// <summary>As the patterns have it: small letters, no gaps between Chinese characters, one way to write each word.</summary>
    public string Plain(string text) => Plain(text, "");

    /// <summary>A text without what is harmless in it.</summary>
    public string Told(string text) => WithoutHarmless(Plain(text));

    public bool Shows(string told, string sign) => signs[sign].IsMatch(told);

    /// <summary>The same in Chinese, word by word.</summary>
    public string Meaning(string text) => InChinese(Plain(text));

    /// <summary>Whether each character is harmless by itself or as a part of a harmless word, and the whole gives no reason to be wary.</summary>
    public bool IsUnderstood(string text)
    {
        string apart = Plain(text, ",");
        return !Array.Exists(wary, pattern => pattern.IsMatch(apart)) && IsHarmless(InChinese(WithoutHarmless(apart)));
    }

    /// <summary>Whether harmless letters, words and turns of phrase cover a text without a gap.</summary>
    private bool IsHarmless(string told)
    {
        ILookup<int, int> startsByEnd = neutral.SelectMany(pattern => pattern.Matches(told)).ToLookup(turn => turn.Index + turn.Length, turn => turn.Index);
        bool[] isCovered = new bool[told.Length + 1];
        isCovered[0] = true;
        for (int end = 1; end <= told.Length; end++)
        {
            isCovered[end] = (isCovered[end - 1] && IsHarmless(told[end - 1])) || startsByEnd[end].Any(start => isCovered[start]);
            for (int start = Math.Max(0, end - longestWord); start < end && !isCovered[end]; start++)
            {
                isCovered[end] = isCovered[start] && words.Contains(told[start..end]);
            }
        }

        return isCovered[^1];
    }

    private bool IsHarmless(char letter) => !char.IsLetter(letter) || letters.Contains(letter);

    private string WithoutHarmless(string plain) => harmless.Aggregate(plain, (rest, pattern) => pattern.Replace(rest, ","));

    private static Regex[] Patterns(JsonNode list) => [.. list.AsArray().Select(pattern => new Regex(pattern!.ToString()))];

    private string InChinese(string plain) => englishWord.Replace(plain, word => english.GetValueOrDefault(word.Value, word.Value));

    private string Plain(string text, string between)
    {
        string narrow = string.Concat(text.Select(letter => letter is >= Wide and <= Widest ? (char)(letter - Wide + '!') : letter));
        string whole = gap.Replace(narrow.ToLowerInvariant().Replace('\n', ','), between);
        return written.Aggregate(whole, (plain, word) => plain.Replace(word.Key, word.Value));
    }
}
