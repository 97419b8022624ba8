using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The model views that each member has saved, newest first.</summary>
internal static class MarkEndpoints
{
    private static readonly string[] listed = ["mkId", "mkNo", "title", "note", "labels", "iconUrl", "nounNo", "createTime"];

    public sealed class Book : IHeir<Book>
    {
        public int lastNo;
        public List<JsonObject> marks = [];

        /// <summary>A mere look at the list leaves an empty book.</summary>
        public Book? With(Book guests) => marks.Count == 0 ? guests : null;
    }

    public static void Map(WebApplication app, Sample sample)
    {
        Kept<ByMember<Book>> books = sample.Drawer.Keep("marks", () => new ByMember<Book>());
        Func<Ask, JsonObject> Of(Func<Ask, Book, JsonObject> answer) => sample.ForMember((ask, member) => books.Change(all =>
        {
            string owner = member.mbId.ToString();
            if (!all.ContainsKey(owner))
            {
                all[owner] = First(sample, owner);
            }

            return answer(ask, all[owner]);
        }));

        app.OnPost("/v2/app/marker/save", Of(Save));
        app.OnPost("/v2/app/marker/update", Of(Update));
        app.OnGet("/v2/app/marker/info", Of((ask, book) =>
            Find(ask, book) is { } mark ? Answer.Ok(new { marker = mark }) : Answer.Fail("没有这个视图")));
        app.OnGet("/v2/app/marker/delete", Of((ask, book) =>
            book.marks.RemoveAll(mark => NumberOf(mark) == ask["mkNo"]) > 0 ? Answer.Ok() : Answer.Fail("没有这个视图")));
        app.OnGet("/v2/app/marker/allPageList", Of((ask, book) =>
            Answer.Page(book.marks.Where(mark => $"{mark["folderType"]}" == ask["folderType"]).Select(Row).ToArray(), ask)));
    }

    /// <summary>The member of the samples has some marks from the start, others have none.</summary>
    private static Book First(Sample sample, string owner)
    {
        List<JsonObject> marks = [.. (sample.Seed("marks")[owner]?.AsArray() ?? []).OfType<JsonObject>()];
        return new Book { lastNo = marks.Count, marks = marks };
    }

    private static JsonObject Save(Ask ask, Book book)
    {
        JsonObject mark = ask.Body;
        string number = $"{++book.lastNo}";
        (mark["mkId"], mark["mkNo"]) = (number, number);
        mark["createTime"] = DateTime.Now.ToString("yyyy-MM-dd HH:mm:ss");
        book.marks.Insert(0, mark);
        return Answer.Ok(new { result = Row(mark) });
    }

    private static JsonObject Update(Ask ask, Book book)
    {
        if (Find(ask, book) is not { } mark)
        {
            return Answer.Fail("没有这个视图");
        }

        foreach ((string name, JsonNode? value) in ask.Body)
        {
            mark[name] = value?.DeepClone();
        }

        return Answer.Ok(new { result = Row(mark) });
    }

    private static JsonObject? Find(Ask ask, Book book) => book.marks.Find(mark => NumberOf(mark) == ask["mkNo"]);

    private static string NumberOf(JsonObject mark) => $"{mark["mkNo"]}";

    private static JsonObject Row(JsonObject mark) =>
        new(listed.Select(name => KeyValuePair.Create(name, mark[name]?.DeepClone())));
}
