/*
 * Puts together the page on which a muscle is chosen and a probe tapped. The view is made first,
 * since the click, menu, title and message functions are attached to it. Menu and view then work
 * together by messages, not by direct calls.
 */
namespace Kelto.Module;

/// <summary>Ultrasound of muscles and joints.</summary>
[SceneFor("JGCS")]
public sealed class JGCSScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        JGCSModelView view = JGCSModelView.Create(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        TeachSubSceneFunction bar = view.AddTeachingBar();
        bar.isShowSimpleBtn = true;
        bar.menuType = TeachSubMenuType.HaveResetBack;
        _ = new JGCSMenuListFunction(view, FunctionID.RightMenu, true);
        view.AddMessage().isHideMainPageHelpBtn = true;
        // No content name here: the title comes from the menu, which sends the chosen muscle's
        // name.
        _ = new TitleFunction(view, FunctionID.TitleFunction, true) { DefaultSetNounName = false };
        view.AddPens();
        AddExit(ExitMode.removeToLastPage);
    }
}
