namespace Kelto.Module;

public static class DelegateUtil
{
    /// <summary>Whether a chain holds a callback with the same object and function.</summary>
    public static bool Contains<T>(T? target, T method)
        where T : Delegate => target?.GetInvocationList().Contains(method) ?? false;

    /// <summary>The chain with the callback at its end, unless it is in there already.</summary>
    internal static T? With<T>(T? target, T method)
        where T : Delegate => Contains(target, method) ? target : (T?)Delegate.Combine(target, method);
}
