/*
 * Swaps an extra set of functions and views into a scene that is already up. DynamicLoadStart
 * parks the set in waitingSet; it starts at once if the scene is in Run, else when HandleRunState
 * finds it. Meanwhile the scene's state is DynamicLoad and _dynamicLoadSceneState tracks the set's
 * own progress. RunDynamicSet takes the steps, and CheckDynamicUi puts the scene back to Run.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Loading a further set of functions and views into the running scene, in place of the set before.</summary>
public partial class BaseKeltoScene
{
    private List<BaseSceneFunction> _curDynamicLoadFunctions = [];
    private List<BaseModelView> _curDynamicLoadModelViewList = [];
    /// <summary>
    /// Number for the next load job. The first job is DynamicLoadStartRun0 and leaves 1 here, so
    /// the current set's job is found at this value minus one.
    /// </summary>
    private int _currentDynamicLoadIndex;

    /// <summary>Starts as soon as the scene runs.</summary>
    private DynamicSet? waitingSet;

    /// <summary>At the end of a dynamic load's opening.</summary>
    public virtual void OpenAllDynamicLoad()
    {
    }

    /// <summary>The new functions and views were made for this scene beforehand.</summary>
    public virtual void DynamicLoadStart(
        List<BaseSceneFunction>? functions, List<BaseModelView>? views, DynamicLoadType type)
    {
        // Both must be empty to end here: null functions with two views go on. The hooks then run
        // without a change of state, and the current set stays.
        if (functions is null or { Count: 0 } && views is null or { Count: 0 })
        {
            OpenAllDynamicLoad();
            DynamicPostLoadProcess();
            return;
        }

        if (waitingSet is { } replaced && type == DynamicLoadType.OverrideAll)
        {
            EndSet(replaced.Functions, replaced.Views); // asked for and never shown
        }

        waitingSet = new DynamicSet(functions ?? [], views ?? [], type);
        if (_curSceneState == KeltoSceneState.Run)
        {
            StartWaitingDynamicLoad();
        }
    }

    /// <summary>Ends the set of now, unless the type keeps it.</summary>
    public void ClearDynamicLoadFunctionAndModelView(DynamicLoadType type)
    {
        if (type == DynamicLoadType.OverrideAll)
        {
            Guard.Run(this, () => ExitFunctionAndModelView(_curDynamicLoadFunctions, _curDynamicLoadModelViewList));
        }
    }

    /// <summary>
    /// True makes HandleRunState hold back the delayed removal and the next waiting scene until
    /// this set is up.
    /// </summary>
    private bool StartWaitingDynamicLoad()
    {
        if (waitingSet is not { } next)
        {
            return false;
        }

        // Out of Run, further requests only wait. The field is emptied before the start, so that
        // HandleRunState at the end of this set starts only what was asked for since.
        _curSceneState = KeltoSceneState.DynamicLoad;
        _dynamicLoadSceneState = KeltoSceneState.Null;
        waitingSet = null;
        StartDynamicSet(next.Functions, next.Views, next.Type);
        return true;
    }

    private void StartDynamicSet(List<BaseSceneFunction> functions, List<BaseModelView> views, DynamicLoadType type)
    {
        // Must come before the fields are overwritten, as it ends the set they still name.
        ClearDynamicLoadFunctionAndModelView(type);
        IsBackGrouding = false;
        _curDynamicLoadFunctions = functions;
        _curDynamicLoadModelViewList = views;
        DynamicLoadFunctionUiInstanceAfterToSceneEvent = CheckDynamicUi;
        EventController.Instance.AddATaskTOSystem(() => Tick.StartRoutineInvoke(RunDynamicSet(functions, views)));
    }

    private IEnumerator RunDynamicSet(List<BaseSceneFunction> functions, List<BaseModelView> views)
    {
        UpdateSceneState(ref _dynamicLoadSceneState, KeltoSceneState.Init);
        yield return null;
        if (HasExited)
        {
            yield break;
        }

        ModelViewEnterState(views, ModelViewState.Init);
        FunctuionEnterState(functions, views, FunctionState.Init);
        yield return null;
        if (HasExited)
        {
            yield break;
        }

        FunctuionEnterState(functions, views, FunctionState.UIInstance);
        if (StartupType == AddScentType.BackGround)
        {
            yield break;
        }

        // AfterLoadingModelComplete knows a dynamic load by this prefix and then calls
        // DynamicPostLoadProcess.
        StartLoad(DynamicLoadNo + _currentDynamicLoadIndex++, functions, views);
        CheckDynamicUi();
        OpenAll(views, functions);
        Guard.Run(this, OpenAllDynamicLoad);
        yield return LastSteps(functions, views);
    }

    /// <summary>Lets the scene run again once the whole set is past the creation of its UI.</summary>
    private void CheckDynamicUi()
    {
        if (!AreAllPastUiCreation(_curDynamicLoadFunctions, _curDynamicLoadModelViewList)
            || !TryStep(ref _dynamicLoadSceneState, KeltoSceneState.UIInstanceAfter))
        {
            return;
        }

        Guard.Run(this, UiInstanceAfter);
        if (TryStep(ref _dynamicLoadSceneState, KeltoSceneState.Run))
        {
            // This and the state come before HandleRunState, which may start another waiting set:
            // that installs its own hook and sets DynamicLoad, and neither may be overwritten.
            DynamicLoadFunctionUiInstanceAfterToSceneEvent = null;
            _curSceneState = KeltoSceneState.Run;
            HandleRunState();
        }
    }

    private void ExitFunctionAndModelView(List<BaseSceneFunction> functions, List<BaseModelView> views)
    {
        DownloadAndLoadMgrItem? job = _assetLoadMgr.GetOneByNo(DynamicLoadNo + (_currentDynamicLoadIndex - 1));
        if (job is not null)
        {
            Guard.Run(this, () => Cancel(job));
        }

        // Functions and views end before the assets they use are released, as in ExitEvent.
        EndSet(functions, views);
        if (job is not null)
        {
            job.AssetLoader.ReleaseResources();
            _assetLoadMgr.RemoveData(job);
        }

        // RunDynamicSet holds these same lists, so a routine still under way reaches nothing that
        // has ended.
        functions.Clear();
        views.Clear();
        FreeUnusedAssets();
    }

    /// <summary>What has ended leaves the scene's lists: it must hear and open nothing, nor be found before its successor.</summary>
    private void EndSet(List<BaseSceneFunction> functions, List<BaseModelView> views)
    {
        // The lists must not be the scene's own Functions or modelViewList: removing from a list
        // while it is enumerated throws.
        foreach (BaseSceneFunction function in functions)
        {
            function.End();
            Functions.Remove(function);
        }

        foreach (BaseModelView view in views)
        {
            view.End();
            modelViewList.Remove(view);
        }
    }

    private sealed record DynamicSet(List<BaseSceneFunction> Functions, List<BaseModelView> Views, DynamicLoadType Type);
}
