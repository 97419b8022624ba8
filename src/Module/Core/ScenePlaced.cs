using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Finds the components that the start scene holds once, and keeps them.</summary>
public static class ScenePlaced
{
    private sealed class Holder<T>
        where T : Component
    {
        public T? Found { get; set; }
    }

    /// <summary>None, with a line in the log, when the scene holds no such component.</summary>
    public static T? Find<T>()
        where T : Component
    {
        T? found = FindQuietly<T>();
        if (found is null)
        {
            kelto_log.kelto_write_log($"One active {typeof(T).Name} must be present in the scene.");
        }

        return found;
    }

    /// <summary>For components without which their callers go on.</summary>
    public static T? FindQuietly<T>()
        where T : Component
    {
        Holder<T> holder = World.Current.Single<Holder<T>>();
        return holder.Found = holder.Found.Alive() ?? World.Current.Objects.FindComponent<T>(alsoOff: true);
    }

    /// <summary>For components without which the program can't go on: the start scene always holds them.</summary>
    public static T Of<T>()
        where T : Component => Find<T>()!;
}
