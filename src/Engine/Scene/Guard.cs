namespace Kelto.Engine;

/// <summary>Runs callbacks whose failure must end only their own turn, and never without a line.</summary>
public static class Guard
{
    /// <param name="what">Named in the error line; its text is made only then.</param>
    /// <param name="action">What may fail.</param>
    public static bool Run(object what, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception failure)
        {
            Report(what, failure);
            return false;
        }
    }

    /// <summary>Takes one step with each, also after one has failed. The step may change the list.</summary>
    public static void Each<T>(IEnumerable<T> all, Action<T> step)
        where T : class
    {
        foreach (T one in all.ToArray())
        {
            Run(one, () => step(one));
        }
    }

    /// <summary>Calls all who listen, also after one has failed.</summary>
    public static void Call(Action? listeners)
    {
        foreach (Action one in Delegate.EnumerateInvocationList(listeners))
        {
            Run(one.Target ?? "listener", one);
        }
    }

    public static void Call<T>(Action<T>? listeners, T told)
    {
        foreach (Action<T> one in Delegate.EnumerateInvocationList(listeners))
        {
            Run(one.Target ?? "listener", () => one(told));
        }
    }

    /// <summary>Looks after work that nobody awaits, whose failure would vanish with it. A cancelled one hasn't failed.</summary>
    public static void Follow(object what, Task work)
    {
        if (!work.IsCompletedSuccessfully)
        {
            _ = ReportFailure(what, work);
        }
    }

    private static async Task ReportFailure(object what, Task work)
    {
        try
        {
            await work.ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            if (!work.IsCanceled)
            {
                Report(what, failure);
            }
        }
    }

    private static void Report(object what, Exception failure) =>
        Log.Error($"{what}: {failure.GetType().Name}: {failure.Message}\n{failure.StackTrace}");
}
