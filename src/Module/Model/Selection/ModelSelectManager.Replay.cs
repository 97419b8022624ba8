/*
 * Undoes and redoes recorded steps and holds the counterparts that take single operations back.
 * Undo and Redo build the wanted looks from the step's record, let the view's UnSelect and Select
 * run, and put the looks back on top. CloseStep then refreshes the counts where needed and stores
 * the step now in force. The UnSelect_ methods copy a selection before changing its state, so the
 * record can be replayed again. The last methods edit text lists of part states.
 */
namespace Kelto.Module;

/// <summary>Taking looks and steps back.</summary>
public sealed partial class ModelSelectManager
{
    /// <summary>Other steps may have changed what this one relied on, so the looks come from its record.</summary>
    public void Undo(KeltoSelectClickBackEvent step)
    {
        ViewLooks? looks = LooksAfter(step, change => change.Before);
        if (IsChangeOfMode(step))
        {
            _modelView.UnSelect(step.Target, true);
        }
        else
        {
            _modelView.UnSelect(step.Target, false);
            looks?.Restore(); // the panels are told of what is there now
            _modelView.Select(step.Last);
        }

        // Select may highlight or fade parts again, so the recorded looks are laid over its result
        // a second time.
        looks?.Restore();
        CloseStep(step, step.Last);
    }

    public void Redo(KeltoSelectClickBackEvent step)
    {
        ViewLooks? looks = LooksAfter(step, change => change.After);
        if (!IsChangeOfMode(step) && SelectionCommand.StartedBy(step.Last.SelectType) is null)
        {
            _modelView.UnSelect(step.Last, false);
        }

        _modelView.Select(step.Target);
        looks?.Restore();
        CloseStep(step, step.Target);
    }

    private static bool IsChangeOfMode(KeltoSelectClickBackEvent step) =>
        SelectionSteps.Of(step.Target.SelectType).IsChangeOfMode;

    private ViewLooks? LooksAfter(KeltoSelectClickBackEvent step, Func<PartChange, PartLook> choose)
    {
        // Steps recorded through the public RecordClickEvent carry no changes; the replay then
        // rests on Select and UnSelect alone.
        if (step.Changes is null)
        {
            return null;
        }

        // Starts from the view as it is now and replaces the entries of recorded parts, so parts
        // the step did not touch keep their present look.
        var looks = new ViewLooks(_modelView);
        foreach (PartChange change in step.Changes)
        {
            looks.Expect(change.Part, choose(change));
        }

        return looks;
    }

