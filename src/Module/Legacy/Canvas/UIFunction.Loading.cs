using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The short wait: nothing takes touches while it is shown, and for half a second after.</summary>
public sealed partial class UIFunction
{
    private const string GiveBack = "OlderCanvasInput";

    public void SetLoading(bool active) => SetLoading(active, "加载中...", LoadingBgStyle.Default);

    public void SetLoading(bool active, string content, LoadingBgStyle style)
    {
        LoadingManager.Instance.Loading(active, content, style);
        TimerQueue timers = EventController.Instance.systemTimerQueue;
        timers.cancelOnetimeTimer(GiveBack); // the next wait may begin before touches have come back
        if (active)
        {
            CanvasEvents.Installed.IsOn = false;
        }
        else
        {
            timers.registerOnetimeTimer(GiveBack, 0.5f, () => CanvasEvents.Installed.IsOn = true);
        }
    }
}
