using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Reads what somebody writes about themselves: one way to write each word, and the signs that show in it. The lists are
/// those of the assistant's records, which explain them.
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
    private readonly Regex asking;
    private readonly Regex[] harmless;
    private readonly Dictionary<string, Regex> signs;
    private readonly Dictionary<string, string> english;

    public Wording(JsonObject seed)
    {
        written = [.. seed["written"]!.AsObject().Select(word => KeyValuePair.Create(word.Key, word.Value!.ToString()))];
        asking = new Regex(seed["asking"]!.ToString());
        harmless = [.. seed["harmless"]!.AsArray().Select(pattern => new Regex(pattern!.ToString()))];
        signs = seed["signs"]!.AsObject().ToDictionary(sign => sign.Key, sign => new Regex(sign.Value!.ToString()));
        english = seed["english"]!.AsObject().SelectMany(meaning => meaning.Value!.ToString().Split(' ').Select(word => (word, meaning.Key)))
            .ToDictionary(pair => pair.word, pair => pair.Key);
    }

    public static bool IsEnglish(string text) => text.Any(char.IsAsciiLetter) && !text.Any(letter => letter >= FirstChinese);

    /// <summary>As the patterns have it: small letters, no gaps between Chinese characters, one way to write each word.</summary>
    public string Plain(string text)
    {
        string narrow = string.Concat(text.Select(letter => letter is >= Wide and <= Widest ? (char)(letter - Wide + '!') : letter));
        string whole = gap.Replace(narrow.ToLowerInvariant().Replace('\n', ','), "");
        return written.Aggregate(whole, (plain, word) => plain.Replace(word.Key, word.Value));
    }

    /// <summary>A plain text without the words with which anybody asks anything: they tell nothing about the asker.</summary>
    public string Bare(string plain) => asking.Replace(plain, "");

    /// <summary>A text without what is harmless in it.</summary>
    public string Told(string text) => harmless.Aggregate(Bare(Plain(text)), (rest, pattern) => pattern.Replace(rest, ","));

    public bool Shows(string told, string sign) => signs[sign].IsMatch(told);

    /// <summary>The same in Chinese, word by word.</summary>
    public string Meaning(string text) => englishWord.Replace(Plain(text), word => english.GetValueOrDefault(word.Value, word.Value));
}
