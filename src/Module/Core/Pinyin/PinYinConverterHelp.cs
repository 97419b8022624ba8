namespace Kelto.Module;

/// <summary>Every way to type a Chinese text in pinyin, whole or by initials.</summary>
public static class PinYinConverterHelp
{
    /// <summary>The forms multiply with each character that has several readings; from here on the usual one counts.</summary>
    private const int MostForms = 256;

    public static PingYinModel GetTotalPingYin(string text)
    {
        List<string> whole = [];
        List<string> initials = [];
        foreach (char character in text)
        {
            string[] sounds = SoundsOf(character);
            if (sounds.Length > 0)
            {
                whole = Extend(whole, sounds);
                initials = Extend(initials, [.. sounds.Select(sound => sound[..1])]);
            }
        }

        return new PingYinModel { TotalPingYin = whole, FirstPingYin = initials };
    }

    /// <summary>The text in pinyin as it is usually read.</summary>
    public static string GetUsualPingYin(string text) =>
        string.Concat(text.Select(character => SoundsOf(character) is [var usual, ..] ? usual : ""));

    /// <summary>The usual reading of each character, with capital first letters.</summary>
    public static string getAllPinYin(string text) => string.Concat(text.Trim().Select(character =>
        PinyinReadings.Current.Of(character) is [{ } first, ..]
            ? char.ToUpperInvariant(first[0]) + first[1..^1].ToLowerInvariant()
            : character.ToString()));

    /// <summary>The readings without tones; what isn't Chinese stands for itself, digits for nothing.</summary>
    private static string[] SoundsOf(char character)
    {
        PinyinReadings known = PinyinReadings.Current;
        string[] raw = known.Knows(character) ? known.Of(character) : [character.ToString()];
        return
        [
            .. raw.Select(sound => string.Concat(sound.Where(letter => !char.IsDigit(letter))).ToLowerInvariant())
                .Where(sound => !string.IsNullOrWhiteSpace(sound)).Distinct(),
        ];
    }

    private static List<string> Extend(List<string> before, string[] sounds)
    {
        if (before.Count == 0)
        {
            return [.. sounds.Distinct()];
        }

        string[] kept = before.Count * sounds.Length > MostForms ? sounds[..1] : sounds;
        return [.. before.SelectMany(_ => kept, (start, sound) => start + sound).Distinct()];
    }

    public sealed class PingYinModel
    {
        public List<string> TotalPingYin { get; init; } = [];

        public List<string> FirstPingYin { get; init; } = [];
    }
}
