using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A class with one object per running program, made at its first use.</summary>
public abstract class SingletonBase<T>
    where T : SingletonBase<T>, new()
{
    protected SingletonBase() => Init();

    public static T Instance => World.Current.Single<T>();

    /// <summary>Runs inside the constructor; it must not ask for its own class's instance.</summary>
    protected virtual void Init()
    {
    }
}
