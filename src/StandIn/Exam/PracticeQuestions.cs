using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The questions of the acupuncture practice: those of its chapters, and one for each point that can be chosen.</summary>
internal sealed class PracticeQuestions(Sample sample)
{
    private readonly Lazy<Dictionary<string, JsonObject>> all = new(() => sample.Study["diseases"]["questionList"]!.AsArray()
        .Concat(sample.Study["practice"].SelectMany(type => type.Value!.AsArray()).SelectMany(group => group!["questions"]!.AsArray()))
        .Select(question => question!.AsObject()).DistinctBy(question => PracticeEndpoints.TextOf(question, "id"))
        .ToDictionary(question => PracticeEndpoints.TextOf(question, "id")));

    public static JsonObject? OfChapter(JsonObject[] records, string chapter) => Array.Find(records, record =>
        PracticeEndpoints.TextOf(record, "answerSource") == "1" && PracticeEndpoints.TextOf(record, "chapterId") == chapter);

    public JsonArray OfChapter(string chapter) => [.. all.Value.Values
        .Where(question => PracticeEndpoints.TextOf(question, "chapterId") == chapter).Select(question => question.DeepClone())];

    /// <summary>In the order asked for; unknown ones are left out.</summary>
    public JsonArray Of(JsonArray ids) =>
        [.. ids.Select(id => all.Value.GetValueOrDefault($"{id}")).OfType<JsonObject>().Select(question => question.DeepClone())];

    public JsonArray ToChoose(string type) => sample.Study["practice"][type]?.DeepClone().AsArray() ?? [];

    /// <summary>The tree of chapters with the member's progress; where only errors are asked for, without all that has none.</summary>
    public JsonArray Chapters(Ask ask, JsonObject[] records)
    {
        JsonArray chapters = sample.Study["diseases"]["chapterList"]![ask["type"]]?.DeepClone().AsArray() ?? [];
        Count(chapters, records, ask["errorSectionsOnly"] == "True");
        return chapters;
    }

    private static (int Done, int Wrong) Count(JsonArray chapters, JsonObject[] records, bool isOnlyWrong)
    {
        (int Done, int Wrong) sum = default;
        foreach (JsonObject chapter in chapters.OfType<JsonObject>().ToArray())
        {
            JsonArray inner = chapter["children"]?.AsArray() ?? [];
            (int done, int wrong) = inner.Count > 0 ? Count(inner, records, isOnlyWrong)
                : OfChapter(records, PracticeEndpoints.TextOf(chapter, "chapterId")) is { } record
                    ? (PracticeEndpoints.NumberOf(record, "completeQuestionNums"), PracticeEndpoints.NumberOf(record, "errorQuestionNums")) : (0, 0);
            (chapter["completionQuestionNums"], chapter["errorQuestionNums"]) = (done, wrong);
            sum = (sum.Done + done, sum.Wrong + wrong);
            if (isOnlyWrong && wrong == 0)
            {
                chapters.Remove(chapter);
            }
        }

        return sum;
    }
}
