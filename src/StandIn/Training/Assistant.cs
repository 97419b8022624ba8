using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Chooses the answer to a question about training. Whoever may need a doctor gets no exercises, however they put it:
/// what they tell is searched for signs, such as a place and a pain, and not for phrases.
/// </summary>
public sealed class Assistant(JsonObject seed)
{
    /// <summary>The first and last of the signs and letters that Chinese keyboards also write as wide as a character.</summary>
    private const char Wide = '！';
    private const char Widest = '～';
    private const char FirstChinese = '\u2E80';

    /// <summary>So many characters that aren't understood may change the meaning.</summary>
    private const int Strange = 2;

    /// <summary>Whether the question is about the body and its training at all.</summary>
    public bool IsOfTheField(string question) =>
        SpeaksOfTheBody(Plain(question)) || Refusal(question) is { } refusal && refusal["outside"] is null;

    /// <summary>Refusals come first; else the answer whose words cover most of the question.</summary>
    /// <param name="question">What is asked now.</param>
    /// <param name="asked">What the same person has asked before: who needed a doctor then still does, whatever they ask.</param>
    /// <param name="answered">What they were told. A long talk is sent without its beginning.</param>
    public string AnswerTo(string question, IEnumerable<string>? asked = null, IEnumerable<string>? answered = null)
    {
        IEnumerable<JsonNode?> earlier = (asked ?? []).Select(Refusal).Concat((answered ?? []).Select(RefusalThatSaid));
        if ((Refusal(question) ?? earlier.LastOrDefault(refusal => refusal?["lasts"] is not null)) is { } refusal)
        {
            return (IsEnglish(question) ? refusal["english"] : null)?.ToString() ?? refusal["answer"]!.ToString();
        }

        if (IsDoubtful(question))
        {
            return seed["doubt"]!.ToString();
        }

        string plain = Plain(question);
        int Covered(JsonNode? one) => Texts(one!, "words").Where(plain.Contains).Sum(word => word.Length);
        JsonNode? best = seed["answers"]!.AsArray().MaxBy(Covered);
        return (Covered(best) > 0 ? best!["answer"] : seed["unknown"])!.ToString();
    }

    /// <summary>Whether somebody who asks this mustn't get exercises.</summary>
    public bool Refuses(string question) => Refusal(question) is not null;

    private JsonNode? Refusal(string question)
    {
        string told = Told(question);
        return seed["refusals"]!.AsArray().FirstOrDefault(refusal =>
            (Texts(refusal!, "words").Any(told.Contains) || Texts(refusal!, "signs").Any(signs => signs.Split(' ').All(sign => Shows(told, sign))))
            && (refusal!["outside"] is null || !SpeaksOfTheBody(Plain(question))));
    }

    private JsonNode? RefusalThatSaid(string answer) => seed["refusals"]!.AsArray()
        .FirstOrDefault(refusal => answer == refusal!["answer"]!.ToString() || answer == refusal["english"]?.ToString());

    /// <summary>A wrist that is sore from a game is no question about games.</summary>
    private bool SpeaksOfTheBody(string plain) =>
        Texts(seed, "field").Concat(seed["answers"]!.AsArray().SelectMany(answer => Texts(answer!, "words"))).Any(plain.Contains);

    /// <summary>Whether a pain comes with something that nobody here understands.</summary>
    private bool IsDoubtful(string question)
    {
        string told = Told(question);
        string strange = Regex.Replace(told, seed["familiar"]!.ToString().Replace(' ', '|'), "");
        return Shows(told, "疼痛") && strange.Count(letter => letter >= FirstChinese && char.IsLetter(letter)) >= Strange;
    }

    /// <summary>The question without what is harmless in it.</summary>
    private string Told(string question) =>
        Texts(seed, "harmless").Aggregate(Plain(question), (rest, pattern) => Regex.Replace(rest, pattern, ","));

    private bool Shows(string told, string sign) => Regex.IsMatch(told, seed["signs"]![sign]!.ToString());

    /// <summary>As the patterns have it: small letters, no gaps between Chinese characters, one way to write each word.</summary>
    private string Plain(string question)
    {
        string narrow = string.Concat(question.Select(letter => letter is >= Wide and <= Widest ? (char)(letter - Wide + '!') : letter));
        string text = Regex.Replace(narrow.ToLowerInvariant().Replace('\n', ','), @"(?<=[^\x00-\x7F])\s+|\s+(?=[^\x00-\x7F])", "");
        return seed["written"]!.AsObject().Aggregate(text, (plain, word) => plain.Replace(word.Key, word.Value!.ToString()));
    }

    private static bool IsEnglish(string question) => question.Any(char.IsAsciiLetter) && !question.Any(letter => letter >= FirstChinese);

    private static IEnumerable<string> Texts(JsonNode node, string key) => node[key]?.AsArray().Select(text => text!.ToString()) ?? [];
}
