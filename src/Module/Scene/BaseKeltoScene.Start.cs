/*
 * Takes a scene from its start to running in routines that spread the work over frames. Start
 * queues Run, which initialises views and functions, creates their UI, starts the load and opens
 * everything; a background start stops after the UI, and ContinueStart queues RunOn for the rest.
 * LastSteps ends both, and dynamic loads too. The functions' states advance here, while the
 * scene's own state reaches Run through UpdateFunctionUiInstanceAfterToScene.
 */
using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Bringing the scene up, one step a frame.</summary>
public partial class BaseKeltoScene
{
    public virtual void Start(AddScentType addType)
    {
        UseCustomTheme(true);
        StartupType = addType;
        // Only ever switches the flag on, so a value set before Start survives and also keeps the
        // content from becoming current.
        IsBackGrouding |= addType == AddScentType.BackGround;
        if (!IsBackGrouding)
        {
            MakeContentCurrent(); // a scene that made way for this one may have brought another back
        }

        _curSceneState = KeltoSceneState.Init;
        EventController.Instance.AddATaskTOSystem(() => Tick.StartRoutineInvoke(Run()));
    }

    /// <summary>Goes on with a scene that was started in the background.</summary>
    public virtual void ContinueStart()
    {
        IsBackGrouding = false;
        MakeContentCurrent();
        EventController.Instance.AddATaskTOSystem(() => Tick.StartRoutineInvoke(RunOn()));
    }

    /// <summary>Tells the scene's loading panel how far the load is.</summary>
    public void SetProgressMsg(bool isShow, float percent, LOAD_STATE loadState)
    {
        string tip = ProductLoadingManager.GetSimpleLoadingTextByLoadState(loadState);
        // Reaches only functions with the id LoadingFunction. The force flag has no effect here,
        // as SendMessageInScene passes it on for broadcasts alone.
        SendMessageInScene(
            FunctionID.Scene, FunctionID.LoadingFunction, SceneMessageCMD.SetLoadingActive,
            new LoadingMsgItem(isShow, tip, percent), true);
    }

    public static void FunctuionEnterState(
        List<BaseSceneFunction> functions, List<BaseModelView> views, FunctionState state)
    {
        // Works on a copy, because a function may add or remove others as it enters a state. The
        // views' functions are gathered after this loop, so those it adds to the given views still
        // take part.
        foreach (BaseSceneFunction function in functions.ToArray())
        {
            function.EnterState(state);
        }

        foreach (BaseModelFunction function in views.SelectMany(view => view.Functions).ToArray())
        {
            function.EnterState(state);
        }
    }

    public static void ModelViewEnterState(List<BaseModelView> views, ModelViewState state)
    {
        foreach (BaseModelView view in views.ToArray())
        {
            view.EnterState(state);
        }
    }

    private static void ShowLoading(bool isShow, float percent, LOAD_STATE state, string tip = "") =>
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, isShow, percent, state, false, tip);

    /// <summary>Ends early when the scene has exited in the meantime.</summary>
    private IEnumerator Run()
    {
        UpdateSceneState(ref _curSceneState, KeltoSceneState.Init);
        yield return NextFrame();
        if (HasExited)
        {
            yield break;
        }

        // A failure is remembered in hasFailedStep; if the scene then shows nothing on reaching
        // Run, HandleRunState has it removed.
        TakeFirstStep(this, Init);
        ModelViewEnterState(modelViewList, ModelViewState.Init);
        FunctuionEnterState(Functions, modelViewList, FunctionState.Init);
        yield return NextFrame();
        if (HasExited)
        {
            yield break;
        }

        FunctuionEnterState(Functions, modelViewList, FunctionState.UIInstance);
        if (StartupType == AddScentType.BackGround)
        {
            yield break;
        }

        StartLoad("Run" + IndexNo, Functions, modelViewList);
        // If all functions are past UI creation by now, this call takes the scene through
        // UIInstanceAfter to Run, before anything is opened. Otherwise the scene's state stays as
        // it is.
        UpdateFunctionUiInstanceAfterToScene();
        OpenAll(modelViewList, Functions);
        yield return LastSteps(Functions, modelViewList);
    }

    private IEnumerator RunOn()
    {
        if (HasExited)
        {
            yield break;
        }

        StartLoad("HalfRunForBackGround" + IndexNo, Functions, modelViewList);
        UpdateFunctionUiInstanceAfterToScene();
        // Views open one frame before the functions. No exit check is needed after the pause,
        // since OpenAll and LastSteps make their own.
        OpenAll(modelViewList, []);
        yield return NextFrame();
        OpenAll([], Functions);
        yield return LastSteps(Functions, modelViewList);
    }

    /// <summary>The user waits for the scene, so its steps follow each other without a pause.</summary>
    private static object? NextFrame()
    {
        World.Current.Frame.IsHurried = true;
        return null;
    }

    /// <summary>
    /// Exiting doesn't stop a routine that is under way, so each one has to ask this after a pause
    /// before it touches views or functions.
    /// </summary>
    private bool HasExited => _curSceneState == KeltoSceneState.Exit;

    private IEnumerator LastSteps(List<BaseSceneFunction> functions, List<BaseModelView> views)
    {
        foreach (FunctionState state in
                 (FunctionState[])[FunctionState.UIInstanceAfter, FunctionState.ReadyToRun, FunctionState.Run])
        {
            // Pauses before each state, so the three states fall on three frames, the first of
            // them after the frame that opened the functions.
            yield return NextFrame();
            if (HasExited)
            {
                yield break;
            }

            FunctuionEnterState(functions, views, state);
        }
    }

    private void OpenAll(List<BaseModelView> views, List<BaseSceneFunction> functions)
    {
        // The scene can exit without a pause before this: reaching Run carries out a delayed
        // removal.
        if (HasExited)
        {
            return;
        }

        Guard.Each(views, static view => view.Open());
        Guard.Each(functions, static function => function.Open());
    }
}
