using System.Collections.Concurrent;
using System.Reflection;

namespace Kelto.Engine;

/// <summary>Marks a field that belongs to the living component and must not go into a copy.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>The fields of a component class that a copy takes over: all of its own, down to the base class.</summary>
internal static class CopiedFields
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> known = new();

    public static FieldInfo[] Of(Type type) => known.GetOrAdd(type, Read);

    private static FieldInfo[] Read(Type type)
    {
        var fields = new List<FieldInfo>();
        for (Type? at = type; at is not null && at != typeof(Component); at = at.BaseType)
        {
            fields.AddRange(at.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsDefined(typeof(NotCopiedAttribute))
                    && !typeof(Delegate).IsAssignableFrom(field.FieldType)));
        }

        return [.. fields];
    }
}
