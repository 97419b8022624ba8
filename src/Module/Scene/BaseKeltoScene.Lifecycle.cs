using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Opening, closing and the end of a scene.</summary>
public partial class BaseKeltoScene
{
    public virtual void Reset()
    {
        foreach (BaseModelView view in modelViewList.ToArray())
        {
            view.Reset();
        }
    }

    /// <summary>Adds the scene's views and functions; every scene can read texts aloud.</summary>
    public virtual void SceneBuild() =>
        _ = new FayinOperarionFunction(this, FunctionID.FayinOperarionFunction, true);

    /// <summary>The way out of the scene.</summary>
    protected ExitSceneFunction AddExit(
        ExitMode mode = ExitMode.removeToLastPage, FunctionID fid = FunctionID.ExitFunction) => new(this, fid, true, mode);

    public virtual void Init() => kelto_log.kelto_write_log("BaseKeltoScene--base scene  init.");

    public virtual void Open()
    {
        SetCustomThemConfig(true);
        isSetCustomTheme = true;
        foreach (BaseSceneFunction function in Functions.ToArray())
        {
            function.Open();
        }

        foreach (BaseModelView view in modelViewList.ToArray())
        {
            view.Open();
        }

        UiManager.Open();
    }

    /// <summary>Every function's UI is complete.</summary>
    public virtual void UiInstanceAfter() => UiManager.DisplayAllPanel();

    /// <summary>The scenes above this one have gone.</summary>
    public virtual void RestoreToFront()
    {
        SceneManagement.instance.SetCurrentKeltoScene(this);
        _curSceneState = KeltoSceneState.Run;
        PreSceneParaDic.Clear();
        GetPreScenePara();
        Open();
        SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.RestoreToFront, null, false);
    }

    /// <summary>Applies the scene's own theme, or takes it back.</summary>
    public virtual void SetCustomThemConfig(bool active)
    {
    }

    public void HandleCustomTheme() => SetCustomThemConfig(isSetCustomTheme);

    public virtual void GotoBackground()
    {
        _curSceneState = KeltoSceneState.Back;
        SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.ActiveToBackground, null, false);
        Close();
    }

    public virtual void Close()
    {
        foreach (BaseSceneFunction function in Functions.ToArray())
        {
            function.Close();
        }

        foreach (BaseModelView view in modelViewList.ToArray())
        {
            view.Close();
        }

        UiManager.Close();
    }

    public virtual void Exit()
    {
        ExitEvent();
        SetCustomThemConfig(false);
        isSetCustomTheme = false;
        SceneManagement.instance.ClearParams(SceneNoun);
        EngineMessageManager.Instance.Forget(this);
    }

    public virtual void Dispose() => SceneRoot.DestroyNow();

    /// <summary>A page change to or from this scene has ended.</summary>
    public virtual void AfterPageAnimationDone(SceneChangeAction action)
    {
    }

    /// <summary>Releases everything the scene owns before it returns; a step that fails doesn't keep the rest.</summary>
    private void ExitEvent()
    {
        foreach (DownloadAndLoadMgrItem job in _assetLoadMgr.GetAllData().ToArray())
        {
            job.CancelDownloadEvent?.Invoke();
            job.CancelLoadEvent?.Invoke();
        }

        _curSceneState = KeltoSceneState.Exit;
        foreach (BaseSceneFunction function in Functions.ToArray())
        {
            Guard.Run(ToString(), function.End);
        }

        foreach (DownloadAndLoadMgrItem job in _assetLoadMgr.GetAllData())
        {
            Guard.Run(ToString(), job.AssetLoader.ReleaseResources);
        }

        _assetLoadMgr.RemoveAllData();
        foreach (BaseModelView view in modelViewList.ToArray())
        {
            Guard.Run(ToString(), view.Exit);
        }

        Guard.Run(ToString(), UiManager.Close);
        Guard.Run(ToString(), UiManager.Dispose);
        Dispose();
        FreeUnusedAssets();
        ShowLoading(false, 1, LOAD_STATE.NULL);
    }

    private static void FreeUnusedAssets()
    {
        Catalogue.Current.Sweep();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }
}
