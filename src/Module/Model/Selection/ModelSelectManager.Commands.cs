namespace Kelto.Module;

/// <summary>What is done to the selected parts or to all others, and the lists that tell them apart.</summary>
public sealed partial class ModelSelectManager
{
    public void BottomCommandProcess(SelectionInformation? curSelection, KeltoSelectType cmd, bool recordFlag)
    {
        if (curSelection is null)
        {
            return;
        }

        kelto_log.kelto_write_log($"方法名为anatomyModelView里的BottomCommandProcess---BottomCommand----{cmd}");
        looksBefore = new ViewLooks(_modelView);
        var selection = new SelectionInformation(curSelection);
        Apply(selection, cmd);
        if (cmd is KeltoSelectType.HideOthers or KeltoSelectType.Transparent or KeltoSelectType.TransparentOthers)
        {
            _modelView.SetModelsSelected(selection.SelectionModelNameList, true);
        }

        var current = new KeltoSelectInformation(cmd, new ModelMenuOperatorEvent(curSelection, selection));
        if (recordFlag)
        {
            RecordClickEvent(current);
        }
        else
        {
            TellReplay(selection);
        }

        _modelView.SetToLastSelectInformation(current);
    }

    public void Hide(SelectionInformation selection, bool isOn)
    {
        UndoLookIf(isOn, selection);
        _modelView.SetModelsVisible(selection.SelectionModelNameList, !isOn);
        selection.SetState(isOn ? SelectManagerState.AlwaysHide : SelectManagerState.AlwaysSelelct);
    }

    public void HideOther(SelectionInformation selection, bool isOn)
    {
        UndoLookIf(isOn, selection);
        _modelView.SetModelsVisible(selection.OtherModelNameList, !isOn);
        selection.SetState(isOn ? SelectManagerState.AlwaysHideOthers : SelectManagerState.AlwaysSelelct);
    }

    public void Trans(SelectionInformation selection, bool isOn)
    {
        UndoLookIf(isOn, selection);
        _modelView.SetModelsTrans(selection.SelectionModelNameList, isOn);
        _modelView.SetModelsTrans(selection.SoloModelNameList, isOn);
        selection.SetState(isOn ? SelectManagerState.AlwaysTransparent : SelectManagerState.AlwaysSelelct);
    }

    public void TransOther(SelectionInformation selection, bool isOn)
    {
        UndoLookIf(isOn, selection);
        _modelView.SetModelsTrans(selection.OtherModelNameList, isOn);
        selection.SetState(isOn ? SelectManagerState.AlwaysTransparentOthers : SelectManagerState.AlwaysSelelct);
    }

    /// <summary>Takes off the look of the command in force, which stays noted.</summary>
    public void CancelTransparentOrHide(SelectionInformation selection)
    {
        switch (selection.State)
        {
            case SelectManagerState.AlwaysHide:
                _modelView.SetModelsVisible(selection.SelectionModelNameList, true);
                _modelView.SetModelsVisible(selection.SoloModelNameList, true);
                break;
            case SelectManagerState.AlwaysHideOthers:
                _modelView.SetModelsVisible(selection.OtherModelNameList, true);
                break;
            case SelectManagerState.AlwaysTransparent:
                _modelView.SetModelsTrans(selection.SelectionModelNameList, false);
                _modelView.SetModelsTrans(selection.SoloModelNameList, false);
                break;
            case SelectManagerState.AlwaysTransparentOthers:
                _modelView.SetModelsTrans(selection.OtherModelNameList, false);
                break;
        }
    }

    public void CancelTransparentOther(SelectionInformation selection)
    {
        if (selection.State == SelectManagerState.AlwaysTransparentOthers)
        {
            _modelView.SetModelsTrans(selection.OtherModelNameList, false);
        }
    }

    /// <summary>Highlights the selection and applies the command in force again.</summary>
    public void UpdateSelectionModels(SelectionInformation selection)
    {
        _modelView.SetModelsSelected(selection.SelectionModelNameList, true);
        switch (selection.State)
        {
            case SelectManagerState.AlwaysHide:
                Hide(selection, true);
                break;
            case SelectManagerState.AlwaysHideOthers:
                HideOther(selection, true);
                break;
            case SelectManagerState.AlwaysTransparent:
                Trans(selection, true);
                break;
            case SelectManagerState.AlwaysTransparentOthers:
                TransOther(selection, true);
                break;
        }
    }

    public void UpdateModelsState(SelectionInformation selection)
    {
        switch (selection.State)
        {
            case SelectManagerState.AlwaysTransparentOthers:
                _modelView.SetModelsTrans(selection.OtherModelNameList, true);
                break;
            case SelectManagerState.AlwaysHideOthers:
                _modelView.SetModelsVisible(selection.OtherModelNameList, false);
                break;
        }
    }

