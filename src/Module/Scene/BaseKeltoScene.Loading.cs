using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the scene does around its download-and-load jobs.</summary>
public partial class BaseKeltoScene
{
    private const string DynamicLoadNo = "DynamicLoadStartRun";
    private bool hasTakenItsPlace;

    /// <summary>Removes the scenes that this one replaces, once its first assets are in.</summary>
    public virtual void PostLoadProcess()
    {
        if (hasTakenItsPlace)
        {
            return; // models that it loads later replace nothing more
        }

        hasTakenItsPlace = true;
        SceneManagement stack = SceneManagement.instance;
        switch (StartupType)
        {
            case AddScentType.ReplaceCurrent when stack.SceneBelow(this) is { HoldsWork: false }: // else the way back leads there
                RemoveSceneBelow();
                break;
            case AddScentType.ExitOtherSameNameScene:
                stack.RemoveOtherSameNameScene(this);
                break;
            case AddScentType.ExittoNull:
                for (int removed = 1; RemoveSceneBelow(); removed++)
                {
                    if (removed == SceneManagement.MostRemovals)
                    {
                        kelto_log.kelto_write_log("BaseKeltoScene--scene management find too many scenes!!!!");
                        break;
                    }
                }

                break;
        }
    }

    /// <summary>After the assets of a dynamic load are in.</summary>
    public virtual void DynamicPostLoadProcess()
    {
    }

    public virtual void AllAssetsLoaded() => AllAssetLoadedFlag = true;

    public virtual void StartDownLoadAndLoadModels(
        string loadNo, List<BaseSceneFunction> functions, List<BaseModelView> views, bool isNeedExecutePostLoadProcess)
    {
        var load = new SceneLoad(
            this, views, () => AfterLoadingModelComplete(loadNo, functions, views, isNeedExecutePostLoadProcess));
        AllAssetLoadedFlag |= !load.HasAssets;
        if (tempNoun?.nounNo == "AAAAAA")
        {
            load.StartAsOldBase();
            return;
        }

        _assetLoadMgr.AddData(load.Start(loadNo, views));
        load.Run();
    }

    public virtual void AfterLoadingModelComplete(
        string loadNo, List<BaseSceneFunction> functions, List<BaseModelView> views, bool isNeedExecutePostLoadProcess)
    {
        foreach (BaseSceneFunction function in functions.ToArray())
        {
            function.SetAssetLoadedFlag();
        }

        foreach (BaseModelView view in views.ToArray())
        {
            view.SetAssetLoadedFlag();
        }

        if (isNeedExecutePostLoadProcess)
        {
            Guard.Run(this, PostLoadProcess);
        }

        if (loadNo.StartsWith(DynamicLoadNo, StringComparison.Ordinal))
        {
            Guard.Run(this, DynamicPostLoadProcess);
        }
    }

    /// <summary>Tells the user how far a load is, or that it has failed.</summary>
    internal virtual void ShowLoad(float percent, LOAD_STATE state, string tip) => ShowLoading(true, percent, state, tip);

    /// <summary>A load that can't even start is shown as failed, so that the user can leave.</summary>
    private void StartLoad(string loadNo, List<BaseSceneFunction> functions, List<BaseModelView> views)
    {
        if (!Guard.Run(this, () => StartDownLoadAndLoadModels(loadNo, functions, views, true)))
        {
            ShowLoad(0, LOAD_STATE.LOADERROR, "");
        }
    }

    /// <summary>What lies below this scene, whatever was opened over it meanwhile; the base stays.</summary>
    private bool RemoveSceneBelow()
    {
        SceneManagement stack = SceneManagement.instance;
        if (stack.SceneBelow(this) is not { } below || stack.isNullScene(below))
        {
            return false;
        }

        stack.RemoveSceneInBackGround(below);
        return true;
    }
}
