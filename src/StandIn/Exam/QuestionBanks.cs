using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The question banks: those of anatomy as they stand in the records, those of acupuncture put together here.</summary>
internal sealed class QuestionBanks(Sample sample)
{
    /// <summary>Added to the numbers of acupuncture papers, since a paper is asked for by its number alone.</summary>
    private const int FirstAcupuncturePaper = 4000;

    private readonly Lazy<JsonObject> tree = new(() => ReadTree(sample));
    private readonly Lazy<Dictionary<string, JsonObject>> questions = new(() => ReadQuestions(sample));

    public JsonObject Tree => tree.Value;

    public JsonObject? Question(string id) => questions.Value.GetValueOrDefault(id);

    /// <summary>The questions of a paper; none for an unknown number.</summary>
    public JsonArray? QuestionsOf(int paper)
    {
        JsonNode? found = Tree["bigList"]!.AsArray()
            .SelectMany(bank => bank!["chapterList"]!.AsArray())
            .SelectMany(chapter => chapter!["paperList"]!.AsArray())
            .FirstOrDefault(known => known!["paper_id"]!.GetValue<int>() == paper);
        return found is null
            ? null
            : [.. found["question_ids"]!.ToString().Split(',').Select(id => questions.Value[id].DeepClone())];
    }

    private static JsonObject ReadTree(Sample sample)
    {
        JsonObject records = sample.Study["questions"];
        JsonArray banks = records["bigList"]!.AsArray();
        string file = Path.Combine(sample.Content, "Exam", "Exam_ch", "ExamAcuData_ch.json");
        foreach (JsonNode? bank in JsonNode.Parse(File.ReadAllText(file))!["bigList"]!.AsArray())
        {
            JsonNode copy = bank!.DeepClone();
            foreach (JsonObject paper in copy["chapterList"]!.AsArray().SelectMany(chapter => chapter!["paperList"]!.AsArray()).Cast<JsonObject>())
            {
                paper.Remove("questionsInfos");
                paper["major_id"] = 1;
                paper["paper_id"] = paper["paper_id"]!.GetValue<int>() + FirstAcupuncturePaper;
            }

            banks.Add(copy);
        }

        return new JsonObject
        {
            ["maxVersion"] = records["maxVersion"]!.DeepClone(),
            ["majorList"] = records["majorList"]!.DeepClone(),
            ["bigList"] = banks.DeepClone(),
        };
    }

    private static Dictionary<string, JsonObject> ReadQuestions(Sample sample) =>
        sample.Study["questions"]["questionList"]!.AsArray().Select(question => question!.AsObject())
            .Concat(sample.Study["diseases"]["questionList"]!.AsArray().Select(question => AsExercise(question!)))
            .ToDictionary(question => question["id"]!.ToString());

    /// <summary>A question of the acupuncture practice in the form of the exercises.</summary>
    private static JsonObject AsExercise(JsonNode question) => new()
    {
        ["id"] = question["id"]!.DeepClone(),
        ["title"] = question["title"]!.DeepClone(),
        ["correct"] = question["correct"]!.DeepClone(),
        ["questionAnalysis"] = question["questionAnalysis"]!.DeepClone(),
        ["question_range"] = question["questionRange"]!.DeepClone(),
        ["chapter_id"] = question["chapterId"]!.DeepClone(),
        ["app_id"] = question["appId"]!.DeepClone(),
        ["questionType"] = 1,
    };
}
