namespace Kelto.Module;

/// <summary>Sections through a structure of the mouth.</summary>
[MarkSceneFor("OralPouMian")]
public sealed class OralPouMianKeltoScene : RecipeScene
{
    private const string OralPouMian = "OralPouMian";
    private readonly OralPouMianModelView oralPouMianModelView;

    public OralPouMianKeltoScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark.nounNo, OralPouMian, mode) =>
        oralPouMianModelView = new OralPouMianModelView(
            this, mark, FunctionID.ModelView_Anatomy, RecipeParts.Place, PPTRkeyMode.None);

    public OralPouMianKeltoScene(string noun, string sceneType, string structure)
        : base(noun, OralPouMian, PPTRkeyMode.CopyPTT)
    {
        List<res_oral_poumian> rows = res_oral_poumian.Of(structure);
        string models = string.Join(',', rows.Select(row => row.model_name));
        oralPouMianModelView = new OralPouMianModelView(this, RecipeParts.Place, null, models, sceneType, rows);
    }

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    public override void SceneBuild()
    {
        base.SceneBuild();
        oralPouMianModelView.AddFourControls();
        oralPouMianModelView.AddTeachingTrio();
        _ = new OralPouMianFunction(oralPouMianModelView, FunctionID.OralPouMian, true);
        oralPouMianModelView.AddMessage().PreSetNewDetialInfoCloseBtnEnable = true;
        AddExit(ExitMode.remove);
        oralPouMianModelView.AddAR();
    }
}
