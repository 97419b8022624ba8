/*
 * Maps kinds of selection step to the delegates that do a step again, take it back, or clear what
 * the selection before it left. A caller gets a row from Of and runs its delegates with the view
 * and the step's record; they unpack the record's data and pass it to the view's SelectManager,
 * which does the work. The table is filled once and only read afterwards, so all views share it
 * and what changes lives in the view passed in.
 */
namespace Kelto.Module;

/// <summary>
/// The table of all steps of selection. A view that knows further kinds, or does one its own way, adds rows to
/// <see cref="AnatomyModelView.OwnSteps"/>.
/// </summary>
public static class SelectionSteps
{
    /// <summary>
    /// Static fields initialise in textual order, so a row may come from a method or property, as
    /// with Command and ChangeOfShownParts, but not from a static field declared further down,
    /// which would still be null here. A kind added here also stops being special for IsSpecial.
    /// </summary>
    private static readonly Dictionary<KeltoSelectType, SelectionStep> rows = new()
    {
        [KeltoSelectType.None] = new SelectionStep
        {
            Select = (view, _) => ClickBlank(view),
            UnSelect = (view, _, _) =>
                view.SelectManager.UnSelect_BlankClickProcess(view.SelectManager.GetCurrentSelectionInformation()),
            ClearBefore = LetGo,
        },
        [KeltoSelectType.SSModels] = SelectionStep.With<ModelsSelectEvent>(
            (view, step) => view.SelectManager.SingleSelectModelOpera(step.LastSelection, step.SelectEvent, false),
            (view, step, _) => view.SelectManager.UnSelect_SingleSelectModelOpera(step.CurrentSelection, step.SelectEvent))
            with { ClearBefore = LetGo },
        [KeltoSelectType.MSModels] = SelectionStep.With<ModelsSelectEvent>(
            (view, step) => view.SelectManager.MultiSelectModelOpera(step.LastSelection, step.SelectEvent, false),
            (view, step, _) => view.SelectManager.UnSelect_MultiSelectModelOpera(step.CurrentSelection, step.SelectEvent))
            with { ClearBefore = TakeAllLooksOff },
        [KeltoSelectType.EnterMultimode] = new SelectionStep
        {
            Select = (view, request) =>
                view.SelectManager.EnterMultiSelectModel(request.ObjectData as SelectionInformation, false),
            UnSelect = (view, request, force) => view.SelectManager.UnSelect_EnterMultiSelectModel(request, force),
            IsChangeOfMode = true,
        },
        [KeltoSelectType.ExitMultiMode] = new SelectionStep
        {
            Select = (view, request) =>
            {
                // Leaving carries a ModelMenuOperatorEvent, while entering carries a bare
                // SelectionInformation. Other data makes this a no-op.
                if (request.ObjectData is ModelMenuOperatorEvent step)
                {
                    view.SelectManager.ExitMultiSelectModel(step.LastSelection, false);
                }
            },
            UnSelect = (view, request, force) => view.SelectManager.UnSelect_ExitMultiSelectModel(request, force),
            ClearBefore = LetSeveralGo,
            IsChangeOfMode = true,
        },
        [KeltoSelectType.RightMenuAdd] = ChangeOfShownParts,
        [KeltoSelectType.RightMenuMins] = ChangeOfShownParts,
        [KeltoSelectType.Hide] = Command(KeltoSelectType.Hide),
        [KeltoSelectType.CancelHide] = Command(KeltoSelectType.CancelHide),
        [KeltoSelectType.HideOthers] = Command(KeltoSelectType.HideOthers),
        [KeltoSelectType.CancelHideOthers] = Command(KeltoSelectType.CancelHideOthers),
        [KeltoSelectType.Transparent] = Command(KeltoSelectType.Transparent),
        [KeltoSelectType.CancelTransparent] = Command(KeltoSelectType.CancelTransparent),
        [KeltoSelectType.TransparentOthers] = Command(KeltoSelectType.TransparentOthers),
        [KeltoSelectType.CancelTransparentOthers] = Command(KeltoSelectType.CancelTransparentOthers),
    };

    /// <summary>
    /// Its delegates do nothing, so callers of Of can run them without a null check.
    /// </summary>
    private static readonly SelectionStep nothing = new();

    /// <summary>
    /// Sets no UnSelect, so taking such a step back through this row does nothing.
    /// </summary>
    private static SelectionStep ChangeOfShownParts => new()
    {
        Select = (view, request) =>
        {
            // Null, data of another class and an empty name list all fail this pattern: three
            // names are broadcast, none counts as a click on blank space.
            if (request.ObjectData is SelectionInformation { SelectionModelNameList.Count: > 0 } selection)
            {
                view.SelectManager.BroadcastSelectionInformation(selection);
            }
            else
            {
                ClickBlank(view);
            }
        },
    };

    /// <summary>The row that all views share; an empty one for the kinds of special views.</summary>
    public static SelectionStep Of(KeltoSelectType type) => rows.GetValueOrDefault(type, nothing);

    /// <summary>Steps of special views select no parts: lines, points and marks.</summary>
    public static bool IsSpecial(KeltoSelectType type) => !rows.ContainsKey(type);

    /// <summary>
    /// Both delegates capture the type, since the step's data is not asked for it. Doing again
    /// starts from the selection before the command, taking back from the one after it.
    /// </summary>
    private static SelectionStep Command(KeltoSelectType type) => SelectionStep.With<ModelMenuOperatorEvent>(
        (view, step) => view.SelectManager.BottomCommandProcess(step.LastSelection, type, false),
        (view, step, _) =>
        {
            view.SelectManager.UnSelect_BottomCommandProcess(step.CurrentSelection, type);
            view.UpdateDisplayModelsListInformation();
        });

    /// <summary>
    /// Works on the selection at the time of the call, not on one kept in the step.
    /// </summary>
    private static void ClickBlank(AnatomyModelView view) =>
        view.SelectManager.BlankClickProcess(view.SelectManager.GetCurrentSelectionInformation(), false);

    private static void LetGo(AnatomyModelView view, SelectionInformation before)
    {
        view.SetModelsSelected(before.SelectionModelNameList, false);
        view.SelectManager.CancelTransparentOther(before);
    }

    /// <summary>
    /// With one part selected it stays selected and keeps its look; with two or more, all are let
    /// go.
    /// </summary>
    private static void LetSeveralGo(AnatomyModelView view, SelectionInformation before)
    {
        if (before.SelectionModelNameList.Count > 1)
        {
            LetGo(view, before);
        }
    }

    private static void TakeAllLooksOff(AnatomyModelView view, SelectionInformation before)
    {
        view.SelectManager.CancelTransparentOrHide(before);
        view.SetModelsSelected(before.SelectionModelNameList, false);
    }
}
