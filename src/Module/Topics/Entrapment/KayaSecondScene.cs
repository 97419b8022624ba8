/*
 * Builds the second level, which a nerve's menu opens through Build. The nerve and camera are set
 * before Open hands the scene to the engine, because SceneBuild reads both. The nerve's nevel_no
 * names the template whose models the view gets, and KayaDianMenuFunction reads the same number
 * from the scene to fill its list of points.
 */
namespace Kelto.Module;

/// <summary>Trapped nerves, second level: where one nerve can be trapped.</summary>
public sealed class KayaSecondScene(string noun, PPTRkeyMode mode) : KayaLevelScene(noun, mode)
{
    public kevr_kaya_nerve_v2 CurKayaNerveInfo { get; private init; } = new();

    public string CurKayaNo => CurKayaNerveInfo.nevel_no;

    public string CameraParams { get; private init; } = "";

    public static void Build(
        kevr_kaya_nerve_v2 curKayaNerveInfo, string cameraParams, string parentNoun, PPTRkeyMode pptRkeyMode, AddScentType addScentType) =>
        Open(new KayaSecondScene(parentNoun, pptRkeyMode) { CurKayaNerveInfo = curKayaNerveInfo, CameraParams = cameraParams }, addScentType);

    public override void SceneBuild()
    {
        base.SceneBuild();
        KayaDianModelView view = KayaDianModelView.Create(
            this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode,
            [CurKayaNo], KevrTemplateDefined.GetInstance().GetModelNames(CurKayaNo));
        // Taken from the view of the level before, so that the picture starts from the same
        // camera.
        view.CameraParams = CameraParams;
        AddTools(view, TeachSubMenuType.HaveReset);
        _ = new KayaDianMenuFunction(view, FunctionID.RightMenu, true);
        _ = new KayaDianModelMessageFunction(view, FunctionID.ModelMessage, true) { isHideMainPageHelpBtn = true };
        _ = new KayaLeftMenuFunction(view, FunctionID.LeftMenu, true);
        AddExit(ExitMode.removeToLastPage);
    }
}
