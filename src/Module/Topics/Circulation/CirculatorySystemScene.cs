namespace Kelto.Module;

/// <summary>The blood on its way through the body.</summary>
[SceneFor("CirculatorySystem")]
[MarkSceneFor("CirculatorySystem")]
public sealed class CirculatorySystemScene : RecipeScene
{
    private readonly MarkerEntity? _markerData;

    public CirculatorySystemScene(string noun, PPTRkeyMode mode)
        : base(noun, mode)
    {
    }

    public CirculatorySystemScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark.nounNo, mode) => _markerData = mark;

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        CirculatorySystemModelView view = _markerData is not null
            ? CirculatorySystemModelView.Create(
                this, _markerData, FunctionID.ModelView_Anatomy, RecipeParts.Place, PPTRkeyMode.None)
            : CirculatorySystemModelView.Create(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);
        view.AddMoves(RecipeParts.FarDepth);
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        _ = new CirculatorySystemFunction(view, FunctionID.CirculatorySystem, true);
        AddExit(ExitMode.removeToLastPage);
    }
}
