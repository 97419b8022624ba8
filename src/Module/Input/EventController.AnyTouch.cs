using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One page at a time can ask to hear of the first touch outside of it.</summary>
public sealed partial class EventController
{
    public UiObject? TouchTarget { get; private set; }

    public Action? AnyTouchEventCallBack { get; private set; }

    public void SetAnyTouchEvent(UiObject? target, Action? callback) => (TouchTarget, AnyTouchEventCallBack) = (target, callback);

    public void ClearAnyTouchEvent() => SetAnyTouchEvent(null, null);
}
