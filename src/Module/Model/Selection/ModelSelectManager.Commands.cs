/*
 * Hides, fades or restores the selected parts or the others, and keeps the name lists that say
 * which parts are which. Menu commands come in through BottomCommandProcess, which works on a copy
 * of the selection and uses Switch, where a look and the noted state change together. The layer
 * menu comes in through RightMenuOperator, which first lets go of parts about to vanish and then
 * edits the list of others. AddSelection and RemoveSelection serve the picks: they change the
 * selected names and then find the others anew.
 */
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
        // Taken before Switch alters the view, because RecordClickEvent compares it with the
        // result to list the changed parts.
        looksBefore = new ViewLooks(_modelView);
        // A copy takes the new state, so curSelection can be stored beside it as what was there
        // before.
        var selection = new SelectionInformation(curSelection);
        if (SelectionCommand.Of(cmd) is { } command)
        {
            // The same command object serves both directions: Hide equals its On value and
            // switches on, CancelHide does not and switches off.
            Switch(command, selection, cmd == command.On);
            if (cmd == command.On && command != SelectionCommand.Hide)
            {
                _modelView.SetModelsSelected(selection.SelectionModelNameList, true);
            }
        }

        var current = new KeltoSelectInformation(cmd, new ModelMenuOperatorEvent(curSelection, selection));
        if (recordFlag)
        {
            // Recording reads the view's last step as the one before, so it must precede
            // SetToLastSelectInformation below.
            RecordClickEvent(current);
        }
        else
        {
            TellReplay(selection);
        }

        _modelView.SetToLastSelectInformation(current);
    }

    public void Hide(SelectionInformation selection, bool isOn) => Switch(SelectionCommand.Hide, selection, isOn);

    public void HideOther(SelectionInformation selection, bool isOn) =>
        Switch(SelectionCommand.HideOthers, selection, isOn);

    public void Trans(SelectionInformation selection, bool isOn) => Switch(SelectionCommand.Fade, selection, isOn);

    public void TransOther(SelectionInformation selection, bool isOn) =>
        Switch(SelectionCommand.FadeOthers, selection, isOn);

    /// <summary>Takes off the look of the command in force, which stays noted.</summary>
    public void CancelTransparentOrHide(SelectionInformation selection) =>
        SelectionCommand.InForce(selection)?.GiveWay(_modelView, selection);

    public void CancelTransparentOther(SelectionInformation selection)
    {
        if (SelectionCommand.InForce(selection) == SelectionCommand.FadeOthers)
        {
            CancelTransparentOrHide(selection);
        }
    }

    /// <summary>Highlights the selection and applies the command in force again.</summary>
    public void UpdateSelectionModels(SelectionInformation selection)
    {
        _modelView.SetModelsSelected(selection.SelectionModelNameList, true);
        if (SelectionCommand.InForce(selection) is { } command)
        {
            Switch(command, selection, true);
        }
    }

    public void UpdateModelsState(SelectionInformation selection)
    {
        if (SelectionCommand.InForce(selection) is { IsOnOthers: true } command)
        {
            command.Show(_modelView, selection, true);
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
                // The solo names must be in place before the others are found, since those leave
                // out both lists.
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
                // Worked out afresh from the names that remain, so what only the removed parts
                // brought in drops out.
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
            // With A, B, C and D active, A selected and B solo, the others are C and D; an
            // inactive part is left out.
            if (part.isActive && !chosen.Contains(name))
            {
                others.Add(name);
            }
        }

        selection.OtherModelNameList = others;
    }

    /// <summary>The menu of layers shows or hides parts. A selected one goes with its layer, and is let go before.</summary>
    public void RightMenuOperator(InputSelectEvent input)
    {
        if (input.Cmommand == InputCommandType.RightMenuMins)
        {
            LetGoOf(input.ModelNameList);
        }

        // Read after LetGoOf, which may have replaced the last step with one that lacks these
        // parts.
        if (GetCurrentSelectionInformation() is not { } last)
        {
            return;
        }

        // AddRightMenuDisplayModels strikes selected names from the list it is given, so this copy
        // spares the event's own list.
        List<string> names = [.. input.ModelNameList];
        last.RemoveSelelctionModels(names);
        if (input.Cmommand is InputCommandType.RightMenuADD or InputCommandType.RightMenuMins)
        {
            AddRightMenuDisplayModels(last, names, input.Cmommand == InputCommandType.RightMenuADD);
        }

        Tell(FunctionID.Layer, SceneMessageCMD.RefreshLayerMenuUiState, null);
    }

    private void LetGoOf(List<string> names)
    {
        SelectionInformation? last = GetCurrentSelectionInformation();
        List<string> gone = [.. last?.SelectionModelNameList.Intersect(names) ?? []];
        if (gone.Count == 0)
        {
            return;
        }

        // A non-empty overlap means last was not null. A multiple selection loses just these
        // parts, while a single selection is ended as a whole; neither is recorded as a step.
        if (last!.MultiSelectFlag)
        {
            MultiSelectModelOpera(last, new InputSelectEvent(InputSelectType.BottomMenu, gone, InputCommandType.None), false);
            // MultiSelectModelOpera does not tell the panels for BottomMenu, so they are told
            // here, from the step it has just stored.
            TellAll(SceneMessageCMD.MultiSelectModelRMUpdate, GetCurrentSelectionInformation());
        }
        else
        {
            BlankClickProcess(last, false);
        }
    }

    public void AddRightMenuDisplayModels(SelectionInformation lastSelection, List<string> modelList, bool isVisible)
    {
        var selection = new SelectionInformation(lastSelection);
        NameList.Remove(modelList, selection.SelectionModelNameList);
        if (selection.State == SelectManagerState.AlwaysTransparentOthers)
        {
            _modelView.SetModelsTrans(modelList, isVisible);
        }

        // While the others are hidden, a part that the menu adds stays hidden but still joins the
        // list of others below.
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

    private void Switch(SelectionCommand command, SelectionInformation selection, bool isOn)
    {
        if (isOn)
        {
            // The command in force gives way first, so two looks do not pile up: fading the others
            // after hiding them first takes the hiding off.
            CancelTransparentOrHide(selection);
        }

        command.Show(_modelView, selection, isOn);
        selection.SetState(isOn ? command.State : SelectManagerState.AlwaysSelelct);
    }
}
