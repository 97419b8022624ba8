/*
 * Switches the view between points on the skin and anatomy. Trains swap fixed groups of parts,
 * while other scenes save the anatomy's model states on leaving and restore them on return. Both
 * ways end in EnterAnatomy or EnterPoints, which tell the click handling and the menus. Entering
 * sets isEntering, and a timer turns it into AnatomyFlag; leaving cancels the timer and clears
 * both, so the switches test the two together.
 */
namespace Kelto.Module;

/// <summary>Points on the skin, or bones and muscles with the points in place.</summary>
public partial class AcuViewCore
{
    private const string Trains = "ANATOMY_TRAIN";
    private const float SwitchSeconds = 0.05f;
    private static readonly string[] flesh = ["JR", "connective_1", "connective_2", "connective_3", "connective_4"];

    /// <summary>Anatomy is on, though the flag follows a little later.</summary>
    private bool isEntering;

    /// <summary>Bones and muscles can be picked.</summary>
    public bool AnatomyFlag { get; internal set; }

    /// <summary>The parts that anatomy shows at present.</summary>
    public List<string> CurShowJpModelList { get; private set; } = [];

    /// <summary>
    /// The view's index keeps apart the timers of several views in the shared queue: index 2 gives
    /// "DelayforOthers2".
    /// </summary>
    private string SwitchTimer => "DelayforOthers" + View.IndexNo;

    public bool IsAnatoyMode() => AnatomyFlag;

    public void ChangeToAnatomyState()
    {
        if (SceneType == Trains)
        {
            TrainsToAnatomy();
        }
        else
        {
            AcuModeChangeToAnatomyState();
            // Runs even when the call before it returned early because anatomy was already on.
            LineManager.SwitchYinCangModels(true);
        }
    }

    public void ChangeToACUState()
    {
        if (SceneType == Trains)
        {
            TrainsToPoints();
            return;
        }

        LineManager.SetYinCangModelsState(false);
        AcuModeChangeToACUState();
        LineManager.SwitchYinCangModels(false);
        // The switch to points hides all models and shows the skin, so organs that are meant to be
        // visible have to be shown again.
        if (IsShowOrgan)
        {
            ShowOrgans();
        }
    }

    public void AcuModeChangeToAnatomyState()
    {
        // A second request within the 0.05 seconds before the flag is set is ignored as well.
        if (AnatomyFlag || isEntering)
        {
            return;
        }

        // States are there once anatomy has been left with AcuModeChangeToACUState; without them
        // it starts from bones and muscles alone.
        if (View.IsSavedModelSates())
        {
            View.RestoreModelStates();
            LightSelection(true);
        }
        else
        {
            AcuFirstInitModelState();
        }

        EnterAnatomy();
    }

    public void AcuModeChangeToACUState()
    {
        if (!AnatomyFlag && !isEntering)
        {
            return;
        }

        LeaveAnatomyAtOnce();
        // The highlight is taken off before saving and put back after restoring. Saving must come
        // before HideAllModels, or the next return to anatomy would restore an empty view.
        LightSelection(false);
        View.SaveModelStates();
        View.HideAllModels();
        View.SetModelsVisible(ACULineManager.skinList, true);
        EnterPoints();
    }

    /// <summary>Bones and muscles alone.</summary>
    public virtual void AcuFirstInitModelState()
    {
        CurShowJpModelList.Clear();
        View.HideAllModels();
        string[] names = [.. PartsOf("GG"), .. PartsOf("JR")];
        View.SetModelsVisible(names, true);
        CurShowJpModelList.AddRange(names);
    }

    internal void ForgetShown(List<string> names)
    {
        // Names unknown to the current model data are ignored.
        HashSet<string> gone = [.. names.Where(View.CurrentModelData.ContainsKey)];
        CurShowJpModelList.RemoveAll(gone.Contains);
    }

