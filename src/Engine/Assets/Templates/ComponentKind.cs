using System.Reflection;

namespace Kelto.Engine;

/// <summary>A component class with the properties that a template may fill.</summary>
internal sealed class ComponentKind(Type type)
{
    private readonly Dictionary<string, PropertyInfo> properties = type
        .GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(property => property.SetMethod is { IsPublic: true } && property.DeclaringType != typeof(Component))
        .ToDictionary(property => property.Name);

    public Component Make() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    public PropertyInfo Property(string name) => properties.GetValueOrDefault(name)
        ?? throw new InvalidDataException($"{type.Name} has no property '{name}'");
}
