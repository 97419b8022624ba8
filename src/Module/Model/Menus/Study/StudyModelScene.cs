namespace Kelto.Module;

/// <summary>The study mode: a directory of layers and the page of the one that is open.</summary>
public sealed class StudyModelScene(string noun) : RecipeScene(noun, PPTRkeyMode.None)
{
    protected override LoadEnding Ending => LoadEnding.EndTitle;

    [ScreenFor("STUDY_001")]
    internal static StudyModelScene Open(string number)
    {
        EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
        return new StudyModelScene("Study:" + number);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        _ = new StudyModelDetailFunction(this, FunctionID.StudyModelDetailFunction, false);
        _ = new StudyModelDirectoryFunction(this, FunctionID.StudyLayerFunction, true);
        AddExit(ExitMode.removeToModelLib, FunctionID.ExitSceneFunction);
    }

    public override void Exit()
    {
        base.Exit();
        StudyLayerDefined.GetInstance().curStudyInfo = null;
    }

    /// <summary>Black while it is open, the user's own choice afterwards.</summary>
    public override void SetCustomThemConfig(bool active) =>
        ThemeController.instance?.SetCustomThemConfig(active, ThemeType.BlackH);
}
