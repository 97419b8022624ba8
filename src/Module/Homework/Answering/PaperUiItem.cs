/*
 * Builds the paper that the question pages show from the server's questions, and puts answers that
 * were handed in earlier back into it. Of first turns each question into an item, then matches
 * stored answers to items by question id and restores them. Stored text in words is split against
 * the question's own options, so the items must exist before the answers are read.
 */
namespace Kelto.Module;

/// <summary>A homework as its pages show it.</summary>
public sealed class PaperUiItem
{
    public string PaperTitle { get; init; } = "";

    public IReadOnlyList<QuestionUiItem> PaperQuestionList { get; init; } = [];

    /// <summary>All answers, to see whether they have changed; empty while there is none.</summary>
    internal string Answers =>
        string.Join('\n', PaperQuestionList.Where(question => question.IsAnswered).Select(question => $"{question.Page} {string.Join(',', question.UserSelects!)}"));

    /// <param name="questions">What the server gave.</param>
    /// <param name="stored">The answers that were handed in before; none for a fresh start.</param>
    internal static PaperUiItem Of(QuestionContainer questions, GetUserInfoData? stored)
    {
        if (questions.questionList is null)
        {
            kelto_log.error_log("Questions data is null");
        }

        var paper = new PaperUiItem
        {
            PaperTitle = questions.jobName,
            PaperQuestionList = [.. (questions.questionList ?? []).Select(Item)],
        };
        foreach (QuestionUiItem question in paper.PaperQuestionList)
        {
            if (stored?.OptionInfo.Find(answer => answer.id == question.QuestionId) is { } answer)
            {
                Restore(question, answer);
            }
        }

        return paper;
    }

    private static QuestionUiItem Item(Question question, int index)
    {
        // A question_type that isn't empty makes it a question on the model: it has no choice
        // type, and Data names the model to load. A question in words has null Data, at which
        // CreateModelView returns at once.
        bool isOnModel = question.question_type.Length > 0;
        return new QuestionUiItem
        {
            QuestionId = question.id,
            Page = index + 1,
            Title = $"{index + 1}.{(isOnModel ? "请选择：" : "")}{question.title}",
            QuestionStyle = isOnModel ? QuestionStyle.ModelSelection : QuestionStyle.TextChoice,
            ChoiceType = isOnModel ? ChoiceType.NoChoice : question.ChoiceType,
            OptionList = question.Options,
            Corrects = [question.correct],
            AnswerExplanation = question.question_analysis,
            Data = isOnModel ? new Paper3DData(question.app_id, question.hide_models) : null,
        };
    }

    private static void Restore(QuestionUiItem question, UserOptionInfo answer)
    {
        if (string.IsNullOrEmpty(answer.userSelect))
        {
            question.UserSelects = null;
            return;
        }

        question.UserSelects = question.IsOnModel ? [answer.userSelect] : [.. ChosenOptions(answer.userSelect, question.OptionList)];
        // An entry stored as open counts as an error too. For a question on the model, StatusOf
        // reads this flag instead of comparing the answer again.
        question.IsError = answer.questionStatus is AnswerStatus.Wrong or AnswerStatus.Open;
    }

    /// <summary>Options stand between commas, and may hold some themselves.</summary>
    private static IEnumerable<string> ChosenOptions(string stored, IReadOnlyList<string> options)
    {
        for (string rest = stored; rest.Length > 0;)
        {
            // The longest option that ends at a comma wins, else the text up to the next comma.
            // With options "A.x,y" and "B.z", the stored "A.x,y,B.z" gives "A.x,y", then "B.z".
            string chosen = options.Where(option => (rest + ",").StartsWith(option + ",", StringComparison.Ordinal))
                .MaxBy(option => option.Length) ?? rest.Split(',')[0];
            yield return chosen;
            rest = rest.Length > chosen.Length ? rest[(chosen.Length + 1)..] : "";
        }
    }
}
