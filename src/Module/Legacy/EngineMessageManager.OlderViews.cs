using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Content that only the older framework shows.</summary>
public sealed partial class EngineMessageManager
{
    private static void ClearOlderFramework()
    {
        RightMenuControll.instance?.GugeViewChange.Alive()?.Restart();
        ModelControll.instance?.ClearOldFrameworkScene();
    }

    /// <summary>The content before may have paused them.</summary>
    private static void AllowTaps() => ModelClickController.instance?.SetClickActive(true);

    /// <summary>These views lie under all scenes, which therefore go.</summary>
    internal void OpenInOlderFramework(string appId)
    {
        if (SceneManagement.instance.SceneWithWork is not null)
        {
            ShowLoading(false, 1, LOAD_STATE.NULL); // it would lie over the question
        }

        SceneManagement.instance.LeaveAllBy(() => ShowInOlderFramework(appId));
    }

    private void ShowInOlderFramework(string appId)
    {
        SceneManagement.instance.RemoveAllScene();
        ShowLoading(true, 0, LOAD_STATE.WAIT); // the scenes took it with them, and the base is dark
        currentKeltoScene = null;
        kelto_log.kelto_write_log("changeSubmodel=" + appId);
        OnChangeView?.Invoke();
        SceneManagement.instance.ChangeView(appId);
    }
}
