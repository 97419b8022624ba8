namespace Kelto.Module;

/// <summary>The papers of one kind of practice.</summary>
public sealed class AcuPracticeMenuScene(string noun, QuestionType questionType) : RecipeScene(noun, "AcuPracticeMenu", PPTRkeyMode.None)
{
    public QuestionType _questionType { get; } = questionType;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new AcuPracticeMenuFunction(this, FunctionID.AcuPracticeMenu, _questionType, true);
        AddExit();
    }

    [ScreenFor("ACUQX001")]
    internal static AcuPracticeMenuScene ToLocate(string number) => new(number, QuestionType.AcuPuncture);

    [ScreenFor("ACUZC001")]
    internal static AcuPracticeMenuScene ToNeedle(string number) => new(number, QuestionType.AcuPoint);

    [ScreenFor("ACUHX001")]
    internal static AcuPracticeMenuScene ToDraw(string number) => new(number, QuestionType.AcuMeridian);
}
