/*
 * Passes one-finger touches on to PSJModelView.PSJOnclick from Open until Close or Exit, all three
 * by way of EventRegister.
 */
namespace Kelto.Module;

/// <summary>Takes a touch on the skin to the view of its regions.</summary>
public class PSJClickFunction(BaseModelView modelView, FunctionID functionId, bool defaultEventActive)
    : BaseModelFunction(modelView, functionId, defaultEventActive)
{
    /// <summary>
    /// Built anew on each use, so IndexNo must be the same at registering and at removing for both
    /// to name one handler.
    /// </summary>
    private string HandlerName => "PSJOnclick" + IndexNo;

    public override void EventRegister(bool enable, bool changeActive)
    {
        // With another kind of view nothing is registered or removed.
        if (ModelView is not PSJModelView skin)
        {
            return;
        }

        if (enable)
        {
            EventController.Instance.onefingerDownEventQueue.addController(HandlerName, skin.PSJOnclick, WINDOWS_MODE.IN_MODEL_WIN, skin);
        }
        else
        {
            EventController.Instance.onefingerDownEventQueue.removeController(HandlerName, skin.PSJOnclick);
        }
    }

    public override void Open() => EventRegister(true, false);

    public override void Close() => EventRegister(false, false);

    public override void Exit()
    {
        EventRegister(false, false);
        base.Exit();
    }
}
