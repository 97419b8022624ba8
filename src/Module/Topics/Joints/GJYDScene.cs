/*
 * Entry scene of the joint motions. The constructor makes the model view, and SceneBuild hangs the
 * controls, title function, figure and teaching tools on it. When the view receives a chosen
 * joint, it opens a GJYDSecondScene over this one.
 */
namespace Kelto.Module;

/// <summary>The motion of the joints.</summary>
[SceneFor("GJYD")]
public sealed class GJYDScene : RecipeScene
{
    private readonly GJYDModelView _gjydModelView;

    public GJYDScene(string noun)
        : base(noun, PPTRkeyMode.None) =>
        _gjydModelView = new GJYDModelView(this, noun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected override string StartLine => "models scene  init.";

    public override void SceneBuild()
    {
        base.SceneBuild();
        _gjydModelView.AddFourControls();
        _ = new GJYDFunction(_gjydModelView, FunctionID.GJYD, true);
        RecipeParts.AddFigure(this);
        _gjydModelView.AddMessage();
        _gjydModelView.AddTeachingTrio();
        AddExit(ExitMode.removeToLastPage);
    }
}
