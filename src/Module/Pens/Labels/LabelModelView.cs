/*
 * Provides the anatomy model on which labels stand, built either from the submodels that another
 * view shows or from a saved mark, and updates the list of displayed models once loading is done.
 */
namespace Kelto.Module;

/// <summary>The model under labels.</summary>
public sealed class LabelModelView : AnatomyModelView
{
    /// <summary>What another view shows, as it shows it.</summary>
    public LabelModelView(BaseKeltoScene scene, AnatomyModelView parent, string sceneType)
        : base(scene, RecipeParts.Place, parent, parent.GetSubmodelListByModelView(), sceneType, FunctionID.ModelView_Anatomy)
    {
    }

    public LabelModelView(BaseKeltoScene scene, MarkerEntity mark)
        : base(scene, mark, FunctionID.ModelView_Anatomy, RecipeParts.Place, PPTRkeyMode.None)
    {
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        // Comes after the base step, so that the list is updated from the loaded state.
        UpdateDisplayModelsListInformation();
    }
}
