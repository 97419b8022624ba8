namespace Kelto.Module;

/// <summary>A homework is answered, one question a page; those about the body on a model behind the page.</summary>
public class HomeWorkScene(string noun) : RecipeScene(noun, PPTRkeyMode.CopyPTT)
{
    private BasePaperUIFunctionV2? page;

    /// <summary>What was asked for when the scene was opened.</summary>
    public HomeWorkDefined Work { get; } = HomeWorkDefined.GetInstance().Take();

    /// <summary>So do its own questions, also where a model shows behind the page.</summary>
    internal override bool LiesOnPages => true;

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    [ScreenFor("HWEX001")]
    internal static HomeWorkScene Open(string number)
    {
        EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
        return new HomeWorkScene("Study:" + number);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        page = MakePage();
        AddExit(ExitMode.removeToLastPage);
    }

    public override void Exit()
    {
        base.Exit();
        ProductLoadingManager.CurrentLoadingStyle = LoadingStyle.Default;
    }

    /// <summary>A question whose model doesn't come mustn't keep the user from the others.</summary>
    internal override void ShowLoad(float percent, LOAD_STATE state, string tip)
    {
        if (state is LOAD_STATE.LOADERROR or LOAD_STATE.DOWNLOADERROR1 or LOAD_STATE.DOWNLOADERROR2 or LOAD_STATE.DISKFULL)
        {
            EngineMessageManager.ShowLoading(false, 1, LOAD_STATE.NULL);
            page?.MissModel();
            return;
        }

        base.ShowLoad(percent, state, tip);
    }

    protected virtual BasePaperUIFunctionV2 MakePage() => Work.JobMode switch
    {
        "1" => new TestModeFunction(this, FunctionID.HomeWorkUI, true),
        "2" => new PracticeModeFunction(this, FunctionID.HomeWorkUI, true),
        "3" => new WrongQuestionModeFunction(this, FunctionID.HomeWorkUI, true),
        "4" => new MemorizationModeFunction(this, FunctionID.HomeWorkUI, true),
        _ => new TemplateModeFunction(this, FunctionID.HomeWorkUI, true),
    };
}
