/*
 * Receives a question from the server and turns it into the form that papers hold. ToQuestion
 * replaces missing texts with empty ones, so readers of a paper needn't test them for null, and
 * splits a needling record into its fields.
 */
namespace Kelto.Module;

/// <summary>A question as the server sends it.</summary>
public sealed class AcuQuestionsList
{
    /// <summary>
    /// Answers are joined to questions by this number, which is the key in userSelectMap.
    /// </summary>
    public int id { get; set; }

    public string? title { get; set; }

    public string? img { get; set; }

    public string? optionA { get; set; }

    public string? optionB { get; set; }

    public string? optionC { get; set; }

    public string? optionD { get; set; }

    public string? optionE { get; set; }

    public string? type { get; set; }

    /// <summary>The sphere of an acupoint, or a record that also tells needle, depth and angles.</summary>
    public string? correct { get; set; }

    public int chapterId { get; set; }

    public string? addTime { get; set; }

    public string? questionRange { get; set; }

    public string? level { get; set; }

    public string? questionAnalysis { get; set; }

    /// <summary>
    /// Becomes app_id; the first question's value chooses the view for a saved or self-made paper.
    /// </summary>
    public string? appId { get; set; }

    public string? questionType { get; set; }

    /// <summary>It asks for more than the point.</summary>
    internal bool IsNeedling => correct is ['{', .., '}'];

    /// <summary>The question as papers hold it.</summary>
    internal QuestionUserList ToQuestion(UserSelectInfo? answer)
    {
        // Only text that starts with a brace and ends with one is read as a record; anything else
        // is the sphere itself.
        System.Text.Json.Nodes.JsonNode? needling = IsNeedling ? Json.Read(correct) : null;
        // Enum.TryParse also accepts digits, so "999" would pass as a kind; IsDefined turns such
        // values into AcuPoint.
        return new QuestionUserList
        {
            correct = IsNeedling ? needling.TextOf("correctPoint") : correct ?? "",
            zhendepth = needling.TextOf("depth"),
            zhenspec = needling.TextOf("spec"),
            zhentrick = needling.TextOf("trick"),
            questionType = Enum.TryParse(questionType, out QuestionType kind) && Enum.IsDefined(kind) ? kind : QuestionType.AcuPoint,
            app_id = appId ?? "", img = img ?? "", level = level ?? "", title = title ?? "",
            option_a = optionA ?? "", option_b = optionB ?? "", option_c = optionC ?? "", option_d = optionD ?? "", option_e = optionE ?? "",
            questionAnalysis = questionAnalysis ?? "", question_range = questionRange ?? "", add_time = addTime ?? "",
            question_type = "", hide_models = "",
            id = id, chapter_id = chapterId,
            userSelectInfo = answer,
        };
    }
}
