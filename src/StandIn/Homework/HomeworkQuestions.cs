using System.Text.Json.Nodes;

namespace Kelto.StandIn;

/// <summary>The questions from which homework is put together, in the form of the homework pages.</summary>
internal sealed class HomeworkQuestions(Sample sample, QuestionBanks banks)
{
    private readonly Lazy<JsonArray> kinds = new(() => sample.Study["classes"]["jobQuestionType"]!.AsArray());

    /// <summary>The kinds of banks with the banks of each.</summary>
    public JsonArray Kinds => kinds.Value;

    /// <summary>The name of the kind that a bank belongs to.</summary>
    public string KindOf(string bank) =>
        Kinds.Select(kind => kind!.AsObject()).FirstOrDefault(kind => BanksOf(kind).Any(known => known.Is("appId", bank)))?.Text("fy_name") ?? "其他题目";

    /// <summary>A bank's chapters, each with its papers and their questions.</summary>
    public IReadOnlyList<JsonObject> ChaptersOf(string bank)
    {
        string papers = Kinds.SelectMany(kind => BanksOf(kind!.AsObject())).FirstOrDefault(known => known.Is("appId", bank))?.Text("paper_ids") ?? "";
        string[] wanted = papers.Split(',');
        return
        [
            .. banks.Tree["bigList"]!.AsArray().SelectMany(big => big!["chapterList"]!.AsArray())
                .Select(chapter => Chapter(chapter!.AsObject(), wanted))
                .Where(chapter => chapter["paperList"]!.AsArray().Count > 0),
        ];
    }

    /// <summary>A question in full; none when it has been taken out of the banks.</summary>
    public JsonObject? Find(string id)
    {
        if (banks.Question(id) is not { } found)
        {
            return null;
        }

        JsonObject question = found.DeepClone().AsObject();
        question["question_type"] = question.Text("app_id").Length > 0 ? "3D" : "";
        question["question_analysis"] = question.Text("questionAnalysis");
        return question;
    }

    /// <summary>A template's questions in full, in their order.</summary>
    public JsonArray Of(JsonObject template) =>
        [.. template["question"]!.AsArray().Select(question => Find(question!.AsObject().Text("questionId"))).OfType<JsonObject>()];

    private JsonObject Chapter(JsonObject chapter, string[] wanted) => new()
    {
        ["chapter_name"] = chapter.Text("chapter_name"),
        ["paperList"] = new JsonArray([.. chapter["paperList"]!.AsArray().Select(paper => paper!.AsObject())
            .Where(paper => wanted.Contains(paper.Text("paper_id")))
            .Select(paper => new JsonObject
            {
                ["name"] = paper.Text("name"),
                ["questionList"] = new JsonArray([.. paper.Text("question_ids").Split(',').Select(Find).OfType<JsonObject>()]),
            })]),
    };

    private static IEnumerable<JsonObject> BanksOf(JsonObject kind) => kind["children"]!.AsArray().Select(bank => bank!.AsObject());
}
