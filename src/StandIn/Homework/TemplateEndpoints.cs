using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The question banks and the templates that teachers put together from them.</summary>
internal static class TemplateEndpoints
{
    private const string Start = "/v1/app/joblibrary/";
    private const string Unknown = "没有找到这份作业模版";

    public static void Map(WebApplication app, Sample sample, Kept<ClassBook> book, HomeworkQuestions questions)
    {
        app.OnGet("/v2/app/exam/getJobQuestionType", sample.ForMember((_, _) => Answer.Ok(new { data = questions.Kinds })));
        app.OnPost("/v2/app/exam/getJobQuestionList", sample.ForMember((ask, _) => Answer.Page(questions.ChaptersOf(ask["appId"]), ask)));

        app.OnGet(Start + "list", sample.ForMember((ask, member) => book.Look(all =>
        {
            IEnumerable<JsonObject> rows = Own(all, member).Where(template => ask["isPublish"] != "0" || template.Is("isPublish", "0"));
            return Answer.Ok(new { page = new { list = (ask["sort"] == "asc" ? rows : rows.Reverse()).Select(Row) } });
        })));
        app.OnGet(Start + "selectTemplateList", sample.ForMember((_, member) => book.Look(all =>
            Answer.Ok(new { data = Own(all, member).Reverse().Select(Row) }))));
        app.OnGet(Start + "info/{id}", sample.ForMember((ask, _) => book.Look(all =>
            all.Template(ask["id"]) is { } template ? Answer.Ok(new { data = Details(template, questions) }) : Answer.Fail(Unknown))));
        app.OnPost(Start + "createJobTemplate", sample.ForMember((ask, member) => book.Change(all => Create(all, ask, member))));
        app.OnPost(Start + "update", sample.ForMember((ask, member) => book.Change(all =>
            Own(all, member).FirstOrDefault(template => template.Is("id", ask["templateId"])) is { } template ? Fill(template, ask) : Answer.Fail(Unknown))));
        app.OnDelete(Start + "delete", sample.ForMember((ask, member) => book.Change(all =>
        {
            string[] ids = ask.Ids("ids");
            Own(all, member).Where(template => ids.Contains(template.Text("id"))).ToList().ForEach(template => all.templates.Remove(template));
            return Answer.Ok();
        })));
        app.OnGet("/v1/app/joblibrarydetails/getTemplateQuestionBank", sample.ForMember((ask, member) => book.Look(all =>
            all.Template(ask["templateId"]) is { } template
                ? Answer.Ok(new { jobName = template["templateName"], classInfo = "", studentName = member.mbName, questionList = questions.Of(template) })
                : Answer.Fail(Unknown))));
    }

    private static IEnumerable<JsonObject> Own(ClassBook all, Member member) => all.templates.Where(template => template.Is("mbId", $"{member.mbId}"));

    private static JsonObject Row(JsonObject template) => template.Only("id", "templateName", "isPublish", "questionCount");

    private static JsonObject Details(JsonObject template, HomeworkQuestions questions) => new()
    {
        ["jobLibrary"] = Row(template),
        ["questions"] = new JsonArray([.. template["question"]!.AsArray().Select(question => question!.AsObject())
            .GroupBy(question => questions.KindOf(question.Text("appId")))
            .Select(group => new JsonObject { ["title"] = group.Key, ["data"] = new JsonArray([.. group.Select(question => question.DeepClone())]) })]),
    };

    private static JsonObject Create(ClassBook all, Ask ask, Member member)
    {
        if (member.IsGuest)
        {
            return Answer.Fail("请先登录");
        }

        var template = new JsonObject { ["id"] = all.lastId + 1, ["mbId"] = member.mbId, ["isPublish"] = "0" };
        JsonObject answer = Fill(template, ask);
        if (answer.Is("code", "0"))
        {
            all.lastId++;
            all.templates.Add(template);
        }

        return answer;
    }

    private static JsonObject Fill(JsonObject template, Ask ask)
    {
        if (ListIn(ask["question"]) is not { Count: > 0 } chosen || ask["templateName"].Length == 0)
        {
            return Answer.Fail("请填写名称并选择题目");
        }

        template["templateName"] = ask["templateName"];
        template["questionCount"] = chosen.Count;
        template["question"] = chosen;
        return Answer.Ok();
    }

    /// <summary>A list of records that was sent as a text; none when the text is something else.</summary>
    public static JsonArray? ListIn(string text)
    {
        try
        {
            return JsonNode.Parse(text) is JsonArray list && list.All(record => record is JsonObject) ? list : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
