using System.Collections;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Requests for content: the guard against repeats, and the wait for the older loader.</summary>
public sealed partial class EngineMessageManager
{
    private const string RepeatTimer = "RepeatAppidCheck";

    /// <summary>Set for a second after a request; the same content isn't opened twice in that time.</summary>
    private string? repeatCacheAppid;

    private bool hasFirstPage;

    /// <summary>Requests that wait, oldest first. The newest runs first.</summary>
    public List<AppLoadInfo> CacheAppLoadInfo { get; } = [];

    /// <summary>Asks for a piece of content or a fixed screen.</summary>
    public void changeSubmodel(string appId, AddScentType type, PPTRkeyMode pptRkeyMode)
    {
        if (!IsCanChangeSubmodel(appId))
        {
            return;
        }

        if (LoadTemplate.instance.IsNeedWaitToloadAPP())
        {
            kelto_log.kelto_write_log("Cache appid:" + appId);
            CacheAppLoadInfo.Add(new AppLoadInfo(appId, type, pptRkeyMode));
        }
        else
        {
            ActualChangeSubModel(appId, type, pptRkeyMode);
        }
    }

    public bool IsCanChangeSubmodel(string appId)
    {
        if (repeatCacheAppid == appId)
        {
            return false;
        }

        if (repeatCacheAppid is null)
        {
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(RepeatTimer, 1, () => repeatCacheAppid = null);
        }

        repeatCacheAppid = appId;
        return true;
    }

    public bool IsCacheAppID() => CacheAppLoadInfo.Count > 0;

    public void RunNextAppID()
    {
        if (CacheAppLoadInfo.LastOrDefault() is { } newest)
        {
            CacheAppLoadInfo.RemoveAt(CacheAppLoadInfo.Count - 1);
            kelto_log.kelto_write_log("run Cache appid:" + newest.appId);
            ActualChangeSubModel(newest.appId, newest.type, newest.pptRkeyMode);
        }
    }

    /// <summary>Opens the content a frame later.</summary>
    public void ChangeSubmodelSync(string appId, Action? callback, bool isShowLoading) =>
        Run(Routines.NextFrame(() => changeSubmodel(appId, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT)));

    /// <summary>Builds a scene, adds it and makes it the one that commands go to.</summary>
    public void OpenScene(BaseKeltoScene scene, AddScentType type)
    {
        SceneManagement.Open(scene, type);
        currentKeltoScene = scene;
    }

    /// <summary>A scene that has gone takes no commands any more.</summary>
    internal void Forget(BaseKeltoScene scene) =>
        currentKeltoScene = currentKeltoScene == scene ? null : currentKeltoScene;

    public void ToastNotFoundSt() => SendMessageToRn(SceneInnerMessage.NotFoundCurNounInLocal, new JsonObject());

    /// <summary>
    /// Once the first page over the base runs, content may be opened: nothing else tells the older loader that the
    /// program has started.
    /// </summary>
    internal void SceneRuns(BaseKeltoScene scene)
    {
        if (!hasFirstPage && !SceneManagement.instance.isNullScene(scene))
        {
            hasFirstPage = true;
            LoadTemplate.instance.loadPase = LOAD_PHASE.NORMAL;
            Run(RunHeldRequests());
        }
    }

    private IEnumerator RunHeldRequests()
    {
        while (IsCacheAppID())
        {
            if (!LoadTemplate.instance.IsNeedWaitToloadAPP())
            {
                Guard.Run(this, RunNextAppID);
            }

            yield return null;
        }
    }
}
