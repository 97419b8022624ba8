using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Asks the chat service and turns the exercises that it names into actions.</summary>
public static class AiChatMgr
{
    private const int ScreeningSeconds = 5;
    private const int AnswerSeconds = 120;

    private const string Screening =
        "你是一个严格的运动康复问题过滤器。你必须只回复VALID或INVALID：\n"
        + "- 当且仅当问题明确涉及运动损伤、康复训练、物理治疗、姿势矫正等专业领域时回复VALID\n"
        + "- 当问题涉及运动或训练中出现的身体疼痛时也回复VALID\n"
        + "- 其他所有情况回复INVALID\n"
        + "不要解释，不要添加任何其他文字。输入：";

    /// <summary>Address, model and stop words of the service.</summary>
    public static JsonNode? ApiConfig => Read("apiSettings");

    /// <summary>How a question is put, and the exercises that the program knows.</summary>
    public static JsonNode? ExerciseConfig => Read("exercise_config");

    /// <summary>Asks whether a question belongs to the field; one that can't be screened does.</summary>
    public static WebRequest Screen(string question)
    {
        WebRequest request = Ask(new JsonObject
        {
            ["model"] = ApiConfig.TextOf("endpointId"),
            ["messages"] = new JsonArray(Message("system", Screening), Message("user", question)),
            ["temperature"] = 0.2, ["max_tokens"] = 10, ["stream"] = false,
        });
        request.TimeoutSeconds = ScreeningSeconds;
        return request;
    }

    public static bool IsOfTheField(WebRequest screened)
    {
        if (!screened.IsOk || Json.Read(screened.Text) is not { } answer)
        {
            kelto_log.error_log("Validation API Error: " + (screened.Failure ?? $"{screened.Status}"));
            return true;
        }

        return answer.ListOf("choices").FirstOrDefault().In("message").TextOf("content").Trim().StartsWith("VALID", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Asks for an answer that comes in blocks.</summary>
    public static WebRequest Answer(IEnumerable<(string Role, string Content)> history)
    {
        WebRequest request = Ask(new JsonObject
        {
            ["model"] = ApiConfig.TextOf("endpointId"),
            ["messages"] = new JsonArray([.. history.Select(entry => (JsonNode)Message(entry.Role, entry.Content))]),
            ["temperature"] = 0.7, ["max_tokens"] = 1000, ["stream"] = true,
            ["stop"] = ApiConfig.In("stopSequences")?.DeepClone() ?? new JsonArray("[STOP]"),
        });
        request.Headers.Add(("Accept", "text/event-stream"));
        request.TimeoutSeconds = AnswerSeconds;
        request.Blocks = [];
        return request;
    }

    public static string BuildPrompt(string question) => ExerciseConfig.TextOf("prompt_template")
        .Replace("$question", question).Replace("$exercise_list", string.Join('\n', Exercises()));

    /// <summary>The exercises that an answer names, each once.</summary>
    public static string ExtractExerciseNames(string answer) =>
        string.Join(',', Exercises().Where(name => name.Length > 0 && answer.Contains(name, StringComparison.OrdinalIgnoreCase)));

    public static void AiGenerateAnimation(Dictionary<string, string> form, Action<JsonArray> done, Action<string> failed) =>
        HttpTool.HttpPostWithHeaderToken(
            NewNetInterface.HEVO.aiGenerateAnimation, text => done(Json.Read(text).ListOf("data")), failed, form);

    private static IEnumerable<string> Exercises() => ExerciseConfig.ListOf("exercises").Select(Json.Text);

    private static JsonObject Message(string role, string content) => new() { ["role"] = role, ["content"] = content };

    private static WebRequest Ask(JsonObject body)
    {
        WebRequest request = WebRequest.Post(ApiConfig.TextOf("apiUrl"), System.Text.Encoding.UTF8.GetBytes(body.ToJsonString()));
        request.Headers.Add(("Authorization", "Bearer " + LoginKeys.Current.ChatKey));
        return request;
    }

    private static JsonNode? Read(string name) => Json.Read(BuiltIn.Load<string>("chatApiConfig/" + name));
}
