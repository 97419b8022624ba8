namespace Kelto.Module;

/// <summary>
/// A model in large print: the usual ways to touch it, few tools, and whatever the scene adds. It says aloud what the
/// user asks for, not what a finger passes.
/// </summary>
public abstract class BaseModelSceneGH : RecipeScene
{
    protected BaseModelSceneGH(string noun)
        : base(noun, PPTRkeyMode.CopyPTT)
    {
    }

    protected BaseModelSceneGH(string noun, string sceneType)
        : base(noun, sceneType, PPTRkeyMode.CopyPTT)
    {
    }

    public AnatomyModelView modelView { get; private set; } = null!;

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        modelView = CreateModelView();
        modelView.NoModelTipState = NoModelTipState.Show;
        if (HaveZhuanLiXiaoRen())
        {
            RecipeParts.AddFigure(this);
        }

        if (IsPickable)
        {
            _ = new ModelClickFunction(modelView, FunctionID.ModelClick, true);
        }

        modelView.AddMoves();
        AddTools();
        AddExit();
        AddMenus();
        kelto_log.kelto_write_log("need add GuanHuai " + GetType().Name);
    }

    protected abstract AnatomyModelView CreateModelView();

    /// <summary>The scene's own menus and panels, in the order in which they hear messages.</summary>
    protected abstract void AddMenus();

    /// <summary>Whether a little body turns with the view.</summary>
    protected virtual bool HaveZhuanLiXiaoRen() => false;

    /// <summary>Whether a tap picks a part.</summary>
    protected virtual bool IsPickable => true;

    /// <summary>The pen with its panel.</summary>
    protected virtual void AddTools() => modelView.AddPens();

    protected void AddLeftMenu(bool isTopic = false) =>
        _ = new LeftMenuFunctionGH(modelView, FunctionID.LeftMenu, true, false) { isHidePartUI = isTopic };

    /// <summary>The few tools of a scene that shows a detail.</summary>
    /// <param name="hasBack">Off where a panel brings the title row with the way back.</param>
    protected SubLeftMenuFunction AddDetailMenu(FunctionID fid = FunctionID.TeachSubScene, bool hasBack = true) =>
        new(modelView, fid, true, 30) { menuType = hasBack ? TeachSubMenuType.HaveBack : TeachSubMenuType.Default };

    protected BaseModelMessageUIFunction AddMessage(bool active = true) => new(modelView, FunctionID.ModelMessage, active);
}
