/*
 * Tells the panels, menus, rotation and figure what is selected, by messages sent through the
 * view. A single pick, fresh or replayed, goes through TellSinglePick and a replayed command
 * through TellReplay; both branch on ModelInfoDisplayMode to choose the message and the form of
 * its payload. Everything ends in Tell, which names the view as sender. The looks of parts are
 * left alone here, so callers change those themselves.
 */
namespace Kelto.Module;

/// <summary>Who hears of a selection.</summary>
public sealed partial class ModelSelectManager
{
    /// <summary>
    /// The choice rests on the multi-select flag alone; ModelInfoDisplayMode is not consulted.
    /// </summary>
    public void BroadcastSelectionInformation(SelectionInformation selection)
    {
        TellAll(
            selection.MultiSelectFlag
                ? SceneMessageCMD.MultiSelectModelRMUpdate
                : SceneMessageCMD.SingleSelectModelRMUpdate,
            selection);
        TellFigure(selection);
    }

    private void TellSinglePick(SelectionInformation selection, InputSelectEvent input, bool recordFlag)
    {
        List<string> names = selection.SelectionModelNameList;
        if (names.Count == 0)
        {
            TellEmptyPick();
        }
        else
        {
            TellPanels(selection, input, recordFlag);
            TellMenus(names, input, recordFlag);
        }

        // Runs for an empty pick too, which hands the figure an empty list.
        if (ModelInfoDisplayMode == ModelInformationWorkingMode.StandardMode)
        {
            TellFigure(names);
        }
    }

    private void TellEmptyPick()
    {
        switch (ModelInfoDisplayMode)
        {
            case ModelInformationWorkingMode.SimpleMode:
                TellAll(SceneMessageCMD.SimpleSelectModelRMUpdate, null);
                break;
            case ModelInformationWorkingMode.StandardMode:
                Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, null);
                TellAll(SceneMessageCMD.SingleSelectModelRMUpdate, null);
                Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, "");
                break;
        }
    }

    private void TellPanels(SelectionInformation selection, InputSelectEvent input, bool recordFlag)
    {
        List<string> names = selection.SelectionModelNameList;
        // The first name exists because names was filled from this input. It is the centre for a
        // group as well: A, B and C turn about A.
        Model? centre = _modelView.GetModelByName(input.ModelNameList[0]);
        switch (ModelInfoDisplayMode)
        {
            case ModelInformationWorkingMode.StandardMode:
                Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, centre);
                TellAll(SceneMessageCMD.SingleSelectModelRMUpdate, selection);
                TellPath(names, input);
                // Details go out for a recorded tap on one part; a replay passes false, and a
                // group or menu pick is left out.
                if (names.Count == 1 && input.Type == InputSelectType.ClickOrTouch && recordFlag)
                {
                    _modelView.SendModelInfo(names[0]);
                }

                break;
            case ModelInformationWorkingMode.SimpleMode:
                // The payload changes type: a plain name for one part, the whole selection for
                // several, so receivers must accept both.
                TellAll(SceneMessageCMD.SimpleSelectModelRMUpdate, names.Count == 1 ? names[0] : selection);
                break;
            case ModelInformationWorkingMode.MediumMode:
                TellPath(names, input);
                if (input.Type != InputSelectType.ParentMenu || names.Count == 1)
                {
                    TellAll(SceneMessageCMD.MediumSelectModelRMUpdate, names[0]); // a group has been named by its menu
                }

                break;
            case ModelInformationWorkingMode.ACUMode:
                Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, centre);
                TellAll(SceneMessageCMD.AcuSelectModelRMUpdate, selection);
                break;
        }
    }

    /// <summary>Also what the search or the tree selects gets its path, or none: that of the part before would be wrong.</summary>
    private void TellPath(List<string> names, InputSelectEvent input)
    {
        if (input.Type != InputSelectType.ParentMenu)
        {
            // A alone is sent as the path, while A and B together send an empty text, since
            // several parts have no single path.
            Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, names is [var only] ? only : "");
        }
    }

    private void TellMenus(List<string> names, InputSelectEvent input, bool recordFlag)
    {
        if (input.Type == InputSelectType.SearchMenu)
        {
            // The receiver gets a copy of the names, so later changes to the selection's list do
            // not reach it.
            Tell(FunctionID.Rotation, SceneMessageCMD.MoveModelsToCenter, names.ToList());
        }

        // The menu that made the selection finds its place again when the step is replayed.
        if (!recordFlag && input.Type is (InputSelectType.ParentMenu or InputSelectType.LayerMenu))
        {
            Tell(
                input.Type == InputSelectType.ParentMenu ? FunctionID.TopParentMenu : FunctionID.Layer,
                SceneMessageCMD.RecoveryParentModelsMenu,
                new ModelsSelectBackEvent(input.ParentName, input.CurrentModelName, input.ModelNameList));
        }
    }

    /// <summary>
    /// Called for a command run without recording; SimpleMode matches no case and sends nothing.
    /// </summary>
    private void TellReplay(SelectionInformation selection)
    {
        switch (ModelInfoDisplayMode)
        {
            case ModelInformationWorkingMode.StandardMode:
                TellAll(
                    selection.MultiSelectFlag
                        ? SceneMessageCMD.MultiSelectModelRMUpdate
                        : SceneMessageCMD.SingleSelectModelRMUpdate,
                    selection);
                break;
            case ModelInformationWorkingMode.MediumMode:
                // An empty selection sends null here rather than failing.
                TellAll(SceneMessageCMD.MediumSelectModelRMUpdate, selection.SelectionModelNameList.FirstOrDefault());
                break;
            case ModelInformationWorkingMode.ACUMode when !selection.MultiSelectFlag:
                TellAll(SceneMessageCMD.AcuSelectModelRMUpdate, selection);
                break;
        }

        if (ModelInfoDisplayMode is ModelInformationWorkingMode.StandardMode or ModelInformationWorkingMode.MediumMode)
        {
            TellPathAgain(selection);
        }
    }

    /// <summary>The path may still be that of the part whose selection was undone.</summary>
    private void TellPathAgain(SelectionInformation selection)
    {
        List<string> names = selection.SelectionModelNameList;
        // A group picked in a menu is replayed by its name: group G with A and B sends G, A and
        // both names. In multi-select mode, or without a group name, several parts send an empty
        // text, and a lone part outside that mode sends its own name.
        if (names.Count > 1 && !selection.MultiSelectFlag && selection.GroupName.Length > 0)
        {
            Tell(
                FunctionID.TopParentMenu, SceneMessageCMD.RecoveryParentModelsMenu,
                new ModelsSelectBackEvent(selection.GroupName, names[0], names));
        }
        else
        {
            Tell(
                FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate,
                names is [var only] && !selection.MultiSelectFlag ? only : "");
        }
    }

    /// <summary>
    /// The payload is typed as object because callers pass either a list of names or a whole
    /// selection.
    /// </summary>
    private void TellFigure(object selected) =>
        Tell(FunctionID.OutOfModelView, SceneMessageCMD.RefreshXiaoRenSelectState, selected);

    private void TellAll(SceneMessageCMD command, object? para) => Tell(FunctionID.All_Exclude_Myself, command, para);

    private void Tell(FunctionID target, SceneMessageCMD command, object? para) =>
        _modelView.SendMessageInModelView(_modelView.Id, target, command, para);
}
