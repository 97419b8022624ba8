namespace Kelto.Module;

/// <summary>Gives the finger to a tool and takes it back.</summary>
/// <param name="name">Its gestures are registered by this name; no two tools share one.</param>
/// <param name="view">Only touches in its window count; without one those anywhere.</param>
internal sealed class FingerGrip(string name, BaseModelView? view = null)
{
    private IFollowsFinger? held;

    private static EventController Input => EventController.Instance;

    /// <param name="tool">None lets go.</param>
    /// <param name="isAlone">Nobody else hears of the finger meanwhile.</param>
    public void Hold(IFollowsFinger? tool, bool isAlone = true)
    {
        LetGo();
        held = tool;
        if (tool is null)
        {
            return;
        }

        Input.onefingerDownEventQueue.addController(name, tool.BeginDraw, WINDOWS_MODE.FULLSCREEN, view);
        Input.onefingerMoveEventQueue.addController(name, tool.InDrawing, WINDOWS_MODE.FULLSCREEN, view);
        Input.onefingerUpEventQueue.addController(name, tool.EndDraw, WINDOWS_MODE.FULLSCREEN, view);
        if (isAlone)
        {
            Input.onefingerDownEventQueue.addFilter(name);
            Input.onefingerMoveEventQueue.addFilter(name);
            Input.onefingerUpEventQueue.addFilter(name);
        }
    }

    private void LetGo()
    {
        if (held is { } tool)
        {
            Input.onefingerDownEventQueue.removeFilter(name);
            Input.onefingerMoveEventQueue.removeFilter(name);
            Input.onefingerUpEventQueue.removeFilter(name);
            Input.onefingerDownEventQueue.removeController(name, tool.BeginDraw);
            Input.onefingerMoveEventQueue.removeController(name, tool.InDrawing);
            Input.onefingerUpEventQueue.removeController(name, tool.EndDraw);
        }
    }
}
