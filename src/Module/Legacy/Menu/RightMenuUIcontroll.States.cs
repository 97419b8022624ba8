namespace Kelto.Module;

/// <summary>The state of the menu as a text of numbers, which saved views keep.</summary>
public sealed partial class RightMenuUIcontroll
{
    /// <summary>An older text has an entry for each menu id from 0 to 14.</summary>
    private const int FullLength = 15;

    public string GetRMState() => string.Join(',', rightButtonParentList.Select(item => item.RightMenuData.nowLayerNo));

    /// <param name="state">An empty one leaves the layers as they are.</param>
    /// <param name="needLoadRightMenu">The menu is built anew for the content that is named.</param>
    /// <param name="noun">The content's number.</param>
    /// <param name="isNeedCompress">The parts of the layers are shown too.</param>
    public void ReciveRMState(string? state, bool needLoadRightMenu, string noun, bool isNeedCompress)
    {
        if (string.IsNullOrEmpty(state) || (rightButtonParentList.Count == 0 && !needLoadRightMenu))
        {
            return;
        }

        List<int> layers = [.. state.Split(',').Select(layer => layer.ToInt32())];
        if (layers.Count == FullLength)
        {
            layers = [.. Enumerable.Range(1, 12).Where(id => Builder?.diffBodyRightMenuLayer.Contains(id) != true).Select(id => layers[id])];
        }
        else if (needLoadRightMenu)
        {
            Builder?.InitNewRightMenu(noun);
        }

        foreach ((RightMenuUIAnimation item, int layer) in rightButtonParentList.Zip(layers))
        {
            Take(item, layer);
        }

        if (isNeedCompress)
        {
            ShowLayers();
        }
    }

    /// <summary>The skeleton's view twice, then the layers from the third system on.</summary>
    public string GetInitRMState()
    {
        int view = Builder?.GugeViewChange?.num ?? 0;
        string state = string.Join(',', rightButtonParentList.Skip(2).Select(item => item.RightMenuData.nowLayerNo).Prepend(view).Prepend(view));
        kelto_log.kelto_write_log(state);
        return state;
    }

    public string GetRMStateOld() => rightButtonParentList.Count == 0 ? "" : GetInitRMState();

    public void ReciveRMStateOld(string state)
    {
        int[] layers = [.. state.Split(',').Select(layer => layer.ToInt32())];
        if (layers.Length > 1)
        {
            Builder?.GugeViewChange?.ChangeState(layers[1], false);
        }

        foreach ((RightMenuUIAnimation item, int layer) in rightButtonParentList.Zip(layers).Skip(2))
        {
            Take(item, layer);
        }
    }

    /// <summary>The templates that the shown systems need, as far as the content may load them.</summary>
    public string GetSecondLoadByRM()
    {
        List<string> allowed = ModelControll.AllowedTemplates;
        return string.Join(',', rightButtonParentList.Where(item => item.RightMenuData.nowLayerNo > 0)
            .SelectMany(item => item.RightMenuData.nowLayerDataList.SelectMany(layer =>
                KeltoRightMenuDataDefined.GetInstance().GetTemplateListByRmIdAndLayer(item.RightMenuData.iconIndex, layer)))
            .SelectMany(row => row.TemplateStrList.Split(',')).Where(allowed.Contains));
    }

    private static void Take(RightMenuUIAnimation item, int layer)
    {
        if (!item.MainButton.IsInteractive)
        {
            return;
        }

        if (item.RightMenuData.iconIndex == Skeleton)
        {
            Builder?.GugeViewChange?.ChangeState(layer, false);
            return;
        }

        item.RightMenuData.nowLayerNo = Math.Clamp(layer, 0, item.RightMenuData.layerNO);
        item.RightMenuData.Awaited.RemoveWhere(position => position > item.RightMenuData.nowLayerNo);
        item.ChangeChildrenBtnState();
    }

    private void ShowLayers()
    {
        List<string> names = [.. rightButtonParentList.Where(item => item.RightMenuData.nowLayerNo > 0)
            .SelectMany(item => item.RightMenuData.AllParts)];
        if (ModelControll.instance is { } registry)
        {
            registry.AddTemplatesAddModels(names, ModelControll.AllowedTemplates, registry.ChangeModelShowStateByName);
        }
    }
}
