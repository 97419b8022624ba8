using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>Tells whose sentences another one is like, by the words that they share and by which of them stand side by side.</summary>
internal sealed partial class Likeness
{
    /// <summary>Keeps a word that hardly anybody has written from deciding alone.</summary>
    private const double Caution = 0.5;

    /// <summary>How much a word speaks against a sentence that nobody has written yet.</summary>
    private const double Unknown = -2;

    private readonly Dictionary<string, double> weights = [];

    /// <param name="ones">As <see cref="Read"/> gives them.</param>
    public Likeness(IReadOnlyCollection<HashSet<string>> ones, IReadOnlyCollection<HashSet<string>> others)
    {
        Dictionary<string, int> inOnes = Count(ones);
        Dictionary<string, int> inOthers = Count(others);
        double share = (double)ones.Count / (ones.Count + others.Count);
        foreach (string trait in inOnes.Keys.Union(inOthers.Keys))
        {
            double often = (inOnes.GetValueOrDefault(trait) + (Caution * share)) / ones.Count;
            double otherwise = (inOthers.GetValueOrDefault(trait) + (Caution * (1 - share))) / others.Count;
            weights[trait] = Math.Log(often / otherwise);
        }
    }

    /// <summary>The further above zero, the more it is like the ones; the further below, the more like the others.</summary>
    public double Of(string sentence) => Traits(sentence).Sum(trait => weights.GetValueOrDefault(trait, trait.Contains(' ') ? 0 : Unknown));

    /// <summary>What sentences are compared by. There are thousands, and whoever searches first waits for them.</summary>
    public static HashSet<string>[] Read(IEnumerable<string> sentences) => [.. sentences.Select(Traits)];

    private static Dictionary<string, int> Count(IEnumerable<HashSet<string>> sentences) =>
        sentences.SelectMany(traits => traits).CountBy(trait => trait).ToDictionary();

    private static HashSet<string> Traits(string sentence)
    {
        string[] words = [.. Word().Matches(sentence).Select(found => char.IsLetterOrDigit(found.Value[0]) ? found.Value : ",")];
        return [.. words, .. words.Prepend(",").Zip(words.Append(","), (before, after) => $"{before} {after}")];
    }

    /// <summary>A Chinese character counts as a word.</summary>
    [GeneratedRegex(@"[a-z']+|\d+|\p{L}|[^\p{L}\d\s]+")]
    private static partial Regex Word();
}
