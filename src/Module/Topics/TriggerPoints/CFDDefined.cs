using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The group of trigger points that is open now, and the lists made from trigger points.</summary>
public sealed class CFDDefined
{
    private const string ListName = "触发点列表";
    private const string SceneNoun = "QUYU0001";

    public trigger_relation? CurrentRelation { get; private set; }

    public static CFDDefined GetInstance() => World.Current.Single<CFDDefined>();

    /// <summary>Opens a group; without one the open group stays and the answer is none.</summary>
    public trigger_relation? ChangeTriggerRelation(trigger_relation? relation)
    {
        if (relation is null)
        {
            return null;
        }

        relation.triggerSubmodelList = CFDSubmodelDefined.GetInstance().GetTriggerSubmodels(relation.trigger_no_list.Split(','));
        relation.currentSubmodel = relation.type switch
        {
            nameof(CfdType.pifu) => null,
            nameof(CfdType.scheme) or nameof(CfdType.area) => relation.triggerSubmodelList.FirstOrDefault(),
            _ => relation.currentSubmodel,
        };
        return CurrentRelation = relation;
    }

    /// <summary>Opens the group of a skin region; none when the region has no trigger points.</summary>
    public trigger_relation? GetRelationBypifuNo(string pifuNo) =>
        ChangeTriggerRelation(CFDRelationDefined.GetInstance().GetTriggerRelationInfoByName(pifuNo, CfdType.pifu));

    public void Exit() => CurrentRelation = null;

    public void CancelSelectSubmodel()
    {
        if (CurrentRelation is not null)
        {
            CurrentRelation.currentSubmodel = null;
        }
    }

    public MultiStyleList? GetCfdListUiData(List<trigger_submodel>? submodels)
    {
        if (submodels is null)
        {
            return null;
        }

        var group = new MultiStyleListSecondaryData { name = "1", ch_name = ListName };
        group.children =
        [
            .. submodels.Select(point => new MultiStyleListSecondaryData
            {
                name = point.trigger_no,
                ch_name = point.ch_name.Replace("触发点", ""),
                data = point,
                parent = group,
            }),
        ];
        return new MultiStyleList { defaultName = ListName, multiStyleLists = [group] };
    }

    public List<ImageCheckBtnData> GetSelectCfdIconList(List<trigger_submodel>? submodels) =>
    [
        .. (submodels ?? []).Select(point => new ImageCheckBtnData { Name = point.trigger_no, IconUrl = point.icon_url, data = point }),
    ];

    /// <summary>Opens the scene of chosen trigger points, over the current one or in its place.</summary>
    public void ToSecondCfd(ShowCfdType showCfdType, List<trigger_submodel> triggerSubmodels, ExitMode exitMode) =>
        EngineMessageManager.Instance.OpenScene(
            new CFDSecondScene(SceneNoun, showCfdType, triggerSubmodels, exitMode),
            exitMode == ExitMode.removeToLastPage ? AddScentType.ReplaceCurrent : AddScentType.Overlay);
}
