namespace Kelto.Module;

/// <summary>Answers questions about acupoints on the model.</summary>
[StandIn]
public sealed class AcuExamScene(string noun, ExamOptionMode mode) : PendingPageScene(noun)
{
    public ExamOptionMode curExamOptionMode { get; } = mode;
}
