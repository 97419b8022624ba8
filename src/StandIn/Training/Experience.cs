using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Kelto.StandIn;

/// <summary>What others have written, sorted by what it told of. Who writes like them probably means the same, in whatever words.</summary>
internal sealed class Experience
{
    /// <summary>The most that may speak for a danger in a harmless question.</summary>
    private const double Doubtful = -10;

    /// <summary>How like those who want to die somebody writes who needs the helpline.</summary>
    private const double Dying = 8;

    private static readonly Regex clause = new(@"[\w' ]+");

    private readonly Likeness harmless;
    private readonly Likeness dying;

    public Experience(JsonObject sentences, Wording wording)
    {
        string[] Of(string kind) => [.. Refusal.Texts(sentences, kind).Select(wording.Plain)];
        string[] safe = [.. Of("harmless"), .. Of("asked")];
        harmless = new Likeness(safe, [.. Of("danger"), .. Of("life")]);
        dying = new Likeness(Of("life"), [.. Of("danger"), .. safe]);
    }

    /// <summary>Whether a question reads harmless throughout: no harmless clause makes up for another one.</summary>
    public bool IsHarmless(string plain) => clause.Matches(plain).Sum(part => Math.Min(0, harmless.Of(part.Value))) > Doubtful;

    public bool TellsOfDying(string plain) => dying.Of(plain) > Dying;
}
