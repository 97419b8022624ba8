/*
 * Shows the sections of a structure in a scene, opened either from a saved mark or by the name of
 * a structure. Of is the entry for marks and the public constructor the one for a structure. Both
 * ways make the model view, on which SceneBuild then hangs the controls, the plane buttons and the
 * messages.
 */
namespace Kelto.Module;

/// <summary>Sections through a structure of the mouth.</summary>
public sealed class OralPouMianKeltoScene : RecipeScene
{
    private const string OralPouMian = "OralPouMian";
    private readonly OralPouMianModelView oralPouMianModelView;

    private OralPouMianKeltoScene(MarkerEntity mark, PPTRkeyMode mode)
        : base(mark.nounNo, OralPouMian, mode) =>
        oralPouMianModelView = new OralPouMianModelView(
            this, mark, FunctionID.ModelView_Anatomy, RecipeParts.Place, PPTRkeyMode.None);

    public OralPouMianKeltoScene(string noun, string sceneType, string structure)
        : base(noun, OralPouMian, PPTRkeyMode.CopyPTT)
    {
        // The rows are read once: their model names, joined as "a,b", become the view's model
        // list, and the same rows later serve to find a section by its plane.
        List<res_oral_poumian> rows = res_oral_poumian.Of(structure);
        string models = string.Join(',', rows.Select(row => row.model_name));
        oralPouMianModelView = new OralPouMianModelView(this, RecipeParts.Place, null, models, sceneType, rows);
    }

    /// <summary>None for a saved view of a section that nobody knows any more.</summary>
    [MarkSceneFor(OralPouMian)]
    public static OralPouMianKeltoScene? Of(MarkerEntity mark, PPTRkeyMode mode)
    {
        // Checked before construction, so that a mark whose shown part has no row ends in a toast
        // and null instead of a scene without sections.
        if (OralPouMianModelView.SectionOf(mark) is not null)
        {
            return new OralPouMianKeltoScene(mark, mode);
        }

        HttpTool.ToastMsg("当前牙齿剖面显示异常!!!", 1.5f);
        kelto_log.kelto_write_log("数据库未查询到牙齿剖面信息");
        return null;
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
