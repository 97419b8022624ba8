/*
 * Builds the third level, which a point's menu opens through Build; names and camera are set
 * before the engine gets the scene. The view receives the same two area templates for each point,
 * while the point's own area names travel in YinXiangBuWei. This level has no list of entries,
 * only tools, message panel and exit.
 */
namespace Kelto.Module;

/// <summary>Trapped nerves, third level: the areas that suffer, on the skin.</summary>
public sealed class KayaThirdScene(string noun, PPTRkeyMode mode) : KayaLevelScene(noun, mode)
{
    private static readonly string[] areas = ["PF_SJ_PressArea", "PF_SJ_PressArea01"];

    /// <summary>Their names, parted by commas.</summary>
    public string YinXiangBuWei { get; private init; } = "";

    public string CameraParams { get; private init; } = "";

    public static void Build(
        string yinXiangBuWei, string cameraParams, string parentNoun, PPTRkeyMode pptRkeyMode, AddScentType addScentType) =>
        Open(new KayaThirdScene(parentNoun, pptRkeyMode) { YinXiangBuWei = yinXiangBuWei, CameraParams = cameraParams }, addScentType);

    public override void SceneBuild()
    {
        base.SceneBuild();
        KayaYxBuWeiModelView view = KayaYxBuWeiModelView.Create(
            this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, pptRkeyMode,
            [.. areas], [.. areas.SelectMany(KevrTemplateDefined.GetInstance().GetModelNames)]);
        view.CameraParams = CameraParams;
        AddTools(view, TeachSubMenuType.Default);
        _ = new KayaYxBuWeiModelMessageFunction(view, FunctionID.ModelMessage, true) { isHideMainPageHelpBtn = true };
        AddExit(ExitMode.removeToLastPage);
    }
}
