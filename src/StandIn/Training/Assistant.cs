using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>
/// Chooses the answer to a question about training. Whoever may need a doctor or a helpline gets no exercises, however they
/// put it: what they tell is searched for signs, such as a place and a pain, and compared with what others have written.
/// </summary>
public sealed class Assistant
{
    private const string AnyExercise = "动作";

    private readonly JsonObject seed;
    private readonly Wording wording;
    private readonly Experience experience;
    private readonly Refusal[] refusals;
    private readonly string[] parts;
    private readonly Dictionary<string, JsonNode> exercises;

    /// <param name="seed">Answers, refusals and the signs that call for them.</param>
    /// <param name="sentences">What others have written, by what it told of.</param>
    /// <param name="library">The exercises, with how each is done.</param>
    public Assistant(JsonObject seed, JsonObject sentences, JsonObject library)
    {
        this.seed = seed;
        exercises = library["actions"]!.AsArray().ToDictionary(exercise => exercise!["animationName"]!.ToString(), exercise => exercise!);
        wording = new Wording(seed);
        experience = new Experience(sentences, wording);
        refusals = [.. seed["refusals"]!.AsArray().Select(refusal => new Refusal(refusal!, wording))];
        parts = Refusal.Texts(seed, "parts");
    }

    /// <summary>
    /// Whether the question isn't known to be about something else than the body and how it feels. Who has told of wanting to die
    /// may speak of anything.
    /// </summary>
    public bool IsOfTheField(string question, params IReadOnlyList<Turn> talk) =>
        Refuse(question) is not { IsOutside: true } || Causes(talk).Exists(cause => cause.Refusal == refusals[0]);

    /// <summary>Whether somebody who asks this mustn't get exercises.</summary>
    public bool Refuses(string question) => Refuse(question) is not null;

    /// <summary>
    /// Refusals come first; else the answer whose words cover most of the question, if that reads harmless or if whoever
    /// asked it has none of the signs of danger that the doubtful answer lists. Who asks on is still in doubt.
    /// </summary>
    /// <param name="question">What is asked now.</param>
    /// <param name="talk">What the same person has asked before, and was told; a long talk comes without its beginning.</param>
    public string AnswerTo(string question, params IReadOnlyList<Turn> talk)
    {
        if (Refuse(question) is { } refusal && !(refusal.IsOutside && IsOfTheField(question, talk)))
        {
            return Say(refusal.Answer, question);
        }

        if (talk.LastOrDefault() is { } last && IsDoubt(last.Told))
        {
            string asked = Doubted(talk);
            return HasNoSign(question) && !Refuses(asked) ? Exercises(asked) : last.Told;
        }

        if (Lasting(question, talk) is { } lasting)
        {
            bool mayBeElsewhere = lasting.Refusal.IsLocal && lasting.Cause.Length == 0 && Parts(question).Length > 0;
            return Say(mayBeElsewhere ? seed["doubt"]! : lasting.Refusal.Answer, question);
        }

        return experience.IsTalk(wording.Plain(question)) ? Say(seed["talk"]!, question)
            : IsHarmless(question) ? Exercises(question) : Say(seed["doubt"]!, question);
    }

    /// <summary>How to do the exercise that the question names first; without one, the answer whose words cover most of the question.</summary>
    private string Exercises(string question)
    {
        string meaning = wording.Meaning(question);
        if (exercises.Keys.Where(meaning.Contains).MinBy(name => meaning.IndexOf(name, StringComparison.Ordinal)) is { } named)
        {
            return Explain(named);
        }

        if ((Best(meaning, "words") ?? Best(meaning, "general")) is not { } best)
        {
            return Say(seed["unknown"]!, question);
        }

        return Wording.IsEnglish(question)
            ? string.Format(null, seed["advice"]!.ToString(), string.Join(", ", Refusal.Texts(best, "exercises")))
            : best["answer"]?.ToString() ?? Explain(best["exercises"]![0]!.ToString());
    }

    private string Explain(string exercise)
    {
        JsonNode how = exercises[exercise];
        return string.Format(null, seed["lesson"]!.ToString(), exercise, how["explain"], how["breathing"], how["cautions"]);
    }

