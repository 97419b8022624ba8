/*
 * Turns commands sent to the view into calls on the view and its SelectManager. ReceiveMessage
 * handles those for the view as a whole, such as opening, the camera and undo, and passes the rest
 * to Select, which picks, shows and hides parts. Many cases test the type of para, and a command
 * with the wrong kind of value ends without effect. Changes to the selection or to the shown parts
 * are followed by UpdateDisplayModelsListInformation, so that the list of shown parts is renewed
 * after the manager has done its work.
 */
namespace Kelto.Module;

/// <summary>What menus, panels and gestures ask of the view.</summary>
public partial class AnatomyModelView
{
    /// <summary>
    /// Marks the undo records that belong to TempAddUndo and TempAddRedo; both compare the record's
    /// type with this exact text.
    /// </summary>
    private const string ShownPartsRecord = "TempRecord-DisplayModels";

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Close:
                Close();
                break;
            case SceneMessageCMD.Open:
                Open();
                break;
            case SceneMessageCMD.ResetCamera:
                ResetCamera();
                break;
            case SceneMessageCMD.CusorOverModel:
                // A value that is no string counts as an empty name.
                CursorOverProcess(para as string ?? "");
                break;
            case SceneMessageCMD.SplitModeList:
                // A value of another type, or none, clears the list.
                _curSceneSplitModelList = para as List<Model>;
                break;
            case SceneMessageCMD.IsOpenAR when para is bool isOpen:
                ChangeARCamera(isOpen);
                break;
            case SceneMessageCMD.UpdateModelDisplayInformation:
                CheckDisplayModelsZero();
                break;
            case SceneMessageCMD.UnDo when para is EventRecord record:
                Undo(record);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord record:
                Redo(record);
                break;
            default:
                // Commands whose value failed a test above also land here. Select has no case for
                // them, so they are dropped.
                Select(source, cmd, para);
                break;
        }
    }

    private void Select(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ModelClick:
                ClickModel(source, para as string);
                break;
            case SceneMessageCMD.CancelSelect:
                SelectManager.BlankClickProcess(SelectManager.GetCurrentSelectionInformation(), true);
                break;
            // Passed on to the record function only while the manager processes clicks; with
            // ClickSelectNoProcess set, the command is dropped.
            case SceneMessageCMD.CancelPreSelelct when !SelectManager.ClickSelectNoProcess:
                SendMessageInModelView(Id, FunctionID.Record, SceneMessageCMD.CancelPreSelelct, null);
                break;
            case SceneMessageCMD.SelectionModelOperator when para is KeltoSelectType command:
                SelectManager.BottomCommandProcess(SelectManager.GetCurrentSelectionInformation(), command, true);
                UpdateDisplayModelsListInformation();
                // Comes after the command, because the message carries the names of the parts that
                // are shown at this moment.
                CountLayers();
                break;
            case SceneMessageCMD.RemoveMultiSelect:
                // Goes the same way as a click, but as one name from the bottom menu with the
                // command None; a missing name becomes an empty one.
                SelectManager.ClickOrTouchModelsProcess(
                    new InputSelectEvent(InputSelectType.BottomMenu, [para as string ?? ""], InputCommandType.None));
                break;
            case SceneMessageCMD.DisplayModelsInView when para is List<string> names:
                ChangeShown(names, InputCommandType.RightMenuADD);
                break;
            case SceneMessageCMD.HideModelsInView when para is List<string> names:
                ChangeShown(names, InputCommandType.RightMenuMins);
                break;
            case SceneMessageCMD.SetMultiSelectionMode when para is bool isMulti:
                if (isMulti)
                {
                    SelectManager.EnterMultuMode();
                }
                else
                {
                    SelectManager.ExitMultuMode();
                }

                break;
            case SceneMessageCMD.ParentMenuSelect when para is ModelsSelectBackEvent selected:
                SelectFromMenu(source, selected);
                break;
        }
    }

    /// <summary>The menu of systems shows how many layers are there after parts were hidden or shown by other means.</summary>
    internal void CountLayers() => SendMessageInModelView(
        Id, FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, GetDisplayModelList());

    private void ClickModel(FunctionID source, string? name)
    {
        bool isSearch = source == FunctionID.SearchFunction;
        // An empty or missing name goes in without a type, while a real one is marked as coming
        // from the search or from a touch.
        SelectManager.ClickOrTouchModelsProcess(
            string.IsNullOrEmpty(name)
                ? new InputSelectEvent(name)
                : new InputSelectEvent(isSearch ? InputSelectType.SearchMenu : InputSelectType.ClickOrTouch, name));
        UpdateDisplayModelsListInformation();
        if (isSearch)
        {
            // Sent last, so the search hears that it is done only after the selection and the list
            // of shown parts have been brought up to date.
            SendMessageInModelView(Id, FunctionID.SearchFunction, SceneMessageCMD.SearchModelClickDone, null);
        }
    }

    private void ChangeShown(List<string> names, InputCommandType command)
    {
        // The prefix has to be added before the names are filtered, as the view's table is keyed
        // by whole names. If it holds "L_bone", a plain "bone" would be thrown out by
        // RemoveModelsNotInModelView.
        IEnumerable<string> wholeNames = IsAddPrefix ? names.Select(GetModelNameAddPrefix) : names;
        SelectManager.RightMenuOperator(
            new InputSelectEvent(InputSelectType.BottomMenu, RemoveModelsNotInModelView([.. wholeNames]), command));
        UpdateDisplayModelsListInformation();
    }

    private void SelectFromMenu(FunctionID source, ModelsSelectBackEvent selected)
    {
        // The source decides the type given to the manager; a sender other than these three gets
        // Null.
        InputSelectType type = source switch
        {
            FunctionID.SearchFunction => InputSelectType.SearchMenu,
            FunctionID.TopParentMenu => InputSelectType.ParentMenu,
            FunctionID.Layer => InputSelectType.LayerMenu,
            _ => InputSelectType.Null,
        };
        // Names that the view doesn't hold go first, so the search for hidden parts and the
        // selection work on the same list.
        List<string> names = RemoveModelsNotInModelView(selected.ModelNameList);
        if (FindHideModels(names) is { Count: > 0 } hidden)
        {
            // The hidden ones among the chosen parts are dealt with before the selection, which
            // then receives the full list, hidden parts included. When none is hidden, the step is
            // left out.
            TempAddModelsDisaply(hidden);
        }

        SelectManager.ClickOrTouchModelsProcess(
            new InputSelectEvent(type, selected.CurrentModelName, selected.ParentModelName, names));
        UpdateDisplayModelsListInformation();
    }

    private void Undo(EventRecord record)
    {
        // A record must match in both type and data to count as a change of shown parts; otherwise
        // its data decides. Records of other tools, such as a SplitBackEvent, match neither and
        // are left to the function that made them.
        if (record is { type: ShownPartsRecord, data: InputSelectEvent shown })
        {
            TempAddUndo(shown);
        }
        else if (record.data is KeltoSelectClickBackEvent step)
        {
            SelectManager.Undo(step);
        }
    }

    private void Redo(EventRecord record)
    {
        // The tests mirror those in Undo and must stay in step with them, or a step could be
        // undone by one route and redone by another.
        if (record is { type: ShownPartsRecord, data: InputSelectEvent shown })
        {
            TempAddRedo(shown);
        }
        else if (record.data is KeltoSelectClickBackEvent step)
        {
            SelectManager.Redo(step);
        }
    }
}