    /// <summary>
    /// Except drops names already listed and repeats: with "a" listed, "a", "b", "b" adds one "b",
    /// if the model data knows it. ToArray finishes reading the list before AddRange changes it.
    /// </summary>
    internal void NoteShown(List<string> names) =>
        CurShowJpModelList.AddRange(names.Where(View.CurrentModelData.ContainsKey).Except(CurShowJpModelList).ToArray());

    private void TrainsToAnatomy()
    {
        if (AnatomyFlag || isEntering)
        {
            return;
        }

        View.SetModelsVisible(ACULineManager.skinList, false);
        View.SetModelsVisible([.. PartsOf("GG")], true);
        View.SetModelsVisible([.. flesh.SelectMany(PartsOf)], false);
        // A lone row is the train to show. Among several, the selected one counts only while its
        // line has the status Selelct; otherwise no train's parts are added.
        KeltoAcuJlBuweiDefinition? train = JlBuweiList is [var only] ? only
            : LineManager.SelectJl is { } chosen && LineManager.FindAcuSystemLine(chosen.JlId)?.Status == ACUStatus.Selelct ? chosen
            : null;
        // Comes after the flesh is hidden, so that parts of the train in those groups stay
        // visible.
        View.SetModelsVisible(KeltoAcuJlBuweiDefinition.PartNamesOf(train?.JiePou ?? ""), true);
        EnterAnatomy();
    }

    private void TrainsToPoints()
    {
        if (!AnatomyFlag && !isEntering)
        {
            return;
        }

        LeaveAnatomyAtOnce();
        LightSelection(false);
        View.SetModelsVisible([.. PartsOf("GG"), .. flesh.SelectMany(PartsOf)], false);
        View.SetModelsVisible(ACULineManager.skinList, true);
        EnterPoints();
    }

    private void EnterAnatomy()
    {
        View.CountLayers();
        Tell(FunctionID.ModelClick, SceneMessageCMD.Model3DAnatomyClickEnable, null);
        // The bottom menu goes back to its start only if a line was selected.
        if (LineManager.IsHaveSelectLine())
        {
            Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.Init, null);
        }

        if (View.SelectManager.GetCurrentSelectionInformation() is { SelectionModelNameList.Count: > 0 } selection)
        {
            Tell(FunctionID.All_Exclude_Myself, SceneMessageCMD.AcuSelectModelRMUpdate, selection);
        }

        // Until the timer fires AnatomyFlag is still false, so Takes and IsAnatoyMode answer as
        // for points, while the switching methods already count anatomy as on.
        isEntering = true;
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(SwitchTimer, SwitchSeconds, () =>
        {
            AnatomyFlag |= isEntering; // it may have been left in the same frame
            isEntering = false;
        });
    }

    private void EnterPoints()
    {
        Tell(FunctionID.ModelClick, SceneMessageCMD.Model3DAnatomyClickDisable, null);
        LineManager.ResetBottomMenuToHomePage();
        UpdateACURightMenu();
        // Sent after the bottom menu went to its home page, so the point chosen last is shown
        // there again.
        if (View.LastSelection is { SelectType: KeltoSelectType.ACUPoint or KeltoSelectType.ACUPointFoucs, ObjectData: string point })
        {
            Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuQiuSelect, point);
        }
    }

    /// <summary>
    /// Clearing isEntering matters besides cancelling the timer: a callback that still runs then
    /// leaves AnatomyFlag false.
    /// </summary>
    private void LeaveAnatomyAtOnce()
    {
        EventController.Instance.systemTimerQueue.cancelOnetimeTimer(SwitchTimer);
        (AnatomyFlag, isEntering) = (false, false);
    }

    /// <summary>The part that was picked in anatomy.</summary>
    private void LightSelection(bool isLit)
    {
        // Other kinds of selection, such as points and lines, are left as they are.
        if (View.LastSelection is { SelectType: KeltoSelectType.SSModels, ObjectData: ModelsSelectEvent selected })
        {
            View.SetModelsSelected(selected.CurrentSelection.SelectionModelNameList, isLit);
        }
    }
}
