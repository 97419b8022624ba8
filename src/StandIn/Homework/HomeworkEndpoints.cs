namespace Kelto.StandIn;

/// <summary>Classes and homework: all of it works on the same records, so that what a teacher publishes reaches the students.</summary>
internal static class HomeworkEndpoints
{
    public static void Map(WebApplication app, Sample sample)
    {
        Kept<ClassBook> book = sample.Drawer.Keep("homework", () => ClassBook.From(sample.Study["classes"]));
        var questions = new HomeworkQuestions(sample, new QuestionBanks(sample));
        ClassEndpoints.Map(app, sample, book);
        TemplateEndpoints.Map(app, sample, book, questions);
        WorkEndpoints.Map(app, sample, book, questions);
        SheetEndpoints.Map(app, sample, book, questions);
    }

    /// <summary>The teachers and the student of the sample classes, who log in by their numbers.</summary>
    public static IEnumerable<Member> Accounts(Sample sample) => sample.Study["classes"]["accounts"]!.AsArray()
        .Select(record => record!.AsObject())
        .Select(record => new Member
        {
            mbId = record["mbId"]!.GetValue<int>(),
            mbName = record.Text("mbName"),
            mbSex = record.Is("mbSex", "1") ? "男" : "女",
            mbTell = record.Text("mbTell"),
            mbIdentity = record.Text("mbIdentity"),
            identityTitle = record.Text("identityTitle"),
        });
}
