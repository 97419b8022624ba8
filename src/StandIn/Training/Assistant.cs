using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>
/// Chooses the answer to a question about training. Whoever may need help at once gets no exercises, however they put
/// it: refusals are known by words and by patterns.
/// </summary>
public sealed class Assistant(JsonObject seed)
{
    /// <summary>Whether the question is about the body and its training at all.</summary>
    public bool IsOfTheField(string question) =>
        Texts(seed, "field").Concat(seed["answers"]!.AsArray().SelectMany(answer => Texts(answer!, "words"))).Any(question.Contains)
            || seed["refusals"]!.AsArray().Any(refusal => refusal!["outside"] is null && Fits(refusal, question));

    /// <summary>Refusals come first; else the answer whose words cover most of the question.</summary>
    public string AnswerTo(string question)
    {
        JsonNode? refusal = seed["refusals"]!.AsArray().FirstOrDefault(one => Fits(one!, question));
        JsonNode? best = refusal ?? seed["answers"]!.AsArray()
            .Select(one => (Answer: one, Covered: Texts(one!, "words").Where(question.Contains).Sum(word => word.Length)))
            .Where(one => one.Covered > 0).MaxBy(one => one.Covered).Answer;
        return (best?["answer"] ?? seed["unknown"])!.ToString();
    }

    private static bool Fits(JsonNode refusal, string question) =>
        Texts(refusal, "words").Any(question.Contains)
            || Texts(refusal, "patterns").Any(pattern => Regex.IsMatch(question, pattern));

    private static IEnumerable<string> Texts(JsonNode node, string key) => node[key]?.AsArray().Select(text => text!.ToString()) ?? [];
}