    public void AddSelection(SelectionInformation selection, InputSelectEvent input)
    {
        switch (input.Type)
        {
            case InputSelectType.RightMenu:
                selection.OtherModelNameList.AddRange(input.ModelNameList);
                break;
            case InputSelectType.ClickOrTouch or InputSelectType.ParentMenu
                or InputSelectType.LayerMenu or InputSelectType.SearchMenu:
                selection.SelectionModelNameList.AddRange(input.ModelNameList);
                selection.SoloModelNameList.AddRange(_modelView.GetOtherSoloModels(input.ModelNameList));
                AutoUpdateSoloModelNameList(selection);
                break;
        }

        selection.DebugInfo();
    }

    public void RemoveSelection(SelectionInformation selection, InputSelectEvent input)
    {
        switch (input.Type)
        {
            case InputSelectType.RightMenu:
                selection.RemoveOthersModels(input.ModelNameList);
                break;
            case InputSelectType.ClickOrTouch or InputSelectType.ParentMenu or InputSelectType.BottomMenu:
                NameList.Remove(selection.SelectionModelNameList, input.ModelNameList);
                selection.SoloModelNameList = _modelView.GetOtherSoloModels(selection.SelectionModelNameList);
                AutoUpdateSoloModelNameList(selection);
                break;
        }

        selection.DebugInfo();
    }

    /// <summary>Finds the others anew, unless they are hidden and can't be found.</summary>
    public void AutoUpdateSoloModelNameList(SelectionInformation selection)
    {
        if (selection.State == SelectManagerState.AlwaysHideOthers)
        {
            return;
        }

        var chosen = new HashSet<string>(selection.SelectionModelNameList);
        chosen.UnionWith(selection.SoloModelNameList);
        List<string> others = new(_modelView.CurrentModelData.Count);
        foreach ((string name, Model part) in _modelView.CurrentModelData)
        {
            if (part.isActive && !chosen.Contains(name))
            {
                others.Add(name);
            }
        }

        selection.OtherModelNameList = others;
    }

    /// <summary>The menu of layers shows or hides parts; the selected ones are left alone.</summary>
    public void RightMenuOperator(InputSelectEvent input)
    {
        if (GetCurrentSelectionInformation() is not { } last)
        {
            return;
        }

        List<string> names = [.. input.ModelNameList];
        last.RemoveSelelctionModels(names);
        if (input.Cmommand is InputCommandType.RightMenuADD or InputCommandType.RightMenuMins)
        {
            AddRightMenuDisplayModels(last, names, input.Cmommand == InputCommandType.RightMenuADD);
        }

        Tell(FunctionID.Layer, SceneMessageCMD.RefreshLayerMenuUiState, null);
    }

    public void AddRightMenuDisplayModels(SelectionInformation lastSelection, List<string> modelList, bool isVisible)
    {
        var selection = new SelectionInformation(lastSelection);
        NameList.Remove(modelList, selection.SelectionModelNameList);
        if (selection.State == SelectManagerState.AlwaysTransparentOthers)
        {
            _modelView.SetModelsTrans(modelList, isVisible);
        }

        _modelView.SetModelsVisible(modelList, isVisible && selection.State != SelectManagerState.AlwaysHideOthers);
        if (isVisible)
        {
            selection.AddOthersModels([.. modelList]);
        }
        else
        {
            selection.RemoveOthersModels(modelList);
        }

        _modelView.SetToLastSelectInformation(new KeltoSelectInformation(
            isVisible ? KeltoSelectType.RightMenuAdd : KeltoSelectType.RightMenuMins, selection));
    }

    private void UndoLookIf(bool isOn, SelectionInformation selection)
    {
        if (isOn)
        {
            CancelTransparentOrHide(selection);
        }
    }

    private void Apply(SelectionInformation selection, KeltoSelectType command)
    {
        switch (command)
        {
            case KeltoSelectType.Hide or KeltoSelectType.CancelHide:
                Hide(selection, command == KeltoSelectType.Hide);
                break;
            case KeltoSelectType.HideOthers or KeltoSelectType.CancelHideOthers:
                HideOther(selection, command == KeltoSelectType.HideOthers);
                break;
            case KeltoSelectType.Transparent or KeltoSelectType.CancelTransparent:
                Trans(selection, command == KeltoSelectType.Transparent);
                break;
            case KeltoSelectType.TransparentOthers or KeltoSelectType.CancelTransparentOthers:
                TransOther(selection, command == KeltoSelectType.TransparentOthers);
                break;
        }
    }
}
