using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A service of the pages, made at its first use.</summary>
public abstract class SingletonSystem<T>
    where T : SingletonSystem<T>, new()
{
    private sealed class Holder
    {
        public T? Instance { get; set; }
    }

    public static T Instance
    {
        get
        {
            Holder kept = World.Current.Single<Holder>();
            if (kept.Instance is null)
            {
                kept.Instance = new T(); // kept before it starts: its start may ask for it
                kept.Instance.InitEvent();
            }

            return kept.Instance;
        }
    }

    protected virtual void InitEvent()
    {
    }
}
