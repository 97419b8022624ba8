using System.Reflection;

namespace Kelto.Module;

/// <summary>The scenes that carry one attribute, by the names it gives them, and how each is made from what is offered.</summary>
internal sealed class SceneTable<TMark>
    where TMark : SceneForAttribute
{
    private readonly Dictionary<string, Func<object?[], object?>> makers = [];

    public SceneTable(params Type[] offered)
    {
        foreach ((MemberInfo member, TMark mark) in Found.With<TMark>())
        {
            Func<object?[], object?> maker = Found.Caller(member, offered);
            foreach (string name in mark.Names)
            {
                makers.Add(name, maker);
            }
        }
    }

    public IReadOnlyCollection<string> Names => makers.Keys;

    /// <summary>None for a name that no scene bears. The values come in the order in which their kinds were offered.</summary>
    public BaseKeltoScene? Make(string name, params object?[] values) =>
        (BaseKeltoScene?)makers.GetValueOrDefault(name)?.Invoke(values);
}
