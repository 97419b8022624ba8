using System.Collections.Concurrent;
using System.Reflection;

namespace Kelto.Engine;

/// <summary>
/// Lets templates carry a class: a component, or a record that a component's property holds. Files know it by its key,
/// by default the class name, and fill its public properties; so a file can only ever name what is marked here.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class InTemplatesAttribute(string? key = null) : Attribute
{
    public string? Key { get; } = key;
}

/// <summary>The classes that templates may carry, by key.</summary>
public static class ComponentTable
{
    private static readonly ConcurrentDictionary<Assembly, Dictionary<string, ComponentKind>> read = new();

    /// <summary>A new object of the class with that key, for other kinds of files than templates.</summary>
    public static object? Make(string key) => Find(key)?.Make();

    /// <summary>None for a key that no class carries.</summary>
    internal static ComponentKind? Find(string key)
    {
        foreach (Assembly assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (MayHaveSome(assembly) && read.GetOrAdd(assembly, Read).TryGetValue(key, out ComponentKind? kind))
            {
                return kind;
            }
        }

        return null;
    }

    private static bool MayHaveSome(Assembly assembly) =>
        !assembly.IsDynamic
        && (assembly == typeof(Component).Assembly
            || assembly.GetReferencedAssemblies().Any(name => name.Name == typeof(Component).Assembly.GetName().Name));

    private static Dictionary<string, ComponentKind> Read(Assembly assembly)
    {
        var kinds = new Dictionary<string, ComponentKind>();
        foreach (Type type in assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false }))
        {
            if (type.GetCustomAttribute<InTemplatesAttribute>() is { } mark)
            {
                kinds.Add(mark.Key ?? type.Name, new ComponentKind(type));
            }
        }

        return kinds;
    }
}
