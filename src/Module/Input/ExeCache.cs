using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Calls found due during the input handling of a frame, run together at its end.</summary>
public static class ExeCache
{
    private sealed class Waiting
    {
        public List<Action> Calls { get; } = [];
    }

    private static List<Action> Calls => World.Current.Single<Waiting>().Calls;

    public static void push(Action fun) => Calls.Add(fun);

    /// <summary>Also runs what is added meanwhile.</summary>
    public static void finalExec()
    {
        List<Action> calls = Calls;
        for (int i = 0; i < calls.Count; i++)
        {
            Guard.Run(nameof(ExeCache), calls[i]);
        }

        calls.Clear();
    }
}
