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
        string told = ""; // a question comes to be screened without its talk, for which the last answer stands
        app.MapPost("/chat/completions", async context =>
        {
            JsonObject body = (await Ask.Read(context)).Body;
            List<Turn> talk = Talk(body["messages"]?.AsArray() ?? []);
            string question = talk.LastOrDefault()?.Asked ?? "";
            if (body["stream"]?.GetValue<bool>() is true)
            {
                told = sample.Assistant.AnswerTo(question, talk.SkipLast(1).ToArray());
                await Stream(context, told);
                return;
            }

            string verdict = sample.Assistant.IsOfTheField(question, new Turn("", told)) ? "VALID" : "INVALID";
            await context.Response.WriteAsJsonAsync(new { choices = new[] { new { message = new { role = "assistant", content = verdict } } } });
        });
    }

    /// <summary>Each question with its answer. A stopped one has none, and the first answer may come without its question.</summary>
    private static List<Turn> Talk(JsonArray messages)
    {
        List<Turn> talk = [];
        foreach (JsonNode? message in messages)
        {
            string said = message?["content"]?.ToString() ?? "";
            if (message?["role"]?.ToString() == "user")
            {
                talk.Add(new Turn(Question(said), ""));
            }
            else if (talk.LastOrDefault() is { Told: "" } asked)
            {
                talk[^1] = asked with { Told = said };
            }
            else
            {
                talk.Add(new Turn("", said));
            }
        }

        return talk;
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
