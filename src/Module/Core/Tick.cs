using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The program's clock and routine host: callbacks every frame, at the end of a frame, every second and
/// after at least a second of real time, one-shot time-outs, and routines of code without a component.
/// It lives on the global object and outlives every scene.
/// </summary>
public sealed class Tick : Component
{
    private sealed class Lists
    {
        public Action<float>? FixedSecondsUpdate { get; set; }

        public Action? FrameLateUpdate { get; set; }

        public Action? FrameUpdate { get; set; }

        public Action? SecondsUpdate { get; set; }

        public Tick? Script { get; set; }

        public double SecondsTime { get; set; }

        public List<TickInfo> Timeouts { get; } = [];

        public int LastId { get; set; }
    }

    private static Lists Kept => World.Current.Single<Lists>();

    private static double Now => World.Current.Clock.RealTime;

    private static Tick Script =>
        Kept.Script.Alive() ?? throw new InvalidOperationException("Tick has not been initialised.");

    public static void Initialize(SceneObject global)
    {
        if (Kept.Script.Alive() is null)
        {
            Kept.Script = global.Add<Tick>();
            Kept.Script.Repeat(1, () => Guard.Call(Kept.SecondsUpdate));
            Reset();
        }
    }

    public static void AddFrameInvoke(Action callback) =>
        Kept.FrameUpdate = DelegateUtil.With(Kept.FrameUpdate, callback);

    public static void RemoveFrameInvoke(Action callback) => Kept.FrameUpdate -= callback;

    public static void AddFrameLateInvoke(Action callback) =>
        Kept.FrameLateUpdate = DelegateUtil.With(Kept.FrameLateUpdate, callback);

    public static void RemoveFrameLateInvoke(Action callback) => Kept.FrameLateUpdate -= callback;

    public static void AddSecondsInvoke(Action callback) =>
        Kept.SecondsUpdate = DelegateUtil.With(Kept.SecondsUpdate, callback);

    public static void RemoveSecondsInvoke(Action callback) => Kept.SecondsUpdate -= callback;

    /// <summary>The callback gets the seconds since the last time, never less than one.</summary>
    public static void AddFixedSecondsInvoke(Action<float> callback) =>
        Kept.FixedSecondsUpdate = DelegateUtil.With(Kept.FixedSecondsUpdate, callback);

    public static void RemoveFixedSecondsInvoke(Action<float> callback) => Kept.FixedSecondsUpdate -= callback;

    /// <summary>Calls once after a delay in real seconds; 0 is the id of what will never fire.</summary>
    public static int AddTimeoutInvoke(Action? callback, float delay)
    {
        if (callback is null || !(delay > 0))
        {
            return 0;
        }

        int id = ++Kept.LastId;
        Kept.Timeouts.Add(new TickInfo(id, callback, Now + delay));
        return id;
    }

    public static void RemoveTimeoutInvoke(Action callback) =>
        Kept.Timeouts.RemoveAll(timeout => timeout.method == callback);

    public static void RemoveTimeoutInvoke(int id)
    {
        int at = Kept.Timeouts.FindIndex(timeout => timeout.id == id);
        if (at >= 0)
        {
            Kept.Timeouts.RemoveAt(at);
        }
    }

    /// <summary>Starts the count of the fixed seconds anew.</summary>
    public static void Reset() => Kept.SecondsTime = Now;

    public static Routine StartRoutineInvoke(IEnumerator routine) => Script.Run(routine);

    /// <summary>Also while the program ends, when nothing runs any more.</summary>
    public static void StopRoutineInvoke(IEnumerator? routine) => Kept.Script.Alive()?.Stop(routine);

    public static void StopRoutineInvoke(Routine? routine) => Kept.Script.Alive()?.Stop(routine);

    protected override void FrameTick()
    {
        Guard.Call(Kept.FrameUpdate);
        double elapsed = Now - Kept.SecondsTime;
        if (elapsed >= 1)
        {
            Reset();
            Guard.Call(Kept.FixedSecondsUpdate, (float)elapsed);
        }

        RunTimeouts();
    }

    protected override void LateTick() => Guard.Call(Kept.FrameLateUpdate);

    /// <summary>Every due time-out fires once, the newest first; what callbacks add waits for a later frame.</summary>
    private static void RunTimeouts()
    {
        List<TickInfo> timeouts = Kept.Timeouts;
        if (timeouts.Count == 0)
        {
            return;
        }

        double now = Now;
        foreach (TickInfo due in timeouts.Where(timeout => timeout.time <= now).Reverse().ToArray())
        {
            if (timeouts.Remove(due)) // a callback before it may have taken it off
            {
                Guard.Run(nameof(Tick), due.method);
            }
        }
    }
}

internal sealed record TickInfo(int id, Action method, double time);
