namespace Kelto.Module;

/// <summary>Chooses what a search has found in the scene of a topic, as a touch on its entry or on the model does.</summary>
internal sealed class FoundFunction(AnatomyModelView view, string found) : BaseNoUIModelFuction(view, FunctionID.SearchFunction, true)
{
    /// <summary>Where whole bodies are shown, <see cref="ModelSearchFunction"/> selects the parts.</summary>
    public static void AddTo(BaseKeltoScene scene)
    {
        if (scene.GetPreScenePara("searchModel") is SearchResDefinition { ResNo: { Length: > 0 } found }
            && scene.modelViewList.OfType<AnatomyModelView>().FirstOrDefault() is { } view)
        {
            _ = new FoundFunction(view, found.Split(',')[0]);
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        bool isListed = ModelView.Functions.OfType<BaseMultiStyleListFunction>().Any(list => list.Touch(found));
        if (!isListed && !ModelView.Functions.Exists(function => function is ModelSearchFunction))
        {
            ((AnatomyModelView)ModelView).ChooseFound(found);
        }
    }
}
