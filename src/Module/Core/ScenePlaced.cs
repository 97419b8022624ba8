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
        Holder<T> holder = World.Current.Single<Holder<T>>();
        holder.Found = holder.Found.Alive() ?? World.Current.Objects.FindComponent<T>(alsoOff: true);
        if (holder.Found is null)
        {
            kelto_log.kelto_write_log($"One active {typeof(T).Name} must be present in the scene.");
        }

        return holder.Found;
    }

    /// <summary>For components without which the program can't go on: the start scene always holds them.</summary>
    public static T Of<T>()
        where T : Component => Find<T>()!;
}
