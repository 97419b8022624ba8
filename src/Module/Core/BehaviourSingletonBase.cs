using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A component with one living instance, made with an object of its own when none is there.</summary>
public abstract class BehaviourSingletonBase<T> : Component
    where T : BehaviourSingletonBase<T>, new()
{
    private sealed class Holder
    {
        public T? Instance { get; set; }
    }

    private static Holder Kept => World.Current.Single<Holder>();

    public static T Instance
    {
        get
        {
            Kept.Instance = Kept.Instance.Alive() ?? new SceneObject(typeof(T).FullName!).Add<T>();
            return Kept.Instance;
        }
    }

    public virtual void Init()
    {
    }

    protected override void Created()
    {
        if (Kept.Instance.Alive() is { } first)
        {
            Log.Error($"There is more than one {first.GetType().FullName} in the scene.");
            return;
        }

        Kept.Instance = (T)this;
    }
}
