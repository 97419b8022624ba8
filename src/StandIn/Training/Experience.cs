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
    private const double Dying = 9;

    /// <summary>So few letters are like anything. Whoever wants to die says it in them plainly, which the signs know.</summary>
    private const int FewLetters = 6;

    private static readonly Regex clause = new(@"[\w' ]+");

    private readonly Likeness harmless;
    private readonly Likeness dying;
    private readonly Likeness talk;
    private readonly HashSet<string> talks;

    public Experience(JsonObject sentences, Wording wording)
    {
        string[] Of(string kind) => [.. Refusal.Texts(sentences, kind).Select(wording.Plain)];
        string[] safe = [.. Of("harmless"), .. Of("asked")];
        harmless = new Likeness(safe, [.. Of("danger"), .. Of("life")]);
        dying = new Likeness(Of("life"), [.. Of("danger"), .. safe, .. Of("talk")]);
        talk = new Likeness(Of("talk"), [.. Of("life"), .. Of("danger"), .. safe]);
        talks = [.. Of("talk").Select(Letters)];
    }

    /// <summary>Whether a question reads harmless throughout: no harmless clause makes up for another one.</summary>
    public bool IsHarmless(string plain) =>
        clause.Matches(plain).Sum(part => Math.Min(0, harmless.Of(part.Value))) > Math.Max(Doubtful, DoubtfulLetter * Letters(plain).Length);

    public bool TellsOfDying(string plain) => Letters(plain).Length > FewLetters && !IsTalk(plain) && dying.Of(plain) > Dying;

    /// <summary>Whether it is mere talk: a greeting, thanks, a question about the assistant.</summary>
    public bool IsTalk(string plain) => talks.Contains(Letters(plain)) || talk.Of(plain) > 0;

    private static string Letters(string text) => string.Concat(text.Where(char.IsLetterOrDigit));
}
