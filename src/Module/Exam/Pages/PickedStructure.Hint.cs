namespace Kelto.Module;

/// <summary>A hint lights the right structure for a moment, in which nothing can be touched.</summary>
internal abstract partial class PickedStructure
{
    private const float HintSeconds = 2;
    private Action? endHint;

    /// <param name="name">What shines.</param>
    /// <param name="asker">Its pages can't be touched meanwhile.</param>
    /// <param name="tell">Hears when the hint begins and ends.</param>
    public void Hint(string name, BaseModelFunction asker, Action<SceneMessageCMD> tell)
    {
        EndHint();
        string timer = $"RemindSelectBtnClick{asker.IndexNo}";
        StartHint(name);
        View.BringNear([name]);
        asker.UiManager.SetFguiTouchEnable(false);
        tell(SceneMessageCMD.AcuInAnim);
        endHint = () =>
        {
            EventController.Instance.systemTimerQueue.cancelOnetimeTimer(timer);
            EndHint(name);
            asker.UiManager.SetFguiTouchEnable(true);
            tell(SceneMessageCMD.AcuOutAnim);
        };
        EventController.Instance.systemTimerQueue.registerOnetimeTimer(timer, HintSeconds, EndHint);
    }

    /// <summary>Ends a hint, if one is shown.</summary>
    public void EndHint()
    {
        Action? end = endHint;
        endHint = null;
        end?.Invoke();
    }
}
