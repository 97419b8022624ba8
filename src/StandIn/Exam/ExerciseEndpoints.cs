using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Papers to practise, and what each member has answered in them.</summary>
internal static class ExerciseEndpoints
{
    private static readonly string[] kept = ["content", "appId", "chapterId", "paperId"];

    public static void Map(WebApplication app, Sample sample)
    {
        var banks = new QuestionBanks(sample);
        app.OnGet("/v2/app/exam/getChapterMajorList", _ => Answer.Ok(banks.Tree));
        app.OnGet("/v2/app/exam/newGetQuestionList", ask => banks.QuestionsOf(ask.Number("paperId")) is { } questions
            ? Answer.Ok(new { questionList = questions })
            : Answer.Fail("没有找到这份练习"));

        Kept<ByMember<JsonObject>> sheets = sample.Drawer.Keep("exercises", () => new ByMember<JsonObject>());
        string KeyOf(Ask ask, Member member) => $"{member.mbId}/{ask["paperId"]}"; // the bank that a request names isn't always its own
        app.OnGet("/v1/app/examanswer/info", sample.ForMember((ask, member) =>
            Answer.Ok(sheets.Look(all => all.GetValueOrDefault(KeyOf(ask, member))?.DeepClone()))));
        app.OnPost("/v1/app/examanswer/save", sample.ForMember((ask, member) => sheets.Change(all =>
        {
            var sheet = new JsonObject(kept.Select(name => KeyValuePair.Create(name, (JsonNode?)ask[name]))) { ["appVersion"] = ask["version"] };
            all[KeyOf(ask, member)] = sheet;
            return Answer.Ok();
        })));
    }
}
