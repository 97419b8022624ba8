namespace Kelto.Module;

/// <summary>Tells right answers from wrong ones, and writes the answer sheet.</summary>
internal static class HomeworkMarking
{
    /// <summary>Marks the questions in words; those on the model were marked when the part was picked.</summary>
    /// <returns>The answer sheet.</returns>
    public static SaveUserData ProcessQuestions(PaperUiItem paper) => new()
    {
        content = ExamJson.Write(paper.PaperQuestionList.Select(Entry).ToList()),
    };

    public static string StatusOf(QuestionUiItem question)
    {
        if (!question.IsAnswered || question.UserSelects!.TrueForAll(string.IsNullOrWhiteSpace))
        {
            return AnswerStatus.Open;
        }

        bool isRight = question.IsOnModel
            ? !question.IsError
            : string.Concat(question.UserSelects!.Select(Letter).Order(StringComparer.Ordinal)) == question.Correct;
        return isRight ? AnswerStatus.Right : AnswerStatus.Wrong;
    }

    /// <summary>The letter of an option.</summary>
    public static string Letter(string option) => option.Length == 0 ? "" : option[..1].ToUpperInvariant();

    private static UserOptionInfo Entry(QuestionUiItem question)
    {
        string status = StatusOf(question);
        if (!question.IsOnModel)
        {
            question.IsError = status == AnswerStatus.Wrong;
        }

        return new UserOptionInfo
        {
            id = question.QuestionId,
            userSelect = question.UserSelects is { } chosen ? string.Join(',', chosen) : null,
            questionStatus = status,
        };
    }
}
