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
        app.MapPost("/chat/completions", context => Reply(context, new Assistant(sample.Seed("assistant"))));
    }

    private static async Task Reply(HttpContext context, Assistant assistant)
    {
        JsonObject body = (await Ask.Read(context)).Body;
        string words = body["messages"]?.AsArray().LastOrDefault()?["content"]?.ToString() ?? "";
        if (body["stream"]?.GetValue<bool>() is true)
        {
            await Stream(context, assistant.AnswerTo(Question(words)));
            return;
        }

        string verdict = assistant.IsOfTheField(Question(words)) ? "VALID" : "INVALID";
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
}
