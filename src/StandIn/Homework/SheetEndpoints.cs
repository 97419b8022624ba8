using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The questions of a work, and the sheet on which each member answers them.</summary>
internal static class SheetEndpoints
{
    private const string Start = "/v1/app/answersheet/";
    private const string OnlyWrong = "3";
    private const string Unknown = "没有找到这份作业";

    public static void Map(WebApplication app, Sample sample, Kept<ClassBook> book, HomeworkQuestions questions)
    {
        app.OnGet("/v1/app/job/getQuestionsByMode", sample.ForMember((ask, member) => book.Look(all => all.Work(ask["jobId"]) is { } work
            ? Answer.Ok(new { data = Paper(all, work, member, questions, ask["mode"], ClassBook.IsOverdue(work) ? "" : work.Text("jobName")) })
            : Answer.Fail(Unknown))));
        app.OnGet(Start + "getAnswer", sample.ForMember((ask, member) => book.Look(all => all.Work(ask["jobId"]) is { } work
            ? Answer.Ok(new { data = Answered(all, work, member, questions) })
            : Answer.Fail(Unknown))));
        app.OnPost(Start + "submitAnswer", sample.ForMember((ask, member) => book.Change(all => Submit(all, ask, member))));
        app.OnPost(Start + "verifyHomework", ask => book.Look(all => all.Template(ask["templateId"]) is null
            ? Answer.Fail("没有找到这份作业模版")
            : Answer.Ok(msg: "作业核实成功")));
        app.OnPost(Start + "answerSheetExportV2", sample.ForMember((ask, member) => book.Look(all => Export(sample, all, ask, member, questions))));
    }

    private static JsonObject Paper(ClassBook all, JsonObject work, Member member, HomeworkQuestions questions, string mode, string name)
    {
        JsonArray list = questions.Of(new JsonObject { ["question"] = WorkResults.QuestionsOf(all, work).DeepClone() });
        if (mode == OnlyWrong)
        {
            HashSet<string> wrong = [.. Answers(all.Sheet(work.Text("id"), $"{member.mbId}"))
                .Where(answer => !answer.Is("questionStatus", "1")).Select(answer => answer.Text("id"))];
            list = [.. list.Where(question => wrong.Contains(question!.AsObject().Text("id"))).Select(question => question!.DeepClone())];
        }

        return new JsonObject
        {
            ["jobName"] = name,
            ["classInfo"] = all.Class(work.Text("classId"))?.Text("className") ?? "",
            ["studentName"] = all.Membership(work.Text("classId"), member)?.Text("name") ?? member.mbName,
            ["questionList"] = list,
        };
    }

    private static JsonObject Answered(ClassBook all, JsonObject work, Member member, HomeworkQuestions questions)
    {
        JsonObject data = ClassBook.IsOverdue(work) ? Paper(all, work, member, questions, "", work.Text("jobName")) : [];
        JsonObject? sheet = all.Sheet(work.Text("id"), $"{member.mbId}");
        JsonObject[] answers = [.. Answers(sheet)];
        int total = answers.Length > 0 ? answers.Length : WorkResults.QuestionsOf(all, work).Count;
        int right = answers.Count(answer => answer.Is("questionStatus", "1"));
        data["wrongCount"] = total - right;
        data["totalCount"] = total;
        data["accuracy"] = (total == 0 ? 0 : 100.0 * right / total).ToString("0.00", CultureInfo.InvariantCulture) + "%";
        if (sheet is not null)
        {
            data["answerSheet"] = new JsonObject
            {
                ["submitStatus"] = sheet.Text("submitStatus"),
                ["score"] = sheet.Text("score"),
                ["content"] = sheet["content"]!.ToJsonString(Answer.Json),
            };
        }

        return data;
    }

    private static IEnumerable<JsonObject> Answers(JsonObject? sheet) => sheet?["content"]!.AsArray().Select(answer => answer!.AsObject()) ?? [];

    /// <summary>A later sheet takes the place of the earlier one. Whoever isn't in the class may try, but counts nowhere.</summary>
    private static JsonObject Submit(ClassBook all, Ask ask, Member member)
    {
        if (all.Work(ask["jobId"]) is not { } work || TemplateEndpoints.ListIn(ask["content"]) is not { } content)
        {
            return Answer.Fail(Unknown);
        }

        if (ClassBook.IsOverdue(work))
        {
            return Answer.Ok(msg: "exceed");
        }

        if (all.Sheet(work.Text("id"), $"{member.mbId}") is { } earlier)
        {
            all.sheets.Remove(earlier);
        }

        all.sheets.Add(new JsonObject
        {
            ["jobId"] = work["id"]!.DeepClone(),
            ["classId"] = work["classId"]!.DeepClone(),
            ["mbId"] = member.mbId,
            ["submitStatus"] = ask["submitStatus"],
            ["score"] = ask["score"],
            ["content"] = content,
        });
        return Answer.Ok();
    }

    /// <summary>No letter leaves this machine: the table is kept beside the other records.</summary>
    private static JsonObject Export(Sample sample, ClassBook all, Ask ask, Member member, HomeworkQuestions questions)
    {
        JsonObject[] works = [.. ask.Ids("jobId").Select(all.Work).OfType<JsonObject>()];
        if (works.Length == 0 || !ask["toMail"].Contains('@') || !Array.TrueForAll(works, work => all.Leads(member, work.Text("classId"))))
        {
            return Answer.Fail("请检查作业和邮箱地址");
        }

        if (sample.Data is { } folder)
        {
            string file = Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "letters")).FullName, $"scores-{DateTime.Now:yyyyMMdd-HHmmss-fff}.csv");
            using var writer = new StreamWriter(OwnFile.Create(file), new UTF8Encoding(true));
            writer.WriteLine("作业,姓名,学号,成绩");
            foreach (JsonObject work in works)
            {
                foreach ((string name, string number, double score) in new WorkResults(all, work, questions).Rows)
                {
                    writer.WriteLine(string.Join(',', Cell(work.Text("jobName")), Cell(name), Cell(number), score.ToString(CultureInfo.InvariantCulture)));
                }
            }
        }

        return Answer.Ok();
    }

    private static string Cell(string text) => $"\"{text.Replace("\"", "\"\"")}\"";
}
