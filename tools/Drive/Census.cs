using System.Reflection;
using System.Runtime.CompilerServices;
using Kelto.Engine;

namespace Kelto.Drive;

/// <summary>Counts everything that the running program holds, by type, and so finds what stays after it should have gone.</summary>
internal sealed class Census
{
    private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly Dictionary<Type, FieldInfo[]> fields = [];
    private Dictionary<Type, int>? first;

    /// <summary>What has grown since the first call.</summary>
    public IEnumerable<string> Growth()
    {
        Dictionary<Type, int> now = Count();
        long memory = GC.GetTotalMemory(forceFullCollection: true) >> 20;
        first ??= now;
        return
        [
            $"{now.Values.Sum()} things, {memory} MB managed, {Environment.WorkingSet >> 20} MB in all",
            .. now.Select(pair => (pair.Key, More: pair.Value - first.GetValueOrDefault(pair.Key)))
                .Where(pair => pair.More > 0).OrderByDescending(pair => pair.More).Take(60)
                .Select(pair => $"+{pair.More} {pair.Key}"),
        ];
    }

    private Dictionary<Type, int> Count()
    {
        var counts = new Dictionary<Type, int>();
        var known = new HashSet<object>(ReferenceEqualityComparer.Instance) { this };
        Stack<object> left = new(Roots());
        while (left.TryPop(out object? thing))
        {
            Type type = thing.GetType();
            if (!type.IsValueType)
            {
                if (!known.Add(thing))
                {
                    continue;
                }

                counts[type] = counts.GetValueOrDefault(type) + 1;
            }

            foreach (object held in Held(thing, type))
            {
                left.Push(held);
            }
        }

        return counts;
    }

    private static IEnumerable<object> Roots() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Kelto", StringComparison.Ordinal))
        .SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters)
        .SelectMany(type => type.GetFields(Static)).Where(field => CanHold(field.FieldType) && !field.IsLiteral)
        .Select(field => field.GetValue(null)).OfType<object>().Append(World.Current);

    private IEnumerable<object> Held(object thing, Type type)
    {
        if (thing is Array items)
        {
            return CanHold(type.GetElementType()!) ? items.Cast<object?>().OfType<object>() : [];
        }

        if (!fields.TryGetValue(type, out FieldInfo[]? known))
        {
            fields[type] = known = [.. FieldsOf(type)];
        }

        return known.Select(field => field.GetValue(thing)).OfType<object>();
    }

    private static IEnumerable<FieldInfo> FieldsOf(Type? type)
    {
        for (; type is not null && CanHold(type); type = type.BaseType)
        {
            foreach (FieldInfo field in type.GetFields(Instance).Where(field => CanHold(field.FieldType)))
            {
                yield return field;
            }
        }
    }

    private static bool CanHold(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsFunctionPointer
        && !type.IsByRefLike && type != typeof(string) && !typeof(MemberInfo).IsAssignableFrom(type)
        && !typeof(Assembly).IsAssignableFrom(type) && type.Namespace is not ("System.Threading" or "System.Reflection")
        && type != typeof(ConditionalWeakTable<,>);
}
