namespace Kelto.Module;

/// <summary>
/// A level of the trapped nerves: nerves, the points of one, the areas that suffer from one point. Each lies over the one
/// before it and begins with its camera.
/// </summary>
public abstract class KayaLevelScene(string noun, PPTRkeyMode mode) : RecipeScene(noun, mode)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    protected static void Open(KayaLevelScene scene, AddScentType addScentType)
    {
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.WAIT, true, "");
        EngineMessageManager.Instance.OpenScene(scene, addScentType);
    }

    protected static void AddTools(BaseModelView view, TeachSubMenuType menu)
    {
        view.AddMoves(RecipeParts.FarDepth);
        _ = new ModelClickFunction(view, FunctionID.ModelClick, true);
        TeachSubSceneFunction bar = view.AddTeachingBar();
        bar.menuType = menu;
        bar.isShowSimpleBtn = bar.isBesideLists = menu == TeachSubMenuType.HaveReset;
        view.AddPens();
    }
}
