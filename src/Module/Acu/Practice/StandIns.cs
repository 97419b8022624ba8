namespace Kelto.Module;

[StandIn]
public sealed class AcuPracticeMenuScene(string noun, QuestionType type) : PendingPageScene(noun)
{
    public QuestionType questionType { get; } = type;

    [ScreenFor("ACUQX001")]
    internal static AcuPracticeMenuScene OfNeedles(string number) => new(number, QuestionType.AcuPuncture);

    [ScreenFor("ACUZC001")]
    internal static AcuPracticeMenuScene OfPoints(string number) => new(number, QuestionType.AcuPoint);

    [ScreenFor("ACUHX001")]
    internal static AcuPracticeMenuScene OfMeridians(string number) => new(number, QuestionType.AcuMeridian);
}

/// <summary>Locating, needling and drawing for practice.</summary>
[StandIn]
public class AcuPracticeScene(string noun, PPTRkeyMode mode = PPTRkeyMode.CopyPTT) : PendingScene(noun, mode);

/// <summary>Chooses several points of a meridian together.</summary>
[StandIn]
public sealed class AcuMultiMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);
