using Kelto.Module;

namespace Kelto.Content;

/// <summary>How names sound, so that they are found by their pinyin and its first letters.</summary>
public sealed class Sounds
{
    private readonly PinyinReadings readings = new();

    /// <param name="chinese">The name.</param>
    /// <param name="spelling">Its pinyin as far as known, such as a part's key; it decides between readings.</param>
    public (string Pinyin, string Initials) Of(string chinese, string spelling = "")
    {
        string[] syllables = Syllables(chinese, spelling);
        return (string.Concat(syllables), string.Concat(syllables.Select(sound => sound[0])));
    }

    public string[] Syllables(string chinese, string spelling = "") =>
        [.. chinese.Select(character => Of(character, spelling)).Where(sound => sound.Length > 0)];

    private string Of(char character, string spelling)
    {
        string[] sounds = [.. readings.Of(character).Select(sound => sound.TrimEnd("12345".ToCharArray()).ToLowerInvariant())];
        return sounds.Length == 0
            ? char.IsAsciiLetterOrDigit(character) ? char.ToLowerInvariant(character).ToString() : ""
            : sounds.FirstOrDefault(sound => spelling.Contains(char.ToUpperInvariant(sound[0]) + sound[1..], StringComparison.Ordinal)) ?? sounds[0];
    }
}
