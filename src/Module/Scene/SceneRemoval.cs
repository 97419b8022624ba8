namespace Kelto.Module;

/// <summary>Removes the current scene, when wished at most once a second, so that a double tap leaves one scene.</summary>
internal sealed class SceneRemoval(int owner)
{
    private const float GuardSeconds = 1;

    private bool isGuarded;

    public static void Now() => Tick.StartRoutineInvoke(SceneManagement.instance.RemoveSceneSync(null));

    public void Once()
    {
        if (!isGuarded)
        {
            Guard();
            Now();
        }
    }

    private void Guard()
    {
        isGuarded = true;
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(
            "tempDoubleClick" + owner, GuardSeconds, () => isGuarded = false);
    }
}
