using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How a nerve conducts: shows the parts that belong to an entry of the host's menu, from the entry's side.</summary>
public sealed class NerveConductionCtrl : OlderTopicCtrl
{
    private NerveConductionRelationDefinition? _relationDefinition;

    public static NerveConductionCtrl Instance => World.Current.Single<NerveConductionCtrl>();

    public override void Enter()
    {
        SetShiTuModelsState();
        base.Enter();
    }

    public override string GetPanelName() => UIManager.IsHorizontal ? "NerveConductionPanelH" : "NerveConductionPanelV";

    public void IntoShiTuByClickVideoMenu(string id)
    {
        _relationDefinition = NerveConductionRelationDefined.GetInstance().GetNerveConductionRelationById(id);
        if (_relationDefinition is not { } entry)
        {
            kelto_log.error_log("当前id不存在关系" + id);
            return;
        }

        EngineMessageManager.Instance.changeSubmodel(entry.nounNo, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
    }

    /// <summary>All other parts keep their state.</summary>
    public void SetShiTuModelsState()
    {
        if (_relationDefinition is { } entry)
        {
            ModelControll.instance?.ApplyOnModels(entry.showModelList.Split(','), part => part.BecomeSingleDisplay());
            CameraParamsOpera.instance?.ChangeCamera(entry.cameraParams);
        }
    }
}
