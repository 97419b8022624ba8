using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>
/// What a submission says of each question. Answers that were never checked count as none, and a saved right answer isn't
/// lost to a new wrong one.
/// </summary>
internal static class PracticeEntries
{
    private const string Wrong = "0";
    private const string Right = "1";
    private const string Open = "2";

    /// <summary>A new own paper has nothing saved.</summary>
    public static List<AcuPracticeContentData> Straight(List<QuestionUserList> questions, int page) =>
        questions.ConvertAll(question => Entry(question.id, Judged(question.userSelectInfo), page));

    /// <summary>Joins new answers with those saved for the paper, of questions too that weren't asked this time.</summary>
    public static List<AcuPracticeContentData> Merged(
        List<QuestionUserList> questions, Dictionary<int, UserSelectInfo?> saved, int page, int pageOfOthers)
    {
        HashSet<int> asked = [.. questions.Select(question => question.id)];
        return
        [
            .. questions.Select(question => Entry(question.id, Better(question.userSelectInfo, saved.GetValueOrDefault(question.id)), page)),
            .. saved.Where(pair => pair.Value is not null && !asked.Contains(pair.Key))
                .Select(pair => Entry(pair.Key, Judged(pair.Value), pageOfOthers)),
        ];
    }

    /// <summary>Puts what was answered again into a saved own paper.</summary>
    /// <param name="questions">Those that were asked again.</param>
    /// <param name="record">The paper as the server has it.</param>
    public static List<AcuPracticeContentData> Renewed(List<QuestionUserList> questions, JsonNode? record) =>
    [
        .. AcuPracticeDefined.EntriesOf(record).Select(old =>
        {
            int id = old.NumberOf("id");
            UserSelectInfo? now = questions.Find(question => question.id == id)?.userSelectInfo;
            return Entry(id, Better(now, AcuPracticeDefined.ReadAnswer(old)), old.NumberOf("surplusProgress"));
        }),
    ];

    private static UserSelectInfo? Better(UserSelectInfo? now, UserSelectInfo? before) =>
        Judged(now) is { isError: false } right ? right : Judged(before) ?? Judged(now);

    private static UserSelectInfo? Judged(UserSelectInfo? answer) => answer is { isShowAs: true } ? answer : null;

    private static AcuPracticeContentData Entry(int id, UserSelectInfo? answer, int page) => new()
    {
        id = id, questionStatus = answer is null ? Open : answer.isError ? Wrong : Right, userSelect = answer, surplusProgress = page,
    };
}
