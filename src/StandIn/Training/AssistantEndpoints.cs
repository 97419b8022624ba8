using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>A chat service that knows answers to common questions about training, and the questions that the program suggests.</summary>
internal static class AssistantEndpoints
{
    private const string QuestionMark = "问题：";
    private const string Instructions = "\n\n你是康复训练助手";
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
        string[] Said(string role) =>
        [
            .. (body["messages"]?.AsArray() ?? []).Where(message => message?["role"]?.ToString() == role)
                .Select(message => message!["content"]?.ToString() ?? ""),
        ];
        string[] questions = [.. Said("user").Select(Question)];
        string question = questions.LastOrDefault("");
        if (body["stream"]?.GetValue<bool>() is true)
        {
            await Stream(context, assistant.AnswerTo(question, questions.SkipLast(1), Said("assistant")));
            return;
        }

        string verdict = assistant.IsOfTheField(question) ? "VALID" : "INVALID";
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

    /// <summary>What the user asked stands in the prompt before the instructions, and may have lines of its own.</summary>
    private static string Question(string words)
    {
        int end = words.LastIndexOf(Instructions, StringComparison.Ordinal);
        string asked = end < 0 ? words : words[..end];
        return asked.StartsWith(QuestionMark, StringComparison.Ordinal) ? asked[QuestionMark.Length..] : asked;
    }
}
