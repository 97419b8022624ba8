using System.Numerics;

namespace Kelto.Module;

/// <summary>What supplies a muscle: its vessels or nerves, seen through the muscle.</summary>
public sealed class ArteryNerveModelView(
    BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parent, string submodellist, string scentType,
    XGSJContent data, string muscles)
    : AnatomyModelView(scene, screenLocation, parent, submodellist, scentType, FunctionID.ModelView_Anatomy)
{
    private readonly XGSJContent _currentXgSjInfo = data;
    private readonly string[] muscleArr = muscles.Split(',');

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        PostLoad();
        UpdateDisplayModelsListInformation();
    }

    public void PostLoad()
    {
        SetModelsTrans(muscleArr, true);
        ChangeCamera(_currentXgSjInfo.camera_params, false);
    }
}
