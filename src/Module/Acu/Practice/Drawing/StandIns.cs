namespace Kelto.Module;

/// <summary>Drawing the course of a meridian for practice.</summary>
[StandIn]
public sealed class AcuMeridianPracticeScene(string noun) : PendingPageScene(noun)
{
    [ScreenFor("ACUHX001")]
    internal static AcuMeridianPracticeScene Of(string number) => new(number);
}

/// <summary>Planes, clear skin and the structures below it, while questions are answered.</summary>
[StandIn]
public sealed class AcuPracticeToolFunction(BaseModelView view, FunctionID fid, QuestionType questionType, bool active)
    : PendingFunction(view, fid, active)
{
    public QuestionType _questionType { get; } = questionType;
}

/// <summary>The same tools for papers of the exercises.</summary>
[StandIn]
public sealed class ACUExamToolFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

/// <summary>The user places the points of a meridian and draws its course.</summary>
[StandIn]
public sealed class AcuMeridianFunction(BaseModelView view, FunctionID fid, ExamOptionMode mode, bool active) : PendingFunction(view, fid, active)
{
    public ExamOptionMode curExamOptionMode { get; } = mode;
}

/// <summary>Turns the model while drags draw on it.</summary>
[StandIn]
public sealed class AcuTouchAreaFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

/// <summary>The pens of the practice.</summary>
[StandIn]
public sealed class AcuPracticeTeachPanelFunction(BaseModelView view, FunctionID fid, bool active, bool with3DBrush, int penType)
    : PendingFunction(view, fid, active)
{
    public bool With3DBrush { get; } = with3DBrush;

    public int PenType { get; } = penType;
}
