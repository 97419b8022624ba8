using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Taking scenes off the stack: at once, a frame later, or when they have started.</summary>
public sealed partial class SceneManagement
{
    private bool isLeavingAll;

    /// <summary>The last scene above the base was left. Another may already be on its way.</summary>
    public event Action? LeftEmpty;

    /// <summary>Removes the current scene, or has it go as soon as it has started; the base stays.</summary>
    public void RemoveScene() => RemoveCurrent(null);

    /// <summary>The user's way back from the current page.</summary>
    public void GoBack() => getCurrentScene()?.LeaveBy(RemoveScene);

    /// <summary>Removes the current scene a frame later, then calls back.</summary>
    public IEnumerator RemoveSceneSync(Action? callback)
    {
        BaseKeltoScene? current = getCurrentScene();
        yield return null;
        if (current is null || isNullScene(current))
        {
            callback?.Invoke();
        }
        else if (current.GetSceneState() != KeltoSceneState.Exit)
        {
            RemoveOrPark(current, callback);
        }
    }

    public IEnumerator RemoveSceneSync(BaseKeltoScene scene, Action? callback)
    {
        if (isNullScene(scene))
        {
            yield return null;
        }
        else
        {
            PlayPageChangeAnimation(scene, null, SceneChangeAction.Back);
        }

        callback?.Invoke();
    }

    /// <summary>Drops a scene from anywhere in the stack; must not be given the base.</summary>
    public void RemoveSceneInBackGround(BaseKeltoScene theScene)
    {
        if (getCurrentScene() is not { } shown || shown == theScene)
        {
            CurrentKeltoScene = SceneBelow(theScene);
        }

        SystemSceneQueue.Remove(theScene);
        theScene.End();
        BaseKeltoScene? current = getCurrentScene();
        if (current is not null && isNullScene(current))
        {
            Guard.Run(current, current.RestoreToFront);
        }
        else
        {
            current?.HandleCustomTheme();
        }
    }

    public void RemoveOtherSameNameScene(BaseKeltoScene current)
    {
        foreach (BaseKeltoScene scene in SystemSceneQueue.AsEnumerable().Reverse().ToArray())
        {
            if (scene != current && scene.SceneNoun == current.SceneNoun)
            {
                RemoveSceneInBackGround(scene);
            }
        }
    }

    /// <summary>
    /// For what takes all pages away: the question comes first where something would be lost. What the way changes, such as
    /// a mode, belongs into the action, and a yes counts for all that this leads to.
    /// </summary>
    internal void LeaveAllBy(Action leave)
    {
        if (SceneWithWork is { } page && !isLeavingAll)
        {
            (getCurrentScene() ?? page).Question.AskForWork(page, LeaveAll);
        }
        else
        {
            leave();
        }

        void LeaveAll()
        {
            isLeavingAll = true;
            Guard.Run(this, leave);
            isLeavingAll = false;
        }
    }

    /// <summary>Removes the scenes above the base.</summary>
    public void RemoveAllScene() => RemoveDownTo(null);

    public void PlayPageChangeAnimation(BaseKeltoScene? current, BaseKeltoScene? next, SceneChangeAction mode)
    {
        if (mode == SceneChangeAction.Enter)
        {
            if (current is not null)
            {
                Guard.Run(current, current.GotoBackground);
                next?.AfterPageAnimationDone(mode);
            }

            return;
        }

        if (current is not null)
        {
            current.End();
            SystemSceneQueue.Remove(current);
        }

        if (next is not null)
        {
            Guard.Each(
                InView(next).FindAll(scene => scene.GetSceneState() == KeltoSceneState.Back || scene == next)
                    .AsEnumerable().Reverse(),
                static scene => scene.RestoreToFront());
            Guard.Run(next, () => next.AfterPageAnimationDone(mode));
        }
    }

    /// <summary>Pages do not slide.</summary>
    public void PageMoveAnimation(BaseKeltoScene? scene, float offset, bool isForward, Action? callback) =>
        callback?.Invoke();

