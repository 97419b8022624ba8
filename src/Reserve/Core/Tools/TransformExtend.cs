/*
 * Adds a component through a place by forwarding to its object.
 */
using Kelto.Engine;

namespace Kelto.Module;

public static class TransformExtend
{
    public static T AddComponent<T>(this Place transform)
        where T : Component, new() => transform.Object.Add<T>();
}
