using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The named handlers of one gesture. While the input of a frame is read, calls are only chosen and kept; they run
/// together afterwards. A handler with two arguments hears only events with two.
/// </summary>
public sealed class EventExeQueue<T, W>
{
    private readonly List<Handler<Action<T>>> FunDic1 = [];
    private readonly List<Handler<Action<T, W>>> FunDic2 = [];
    private readonly NameFilter filterNameQueue = new();
    private List<Action> waiting = [];
    private bool isPaused;

    /// <summary>A handler of a view hears what happens in the view's window. The first of a name stays.</summary>
    public void addController(string name, Action<T> handler, WINDOWS_MODE mode, BaseModelView? modelView = null) =>
        Add(FunDic1, name, handler, mode, modelView);

    public void addController(string name, Action<T, W> handler, WINDOWS_MODE mode, BaseModelView? modelView = null) =>
        Add(FunDic2, name, handler, mode, modelView);

    public void replaceController(string name, Action<T> handler, WINDOWS_MODE mode, BaseModelView? modelView = null) =>
        Replace(FunDic1, name, handler, mode, modelView);

    public void replaceController(string name, Action<T, W> handler, WINDOWS_MODE mode, BaseModelView? modelView = null) =>
        Replace(FunDic2, name, handler, mode, modelView);

    /// <summary>The name decides, whatever the handler.</summary>
    public void removeController(string name, Action<T> handler) => FunDic1.RemoveAll(known => known.Name == name);

    public void removeController(string name, Action<T, W> handler) => FunDic2.RemoveAll(known => known.Name == name);

    public void removeController(BaseModelView modelView)
    {
        FunDic1.RemoveAll(known => known.View == modelView);
        FunDic2.RemoveAll(known => known.View == modelView);
    }

    /// <summary>While any name is in the filter, only those named there are called.</summary>
    public void addFilter(string name) => filterNameQueue.Add(name);

    public void removeFilter(string name) => filterNameQueue.Remove(name);

    public void Pause() => isPaused = true;

    public void Play() => isPaused = false;

    public bool isNULL() => FunDic1.Count == 0 && FunDic2.Count == 0;

    public void Execute(T t, WINDOWS_MODE mode)
    {
        foreach (Handler<Action<T>> handler in Chosen(FunDic1, t, mode, alsoBesideViews: true))
        {
            waiting.Add(() => handler.Call(t));
        }
    }

    public void Execute(T t, W w, WINDOWS_MODE mode)
    {
        foreach (Handler<Action<T, W>> handler in Chosen(FunDic2, t, mode, alsoBesideViews: false))
        {
            waiting.Add(() => handler.Call(t, w));
        }
    }

    /// <summary>Runs the calls that were kept; what they cause waits for the next time.</summary>
    public void finalEXEC()
    {
        if (waiting.Count == 0)
        {
            return;
        }

        List<Action> calls = waiting;
        waiting = [];
        calls.ForEach(call => Guard.Run("gesture", call));
    }

    /// <summary>The point lies beside every view of the current scene.</summary>
    public bool JudgeNotInModelViewMode(T t) =>
        t is Vector3 point && SceneManagement.instance.getCurrentScene() is { } scene
        && scene.modelViewList.TrueForAll(view => !view.IsInModelViewWindow(point));

    private static void Add<F>(List<Handler<F>> handlers, string name, F call, WINDOWS_MODE mode, BaseModelView? view)
    {
        if (!handlers.Exists(known => known.Name == name))
        {
            handlers.Add(new Handler<F>(name, call, mode, view));
        }
    }

    private static void Replace<F>(List<Handler<F>> handlers, string name, F call, WINDOWS_MODE mode, BaseModelView? view)
    {
        int at = handlers.FindIndex(known => known.Name == name);
        if (at < 0)
        {
            Log.Error("not found event: " + name);
            return;
        }

        handlers[at] = new Handler<F>(name, call, mode, view ?? handlers[at].View);
    }

    private List<Handler<F>> Chosen<F>(List<Handler<F>> handlers, T t, WINDOWS_MODE mode, bool alsoBesideViews) => isPaused
        ? []
        : handlers.FindAll(handler =>
            filterNameQueue.Allows(handler.Name) && Hears(handler, t, mode, alsoBesideViews));

    private bool Hears<F>(Handler<F> handler, T t, WINDOWS_MODE mode, bool alsoBesideViews)
    {
        if (handler.View is { } view)
        {
            return t is not Vector3 point || view.IsInModelViewWindow(point);
        }

        return mode == WINDOWS_MODE.FULLSCREEN || handler.Mode == WINDOWS_MODE.FULLSCREEN || handler.Mode == mode
            || (alsoBesideViews && handler.Mode == WINDOWS_MODE.OUT_MODEL_WIN && JudgeNotInModelViewMode(t));
    }

    private sealed record Handler<F>(string Name, F Call, WINDOWS_MODE Mode, BaseModelView? View);
}
