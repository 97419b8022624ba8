namespace Kelto.Module;

[StandIn]
public sealed class AcuPracticeMenuScene(string noun, QuestionType type) : PendingPageScene(noun)
{
    public QuestionType questionType { get; } = type;
}
