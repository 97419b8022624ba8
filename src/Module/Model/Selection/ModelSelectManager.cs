/*
 * Runs the selection of one view, from a tap or menu pick to the record for undo.
 * ClickOrTouchModelsProcess reads the current selection out of the view's last step and passes the
 * input to the single or the multiple operation. The recorded picks share one order: note the
 * looks and clear the old ones, build a new selection, change the looks, record, tell the panels,
 * and store the step as the view's last. Recording has to come before storing, because it takes
 * the view's last step as the one before. With recordFlag false an operation writes no record.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The selection of one view: picks, multiple picks, and what is done to the picked parts or to all others. The view
/// keeps the last step; this class changes looks, tells the panels, and records each step for undo.
/// </summary>
public sealed partial class ModelSelectManager
{
    public const string ModelsClickString = "ModelsClick";

    private static readonly HashSet<string> standardTypes =
    [
        "KEVR_MODELS", "Oral", "PT_MODELS", "TEXTBOOK_LCJP_MODELS", "TEXTBOOK_Oral", "DetailSystem", "TEXTBOOK_MODELS",
        "LCJP_MODELS", "MODELS", "PT_XTFS_MODELS",
    ];

    private static readonly HashSet<string> acupunctureTypes =
    [
        "ACU_LITE", "ACU_DONG", "ACU", "ACUCutAnatomy", "ACU_PLUS", "ANATOMY_TRAIN", "KAYA",
    ];

    private readonly AnatomyModelView _modelView;
    /// <summary>
    /// Set by BeginStep or BottomCommandProcess before looks change and read by RecordClickEvent; a
    /// new kind of step that skips this would be compared with the looks of an older one.
    /// </summary>
    private ViewLooks? looksBefore;

    public ModelSelectManager(AnatomyModelView mv)
    {
        _modelView = mv;
        SetModelInformationWorkingMode();
    }

    /// <summary>Which panels hear of a selection.</summary>
    public ModelInformationWorkingMode ModelInfoDisplayMode { get; set; }

    /// <summary>A pick is being worked on.</summary>
    public bool ClickSelectNoProcess { get; private set; }

    public static bool isModelSelelctOperator(KeltoSelectType type) =>
        type is KeltoSelectType.SSModels or KeltoSelectType.MSModels;

    public static bool isModelCommandOperator(KeltoSelectType type) =>
        SelectionCommand.Of(type) is not null;

    public void Reset() => SetModelInformationWorkingMode();

    /// <summary>
    /// Matching is exact and case-sensitive. A type found in neither set, or null, gives
    /// SimpleMode; MediumMode comes from no scene type and has to be set.
    /// </summary>
    public void SetModelInformationWorkingMode() => ModelInfoDisplayMode = _modelView.Scene.SceneType switch
    {
        { } type when standardTypes.Contains(type) => ModelInformationWorkingMode.StandardMode,
        { } type when acupunctureTypes.Contains(type) => ModelInformationWorkingMode.ACUMode,
        _ => ModelInformationWorkingMode.SimpleMode,
    };

    public void SetModelInformationWorkingMode(ModelInformationWorkingMode mode) => ModelInfoDisplayMode = mode;

    public bool GetClickSelectNoProcess() => ClickSelectNoProcess;

    /// <summary>What is selected now; none, with an error line, when the last step lacks it.</summary>
    public SelectionInformation? GetCurrentSelectionInformation()
    {
        KeltoSelectInformation last = _modelView.LastSelection;
        // For these steps the stored data is not read: the caller gets a new, empty selection that
        // isn't tied to the view.
        if (last.SelectType == KeltoSelectType.None || SelectionSteps.IsSpecial(last.SelectType))
        {
            return new SelectionInformation();
        }

        // The step's data has three forms: picks store ModelsSelectEvent, commands and leaving
        // multi-select store ModelMenuOperatorEvent, and entering that mode or the layer menu
        // stores the selection itself.
        SelectionInformation? current = last.ObjectData switch
        {
            ModelsSelectEvent step => step.CurrentSelection,
            ModelMenuOperatorEvent step => step.CurrentSelection,
            SelectionInformation selection => selection,
            _ => null,
        };
        if (current is null)
        {
            Log.Error("get Current Selection is Null-----------------");
        }

        return current;
    }

    public string GetCurrentModelSelectState(SelectionInformation selection) => selection.GetCurrentModelSelectState();

    /// <summary>The way in for taps, searches and menus.</summary>
    public void ClickOrTouchModelsProcess(InputSelectEvent input)
    {
        if (GetCurrentSelectionInformation() is not { } last)
        {
            return;
        }

        ClickSelectNoProcess = true;
        // In multi-select mode an input toggles. Otherwise a step is made when something changes:
        // 0 names with 0 selected does nothing, 0 names with 1 selected clears it, and the same
        // pick again is ignored.
        if (last.MultiSelectFlag)
        {
            MultiSelectModelOpera(last, input, true);
        }
        else if (input.ModelNameList.Count + last.SelectionModelNameList.Count > 0 && !last.isEqual(input))
        {
            SingleSelectModelOpera(last, input, true);
        }

        ClickSelectNoProcess = false;
    }

    public void SingleSelectModelOpera(SelectionInformation lastSelection, InputSelectEvent input, bool recordFlag)
    {
        if (recordFlag)
        {
            BeginStep(KeltoSelectType.SSModels, lastSelection);
        }

        // Starts empty, so the new pick replaces the old one; the group name is kept for restoring
        // the parent menu on replay.
        var selection = new SelectionInformation { GroupName = input.ParentName ?? "" };
        if (input.ModelNameList.Count > 0)
        {
            AddSelection(selection, input);
            _modelView.SetModelsSelected(selection.SelectionModelNameList, true);
        }

        var current = new KeltoSelectInformation(
            KeltoSelectType.SSModels, new ModelsSelectEvent(lastSelection, selection, input));
        if (recordFlag)
        {
            RecordClickEvent(current);
        }

        // A lone part that is already transparent gets the matching state, set before the panels
        // are told so that they see it.
        if (selection.SelectionModelNameList is [string only] && _modelView.GetModelIsTransprent(only))
        {
            selection.SetState(SelectManagerState.AlwaysTransparent);
        }

        TellSinglePick(selection, input, recordFlag);
        _modelView.SetToLastSelectInformation(current);
    }

    public void MultiSelectModelOpera(SelectionInformation lastSelection, InputSelectEvent input, bool recordFlag)
    {
        if (input.ModelNameList.Count == 0)
        {
            return;
        }

        if (recordFlag)
        {
            BeginStep(KeltoSelectType.MSModels, lastSelection);
        }

        var selection = new SelectionInformation(lastSelection);
        // With A and B selected, B is removed and leaves A, while C is added and gives A, B and C.
        // The work is done on a copy, since the step also stores lastSelection as the state
        // before.
        if (selection.isContain(input))
        {
            RemoveSelection(selection, input);
        }
        else
        {
            AddSelection(selection, input);
        }

        // The command in force is applied again because the change of lists moved parts between
        // the selected and the others.
        UpdateSelectionModels(selection);
        var current = new KeltoSelectInformation(
            KeltoSelectType.MSModels, new ModelsSelectEvent(lastSelection, selection, input));
        if (recordFlag)
        {
            RecordClickEvent(current);
        }

        // For BottomMenu the caller LetGoOf tells the panels itself, once the new step is stored.
        if (input.Type != InputSelectType.BottomMenu)
        {
            TellAll(SceneMessageCMD.MultiSelectModelRMUpdate, selection);
        }

        TellFigure(selection.SelectionModelNameList);
        _modelView.SetToLastSelectInformation(current);
    }

    /// <summary>A tap on nothing ends a single selection.</summary>
    public void BlankClickProcess(SelectionInformation? lastSelection, bool recordFlag)
    {
        if (lastSelection is null or { MultiSelectFlag: true } or { SelectionModelNameList.Count: 0 })
        {
            return;
        }

        // Runs without recording too, since LetGoOf relies on it to take the highlight off.
        BeginStep(KeltoSelectType.None, lastSelection);
        var current = new KeltoSelectInformation(KeltoSelectType.None, null);
        if (recordFlag)
        {
            RecordClickEvent(current);
        }

        Tell(FunctionID.Rotation, SceneMessageCMD.ChangeRotationCenter, null);
        TellAll(SceneMessageCMD.SingleSelectModelRMUpdate, null);
        Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, "");
        TellFigure(new List<string>());
        _modelView.SetToLastSelectInformation(current);
    }

    public void EnterMultuMode() => EnterMultiSelectModel(GetCurrentSelectionInformation(), true);

    /// <summary>
    /// ExitMultiSelectModel reads its argument's names, so a missing selection is replaced with an
    /// empty one.
    /// </summary>
    public void ExitMultuMode() => ExitMultiSelectModel(GetCurrentSelectionInformation() ?? new SelectionInformation(), true);

    public void EnterMultiSelectModel(SelectionInformation? lastSelection, bool recordFlag)
    {
        SelectionInformation selection = lastSelection is null ? new() : new(lastSelection);
        selection.SetMultiMode(true);
        if (recordFlag)
        {
            BeginStep(KeltoSelectType.EnterMultimode, lastSelection);
        }
        else
        {
            // Without a record the looks are not taken to be in place, so highlight and command
            // are applied here.
            UpdateSelectionModels(selection);
        }

        var current = new KeltoSelectInformation(KeltoSelectType.EnterMultimode, selection);
        if (recordFlag)
        {
            RecordClickEvent(current);
        }

        TellAll(SceneMessageCMD.MultiSelectModelRMUpdate, selection);
        Tell(FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate, "");
        _modelView.SetToLastSelectInformation(current);
    }

    /// <summary>A single part stays selected; several don't.</summary>
    public void ExitMultiSelectModel(SelectionInformation lastSelection, bool recordFlag)
    {
        BeginStep(KeltoSelectType.ExitMultiMode, lastSelection);
        // With A alone selected the copy keeps A. With A and B, or none, a new empty selection
        // takes over, the panel gets null and the path an empty text.
        bool hasOne = lastSelection.SelectionModelNameList.Count == 1;
        SelectionInformation selection = hasOne ? new(lastSelection) : new();
        selection.SetMultiMode(false);
        var current = new KeltoSelectInformation(
            KeltoSelectType.ExitMultiMode, new ModelMenuOperatorEvent(lastSelection, selection));
        if (recordFlag)
        {
            RecordClickEvent(current);
        }

        TellAll(SceneMessageCMD.SingleSelectModelRMUpdate, hasOne ? selection : null);
        Tell(
            FunctionID.TopParentMenu, SceneMessageCMD.TopParentMenuUpdate,
            hasOne ? selection.SelectionModelNameList[0] : "");
        TellFigure(selection.SelectionModelNameList);
        _modelView.SetToLastSelectInformation(current);
    }

    /// <summary>
    /// Records a step put together by the caller, without Changes, so its undo restores no looks
    /// from the record.
    /// </summary>
    public void RecordClickEvent(
        KeltoSelectInformation last, KeltoSelectInformation current, RecordMenuStateData? menuState) =>
        Record(new KeltoSelectClickBackEvent(last, current, menuState));

    /// <summary>Notes how the parts look and takes the look of the last selection off.</summary>
    private void BeginStep(KeltoSelectType type, SelectionInformation? lastSelection)
    {
        looksBefore = new ViewLooks(_modelView);
        _modelView.BackPreSelect_NormalSelect(_modelView.LastSelection, type, lastSelection);
    }

    private void RecordClickEvent(KeltoSelectInformation current)
    {
        // A tool may let go of the selection later without a step; with this one it is lit again.
        HashSet<Model> chosen = [.. GetCurrentSelectionInformation()?.SelectionModelNameList.Select(_modelView.GetModelByName).OfType<Model>() ?? []];
        // Changes compares the noted looks with the view as it is now, so the caller must have
        // finished changing it.
        Record(new KeltoSelectClickBackEvent(_modelView.LastSelection, current, _modelView.Scene.SaveMenuStates(FunctionID.ModelMessage))
        {
            Changes = looksBefore?.Changes(chosen),
        });
    }

    /// <summary>
    /// The step is handed on as a message; this class keeps no list of steps.
    /// </summary>
    private void Record(KeltoSelectClickBackEvent step) =>
        TellAll(SceneMessageCMD.RecordOneEvent, new EventRecord(_modelView.Id, ModelsClickString, step));
}
