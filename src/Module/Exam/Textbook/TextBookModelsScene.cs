/*
 * Builds the scene for the full anatomy model of a textbook chapter. Unlike the other textbook
 * scenes it creates its view in the constructor and keeps it in a field, and SceneBuild later
 * attaches the menus, message panel and pens.
 */
namespace Kelto.Module;

/// <summary>The model of a textbook chapter.</summary>
[SceneFor("TEXTBOOK_MODELS", "TEXTBOOK_DetailSystem", "TEXTBOOK_LCJP_MODELS", "TEXTBOOK_Oral")]
public sealed class TextBookModelsScene : RecipeScene
{
    private readonly FullAnatomyModelView modelView;

    public TextBookModelsScene(string noun)
        : base(noun, PPTRkeyMode.None)
    {
        modelView = new FullAnatomyModelView(this, noun, FunctionID.ModelView_Anatomy, RecipeParts.Place, true)
        {
            NoModelTipState = NoModelTipState.Show,
        };
        // Set in the constructor, so the mode is in place before SceneBuild adds anything to the
        // view.
        modelView.SelectManager.SetModelInformationWorkingMode(ModelInformationWorkingMode.StandardMode);
    }

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        modelView.AddFourControls();
        modelView.AddRightMenu(RightMenu3D.MenuType.noLayer);
        AddExit(ExitMode.removeToLastPage);
        modelView.AddRecord();
        // The left menu starts active and offers "Split" and "teach"; the split and pen functions
        // below start inactive.
        _ = new TextBookLeftMenuFunction(modelView, FunctionID.TextBookLeftMenuFunction, true);
        // The filter applies to what AddMessage returns, so it must be set on that result.
        modelView.AddMessage().SetMenuFilter(["text"]);
        modelView.AddPenPanel(with3DBrush: true);
        _ = new TeachPenFuction(modelView, FunctionID.TeachPen, false);
        modelView.AddGifShare();
        _ = new SplitModeFunction(modelView, FunctionID.SpliteMode, false);
    }
}
