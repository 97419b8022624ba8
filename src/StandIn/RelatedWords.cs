using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Proposes names for a word that finds nothing: they share a character or a syllable with it.</summary>
internal sealed class RelatedWords(string file)
{
    private const int Most = 20;

    /// <summary>Films and movements that people train by.</summary>
    private static readonly string[] exercises = ["xtjp_yljj", "animation"];

    private readonly Lazy<Word[]> words = new(() => File.Exists(file) ? Read(file) : []);

    private sealed record Word(string Name, string Type, string[] Sounds);

    /// <param name="typed">What was searched for.</param>
    /// <param name="scope">"Model", "Acu", or all.</param>
    /// <param name="hasExercises">False for whoever needs a doctor.</param>
    public string[] To(string typed, string scope, bool hasExercises)
    {
        string letters = typed.Replace(" ", "").ToLowerInvariant();
        return
        [
            .. words.Value.Where(word => scope switch { "Acu" => IsAcupuncture(word), "Model" => !IsAcupuncture(word), _ => true })
                .Where(word => hasExercises || !exercises.Contains(word.Type))
                .Select(word => (word.Name, Shared: word.Name.Intersect(typed).Count(IsCharacter) + Heard(word.Sounds, letters)))
                .Where(word => word.Shared > 0)
                .OrderByDescending(word => word.Shared)
                .Select(word => word.Name)
                .Distinct()
                .Take(Most),
        ];
    }

    private static bool IsAcupuncture(Word word) => word.Type.StartsWith("acu", StringComparison.Ordinal);

    /// <summary>Latin letters and blanks, as in "C2/C3", tell nothing.</summary>
    private static bool IsCharacter(char sign) => !char.IsAscii(sign);

    /// <summary>
    /// How many of the typed letters are syllables of a name. A misspelt name consists of them for the most part, while an English phrase holds
    /// one by chance, as "tunnel" does. Short ones alone are in every word.
    /// </summary>
    private static int Heard(string[] sounds, string letters)
    {
        string[] heard = [.. sounds.Distinct().Where(sound => letters.Contains(sound, StringComparison.Ordinal))];
        int length = heard.Sum(sound => sound.Length);
        return length * 2 > letters.Length && heard.Any(sound => sound.Length > 2) ? length : 0;
    }

    private static Word[] Read(string file) =>
    [
        .. JsonNode.Parse(File.ReadAllText(file))!.AsArray().Select(word => new Word(
            word!["name"]!.ToString(), word["type"]!.ToString(), word["sounds"]!.ToString().Split(' '))),
    ];
}
