using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>What each member has trained and collected.</summary>
internal static class RecordEndpoints
{
    public sealed class Training
    {
        public int id;
        public string planId = "";
        public string createTime = "";
        public int seconds;
        public int completTimes;
    }

    public sealed class Book : IHeir<Book>
    {
        public int lastId;
        public List<Training> trained = [];
        public List<string> collected = [];

        public Book With(Book guests)
        {
            guests.trained.ForEach(training => training.id = ++lastId);
            trained = [.. trained.Concat(guests.trained).OrderByDescending(training => training.createTime, StringComparer.Ordinal)];
            collected = [.. collected.Union(guests.collected)];
            return this;
        }
    }

    public static void Map(WebApplication app, Sample sample, PlanEndpoints plans)
    {
        Kept<ByMember<Book>> books = sample.Drawer.Keep("training", () => new ByMember<Book>());

        app.OnPost("/app/v3/fitnessmblog/save", sample.ForMember((ask, member) => Change(books, member, book =>
            book.trained.Insert(0, new Training
            {
                id = ++book.lastId,
                planId = ask["planId"],
                createTime = (DateTime.TryParse(ask["startTime"], out DateTime begun) ? begun : DateTime.Now).ToString("yyyy-MM-dd HH:mm:ss"),
                seconds = ask.Number("trainDuration"),
                completTimes = ask.Number("completTimes"),
            }))));
        app.OnGet("/app/v3/fitnessmblog/pageList", sample.ForMember((ask, member) => Answer.Page(
            Look(books, member, book => book.trained.Select(entry => Row(plans, entry.planId, entry.id)).ToArray()), ask)));
        app.OnGet("/app/v3/fitnessmblog/details/{id}", sample.ForMember((ask, member) =>
            Look(books, member, book => Details(plans, member, book, ask.Number("id")))));
        app.OnGet("/app/v3/fitnessmblog/delete/{id}", sample.ForMember((ask, member) => Change(books, member, book =>
            book.trained.RemoveAll(entry => entry.id == ask.Number("id")))));

        app.OnPost("/app/v3/fitnessmbcollect/add", sample.ForMember((ask, member) => Change(books, member, book =>
        {
            book.collected.Remove(ask["planId"]);
            book.collected.Insert(0, ask["planId"]);
        })));
        app.OnGet("/app/v3/fitnessmbcollect/cancel", sample.ForMember((ask, member) => Change(books, member, book =>
            book.collected.Remove(ask["planId"]))));
        app.OnGet("/app/v3/fitnessmbcollect/pageList", sample.ForMember((ask, member) => Answer.Page(
            Look(books, member, book => book.collected.Select((plan, index) => Row(plans, plan, index + 1)).ToArray()), ask)));
    }

    private static T Look<T>(Kept<ByMember<Book>> books, Member member, Func<Book, T> look) =>
        books.Look(all => look(all.GetValueOrDefault(member.mbId.ToString()) ?? new Book()));

    private static JsonObject Change(Kept<ByMember<Book>> books, Member member, Action<Book> change) =>
        Answer.Ok(books.Change(all =>
        {
            all.TryAdd(member.mbId.ToString(), new Book());
            change(all[member.mbId.ToString()]);
            return (object?)null;
        }));

    private static JsonObject Row(PlanEndpoints plans, string planId, int id)
    {
        JsonObject? plan = plans.Find(planId);
        return new JsonObject
        {
            ["id"] = id,
            ["planId"] = planId,
            ["planName"] = plan?["name"]?.DeepClone() ?? "已删除的方案",
            ["planIconUrl"] = plan?["iconUrl"]?.DeepClone() ?? "",
            ["planDuration"] = plan?["duration"]?.DeepClone() ?? 0,
            ["animationNums"] = plan?["animationNums"]?.DeepClone() ?? 0,
        };
    }

    /// <summary>The program saves seconds and shows minutes.</summary>
    private static JsonObject Details(PlanEndpoints plans, Member member, Book book, int id)
    {
        if (book.trained.Find(entry => entry.id == id) is not { } training)
        {
            return Answer.Fail("没有这条记录");
        }

        JsonObject row = Row(plans, training.planId, training.id);
        row["mbName"] = member.mbName;
        row["mbHeadUrl"] = Sample.Address(member.mbHeadUrl);
        row["createTime"] = training.createTime;
        row["trainDuration"] = (training.seconds + 59) / 60;
        row["last30DaysCompleteTimes"] = book.trained.Count(entry =>
            entry.planId == training.planId && DateTime.Parse(entry.createTime) > DateTime.Now.AddDays(-30));
        return Answer.Ok(new { fitnessMbLog = row });
    }
}
