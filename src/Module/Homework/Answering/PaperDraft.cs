using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>
/// The answers of a homework that is being worked, written down at each change. They go when the page is left or its answers
/// are handed in.
/// </summary>
internal sealed class PaperDraft(string name)
{
    private readonly OwnDraft draft = new(name);
    private string since = "";
    private string? written;

    /// <param name="handedIn">The answers that the server has. Where others have come since, from another device, the draft is out of date.</param>
    /// <returns>None unless the program has ended in the midst of the work.</returns>
    public async Task<List<UserOptionInfo>?> Read(string handedIn)
    {
        since = handedIn;
        JsonNode? left = await draft.Read();
        return left.TextOf("since") == handedIn ? ExamJson.TryParse<List<UserOptionInfo>>(left.TextOf("answers")) : null;
    }

    /// <summary>The first answers told are those that the paper has opened with.</summary>
    public void Keep(PaperUiItem paper)
    {
        string now = paper.Answers;
        if (now != (written ??= now))
        {
            written = now;
            draft.Keep(new JsonObject { ["since"] = since, ["answers"] = HomeworkMarking.ProcessQuestions(paper).content }.ToJsonString());
        }
    }

    /// <param name="handedIn">The server has these now.</param>
    public void Drop(string handedIn = "")
    {
        since = handedIn;
        draft.Drop();
    }
}
