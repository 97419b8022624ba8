namespace Kelto.Module;

/// <summary>Steps of selection, replayed and taken back.</summary>
public partial class AnatomyModelView
{
    /// <summary>Does a step again without recording it.</summary>
    public virtual void Select(KeltoSelectInformation request)
    {
        switch (request.SelectType)
        {
            case KeltoSelectType.None:
                SelectManager.BlankClickProcess(SelectManager.GetCurrentSelectionInformation(), false);
                break;
            case KeltoSelectType.SSModels when request.ObjectData is ModelsSelectEvent step:
                SelectManager.SingleSelectModelOpera(step.LastSelection, step.SelectEvent, false);
                break;
            case KeltoSelectType.MSModels when request.ObjectData is ModelsSelectEvent step:
                SelectManager.MultiSelectModelOpera(step.LastSelection, step.SelectEvent, false);
                break;
            case KeltoSelectType.EnterMultimode:
                SelectManager.EnterMultiSelectModel(request.ObjectData as SelectionInformation, false);
                break;
            case KeltoSelectType.RightMenuAdd or KeltoSelectType.RightMenuMins
                when request.ObjectData is SelectionInformation { SelectionModelNameList.Count: > 0 } selection:
                SelectManager.BroadcastSelectionInformation(selection);
                break;
            case KeltoSelectType.RightMenuAdd or KeltoSelectType.RightMenuMins:
                SelectManager.BlankClickProcess(SelectManager.GetCurrentSelectionInformation(), false);
                break;
            case KeltoSelectType.ExitMultiMode when request.ObjectData is ModelMenuOperatorEvent step:
                SelectManager.ExitMultiSelectModel(step.LastSelection, false);
                break;
            case KeltoSelectType command
                when ModelSelectManager.isModelCommandOperator(command) && request.ObjectData is ModelMenuOperatorEvent step:
                SelectManager.BottomCommandProcess(step.LastSelection, command, false);
                break;
        }
    }

    /// <summary>Takes a step back.</summary>
    public virtual void UnSelect(KeltoSelectInformation request, bool force)
    {
        switch (request.SelectType)
        {
            case KeltoSelectType.None:
                SelectManager.UnSelect_BlankClickProcess(SelectManager.GetCurrentSelectionInformation());
                break;
            case KeltoSelectType.SSModels when request.ObjectData is ModelsSelectEvent step:
                SelectManager.UnSelect_SingleSelectModelOpera(step.CurrentSelection, step.SelectEvent);
                break;
            case KeltoSelectType.MSModels when request.ObjectData is ModelsSelectEvent step:
                SelectManager.UnSelect_MultiSelectModelOpera(step.CurrentSelection, step.SelectEvent);
                break;
            case KeltoSelectType.EnterMultimode:
                SelectManager.UnSelect_EnterMultiSelectModel(request, force);
                break;
            case KeltoSelectType.ExitMultiMode:
                SelectManager.UnSelect_ExitMultiSelectModel(request, force);
                break;
            case KeltoSelectType command
                when ModelSelectManager.isModelCommandOperator(command) && request.ObjectData is ModelMenuOperatorEvent step:
                SelectManager.UnSelect_BottomCommandProcess(step.CurrentSelection, command);
                UpdateDisplayModelsListInformation();
                break;
        }
    }

    /// <summary>Takes the look of the selection before off, ahead of the next one.</summary>
    public virtual void BackPreSelect_NormalSelect(
        KeltoSelectInformation last, KeltoSelectType current, object? selectInformation)
    {
        if (current > KeltoSelectType.RightMenuMins || last.SelectType > KeltoSelectType.RightMenuMins)
        {
            UnSelect(last, false);
        }
        else
        {
            SelectManager.BackPreSelect_NormalSelect(last, current, selectInformation);
        }
    }

    public virtual void SetToLastSelectInformation(KeltoSelectInformation request)
    {
        LastSelection = request;
        Engine.Log.Info("Save Current Selelction:+++++++++++++++");
        SelectManager.GetCurrentSelectionInformation()?.DebugInfo();
    }

    /// <summary>Shows hidden parts that a menu selects, as a step of its own that undo takes back.</summary>
    public void TempAddModelsDisaply(List<string> names)
    {
        var shown = new InputSelectEvent(InputSelectType.BottomMenu, names, InputCommandType.RightMenuADD);
        SelectManager.RightMenuOperator(shown);
        SendMessageInModelView(
            Id, FunctionID.Record, SceneMessageCMD.RecordOneEvent, new EventRecord(Id, ShownPartsRecord, shown));
        UpdateDisplayModelsListInformation();
    }

    private void TempAddUndo(InputSelectEvent shown)
    {
        SelectManager.RightMenuOperator(
            new InputSelectEvent(shown.Type, shown.ModelNameList, InputCommandType.RightMenuMins));
        UpdateDisplayModelsListInformation();
    }

    private void TempAddRedo(InputSelectEvent shown)
    {
        SelectManager.RightMenuOperator(shown);
        UpdateDisplayModelsListInformation();
    }
}
