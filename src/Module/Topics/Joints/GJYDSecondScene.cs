/*
 * Scene for a single joint, opened by GJYDModelView with the joint's name as noun. It uses the
 * same kind of view as the entry scene, but adds a preset menu and pens, and its exit uses
 * ExitMode.remove.
 */
namespace Kelto.Module;

/// <summary>One joint in motion.</summary>
public sealed class GJYDSecondScene : RecipeScene
{
    private readonly GJYDModelView _gjydModelView;

    public GJYDSecondScene(string noun)
        : base(noun, PPTRkeyMode.None) =>
        _gjydModelView = new GJYDModelView(this, noun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override SceneTheme Theme => SceneTheme.Always;

    public override void SceneBuild()
    {
        base.SceneBuild();
        _gjydModelView.AddFourControls();
        _ = new GJYDFunction(_gjydModelView, FunctionID.GJYD, true);
        _gjydModelView.AddMessage().PreSetSceneMenu(NounNo, NounName, ModeChooseType.SimpleAllMenu);
        _gjydModelView.AddPens(with3DBrush: true);
        _gjydModelView.AddTeachingBar(20);
        AddExit(ExitMode.remove);
    }
}
