namespace Kelto.Module;

/// <summary>Steps of selection, replayed and taken back.</summary>
public partial class AnatomyModelView
{
    /// <summary>Steps that only this view knows, or does its own way. A subclass fills in its rows.</summary>
    protected Dictionary<KeltoSelectType, SelectionStep> OwnSteps { get; } = [];

    /// <summary>Does a step again without recording it.</summary>
    public virtual void Select(KeltoSelectInformation request) => Step(request).Select(this, request);

    /// <summary>Chooses what a search has found in this kind of view, as a tap on it does.</summary>
    public virtual void ChooseFound(string name)
    {
        if (GetModelByName(name) is { } part)
        {
            SetModelsVisible([name], true);
            SendMessageInModelView(Id, FunctionID.ModelClick, SceneMessageCMD.VrLaserPointerClick, part.Object);
        }
    }

    /// <summary>Takes a step back.</summary>
    public virtual void UnSelect(KeltoSelectInformation request, bool force) => Step(request).UnSelect(this, request, force);

    /// <summary>Takes the look of the selection before off, ahead of the next one.</summary>
    public virtual void BackPreSelect_NormalSelect(
        KeltoSelectInformation last, KeltoSelectType current, object? selectInformation)
    {
        if (SelectionSteps.IsSpecial(current) || SelectionSteps.IsSpecial(last.SelectType))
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
        CountLayers();
    }

    private SelectionStep Step(KeltoSelectInformation request) =>
        OwnSteps.GetValueOrDefault(request.SelectType) ?? SelectionSteps.Of(request.SelectType);

    private void TempAddUndo(InputSelectEvent shown)
    {
        SelectManager.RightMenuOperator(
            new InputSelectEvent(shown.Type, shown.ModelNameList, InputCommandType.RightMenuMins));
        UpdateDisplayModelsListInformation();
        CountLayers();
    }

    private void TempAddRedo(InputSelectEvent shown)
    {
        SelectManager.RightMenuOperator(shown);
        UpdateDisplayModelsListInformation();
        CountLayers();
    }
}
