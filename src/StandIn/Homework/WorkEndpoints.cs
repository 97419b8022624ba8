using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>Works: templates that were published to a class until a certain time.</summary>
internal static class WorkEndpoints
{
    private const string Start = "/v1/app/job/";
    private const string Unknown = "没有找到这份作业";

    public static void Map(WebApplication app, Sample sample, Kept<ClassBook> book, HomeworkQuestions questions)
    {
        app.OnPost(Start + "publishJob", sample.ForMember((ask, member) => book.Change(all => Publish(all, ask, member))));
        app.OnPost(Start + "update", sample.ForMember((ask, member) => book.Change(all =>
        {
            if (Led(all, member, ask["id"]) is not { } work || !IsTime(ask["endTime"]))
            {
                return Answer.Fail(Unknown);
            }

            work["endTime"] = ask["endTime"];
            return Answer.Ok();
        })));
        app.OnDelete(Start + "delete/{ids}", sample.ForMember((ask, member) => book.Change(all =>
        {
            ask.Ids("ids").Select(id => Led(all, member, id)).OfType<JsonObject>().ToList().ForEach(all.RemoveWork);
            return Answer.Ok();
        })));

        app.OnGet(Start + "list", sample.ForMember((ask, member) => book.Look(all => ListOf(all, ask, member,
            work => all.Leads(member, work.Text("classId"))))));
        app.OnGet(Start + "findStudentJobsByStatus", sample.ForMember((ask, member) => book.Look(all => ListOf(all, ask, member,
            work => all.Membership(work.Text("classId"), member) is not null))));
        app.OnGet(Start + "info", sample.ForMember((ask, member) => book.Look(all => Led(all, member, ask["id"]) is { } work
            ? Answer.Ok(new { data = new WorkResults(all, work, questions).Details })
            : Answer.Fail(Unknown))));
    }

    private static JsonObject? Led(ClassBook all, Member member, string id) =>
        all.Work(id) is { } work && all.Leads(member, work.Text("classId")) ? work : null;

    private static bool IsTime(string text) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    private static JsonObject Publish(ClassBook all, Ask ask, Member member)
    {
        string[] classes = ask.Ids("classId");
        if (all.Template(ask["templateId"]) is not { } template || classes.Length == 0 || !IsTime(ask["endTime"]))
        {
            return Answer.Fail("作业信息不完整");
        }

        if (!Array.TrueForAll(classes, id => all.Leads(member, id)))
        {
            return Answer.Fail("只能发布到自己管理的班级");
        }

        foreach (string id in classes)
        {
            all.works.Add(new JsonObject
            {
                ["id"] = ++all.lastId,
                ["jobName"] = ask["jobName"],
                ["templateId"] = template["id"]!.DeepClone(),
                ["templateName"] = template.Text("templateName"),
                ["classId"] = int.Parse(id, CultureInfo.InvariantCulture),
                ["mbId"] = member.mbId,
                ["addTime"] = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss}",
                ["endTime"] = ask["endTime"],
                ["questionCount"] = template["questionCount"]!.DeepClone(),
                ["question"] = template["question"]!.DeepClone(), // a later change of the template leaves the work as it is
            });
        }

        template["isPublish"] = "1";
        return Answer.Ok();
    }

    private static JsonObject ListOf(ClassBook all, Ask ask, Member member, Predicate<JsonObject> isSeen)
    {
        IEnumerable<JsonObject> works = all.works
            .Where(work => (ask["classId"].Length == 0 || work.Is("classId", ask["classId"])) && isSeen(work))
            .OrderBy(work => work.Text("addTime"), StringComparer.Ordinal);
        return Answer.Ok(new
        {
            page = new
            {
                list = (ask["sort"] == "asc" ? works : works.Reverse()).Select(work =>
                {
                    JsonObject row = work.Only("id", "jobName", "templateName", "classId", "endTime", "questionCount");
                    row["isCompleted"] = all.Sheet(work.Text("id"), $"{member.mbId}")?.Is("submitStatus", "1") == true ? "true" : "false";
                    row["isOverdue"] = ClassBook.IsOverdue(work) ? "true" : "false";
                    return row;
                }),
            },
        });
    }
}
