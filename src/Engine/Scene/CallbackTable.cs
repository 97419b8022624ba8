using System.Collections.Concurrent;
using System.Reflection;

namespace Kelto.Engine;

/// <summary>Which of the callbacks that cost something a component class overrides.</summary>
[Flags]
internal enum CallbackKinds
{
    None = 0,
    Started = 1,
    FixedTick = 2,
    FrameTick = 4,
    LateTick = 8,
    Pointer = 16,
}

/// <summary>Remembers per class which callbacks to run, so that a body of thousands of parts costs nothing a frame.</summary>
internal static class CallbackTable
{
    private static readonly ConcurrentDictionary<Type, CallbackKinds> known = new();

    public static CallbackKinds Of(Type type) => known.GetOrAdd(type, Read);

    private static CallbackKinds Read(Type type)
    {
        var kinds = CallbackKinds.None;
        foreach (CallbackKinds kind in Enum.GetValues<CallbackKinds>())
        {
            if (kind != CallbackKinds.None && Overrides(type, kind.ToString()))
            {
                kinds |= kind;
            }
        }

        return kinds;
    }

    private static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, name == nameof(Component.Pointer) ? [typeof(PointerStep)] : Type.EmptyTypes)
            ?.DeclaringType != typeof(Component);
}
