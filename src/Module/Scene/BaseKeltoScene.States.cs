using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How the scene comes to <see cref="KeltoSceneState.Run"/>, and what has waited for it.</summary>
public partial class BaseKeltoScene
{
    private KeltoSceneState _curSceneState;
    private KeltoSceneState _dynamicLoadSceneState;

    private bool hasFailedStep;

    /// <summary>A removal that waits until the scene can go.</summary>
    public Action? DelayRemoveSceneAction { get; set; }

    /// <summary>Asked by each function whose UI is complete while a dynamic load waits for UI.</summary>
    public Action? DynamicLoadFunctionUiInstanceAfterToSceneEvent { get; private set; }

    public KeltoSceneState GetSceneState() => _curSceneState;

    public bool isRuning() => _curSceneState == KeltoSceneState.Run;

    /// <summary>After every entry into Run.</summary>
    public virtual void DefaultSceneRunDone()
    {
    }

    /// <summary>Adds the oldest scene that waited for this one.</summary>
    public virtual void SceneEnterRun() => SceneManagement.instance.AddNextWaitingScene();

    /// <summary>Lets the scene run once no function is still creating its UI.</summary>
    public void UpdateFunctionUiInstanceAfterToScene()
    {
        if (AreAllPastUiCreation(Functions, modelViewList))
        {
            UpdateSceneState(ref _curSceneState, KeltoSceneState.UIInstanceAfter);
        }
    }

    private static bool AreAllPastUiCreation(List<BaseSceneFunction> functions, List<BaseModelView> views) =>
        functions.TrueForAll(function => function.IsLargeUiInstanceAfter())
        && views.TrueForAll(view => view.Functions.TrueForAll(function => function.IsLargeUiInstanceAfter()));

    private void UpdateSceneState(ref KeltoSceneState state, KeltoSceneState newState)
    {
        if (!TryStep(ref state, newState))
        {
            return;
        }

        switch (newState)
        {
            case KeltoSceneState.Back:
                DelayRemoveExecute();
                break;
            case KeltoSceneState.Run:
                HandleRunState();
                break;
            case KeltoSceneState.UIInstanceAfter:
                Guard.Run(this, UiInstanceAfter);
                UpdateSceneState(ref state, KeltoSceneState.Run);
                break;
        }
    }

    private static bool TryStep(ref KeltoSceneState state, KeltoSceneState newState)
    {
        if (!SceneManagement.instance.IsValidStateTransition(state, newState))
        {
            kelto_log.LogWarning($"BaseKeltoScene: Invalid UpdateSceneState transition from {state} to {newState}");
            return false;
        }

        state = newState;
        return true;
    }

    private void HandleRunState()
    {
        if (!StartWaitingDynamicLoad())
        {
            if (hasFailedStep && ShowsNothing && !SceneManagement.instance.isNullScene(this))
            {
                DelayRemoveSceneAction ??= LeaveEmpty;
            }

            DelayRemoveExecute();
            Guard.Run(this, SceneEnterRun);
        }

        Guard.Run(this, DefaultSceneRunDone);
        EngineMessageManager.Instance.SceneRuns(this);
    }

    private bool ShowsNothing =>
        !UiManager.UniversalUIComponentList.Exists(panel => panel.Active)
        && !modelViewList.Exists(view => view.ModelOperatorHandle is not null);

    /// <summary>Takes a step that what the user is to see may depend on.</summary>
    internal void TakeFirstStep(object owner, Action step) => hasFailedStep |= !Guard.Run(owner, step);

    private void LeaveEmpty()
    {
        HttpTool.ToastMsg("页面打开失败，请稍后再试");
        SceneManagement stack = SceneManagement.instance;
        if (stack.getCurrentScene() == this)
        {
            stack.RemoveScene();
        }
        else
        {
            stack.RemoveSceneInBackGround(this);
        }
    }

    private void DelayRemoveExecute()
    {
        Action? remove = DelayRemoveSceneAction;
        DelayRemoveSceneAction = null;
        if (remove is not null)
        {
            Guard.Run(this, remove);
        }
    }
}
