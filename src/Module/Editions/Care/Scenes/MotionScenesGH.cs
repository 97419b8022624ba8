/*
 * Builds the scenes for motions: one shown by stages, one stage in detail, and animations of
 * muscles or joints. The first and last are found by their scene keys; the second has none. In
 * each, SceneBuild calls CreateModelView before AddMenus, and the order in AddMenus is the order
 * in which the functions hear messages.
 */
namespace Kelto.Module;

/// <summary>A motion shown by its stages.</summary>
[CareSceneFor("DZFX")]
public sealed class DzfxSceneGH(string noun) : BaseModelSceneGH(noun)
{
    protected override AnatomyModelView CreateModelView() =>
        new PhasesAnimationModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place);

    protected override void AddMenus()
    {
        _ = new RightMeunFuntionGH(modelView, FunctionID.RightMenu, true);
        _ = new StageAnimFuntionGH(modelView, FunctionID.StageAnim, true);
        _ = new SceneInfoFunctionGH(modelView, FunctionID.SceneInfo, true);
        _ = new StageMenuListFuctionGH(modelView, FunctionID.AnimLeftMenu, true);
    }
}

/// <summary>One stage of a motion in detail.</summary>
public sealed class DzfxSecondSceneGH(string noun) : BaseModelSceneGH(noun)
{
    /// <summary>
    /// The empty name stands where MuscleMotionSceneGH passes its muscle; this scene has none to
    /// pass on.
    /// </summary>
    protected override AnatomyModelView CreateModelView() => AnimationModelView.Of(this, "");

    protected override void AddMenus()
    {
        _ = new DetailAnimationFuntionGH(modelView, FunctionID.DetailAnim, true);
        _ = new SceneInfoFunctionGH(modelView, FunctionID.SceneInfo, true);
        _ = new DetailRigthMeunFuntionGH(modelView, FunctionID.RightMenu, true);
    }
}

/// <summary>An animation of muscles or joints.</summary>
[CareSceneFor("MUSCLE_ANIMATION", "GUANJIE_ANIMATION")]
public sealed class MuscleMotionSceneGH(string noun) : BaseModelSceneGH(noun)
{
    /// <summary>The muscle for which a panel has opened the scene.</summary>
    public string InitHighJrName { get; init; } = "";

    /// <summary>
    /// Reads InitHighJrName when the view is built, so it has to be set in the object initializer;
    /// without one it is empty.
    /// </summary>
    protected override AnatomyModelView CreateModelView() => AnimationModelView.Of(this, InitHighJrName);

    protected override void AddMenus()
    {
        _ = new AnimPanelFunctionGH(modelView, FunctionID.MuscleAnimMenu, true);
        // AddDetailMenu runs first and its result is the menu that StandAbove receives. The cast
        // holds only while CreateModelView returns an AnimationModelView.
        AnimPanel.StandAbove(AddDetailMenu(), (AnimationModelView)modelView);
        _ = new AnimModelMessageFunction(modelView, FunctionID.ModelMessage, true);
    }
}
