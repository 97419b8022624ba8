using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Keeps the object that trainings run on: it is made once and outlives every page.</summary>
public static class TrainDefined
{
    private const string Template = "TrainController";

    private sealed class State
    {
        public AssetLoad? Controller { get; set; }
    }

    public static void InitTrainController()
    {
        State kept = World.Current.Single<State>();
        if (kept.Controller is null && Catalogue.Current.Has(Template))
        {
            kept.Controller = Catalogue.Current.Create(Template);
        }
    }
}
