using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>A chat service that knows answers to common questions about training, and the questions that the program suggests.</summary>
internal static class AssistantEndpoints
{
    private const string QuestionMark = "问题：";
    private const int PieceLength = 3;
    private static readonly TimeSpan pieceTime = TimeSpan.FromMilliseconds(40);

    public static void Map(WebApplication app, Sample sample)
    {
        app.MapGet("/fitness/ai_init_questions.json", () => Results.Text(
            sample.Seed("assistant")["ai_init_questions"]!.ToJsonString(Answer.Json), "application/json"));
        app.MapPost("/chat/completions", context => Reply(context, sample.Seed("assistant")));
    }

    private static async Task Reply(HttpContext context, JsonObject seed)
    {
        JsonObject body = (await Ask.Read(context)).Body;
        string words = body["messages"]?.AsArray().LastOrDefault()?["content"]?.ToString() ?? "";
        if (body["stream"]?.GetValue<bool>() is true)
        {
            await Stream(context, Choose(seed, Question(words)));
            return;
        }

        string verdict = IsOfTheField(seed, Question(words)) ? "VALID" : "INVALID";
        await context.Response.WriteAsJsonAsync(new { choices = new[] { new { message = new { role = "assistant", content = verdict } } } });
    }

    private static async Task Stream(HttpContext context, string answer)
    {
        context.Response.ContentType = "text/event-stream; charset=utf-8";
        foreach (char[] piece in answer.Chunk(PieceLength))
        {
            string data = JsonSerializer.Serialize(new { choices = new[] { new { delta = new { content = new string(piece) } } } }, Answer.Json);
            await context.Response.WriteAsync($"data: {data}\n\n", context.RequestAborted);
            await context.Response.Body.FlushAsync(context.RequestAborted);
            await Task.Delay(pieceTime, context.RequestAborted);
        }

        await context.Response.WriteAsync("data: [DONE]\n\n", context.RequestAborted);
    }

    /// <summary>What the user asked stands in the first line of the prompt.</summary>
    private static string Question(string words)
    {
        string line = words.Split('\n')[0];
        return line.StartsWith(QuestionMark, StringComparison.Ordinal) ? line[QuestionMark.Length..] : line;
    }

    private static bool IsOfTheField(JsonObject seed, string question) =>
        Words(seed, "field").Concat(seed["answers"]!.AsArray().SelectMany(answer => Words(answer!, "words")))
            .Concat(seed["refusals"]!.AsArray().Where(refusal => refusal!["outside"] is null).SelectMany(refusal => Words(refusal!, "words")))
            .Any(question.Contains);

    /// <summary>Refusals come first; else the answer whose words cover most of the question.</summary>
    private static string Choose(JsonObject seed, string question)
    {
        JsonNode? refusal = seed["refusals"]!.AsArray().FirstOrDefault(one => Words(one!, "words").Any(question.Contains));
        JsonNode? best = refusal ?? seed["answers"]!.AsArray()
            .Select(one => (Answer: one, Covered: Words(one!, "words").Where(question.Contains).Sum(word => word.Length)))
            .Where(one => one.Covered > 0).MaxBy(one => one.Covered).Answer;
        return (best?["answer"] ?? seed["unknown"])!.ToString();
    }

    private static IEnumerable<string> Words(JsonNode node, string key) => node[key]!.AsArray().Select(word => word!.ToString());
}
