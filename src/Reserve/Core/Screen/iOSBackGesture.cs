using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The swipe from the screen's edge does what the back key does.</summary>
public sealed class iOSBackGesture : Component
{
    public void OnBackGestureDetected()
    {
        Log.Info("iOS 侧滑返回手势触发！");
        EventController.Instance.EscapeAction?.Invoke();
    }
}
