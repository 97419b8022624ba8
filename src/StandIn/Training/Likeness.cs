using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>Tells whose sentences another one is like, by the words that they share and by which of them stand side by side.</summary>
internal sealed class Likeness
{
    /// <summary>Keeps a word that hardly anybody has written from deciding alone.</summary>
    private const double Caution = 0.5;

    /// <summary>How much a word speaks against a sentence that nobody has written yet.</summary>
    private const double Unknown = -2;

    /// <summary>A Chinese character counts as a word.</summary>
    private static readonly Regex word = new(@"[a-z']+|\d+|\p{L}|[^\p{L}\d\s]+");

    private readonly Dictionary<string, double> weights = [];

    public Likeness(IReadOnlyCollection<string> ones, IReadOnlyCollection<string> others)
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

    private static Dictionary<string, int> Count(IEnumerable<string> sentences) =>
        sentences.SelectMany(Traits).CountBy(trait => trait).ToDictionary();

    private static HashSet<string> Traits(string sentence)
    {
        string[] words = [.. word.Matches(sentence).Select(found => char.IsLetterOrDigit(found.Value[0]) ? found.Value : ",")];
        return [.. words, .. words.Prepend(",").Zip(words.Append(","), (before, after) => $"{before} {after}")];
    }
}
