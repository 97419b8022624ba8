/*
 * Builds the page of one probe place, with its model, title, list of neighbouring places and
 * information menus. Callers use the static Build, which fills in title, place and list before the
 * scene is opened. SceneBuild and the functions it creates read these later, and they cannot
 * change afterwards; another place therefore means another scene.
 */
namespace Kelto.Module;

/// <summary>One position of the ultrasound probe.</summary>
public sealed class JGCSSecondScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    private const string Probe = "JGJ_TanTou";

    public string DefaultTitleName { get; private init; } = "";

    public kevr_jg_tantou_info? CurTanTouInfo { get; private init; }

    public List<string> TantouList { get; private init; } = [];

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public static void Build(
        string noun, string title, kevr_jg_tantou_info probe, List<string> probes, PPTRkeyMode mode, AddScentType addType)
    {
        // The waiting panel goes up before the scene is made and opened, so it covers the loading.
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.WAIT, true, "");
        var scene = new JGCSSecondScene(noun, mode) { DefaultTitleName = title, CurTanTouInfo = probe, TantouList = probes };
        EngineMessageManager.Instance.OpenScene(scene, addType);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        // These names go in as the hidden list, while the template itself is asked for as an
        // additional one. The probes are thus loaded but unseen, until JGCSSecondModelView shows
        // the one of CurTanTouInfo.
        List<string> probeModels = KevrTemplateDefined.GetInstance().GetModelNames(Probe);
        JGCSSecondModelView view = JGCSSecondModelView.Create(
            this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode, [Probe], probeModels);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new TitleFunction(view, FunctionID.TitleFunction, true)
        {
            DefaultSetNounName = true, DefaultName = DefaultTitleName,
        };
        TeachSubSceneFunction bar = view.AddTeachingBar();
        bar.menuType = TeachSubMenuType.HaveResetBack;
        bar.isShowSimpleBtn = true;
        // Gets the whole list, including the current place, which it has to find there to mark it.
        _ = new JGCSSecondMenuListFunction(view, FunctionID.RightMenu, TantouList, true);
        // The menus are not set here: the function finds the place through its scene.
        new JgcsModelMessageFunction(view, FunctionID.ModelMessage, true)
            .PreSetSceneMenu(NounNo, NounName, ModeChooseType.SimpleAllMenu);
        view.AddPens();
        AddExit(ExitMode.removeToLastPage);
    }
}
