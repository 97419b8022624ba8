using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What came of a request: the server's text, also to an error, or the reason why no answer came.</summary>
public readonly record struct JsonAnswer(bool IsAnswered, int Status, string Text)
{
    /// <summary>The answer; none when none came or it can't be read.</summary>
    public JsonNode? Read() => IsAnswered ? Json.Read(Text) : null;

    /// <summary>
    /// Why the server refused, in its own words, or that it can't be reached. A session that has ended is checked, and gives
    /// its code, as with <see cref="HttpTool"/>.
    /// </summary>
    public string Refusal()
    {
        JsonNode? answer = Read();
        if (answer.TextOf("code") == SessionEnd.Code)
        {
            SessionCheck.Renew();
            return SessionEnd.Code;
        }

        return answer.TextOf("msg") is { Length: > 0 } reason ? reason : HttpTool.NetErrorMsg;
    }
}
