/*
 * Keeps one-time and cyclic timers in two lists and counts both down in updateCount. A timer that
 * is due is not called there: its callback goes to ExeCache, so it may register or cancel timers
 * without disturbing the loops.
 */
namespace Kelto.Module;

/// <summary>Named timers counted in game time; a timer of the same name takes the place of the one before.</summary>
public sealed class TimerQueue
{
    private readonly List<NamedTimer> oneTime = [];
    private readonly List<NamedTimer> cyclic = [];

    public void registerOnetimeTimer(string name, float seconds, Action callback) =>
        Register(oneTime, name, seconds, callback);

    public void cancelOnetimeTimer(string name) => Cancel(oneTime, name);

    public void registerCycletimeTimer(string name, float period, Action callback) =>
        Register(cyclic, name, period, callback);

    public void cancelCycletimeTimer(string name) => Cancel(cyclic, name);

    /// <summary>Counts one frame; what is due runs at the end of this frame's input handling, newest first.</summary>
    public void updateCount(float frameTime)
    {
        // Backwards, so that RemoveAt moves only timers already counted.
        for (int i = oneTime.Count - 1; i >= 0; i--)
        {
            NamedTimer timer = oneTime[i];
            timer.Left -= frameTime;
            if (timer.Left <= 0)
            {
                oneTime.RemoveAt(i);
                ExeCache.push(new EXEParaforNULL(timer.Callback));
            }
        }

        for (int i = cyclic.Count - 1; i >= 0; i--)
        {
            NamedTimer timer = cyclic[i];
            timer.Left -= frameTime;
            if (timer.Left <= 0)
            {
                // Time overrun is dropped: with period 1, 0.1 left and a frame of 0.3, the next
                // wait is 1, not 0.8. A long frame therefore gives one call, not several.
                timer.Left = timer.Period;
                ExeCache.push(new EXEParaforNULL(timer.Callback));
            }
        }
    }

    private static void Register(List<NamedTimer> timers, string name, float seconds, Action callback)
    {
        // Registering again restarts the countdown, which QualityManager uses to put off idling.
        // The same name in the other list is untouched.
        Cancel(timers, name);
        timers.Add(new NamedTimer(name, seconds, callback));
    }

    private static void Cancel(List<NamedTimer> timers, string name) => timers.RemoveAll(timer => timer.Name == name);

    private sealed class NamedTimer(string name, float period, Action callback)
    {
        public string Name { get; } = name;

        public float Period { get; } = period;

        public Action Callback { get; } = callback;

        public float Left { get; set; } = period;
    }
}
