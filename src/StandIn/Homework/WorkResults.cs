using System.Globalization;
using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>How a class did in a work, from the sheets that its students have handed in.</summary>
internal sealed class WorkResults(ClassBook book, JsonObject work, HomeworkQuestions questions)
{
    private readonly (JsonObject Student, JsonObject? Sheet)[] students =
    [
        .. book.StudentsOf(work.Text("classId")).Select(student => (student, HandedIn(book.Sheet(work.Text("id"), student.Text("mbId"))))),
    ];

    public JsonObject Details => new()
    {
        ["job"] = work.Only("id", "jobName", "templateName", "classId", "endTime", "questionCount"),
        ["averageScore"] = Scores.DefaultIfEmpty().Average().ToString("0.0", CultureInfo.InvariantCulture),
        ["completionRate"] = Share(Scores.Count(), students.Length, "0.0"),
        ["questions"] = Questions(),
        ["score"] = new JsonArray([.. Rows.Select((row, place) => new JsonObject
        {
            ["id"] = place + 1,
            ["name"] = row.Name,
            ["score"] = row.Score.ToString("0.##", CultureInfo.InvariantCulture),
        })]),
    };

    /// <summary>Name, number and score of everybody who has handed in.</summary>
    public IEnumerable<(string Name, string Number, double Score)> Rows => students.Where(entry => entry.Sheet is not null)
        .Select(entry => (entry.Student.Text("name"), entry.Student.Text("studentNumber"), ScoreOf(entry.Sheet!)));

    private IEnumerable<double> Scores => Rows.Select(row => row.Score);

    public static JsonArray QuestionsOf(ClassBook book, JsonObject work) =>
        (work["question"] ?? book.Template(work.Text("templateId"))?["question"])?.AsArray() ?? [];

    private static JsonObject? HandedIn(JsonObject? sheet) => sheet?.Is("submitStatus", "1") == true ? sheet : null;

    private static double ScoreOf(JsonObject sheet) =>
        double.TryParse(sheet.Text("score"), CultureInfo.InvariantCulture, out double score) ? score : 0;

    private static string Share(int part, int whole, string format) =>
        (whole == 0 ? 0 : 100.0 * part / whole).ToString(format, CultureInfo.InvariantCulture) + "%";

    private JsonArray Questions()
    {
        JsonObject[] answers = [.. students.Where(entry => entry.Sheet is not null)
            .SelectMany(entry => entry.Sheet!["content"]!.AsArray().Select(answer => answer!.AsObject()))];
        ILookup<string, JsonObject> byQuestion = answers.ToLookup(answer => answer.Text("id"));
        return new JsonArray([.. QuestionsOf(book, work).Select(question => question!.AsObject())
            .GroupBy(question => questions.KindOf(question.Text("appId")))
            .Select(group => new JsonObject
            {
                ["title"] = group.Key,
                ["data"] = new JsonArray([.. group.Select(question => Rate(question, [.. byQuestion[question.Text("questionId")]]))]),
            })]);
    }

    private static JsonObject Rate(JsonObject question, JsonObject[] answers) => new()
    {
        ["title"] = question.Text("title"),
        ["correctRate"] = Share(answers.Count(answer => answer.Is("questionStatus", "1")), answers.Length, "0"),
    };
}