    private JsonNode? Best(string meaning, string words)
    {
        int Covered(JsonNode answer) => Refusal.Texts(answer, words).Where(meaning.Contains).Sum(word => word.Length);
        JsonNode best = seed["answers"]!.AsArray().MaxBy(answer => Covered(answer!))!;
        return Covered(best) > 0 ? best : null;
    }

    private static string Say(JsonNode answer, string question) =>
        ((Wording.IsEnglish(question) ? answer["english"] : null) ?? answer["answer"])!.ToString();

    /// <summary>Whether others who wrote like this were harmless. The name of an exercise tells nothing against who asks.</summary>
    private bool IsHarmless(string question)
    {
        string plain = wording.Plain(question);
        return experience.IsHarmless(plain)
            || experience.IsHarmless(exercises.Keys.Aggregate(plain, (rest, name) => rest.Replace(name, AnyExercise)));
    }

    /// <summary>The first refusal is for those who want to die. Few say it plainly, so it is also for all who write like them.</summary>
    private Refusal? Refuse(string question)
    {
        if (experience.TellsOfDying(wording.Plain(question)) && !HasNoSign(question))
        {
            return refusals[0];
        }

        string told = wording.Told(question);
        return refusals.FirstOrDefault(refusal => refusal.Fits(told)
            && (!refusal.IsOutside || (!SpeaksOfTheBody(question) && IsHarmless(question))));
    }

    /// <summary>A wrist that is sore from a game is no question about games.</summary>
    private bool SpeaksOfTheBody(string question) => Parts(question).Length > 0 || wording.Shows(wording.Meaning(question), "身体");

    /// <summary>The gravest refusal that still holds after a talk. One for a sore calf says nothing about a stiff shoulder.</summary>
    private (Refusal Refusal, string Cause)? Lasting(string question, IReadOnlyList<Turn> talk)
    {
        string[] about = Parts(talk.Select(turn => turn.Asked).Append(question).LastOrDefault(asked => Parts(asked).Length > 0, ""));
        bool IsElsewhere(string cause) => about.Length > 0 && Parts(cause).Length > 0 && !about.Intersect(Parts(cause)).Any();
        return Causes(talk).Where(cause => !(cause.Refusal.IsLocal && IsElsewhere(cause.Question)))
            .OrderBy(cause => Array.IndexOf(refusals, cause.Refusal)).Cast<(Refusal, string)?>().FirstOrDefault();
    }

    /// <summary>What was refused for longer than one question, and for which question, if that is still known.</summary>
    private List<(Refusal Refusal, string Question)> Causes(IReadOnlyList<Turn> talk)
    {
        List<(Refusal Refusal, string Question)> causes = [];
        foreach (Turn turn in talk)
        {
            if (Refuse(turn.Asked) is { Lasts: true } refusal)
            {
                causes.Add((refusal, turn.Asked));
            }
            else if (Array.Find(refusals, one => one.Lasts && one.Says(turn.Told)) is { } told && !causes.Exists(cause => cause.Refusal == told))
            {
                causes.Add((told, ""));
            }
        }

        return causes;
    }

    /// <summary>
    /// The parts of the body that a question names, with those that an exercise in it moves. One whose name tells of no part may
    /// strain any.
    /// </summary>
    private string[] Parts(string question)
    {
        string meaning = wording.Meaning(question);
        string moved = string.Concat(exercises.Where(exercise => meaning.Contains(exercise.Key))
            .Select(exercise => $"{exercise.Value["bodyPart"]}{exercise.Value["joint"]}"));
        return Array.Exists(parts, part => wording.Shows(meaning, part)) ? [.. parts.Where(part => wording.Shows(meaning + moved, part))] : [];
    }

    /// <summary>What the person who is still in doubt wants to know; a "thanks" in between is no question.</summary>
    private string Doubted(IReadOnlyList<Turn> talk) => talk.Reverse().TakeWhile(turn => IsDoubt(turn.Told)).Select(turn => turn.Asked)
        .FirstOrDefault(asked => !experience.IsTalk(wording.Plain(asked)), "");

    private bool IsDoubt(string told) => told == seed["doubt"]!["answer"]!.ToString() || told == seed["doubt"]!["english"]!.ToString();

    /// <summary>Whether this denies all that the doubtful answer lists.</summary>
    private bool HasNoSign(string question) => wording.Shows(wording.Plain(question), "都没有");
}
