using System.Reflection;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Classes and static methods that carry a mark, wherever they lie. Looked for once, in scenes, components and static classes.
/// </summary>
internal static class Found
{
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Lazy<List<(MemberInfo Member, FoundAttribute Mark)>> all = new(() =>
        [.. typeof(Found).Assembly.GetTypes().Where(MayCarry)
            .SelectMany(type => type.GetMethods(Own).Prepend<MemberInfo>(type))
            .SelectMany(member => member.GetCustomAttributes<FoundAttribute>(inherit: false).Select(mark => (member, mark)))]);

    public static IEnumerable<(MemberInfo Member, TMark Mark)> With<TMark>()
        where TMark : FoundAttribute =>
        all.Value.Where(one => one.Mark.GetType() == typeof(TMark)).Select(one => (one.Member, (TMark)one.Mark));

    /// <summary>
    /// Calls a method, or makes an object of a class, with values of the offered kinds: each parameter takes the one of
    /// its kind. Without a value that is needed nothing is called.
    /// </summary>
    public static Func<object?[], object?> Caller(MemberInfo member, params Type[] offered)
    {
        MethodBase method = member is Type type
            ? type.GetConstructors().Where(one => Takes(one, offered)).MaxBy(one => one.GetParameters().Length) ?? throw Misfit()
            : Takes((MethodBase)member, offered) ? (MethodBase)member : throw Misfit();
        int[] places = [.. method.GetParameters().Select(parameter => Array.IndexOf(offered, parameter.ParameterType))];
        return values =>
        {
            object?[] arguments = [.. places.Select(place => values[place])];
            return arguments.Contains(null) ? null
                : method is ConstructorInfo maker ? maker.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null)
                : method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        };

        InvalidOperationException Misfit() =>
            new($"{member.DeclaringType?.Name}.{member.Name} asks for more than {string.Join(", ", offered.Select(one => one.Name))}.");
    }

    private static bool Takes(MethodBase method, Type[] offered)
    {
        Type[] needed = [.. method.GetParameters().Select(parameter => parameter.ParameterType)];
        return needed.Distinct().Count() == needed.Length && needed.All(offered.Contains);
    }

    private static bool MayCarry(Type type) =>
        type.IsSubclassOf(typeof(BaseKeltoScene)) || type.IsSubclassOf(typeof(Component)) || (type.IsAbstract && type.IsSealed && !type.IsNested);
}
