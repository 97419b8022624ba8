namespace Kelto.Module;

/// <summary>Chooses what a search has found in the scene of a topic, as a touch on its entry or on the model does.</summary>
internal sealed class FoundFunction(AnatomyModelView view, string found, bool isPart) : BaseNoUIModelFuction(view, FunctionID.SearchFunction, true)
{
    /// <summary>Where whole bodies are shown, <see cref="ModelSearchFunction"/> selects the parts, and <see cref="AcuSearchFunction"/> the acupoints.</summary>
    public static void AddTo(BaseKeltoScene scene)
    {
        if (scene.modelViewList.OfType<AnatomyModelView>().FirstOrDefault() is not { } view)
        {
            return;
        }

        if (scene.GetPreScenePara("searchModel") is SearchResDefinition { ResNo: { Length: > 0 } found })
        {
            _ = new FoundFunction(view, found.Split(',')[0], true);
        }
        else if (MarkOf(scene.GetPreScenePara("searchAcu")) is { Length: > 0 } mark)
        {
            _ = new FoundFunction(view, mark, false);
        }
    }

    /// <summary>Measures, landmarks and collaterals, which stand in the menus of the acupuncture scenes.</summary>
    public static void TouchMark(BaseModelView view, object? searchedAcu) => Touch(view, MarkOf(searchedAcu));

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        if (!Touch(ModelView, found) && isPart && !ModelView.Functions.Exists(function => function is ModelSearchFunction))
        {
            ((AnatomyModelView)ModelView).ChooseFound(found);
        }
    }

    private static bool Touch(BaseModelView view, string found) =>
        found.Length > 0 && view.Functions.OfType<IChoosesFound>().Any(menu => menu.Touch(found));

    /// <summary>What follows the number of the meridian or the content.</summary>
    private static string MarkOf(object? searchedAcu) => (searchedAcu as string)?.Split(',') is [_, var mark] ? mark : "";
}
