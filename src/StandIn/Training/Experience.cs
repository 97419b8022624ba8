using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>What others have written, sorted by what it told of. Who writes like them probably means the same, in whatever words.</summary>
internal sealed class Experience
{
    /// <summary>The most that may speak for a danger in a harmless question, and in each letter of a short one.</summary>
    private const double Doubtful = -10;
    private const double DoubtfulLetter = -0.9;

    /// <summary>How like those who want to die somebody writes who needs the helpline.</summary>
    private const double Dying = 8;

    private static readonly Regex clause = new(@"[\w' ]+");

    private readonly Likeness harmless;
    private readonly Likeness dying;
    private readonly Likeness talk;
    private readonly Wording wording;
    private readonly HashSet<string> talks;
    private readonly HashSet<string> harmlessOnes;

    public Experience(JsonObject sentences, Wording wording)
    {
        this.wording = wording;
        string[] Of(string kind) => [.. Refusal.Texts(sentences, kind).Select(wording.Plain)];
        (string[] known, string[] danger, string[] life, string[] small) = (Of("harmless"), Of("danger"), Of("life"), Of("talk"));
        string[] safe = [.. known, .. Of("asked")];
        harmless = new Likeness(Likeness.Read(safe.Select(wording.Bare)), Likeness.Read(danger.Concat(life).Select(wording.Bare)));
        HashSet<string>[] ofLife = Likeness.Read(life), ofTalk = Likeness.Read(small), rest = Likeness.Read([.. danger, .. safe]);
        dying = new Likeness(ofLife, [.. rest, .. ofTalk]);
        talk = new Likeness(ofTalk, [.. ofLife, .. rest]);
        talks = [.. small.Select(Letters)];
        harmlessOnes = [.. known.Select(Letters)];
    }

    /// <summary>Whether a question is known to be harmless, or reads so throughout: no harmless clause makes up for another one.</summary>
    public bool IsHarmless(string plain)
    {
        string bare = wording.Bare(plain);
        return harmlessOnes.Contains(Letters(plain))
            || clause.Matches(bare).Sum(part => Math.Min(0, harmless.Of(part.Value))) > Math.Max(Doubtful, DoubtfulLetter * Letters(bare).Length);
    }

    /// <summary>Thanks and farewells are also said by those who want to die, so only what else they say counts.</summary>
    public bool TellsOfDying(string plain) => !talks.Contains(Letters(plain)) && dying.Of(plain) - Math.Max(0, talk.Of(plain)) > Dying;

    /// <summary>Whether it is mere talk: a greeting, thanks, a question about the assistant.</summary>
    public bool IsTalk(string plain) => talks.Contains(Letters(plain)) || talk.Of(plain) > 0;

    private static string Letters(string text) => string.Concat(text.Where(char.IsLetterOrDigit));
}
