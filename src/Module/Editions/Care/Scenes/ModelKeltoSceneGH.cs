/*
 * Builds the scene of the whole body or one system for four scene keys. SceneBuild makes the view,
 * adds the turning figure because HaveZhuanLiXiaoRen is true, then calls AddTools and at last
 * AddMenus, all on the same modelView.
 */
namespace Kelto.Module;

/// <summary>The body or a system of it.</summary>
[CareSceneFor("MODELS", "KEVR_MODELS", "DetailSystem", "LCJP_MODELS")]
public sealed class ModelKeltoSceneGH(string noun) : BaseModelSceneGH(noun)
{
    /// <summary>
    /// The last argument is false for the key LCJP_MODELS and true for the other three.
    /// </summary>
    protected override AnatomyModelView CreateModelView() =>
        new FullAnatomyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, SceneType != "LCJP_MODELS");

    protected override bool HaveZhuanLiXiaoRen() => true;

    protected override void AddTools()
    {
        modelView.AddPens(with3DBrush: true);
        _ = new CursorModeFunction(modelView, FunctionID.CursorMode, false);
        _ = new PreSelectionFunction(modelView, FunctionID.PreSelectionFunction, false);
        _ = new SplitModeFunction(modelView, FunctionID.SpliteMode, false);
    }

    protected override void AddMenus()
    {
        modelView.AddSearch();
        _ = new RightModelMenu(modelView, FunctionID.RightMenu, true);
        AddLeftMenu();
        // The message panel is created while the arguments are evaluated, so its Filter exists
        // when FilterMenus receives it.
        ModelsKeltoScene.FilterMenus(AddMessage().Filter, modelView._kevrNoun);
    }
}
