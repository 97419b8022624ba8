using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opening, closing and the end of a scene.</summary>
public partial class BaseKeltoScene
{
    public virtual void Reset() => Guard.Each(modelViewList, static view => view.Reset());

    /// <summary>Adds the scene's views and functions; every scene can read texts aloud.</summary>
    public virtual void SceneBuild() =>
        _ = new FayinOperarionFunction(this, FunctionID.FayinOperarionFunction, true);

    /// <summary>The way out of the scene.</summary>
    protected ExitSceneFunction AddExit(
        ExitMode mode = ExitMode.removeToLastPage, FunctionID fid = FunctionID.ExitFunction) => new(this, fid, true, mode);

    public virtual void Init() => kelto_log.kelto_write_log("BaseKeltoScene--base scene  init.");

    public virtual void Open()
    {
        UseCustomTheme(true);
        Guard.Each(Functions, static function => function.Open());
        Guard.Each(modelViewList, static view => view.Open());
        UiManager.Open();
    }

    /// <summary>Every function's UI is complete.</summary>
    public virtual void UiInstanceAfter() => UiManager.DisplayAllPanel();

    /// <summary>The scenes above this one have gone.</summary>
    public virtual void RestoreToFront()
    {
        SceneManagement.instance.SetCurrentKeltoScene(this);
        MakeContentCurrent();
        _curSceneState = KeltoSceneState.Run;
        PreSceneParaDic.Clear();
        GetPreScenePara();
        Guard.Run(this, Open);
        SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.RestoreToFront, null, false);
    }

    /// <summary>Applies the scene's own theme, or takes it back.</summary>
    public virtual void SetCustomThemConfig(bool active)
    {
    }

    public void HandleCustomTheme() => Guard.Run(this, () => SetCustomThemConfig(isSetCustomTheme));

    public virtual void GotoBackground()
    {
        _curSceneState = KeltoSceneState.Back;
        CloseCompanions();
        Guard.Run(this, () =>
            SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.ActiveToBackground, null, false));
        Close();
    }

    public virtual void Close()
    {
        Guard.Each(Functions, static function => function.Close());
        Guard.Each(modelViewList, static view => view.Close());
        UiManager.Close();
    }

    public virtual void Exit() => Release();

    public virtual void Dispose() => SceneRoot.DestroyNow();

    /// <summary>A page change to or from this scene has ended.</summary>
    public virtual void AfterPageAnimationDone(SceneChangeAction action)
    {
    }

    /// <summary>Exits for good, also when a step of the scene's own exit fails.</summary>
    internal void End()
    {
        if (!Guard.Run(this, Exit) && !HasExited)
        {
            Guard.Run(this, Release);
        }
    }

    private void UseCustomTheme(bool active)
    {
        isSetCustomTheme = active;
        HandleCustomTheme();
    }

    private void Release()
    {
        ExitEvent();
        UseCustomTheme(false);
        SceneManagement.instance.ClearParams(SceneNoun);
        EngineMessageManager.Instance.Forget(this);
    }

    /// <summary>Releases everything the scene owns before it returns; a step that fails doesn't keep the rest.</summary>
    private void ExitEvent()
    {
        Guard.Each(_assetLoadMgr.GetAllData(), Cancel);
        _curSceneState = KeltoSceneState.Exit;
        CloseCompanions();
        Functions.ToList().ForEach(static function => function.End());
        Guard.Each(_assetLoadMgr.GetAllData(), static job => job.AssetLoader.ReleaseResources());
        _assetLoadMgr.RemoveAllData();
        modelViewList.ToList().ForEach(static view => view.End());
        Guard.Run(this, UiManager.Close);
        Guard.Run(this, UiManager.Dispose);
        Guard.Run(this, Dispose);
        FreeUnusedAssets();
        ShowLoading(false, 1, LOAD_STATE.NULL);
    }

    private static void Cancel(DownloadAndLoadMgrItem job)
    {
        job.CancelDownloadEvent?.Invoke();
        job.CancelLoadEvent?.Invoke();
    }

    private static void FreeUnusedAssets()
    {
        Catalogue.Current.Sweep();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }
}
