using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A call that is due.</summary>
public readonly record struct EXEParaforNULL(Action? fun);

/// <summary>A shortcut's call, with the keys that set it off.</summary>
public readonly record struct EXEParaforKey(Action<KeyboardKeys>? fun, KeyboardKeys keys);

/// <summary>
/// Calls found due during the input handling of a frame, run together at its end: timers first, then keys. What goes
/// beyond its room in one frame is dropped.
/// </summary>
public static class ExeCache
{
    private const int max_NULL = 100;
    private const int max_KEY = 20;

    private sealed class Waiting
    {
        public EXEParaforNULL[] exeCacheNULL { get; } = new EXEParaforNULL[max_NULL];

        public EXEParaforKey[] exeCacheKEY { get; } = new EXEParaforKey[max_KEY];

        public int countNULL { get; set; }

        public int countKEY { get; set; }
    }

    private static Waiting Kept => World.Current.Single<Waiting>();

    public static void push(EXEParaforNULL call)
    {
        Waiting kept = Kept;
        if (kept.countNULL < max_NULL)
        {
            kept.exeCacheNULL[kept.countNULL++] = call;
        }
    }

    public static void push(EXEParaforKey call)
    {
        Waiting kept = Kept;
        if (kept.countKEY < max_KEY)
        {
            kept.exeCacheKEY[kept.countKEY++] = call;
        }
    }

    /// <summary>Also runs what is added meanwhile.</summary>
    public static void finalExec()
    {
        Waiting kept = Kept;
        for (int i = 0; i < kept.countNULL; i++)
        {
            if (kept.exeCacheNULL[i].fun is { } fun)
            {
                Guard.Run("timer", fun);
            }
        }

        for (int i = 0; i < kept.countKEY; i++)
        {
            (Action<KeyboardKeys>? fun, KeyboardKeys keys) = kept.exeCacheKEY[i];
            Guard.Run("key", () => fun?.Invoke(keys));
        }

        clear();
    }

    /// <summary>A call that has run must not hold what it was for.</summary>
    public static void clear()
    {
        Waiting kept = Kept;
        Array.Clear(kept.exeCacheNULL, 0, kept.countNULL);
        Array.Clear(kept.exeCacheKEY, 0, kept.countKEY);
        kept.countNULL = kept.countKEY = 0;
    }
}
