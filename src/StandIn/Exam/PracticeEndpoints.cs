using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The acupuncture practice: chapters, questions and what each member has answered.</summary>
internal static class PracticeEndpoints
{
    private const string Path = "/v3/app/lumesko/exam/";

    /// <summary>All records, newest first.</summary>
    public sealed class Records : IPersonalRecords
    {
        public int lastId;
        public List<JsonObject> all = [];

        public bool Forget(string member) => all.RemoveAll(record => TextOf(record, "mbId") == member) > 0;

        public bool Give(string guest, string member)
        {
            JsonObject[] own = [.. all.Where(record => TextOf(record, "mbId") == member)];
            List<JsonObject> given = all.FindAll(record => TextOf(record, "mbId") == guest
                && (TextOf(record, "answerSource") != "1" || PracticeQuestions.OfChapter(own, TextOf(record, "chapterId")) is null));
            given.ForEach(record => record["mbId"] = int.Parse(member));
            return given.Count > 0;
        }
    }

    public static void Map(WebApplication app, Sample sample)
    {
        Kept<Records> kept = sample.Drawer.Keep("practice", () => new Records());
        var questions = new PracticeQuestions(sample);
        void On(Action<WebApplication, string, Func<Ask, JsonObject>> method, string name, Func<Ask, JsonObject[], Records, JsonObject> answer) =>
            method(app, Path + name, sample.ForMember((ask, member) => kept.Change(records =>
                answer(ask, [.. records.all.Where(record => NumberOf(record, "mbId") == member.mbId)], records))));

        On(Routes.OnGet, "getChapterList", (ask, own, _) => Answer.Ok(new { systemTest = questions.Chapters(ask, own) }));
        On(Routes.OnGet, "chooseAcuPoint", (ask, _, _) => Answer.Ok(new { acuPoint = questions.ToChoose(ask["questionType"]) }));
        On(Routes.OnGet, "getQuetionList", (ask, own, _) => Questions(questions.OfChapter(ask["chapterId"]), PracticeQuestions.OfChapter(own, ask["chapterId"])));
        On(Routes.OnPost, "getQuetionByIds", (ask, own, _) => Questions(questions.Of(ask.List), Find(own, ask["id"])));
        On(Routes.OnGet, "userTestList", (ask, own, _) => Answer.Page(own.Where(record =>
            TextOf(record, "answerSource") == "2" && TextOf(record, "type") == ask["type"]
            && (ask["errorSectionsOnly"] != "True" || NumberOf(record, "errorQuestionNums") > 0)).ToArray(), ask));
        On(Routes.OnGet, "userTestDetail/{id}", (ask, own, _) => Find(own, ask["id"]) is { } record
            ? Answer.Ok(new { userTestDetail = new { content = TextOf(record, "content") } })
            : Answer.Fail("没有找到这份练习"));
        On(Routes.OnPost, "userTest/batchDelete", (ask, own, records) =>
        {
            records.all.RemoveAll(record => own.Contains(record) && ask.List.Any(id => id?.ToString() == TextOf(record, "id")));
            return Answer.Ok();
        });
        app.OnPost(Path + "submitAnswer", sample.ForMember((ask, member) => kept.Change(records => Take(ask, member, records))));
    }

    public static int NumberOf(JsonObject record, string name) => int.TryParse(TextOf(record, name), out int number) ? number : 0;

    public static string TextOf(JsonObject record, string name) => record[name]?.ToString() ?? "";

    private static JsonObject? Find(JsonObject[] own, string id) => Array.Find(own, record => TextOf(record, "id") == id);

    private static JsonObject Questions(JsonArray questions, JsonObject? record) => Answer.Ok(new
    {
        questionList = questions, userAnswer = record is null ? null : new { id = TextOf(record, "id"), content = TextOf(record, "content") },
    });

    /// <summary>An answer with an id replaces that record. A member has one record of each chapter, and any number of own papers.</summary>
    private static JsonObject Take(Ask ask, Member member, Records records)
    {
        JsonObject[] own = [.. records.all.Where(record => NumberOf(record, "mbId") == member.mbId)];
        if (CountsOf(ask["content"]) is not { } counts)
        {
            return Answer.Fail("答题内容格式错误");
        }

        JsonObject? known = ask["id"].Length > 0 ? Find(own, ask["id"]) : ask["answerSource"] == "1" ? PracticeQuestions.OfChapter(own, ask["chapterId"]) : null;
        if (known is null && ask["id"].Length > 0)
        {
            return Answer.Fail("没有找到这份练习");
        }

        if (known is null)
        {
            known = new JsonObject
            {
                ["id"] = $"{++records.lastId}", ["mbId"] = member.mbId, ["chapterId"] = ask.Number("chapterId"), ["name"] = ask["name"],
                ["answerSource"] = ask.Number("answerSource"), ["type"] = ask["type"], ["business"] = ask["business"], ["appId"] = ask["appId"],
                ["addTime"] = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss"),
            };
            records.all.Insert(0, known);
        }

        known["content"] = ask["content"];
        (known["completeQuestionNums"], known["errorQuestionNums"], known["totalQuestionNums"]) = counts;
        return Answer.Ok();
    }

    private static (int Done, int Wrong, int All)? CountsOf(string content)
    {
        try
        {
            string[] states = [.. JsonNode.Parse(content)!.AsArray().Select(entry => TextOf(entry!.AsObject(), "questionStatus"))];
            return (states.Count(state => state is "0" or "1"), states.Count(state => state == "0"), states.Length);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or NullReferenceException)
        {
            return null;
        }
    }
}
