namespace Kelto.Module;

/// <summary>What a step up or down does to the model.</summary>
public partial class RightMenu3D
{
    private static readonly HashSet<string> pointScenes =
    [
        SceneTYPE.ACU, SceneTYPE.ACU_LITE, SceneTYPE.ACU_DONG, SceneTYPE.ACU_PLUS, SceneTYPE.ACUCutAnatomy, SceneTYPE.ANATOMY_TRAIN,
    ];

    private static readonly HashSet<string> modelScenes =
    [
        SceneTYPE.MODELS, SceneTYPE.KEVR_MODELS, SceneTYPE.LCJP_MODELS, SceneTYPE.Oral, SceneTYPE.FREE_ANIMATION,
        SceneTYPE.TEXTBOOK_MODELS, SceneTYPE.TEXTBOOK_LCJP_MODELS, SceneTYPE.TEXTBOOK_Oral, SceneTYPE.TEXTBOOK_DetailSystem,
    ];

    /// <summary>The systems of the view's content, each at its first layer.</summary>
    private void CopyList()
    {
        layers =
        [
            .. (KeltoRightMenuDefined.GetInstance().GetRightMenusByNounNoCache(ModelView._kevrNoun) ?? [])
                .Select(system => new LayerSteps(system, IsMissing)),
        ];
        RefreshCurrentRightListState();
    }

    private void RefreshCurrentRightListState() =>
        ModelView.currentRightList = string.Concat(layers.Select(system => $",{system.NowLayerNo}"));

    /// <summary>A step that the user presses, or that a program asks for and undo doesn't know.</summary>
    private void Step(string name, bool isAdd, bool userClick)
    {
        kelto_log.kelto_write_log((isAdd ? "按下加号：" : "按下减号：") + name);
        if (items.Find(item => item.Layers.RmName == name) is { } item)
        {
            int before = item.Layers.NowLayerNo;
            if ((isAdd ? item.Layers.Add() : item.Layers.Minus()) is { } parts)
            {
                List<string> changed = [.. parts.Where(part => IsMissing(part) == isAdd)];
                Show(parts, isAdd);
                if (userClick)
                {
                    Record(new RightMenu3DBackEvent(isAdd, name) { Changed = changed, Layers = (before, item.Layers.NowLayerNo) });
                }
            }

            Refresh(item);
        }

        if (!userClick)
        {
            ClosePopups();
        }

        WatchTouches();
    }

    /// <summary>Undo and redo change what the step itself has changed, whatever other tools had hidden before it.</summary>
    private void Replay(RightMenu3DBackEvent step, bool isUndo)
    {
        if (items.Find(item => item.Layers.RmName == step.MenuName) is { } item)
        {
            item.Layers.NowLayerNo = isUndo ? step.Layers.Before : step.Layers.After;
            Show(step.Changed, step.ActionAdd != isUndo);
            Refresh(item);
        }

        ClosePopups();
        WatchTouches();
    }

    private void Refresh(SystemItem item)
    {
        item.Refresh();
        _currentGcomponent!.ChangeColor();
    }

    /// <summary>Whether the view could show a part and doesn't; what another tool keeps away, such as covers of acupoints, isn't missing.</summary>
    private bool IsMissing(string part)
    {
        var view = ModelView as AnatomyModelView;
        string name = view is { IsAddPrefix: true } ? view.GetModelNameAddPrefix(part) : part;
        return ModelView.CurrentModelData.TryGetValue(name, out Model? model) && !model.IsGone && !model.isActive
            && !noControllModelList.Contains(part) && view?.IgnoreOperaModelNameList?.Contains(name) != true;
    }

    private void Show(List<string> parts, bool isShown)
    {
        FunctionID view = ModelView.Id;
        if (isShown)
        {
            List<string> free = [.. parts.Where(part => !noControllModelList.Contains(part))];
            SendMessageInModelView(view, SceneMessageCMD.DisplayModelsInView, free);
            SendMessageInModelView(view, SceneMessageCMD.DisplayModelsInViewWithOutChange, parts);
        }
        else
        {
            SendMessageInModelView(view, SceneMessageCMD.HideModelsInView, parts);
        }

        SendMessageInModelView(FunctionID.Layer, SceneMessageCMD.RefreshLayerMenuUiState, parts);
    }

    private void Record(RightMenu3DBackEvent step) => SendMessageInModelView(
        FunctionID.All_Exclude_Myself,
        SceneMessageCMD.RecordOneEvent,
        new EventRecord(FunctionID.RightMenu, step.ActionAdd ? "+" : "-", step));

    /// <summary>Back to the first layers; the view brings back its parts itself.</summary>
    private void ResetMenu()
    {
        string type = GetScene().SceneType;
        bool isPointScene = pointScenes.Contains(type);
        if (!isPointScene && !modelScenes.Contains(type))
        {
            return;
        }

        CopyList();
        items = [.. items.Zip(layers, (item, system) => new SystemItem(item.Tile, system) { IsOpen = false })];
        items.ForEach(item => item.Refresh());
        _currentGcomponent?.ChangeColor();
        if (isPointScene)
        {
            UiDisplay(false);
        }
    }

    /// <summary>Follows parts that were shown elsewhere, such as in the layer list or the search.</summary>
    private void RefreshRightMenuByModelNames(List<string> names)
    {
        Dictionary<int, int> highest = names
            .Select(name => SubmodelDefined.GetInstance().GetDefByName(ModelView.GetModelNameNoPrefix(name)))
            .OfType<SubmodelDefinition>()
            .GroupBy(part => part.rm_id, part => part.layer)
            .ToDictionary(group => group.Key, group => group.Max());
        foreach (SystemItem item in items)
        {
            item.Layers.Follow(highest.TryGetValue(item.Layers.RmId, out int layer) ? layer : null);
            item.Refresh();
            item.Tile.IsEnabled = !ModelView.HasGaps || item.Layers.HasAnyOf(ModelView.CurrentModelData);
        }

        RefreshCurrentRightListState();
    }
}