    /// <summary>Remembers the current scene as one to come back to.</summary>
    public void MarkingTheScene() => _markedScenes.Enqueue(getCurrentScene());

    public void CancelMarking() => _markedScenes.TryDequeue(out _);

    /// <summary>Removes scenes until the oldest marked one is current, and forgets all marks.</summary>
    public void GotoMarkedScene()
    {
        _markedScenes.TryDequeue(out BaseKeltoScene? marked);
        _markedScenes.Clear();
        if (marked is not null)
        {
            ReturnTo(marked);
        }
    }

    /// <summary>Removes all that lies over a scene.</summary>
    public void ReturnTo(BaseKeltoScene scene)
    {
        if (scene.GetSceneState() != KeltoSceneState.Exit && RemoveDownTo(scene))
        {
            Guard.Each(InView(scene).AsEnumerable().Reverse(), static seen => seen.RestoreToFront());
        }
    }

    /// <summary>Removes what lies between the home and the current page, but for unsaved work.</summary>
    public void RemoveBelowCurrentPage()
    {
        int top = CurrentPage is { } page ? SystemSceneQueue.IndexOf(page) : 0;
        SystemSceneQueue.Take(top).Where(below => !isNullScene(below) && !EditionHome.IsOn(below) && !below.HoldsWork)
            .ToList().ForEach(RemoveSceneInBackGround);
    }

    private bool RemoveDownTo(BaseKeltoScene? target)
    {
        for (int removed = 1; getCurrentScene() is { } current && current != target; removed++)
        {
            if (isNullScene(current))
            {
                return false;
            }

            RemoveSceneInBackGround(current);
            if (removed == MostRemovals)
            {
                kelto_log.LogWarning("SceneManagement: too many scenes were found.");
                break;
            }
        }

        return getCurrentScene() is not null;
    }

    /// <summary>Removes a scene from wherever it is, then calls back: what that opens has the page below under it.</summary>
    public void RemoveThen(BaseKeltoScene scene, Action? callback)
    {
        if (!isNullScene(scene) && scene.GetSceneState() != KeltoSceneState.Exit)
        {
            RemoveOrPark(scene, callback);
        }
    }

    /// <summary>Somebody has to open a home when nothing is left to show.</summary>
    public void TellIfEmpty()
    {
        if (SystemSceneQueue.Count == 1 && !OlderView.Current.IsOpen)
        {
            LeftEmpty?.Invoke();
        }
    }

    private void RemoveCurrent(Action? callback)
    {
        if (getCurrentScene() is { } current && !isNullScene(current))
        {
            RemoveOrPark(current, callback);
        }
    }

    /// <summary>What is still to go when it runs doesn't count.</summary>
    private bool HasNothingAbove(BaseKeltoScene scene) =>
        SystemSceneQueue.Skip(SystemSceneQueue.IndexOf(scene) + 1).All(static above => above.DelayRemoveSceneAction is not null);

    /// <summary>A scene that is still starting vanishes at once and goes when it runs.</summary>
    private void RemoveOrPark(BaseKeltoScene current, Action? callback)
    {
        void GoBack()
        {
            bool isOnTop = getCurrentScene() is not { } shown || shown == current;
            BaseKeltoScene? below = SceneBelow(current);
            PlayPageChangeAnimation(current, isOnTop ? below : null, SceneChangeAction.Back);
            if (!isOnTop && below?.GetSceneState() == KeltoSceneState.Back && HasNothingAbove(below))
            {
                PlayPageChangeAnimation(null, below, SceneChangeAction.Back); // its own pop-ups went with it
            }

            callback?.Invoke();
            TellIfEmpty();
        }

        if (current.GetSceneState() is KeltoSceneState.Run or KeltoSceneState.Back)
        {
            GoBack();
            return;
        }

        current.DelayRemoveSceneAction = GoBack;
        if (current.SceneRoot.Alive() is { } root)
        {
            root.IsOn = false;
        }
    }
}
