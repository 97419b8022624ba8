using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Answers on their way to the server.</summary>
public sealed record SaveUserData
{
    public string jobId { get; init; } = "";

    public string classId { get; init; } = "";

    public string submitStatus { get; init; } = "";

    /// <summary>A list of <see cref="UserOptionInfo"/> as text.</summary>
    public string content { get; init; } = "";

    public string score { get; init; } = "";
}

/// <summary>What came of a paper, and the answers that the server holds for it.</summary>
public sealed record GetUserInfoData
{
    public int wrongCount { get; init; }

    /// <summary>A percentage with its sign.</summary>
    public string accuracy { get; init; } = "";

    public int totalCount { get; init; }

    /// <summary>Points as they are shown and handed in.</summary>
    public string score { get; init; } = "";

    public int submitStatus { get; init; }

    public List<UserOptionInfo> OptionInfo { get; init; } = [];

    /// <summary>Comes with the answers once the time for the homework is over.</summary>
    public QuestionContainer? questionContainer { get; init; }

    /// <summary>Whole points.</summary>
    internal int Points => totalCount == 0 ? 0 : (totalCount - wrongCount) * 100 / totalCount;

    /// <summary>From 0 to 1, as the percentage reads.</summary>
    internal float Share => totalCount == 0 ? 0 : MathF.Round((totalCount - wrongCount) * 10000f / totalCount) / 10000;

    internal string Tip => Share switch
    {
        >= 1 => "你真棒，不要骄傲哦~",
        >= 0.9f => "快满分啦，再努力一下",
        >= 0.6f => "不错哦~继续加油~",
        _ => "哎呀，要努力哦~",
    };

    /// <summary>What isn't answered counts as wrong.</summary>
    internal static GetUserInfoData Of(PaperUiItem paper)
    {
        int total = paper.PaperQuestionList.Count;
        int wrong = paper.PaperQuestionList.Count(question => question.IsError || !question.IsAnswered);
        return new GetUserInfoData
        {
            totalCount = total, wrongCount = wrong, accuracy = $"{(total == 0 ? 0 : (total - wrong) * 100f / total):0.00}%",
        };
    }

    internal static GetUserInfoData Read(JsonNode? data)
    {
        JsonNode? sheet = data.In("answerSheet");
        if (sheet is null)
        {
            kelto_log.kelto_write_log("answerSheetNode is null"); // nothing was handed in yet
        }

        return new GetUserInfoData
        {
            wrongCount = data.NumberOf("wrongCount"),
            accuracy = data.TextOf("accuracy"),
            totalCount = data.NumberOf("totalCount"),
            submitStatus = sheet.NumberOf("submitStatus"),
            OptionInfo =
            [
                .. (sheet.In("content") as JsonArray ?? []).Select(answer => new UserOptionInfo
                {
                    id = answer.NumberOf("id"), userSelect = answer.TextOf("userSelect"), questionStatus = answer.TextOf("questionStatus"),
                }),
            ],
            questionContainer = QuestionContainer.Read(data),
        };
    }
}
