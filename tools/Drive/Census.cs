/*
 * Walks by reflection over the objects reachable from the static fields of the "Kelto" assemblies
 * and from the current world, and reports which types have more objects than at the first call.
 * Growth calls Count, which fills the holders map breadth-first, then reads the chains from that
 * map and empties it. The map has to be empty when a count begins, because a thing already in it
 * is taken as seen and not counted. The first count is kept as the base for later calls.
 */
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
    /// <summary>
    /// Maps each thing to the one through which it was first reached. Comparing by reference keeps
    /// two equal records apart and never runs a thing's own Equals.
    /// </summary>
    private readonly Dictionary<object, object> holders = new(ReferenceEqualityComparer.Instance);
    private Dictionary<Type, int>? first;

    /// <summary>What has grown since the first call.</summary>
    /// <param name="type">Also tells who holds each thing of this type.</param>
    public IEnumerable<string> Growth(string type)
    {
        Dictionary<Type, int> now = Count();
        string[] chains = [.. holders.Keys.Where(thing => thing.GetType().Name == type).Select(ChainTo).Distinct()];
        // The chains are already in an array here. Emptying the map before the collection keeps
        // the census from holding dead things alive, and lets the next count start afresh.
        holders.Clear();
        long memory = GC.GetTotalMemory(forceFullCollection: true) >> 20;
        // On the first call both sides are the same count, so no type shows growth. A type that
        // appears later counts from 0.
        first ??= now;
        return
        [
            $"{now.Values.Sum()} things, {memory} MB managed, {Environment.WorkingSet >> 20} MB in all",
            .. now.Select(pair => (pair.Key, More: pair.Value - first.GetValueOrDefault(pair.Key)))
                .Where(pair => pair.More > 0).OrderByDescending(pair => pair.More).Take(60)
                .Select(pair => $"+{pair.More} {pair.Key}"),
            .. chains,
        ];
    }

    /// <summary>Goes by the shortest way from what is static.</summary>
    private Dictionary<Type, int> Count()
    {
        var counts = new Dictionary<Type, int>();
        Queue<(object Thing, object Holder)> left = new(Roots().Select(root => (root, (object)this)));
        while (left.TryDequeue(out (object Thing, object Holder) next))
        {
            (object thing, object holder) = next;
            Type type = thing.GetType();
            // A struct arrives as a fresh box, so it is neither counted nor remembered; what it
            // holds is credited to the object around it.
            if (!type.IsValueType)
            {
                if (thing == this || !holders.TryAdd(thing, holder))
                {
                    continue;
                }

                counts[type] = counts.GetValueOrDefault(type) + 1;
                holder = thing;
            }

            foreach (object held in Held(thing, type))
            {
                left.Enqueue((held, holder));
            }
        }

        return counts;
    }

    /// <summary>
    /// Follows the holders upward until the census itself, which stands as holder of the roots. A
    /// thing C held by B, held by a static A, gives "C &lt; B &lt; A".
    /// </summary>
    private string ChainTo(object thing)
    {
        List<string> chain = [];
        for (object? at = thing; at is not null && at != this; at = holders.GetValueOrDefault(at))
        {
            chain.Add(at.ToString() is { Length: < 80 } name && !name.Contains(at.GetType().Name) ? $"{at.GetType().Name} \"{name}\"" : at.GetType().Name);
        }

        return string.Join(" < ", chain);
    }

    /// <summary>
    /// Open generic types are left out because their static fields have no value to read. OfType
    /// drops the nulls.
    /// </summary>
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

    /// <summary>
    /// Private fields of a base class don't show on the derived type, so each level is asked for
    /// its own; DeclaredOnly keeps a field from coming twice.
    /// </summary>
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

    /// <summary>
    /// Judges the declared type, not the value: a string in a field of type object is still reached
    /// and counted, but not searched further.
    /// </summary>
    private static bool CanHold(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsPointer && !type.IsFunctionPointer
        && !type.IsByRefLike && type != typeof(string) && !typeof(MemberInfo).IsAssignableFrom(type)
        && !typeof(Assembly).IsAssignableFrom(type) && type.Namespace is not ("System.Threading" or "System.Reflection")
        && type != typeof(ConditionalWeakTable<,>);
}