    private void CloseStep(KeltoSelectClickBackEvent step, KeltoSelectInformation now)
    {
        // The refresh is needed when visibility may differ: a part's recorded visibility changed,
        // or either step started a command that hides instead of fading.
        bool hasOthersShown = step.Changes?.Any(change => change.Before.Visible != change.After.Visible) ?? false;
        if (hasOthersShown || Hides(step.Last) || Hides(step.Target))
        {
            _modelView.UpdateDisplayModelsListInformation();
            _modelView.CountLayers();
        }

        // Must come before the check below, since GetCurrentSelectionInformation reads the step
        // stored here.
        _modelView.SetToLastSelectInformation(now);
        if (ModelInfoDisplayMode == ModelInformationWorkingMode.StandardMode && !isModelSelelctOperator(now.SelectType)
            && GetCurrentSelectionInformation() is { MultiSelectFlag: false, SelectionModelNameList: [var only] })
        {
            // A selection tells this itself; a command that is replayed leaves it out.
            Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, _modelView.GetModelByName(only));
            Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, only);
        }

        static bool Hides(KeltoSelectInformation request) =>
            SelectionCommand.StartedBy(request.SelectType) is { Fades: false };
    }

    /// <summary>Takes the look of the last selection off before the next step.</summary>
    public void BackPreSelect_NormalSelect(
        KeltoSelectInformation last, KeltoSelectType currentOperationType, object? selectInformation)
    {
        if (selectInformation is SelectionInformation before)
        {
            SelectionSteps.Of(currentOperationType).ClearBefore(_modelView, before);
        }
    }

    public void UnSelect_BlankClickProcess(SelectionInformation? selection)
    {
    }

    public void UnSelect_SingleSelectModelOpera(SelectionInformation selection, InputSelectEvent input) => Dim(selection);

    public void UnSelect_MultiSelectModelOpera(SelectionInformation selection, InputSelectEvent input)
    {
        // An empty input made MultiSelectModelOpera return without a change, so there is nothing
        // to take back.
        if (input.ModelNameList.Count > 0)
        {
            CancelTransparentOrHide(selection);
            Dim(selection);
        }
    }

    public void UnSelect_BottomCommandProcess(SelectionInformation selection, KeltoSelectType cmd)
    {
        kelto_log.kelto_write_log($"方法名为anatomyModelView里的Unselelct_BottomCommandProcess---BottomCommand----{cmd}");
        if (SelectionCommand.Of(cmd) is { } command)
        {
            // Runs the command the other way round: taking back Hide does not match Off and
            // switches hiding off, while taking back CancelHide switches it on. The copy keeps the
            // recorded state unchanged.
            Switch(command, new SelectionInformation(selection), cmd == command.Off);
        }
    }

    public void UnSelect_EnterMultiSelectModel(KeltoSelectInformation request, bool alsoSelect)
    {
        if (!alsoSelect || request.ObjectData is not SelectionInformation entered)
        {
            return;
        }

        var selection = new SelectionInformation(entered);
        selection.SetMultiMode(false);
        TellAll(SceneMessageCMD.SingleSelectModelRMUpdate, selection);
        if (selection.SelectionModelNameList is [string only])
        {
            Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, only);
        }
    }

    public void UnSelect_ExitMultiSelectModel(KeltoSelectInformation request, bool alsoSelect)
    {
        if (request.ObjectData is not ModelMenuOperatorEvent { LastSelection: { } before })
        {
            return;
        }

        bool hasOne = before.SelectionModelNameList.Count == 1;
        // Leaving the mode kept a lone part selected, so the highlight and the command in force
        // are put back for other counts.
        if (!hasOne)
        {
            UpdateSelectionModels(new SelectionInformation(before));
        }

        if (alsoSelect)
        {
            TellAll(SceneMessageCMD.MultiSelectModelRMUpdate, before);
            if (hasOne)
            {
                Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, "");
            }
        }
    }

    public string GetModelNameStateListFromSSModels(string data)
    {
        if (SplitStates(data) is not (var states, { Count: > 0 } names))
        {
            return "";
        }

        // If the states already hold A and B and both are named, the result is empty; if just A is
        // held, both come back highlighted and the former states are dropped.
        return names.TrueForAll(_modelView.GetModelListFromStateList(states).Contains) ? "" : Highlighted(names);
    }

    public string GetModelNameStateListFromMSModels(string data)
    {
        (string states, List<string> names) = SplitStates(data);
        if (names.Count == 0)
        {
            return states;
        }

        bool hasAll = names.TrueForAll(_modelView.GetModelListFromStateList(states).Contains);
        // Named parts are first taken out of the states, so a partly selected group is not listed
        // twice: states with A and names A, B give A and B highlighted, and naming both again
        // removes them.
        string rest = names.Aggregate(states, _modelView.RemoveModelNameStateList);
        return hasAll ? rest : $"{rest},{Highlighted(names)}";
    }

    /// <summary>A list of states, "#", and a list of names.</summary>
    private static (string States, List<string> Names) SplitStates(string data)
    {
        // Split returns at least one piece, so text without # is all states and no names.
        string[] parts = data.Split('#');
        return (parts[0], parts.Length < 2 ? [] : [.. parts[1].Split(',', StringSplitOptions.RemoveEmptyEntries)]);
    }

    private static string Highlighted(List<string> names) =>
        string.Join(',', names.Select(name => new ModelStateClass(name, PartState.Highlighted).FormStateString()));

    private void Dim(SelectionInformation selection) =>
        _modelView.SetModelsSelected(selection.SelectionModelNameList, false);
}
