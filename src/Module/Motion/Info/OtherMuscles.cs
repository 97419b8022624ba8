namespace Kelto.Module;

/// <summary>All muscles that show beside the chosen one, also those that have no part in the motion: they go and come back together.</summary>
internal sealed class OtherMuscles(AnatomyModelView? view)
{
    private const string Muscles = "3";
    private List<string> hidden = [];

    public void Hide(ICollection<string> chosen)
    {
        ShowAgain();
        hidden = [.. (view?.GetDisplayModelList() ?? []).Where(IsMuscle).Except(chosen)];
        view?.SetModelsVisible(hidden, false);
    }

    public void ShowAgain()
    {
        view?.SetModelsVisible(hidden, true);
        hidden = [];
    }

    /// <summary>Another motion has brought its own muscles.</summary>
    public void Forget() => hidden = [];

    private static bool IsMuscle(string part) =>
        $"{SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithNoPrefix(part))?.rm_id}" == Muscles;
}
